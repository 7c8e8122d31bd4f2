import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { clock, Image, Label, List, type Node, Panel } from '../../engine';
import { showRoomBelow } from '../places/nearRoom';
import { ABOVE_WORDS, endPapers, isPaper, reachDown } from './fit';
import { type Part, partsOf, type SeenPart } from './parts';

/** Rows may still be on their way: so long a paper doesn't close over an empty list, in milliseconds. */
const PATIENCE = 500;
const NOTHING = '这里还空着';
const NOTHING_STYLE = { color: '#74746a', fontSize: 26, align: 'center' } as const;
/** Lower papers have no room for hills. */
const HILLS = 480;
export const PLAIN_PAPER = { skin: 'res/common/element/vq_panel_08.png', sliceGrid: '36,36,36,36' } as const;
/** Narrower pictures are no ground of a window. */
const WIDE = 850;
/** A ground that ends so little above the lower edge of the screen needs nothing below it. */
const NEARLY = 44;

/** A change that was made, and what came of it. */
interface Change {
  readonly node: Node;
  readonly key: 'y' | 'height';
  readonly by: number;
  readonly value: number;
}

/**
 * Fits a window to the screen and to the rows of its lists. It runs before the next drawing when the screen or something in
 * the window has changed, and begins with the layout each time; where the view itself has put a node since, that counts as
 * its place. The paper of a pop-up only ends with its rows, and `popUp`, which holds it, keeps to the middle.
 */
export class WindowFit extends ScreenScript {
  private changes: Change[] = [];
  private readonly looks = new Map<Image, Pick<Image, 'skin' | 'sliceGrid'>>();
  private readonly rows = new WeakMap<Node, number>();
  /** The height of the most rows that a list has had. */
  private readonly mostRows = new WeakMap<Node, number>();
  private readonly emptySince = new WeakMap<Node, number>();
  private word: Label | undefined;
  private roomBelow: Image | undefined;
  private state: 'done' | 'waiting' | 'running' = 'done';

  constructor(private readonly popUp: Node | null = null) {
    super();
  }

  override awake(): void {
    super.awake();
    this.owner.whenChanged = () => this.fit();
  }

  override release(): void {
    for (const { node, key, by, value } of this.changes) if (node[key] === value) node[key] -= by;
    this.changes = [];
  }

  protected override fit(): void {
    if (this.state !== 'done') return;
    this.state = 'waiting';
    clock.atFrameEnd(this, () => {
      this.state = 'running';
      try {
        this.fitNow();
      } finally {
        this.state = 'done';
      }
    });
  }

  private fitNow(): void {
    this.release();
    // The window itself may be hidden behind another one.
    const all = this.owner.children.flatMap((child) => partsOf(child));
    // What begins below the screen is ground for longer ones, and stays.
    const seen = all.filter(({ top }) => top < ScreenInfo.height);
    const parts = seen.map((part) => (part.role === 'list' ? { ...part, rows: this.rowsOf(part, seen) } : part));
    const { popUp } = this;
    if (this.roomBelow) this.roomBelow.visible = false;
    if (popUp) this.sayNothing(popUp, parts);
    const roomy = parts.some(({ role }) => role === 'tabs') ? parts.map((part) => this.keepRoom(part, parts)) : parts;
    const reach = popUp ? roomy : reachDown(roomy, ScreenInfo.height);
    const places = endPapers(reach, popUp !== null);
    const shifts = new Map(parts.map(({ node, top }, index) => [node, places[index]!.top - top]));
    this.change(this.owner, 'y', this.move(this.owner, shifts) ?? 0);
    for (const [index, { node, top, end }] of parts.entries()) {
      const place = places[index]!;
      this.change(node, 'height', place.end - place.top - (end - top));
    }
    if (popUp) this.change(popUp, 'y', (lowest(parts) - lowest(places)) / 2);
    else if (lowest(places) < lowest(reach)) this.showRoomBelow(parts, ScreenInfo.height - lowest(places));
    for (const part of parts) if (isPaper(part)) this.dress(part.node as Image);
  }

  /**
   * Moves what `shifts` names, and answers by how much. What all that is seen in a box shares moves the box itself, with
   * everything that isn't seen yet.
   */
  private move(node: Node, shifts: ReadonlyMap<Node, number>): number | undefined {
    const inside = (node instanceof Panel ? [] : node.children).flatMap((child) => {
      const by = this.move(child, shifts);
      return by === undefined ? [] : [{ child, by }];
    });
    const first = inside[0]?.by;
    const own = shifts.get(node) ?? (inside.every(({ by }) => by === first) ? first : 0);
    for (const { child, by } of inside) this.change(child, 'y', by - (own ?? 0));
    return own;
  }

  private change(node: Node, key: 'y' | 'height', by: number): void {
    if (by === 0) return;
    node[key] += by;
    this.changes.push({ node, key, by, value: node[key] });
  }

  /** An empty list keeps the height that it had for a while, unless the view already says that nothing is left. */
  private rowsOf(list: SeenPart, parts: readonly SeenPart[]): number {
    const { node } = list;
    const { contentHeight } = node as Panel;
    if (contentHeight > 0) this.emptySince.delete(node);
    else if (!this.emptySince.has(node)) {
      this.emptySince.set(node, clock.now);
      clock.once(PATIENCE, this, this.fit);
    }
    const isLate = clock.now - (this.emptySince.get(node) ?? 0) >= PATIENCE;
    const isOver = isLate || (this.rows.has(node) && this.saysNothing(list, parts));
    if (contentHeight > 0 || isOver) this.rows.set(node, contentHeight);
    return this.rows.get(node) ?? Number.POSITIVE_INFINITY;
  }

  /**
   * Tabs change the rows of a list, but not its room: what the player touches next stays where it is. In a window with
   * nothing below the list, the paper may end with the rows.
   */
  private keepRoom(part: SeenPart, parts: readonly Part[]): SeenPart {
    const movesNothing = this.popUp === null && !parts.some(({ top }) => top >= part.end);
    if (part.rows === undefined || movesNothing) return part;
    const rows = Math.max(part.rows, this.mostRows.get(part.node) ?? 0);
    if (Number.isFinite(rows)) this.mostRows.set(part.node, rows);
    return { ...part, rows };
  }

  /** A pop-up whose list stays empty says so, unless its own words do. */
  private sayNothing(popUp: Node, parts: readonly SeenPart[]): void {
    if (this.word) this.word.visible = false;
    const lists = parts.filter(({ role }) => role === 'list');
    const [list] = lists;
    if (lists.length !== 1 || list?.rows !== 0 || !(list.node instanceof List) || !list.node.isFilled) return;
    if (this.saysNothing(list, parts)) return;
    this.word ??= popUp.addChild(Object.assign(new Label(NOTHING), NOTHING_STYLE));
    this.word.visible = true;
    this.word.width = list.node.width;
    this.word.pos(list.node.x, list.node.y + ABOVE_WORDS);
  }

  /** Whether the view has words of its own in place of the rows. */
  private saysNothing(list: SeenPart, parts: readonly SeenPart[]): boolean {
    return parts.some((part) => part.hasWords && part.node !== this.word && part.top > list.top && part.end < list.end);
  }

  /** Below a paper that ends early the room behind it goes on; before the plain night of windows a yard does. */
  private showRoomBelow(parts: readonly SeenPart[], free: number): void {
    const isPlain = ({ role }: Part) => role === 'night' || role === 'veil';
    const isWide = (part: SeenPart) => part.node instanceof Image && part.node.width >= WIDE && !isPaper(part);
    const wide = parts.filter(isWide);
    if (wide.some((part) => !isPlain(part) && part.end >= ScreenInfo.height - NEARLY)) return;
    const room = wide.find(({ role }) => role === 'room');
    const first = parts.find((part) => !isWide(part) || !isPlain(part));
    if (first && (room || wide.some(({ role }) => role === 'night')))
      this.roomBelow = showRoomBelow(first.node, room?.node as Image | undefined, free);
  }

  /** Hills need their height. */
  private dress(paper: Image): void {
    const own = this.looks.get(paper);
    if (paper.height < HILLS && !own) {
      this.looks.set(paper, { skin: paper.skin, sliceGrid: paper.sliceGrid });
      Object.assign(paper, PLAIN_PAPER);
    } else if (paper.height >= HILLS && own) {
      this.looks.delete(paper);
      Object.assign(paper, own);
    }
  }
}

/** Where the lowest paper ends. */
const lowest = (parts: readonly Part[]) => Math.max(0, ...parts.filter(isPaper).map(({ end }) => end));
