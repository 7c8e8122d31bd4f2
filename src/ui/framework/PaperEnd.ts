import { ScreenInfo } from '../../core/host/ScreenInfo';
import { clock, Image, List, type Node, Panel } from '../../engine';
import { isRoom, NEAR_ROOM, showNearRoom } from '../places/nearRoom';
import { hasTabs, hasWords, isLongList, isPaper, type Shifts, type Thing, thingsIn } from './things';

const PLAIN = { skin: 'res/common/element/vq_panel_08.png', sliceGrid: '36,36,36,36' } as const;
/** Lower papers have no room for hills. */
const HILLS = 480;
/** Grounds without a place. */
const NIGHT = /vq_nightbg\.png$/;
const PLAIN_GROUND = /vq_(?:nightbg|mask_02)\.png$/;
const WINDOW = 850;
/** An empty list keeps this much, and what it says begins so far below its upper edge. */
const EMPTY = 130;
const ABOVE_WORDS = 36;
const BELOW_WORDS = 40;
/** Left free below what stands lowest on a paper. */
const MARGIN = 44;
/** Less isn't worth moving anything. */
const LEAST = 70;
const TOLERANCE = 12;
/** What changes without a list is seen after so many milliseconds. */
const LOOKS_EVERY = 60;
/** Rows may still be on their way: so long a paper doesn't close over an empty list. */
const PATIENCE = 400;

type Key = 'y' | 'height';
type Change = readonly [node: Node, key: Key, by: number];

/** A change that was made, and what came of it. */
interface Made {
  readonly key: Key;
  readonly by: number;
  readonly value: number;
}

/** What stands on a paper, by its place to the lists. */
interface Parts {
  /** Buttons that keep to the lower edge of the screen. */
  readonly pinned: readonly Thing[];
  readonly lists: readonly Thing[];
  readonly around: readonly Thing[];
  readonly above: readonly Thing[];
  readonly below: readonly Thing[];
}

/**
 * Lets the paper of a full window end with its rows, so that the room shows below: what stands under a short list moves
 * up, and the paper gets shorter. Follows the rows as long as the window is open.
 */
export class PaperEnd {
  private static readonly open = new WeakMap<Node, PaperEnd>();
  private changes: ReadonlyMap<Node, Made> = new Map();
  private readonly looks = new Map<Image, Pick<Image, 'skin' | 'sliceGrid'>>();
  private lists: readonly Panel[] = [];
  private contents: readonly unknown[] = [];
  private looksAt = 0;
  private emptySince: number | undefined;

  private constructor(private readonly scene: Node) {
    clock.everyFrames(1, scene, () => this.follow());
  }

  static follow(scene: Node): void {
    if (!PaperEnd.open.has(scene)) PaperEnd.open.set(scene, new PaperEnd(scene));
  }

  /** Puts everything back where the layout has it, before something measures a part of the window. */
  static takeBack(part: Node): void {
    for (let node: Node | null = part; node; node = node.parent) PaperEnd.open.get(node)?.reset();
  }

  private reset(): void {
    this.change([]);
    this.looksAt = 0;
  }

  private follow(): void {
    const isSame = this.lists.every((list, index) => contentOf(list) === this.contents[index]);
    if (isSame && clock.now < this.looksAt) return;
    this.looksAt = clock.now + LOOKS_EVERY;
    if (!holdsPaper(this.scene)) {
      this.change([]);
      return;
    }
    const things = thingsIn(this.scene, this.shiftOf);
    const papers = lowest(things.filter(({ node }) => isPaper(node)));
    const parts = partsOn(papers, things);
    this.lists = parts.lists.map(({ node }) => node as Panel);
    this.contents = this.lists.map(contentOf);
    if (this.waitsForRows()) return;
    const changes = shorten(papers, parts);
    const isNew = this.change(changes);
    for (const { node } of papers) this.dress(node as Image);
    if (isNew && changes.length > 0) showRoomBelow(things);
  }

  private waitsForRows(): boolean {
    const isEmpty = this.lists.some((list) => list.contentHeight === 0);
    this.emptySince = isEmpty ? (this.emptySince ?? clock.now) : undefined;
    return this.emptySince !== undefined && clock.now - this.emptySince < PATIENCE;
  }

  /** Adds what is new and takes back what no longer holds; answers whether that was anything. */
  private change(changes: readonly Change[]): boolean {
    const { shiftOf } = this;
    if (changes.length === this.changes.size && changes.every(([node, key, by]) => shiftOf(node, key) === by))
      return false;
    for (const [node, { key }] of this.changes) node[key] -= shiftOf(node, key);
    const made = new Map<Node, Made>();
    for (const [node, key, by] of changes) {
      node[key] += by;
      made.set(node, { key, by, value: node[key] });
    }
    this.changes = made;
    return true;
  }

  /** Where the view itself has put a node since, that counts as its place in the layout. */
  private readonly shiftOf: Shifts = (node, key) => {
    const made = this.changes.get(node);
    return made?.key === key && made.value === node[key] ? made.by : 0;
  };

  /** Hills need their height. */
  private dress(paper: Image): void {
    const own = this.looks.get(paper);
    if (paper.height < HILLS && !own) {
      this.looks.set(paper, { skin: paper.skin, sliceGrid: paper.sliceGrid });
      Object.assign(paper, PLAIN);
    } else if (paper.height >= HILLS && own) {
      this.looks.delete(paper);
      Object.assign(paper, own);
    }
  }
}

/** Most windows of events have none, and needn't be measured. */
function holdsPaper(node: Node): boolean {
  if (!node.visible || node instanceof Panel) return false;
  return isPaper(node) || node.children.some(holdsPaper);
}

/** A window on several papers gives way with the lowest. */
function lowest(papers: readonly Thing[]): Thing[] {
  return papers.filter((paper) => !papers.some((other) => other.top >= paper.end - TOLERANCE));
}

const highestTop = (things: readonly Thing[]) => Math.min(...things.map((thing) => thing.top));
const lowestEnd = (things: readonly Thing[]) => Math.max(...things.map((thing) => thing.end));

function partsOn(papers: readonly Thing[], things: readonly Thing[]): Parts {
  const [top, end] = [highestTop(papers), lowestEnd(papers)];
  const on = things.filter((thing) => !isPaper(thing.node) && thing.top >= top && thing.top < end - TOLERANCE);
  // Buttons may stand before the room below, words need their paper.
  if (on.some((thing) => thing.isPinned && hasWords(thing.node)))
    return { pinned: [], lists: [], around: [], above: [], below: [] };
  const lists = on.filter(({ node }) => isLongList(node));
  const listEnd = Math.max(top, lowestEnd(lists));
  const around = on.filter((thing) => lists.some((list) => list !== thing && surrounds(thing, list)));
  const rest = on.filter((thing) => !thing.isPinned && !around.includes(thing));
  const isBelow = (thing: Thing) => thing.top >= listEnd - TOLERANCE;
  const below = rest.filter((thing) => isBelow(thing) && !(lists.length > 0 && hasTabs(thing.node)));
  return {
    pinned: on.filter((thing) => thing.isPinned),
    lists,
    around,
    above: rest.filter((thing) => !isBelow(thing)),
    below,
  };
}

function surrounds(thing: Thing, list: Thing): boolean {
  return thing.node instanceof Image && thing.top <= list.top && thing.end >= list.end;
}

/** What has to change for papers that end with what stands on them. */
function shorten(papers: readonly Thing[], { pinned, lists, around, above, below }: Parts): Change[] {
  if (above.length + below.length === 0) return [];
  const words = wordsOf(lists, above);
  const lift = words.length > 0 ? Math.max(0, highestTop(words) - highestTop(lists) - ABOVE_WORDS) : 0;
  const filled = above.map((thing) => filledEnd(thing) + (words.includes(thing) ? BELOW_WORDS - lift : 0));
  const free = lists.length > 0 ? Math.max(0, lowestEnd(lists) - Math.max(...filled)) : 0;
  const rest = lowestEnd(papers) - lowestEnd([...lists, ...below]) - MARGIN;
  const all = free + (rest < LEAST ? 0 : rest);
  const isCut = pinned.some((thing) => thing.top < lowestEnd(papers) - all + TOLERANCE);
  if (all < LEAST || isCut) return [];
  return [
    ...papers.map(({ node }) => [node, 'height', -all] as const),
    ...around.map(({ node }) => [node, 'height', -free] as const),
    ...below.map(({ node }) => [node, 'y', -free] as const),
    ...words.map(({ node }) => [node, 'y', -lift] as const),
  ];
}

/** What stands in place of the rows while there are none. */
function wordsOf(lists: readonly Thing[], above: readonly Thing[]): Thing[] {
  if (lists.length === 0 || lists.some(({ node }) => (node as Panel).contentHeight > 0)) return [];
  return above.filter((thing) => !lists.includes(thing) && thing.end > highestTop(lists) + ABOVE_WORDS);
}

/** Where a thing ends that may have room to spare. */
function filledEnd({ node, top, end }: Thing): number {
  return isLongList(node) ? Math.min(end, top + Math.max(EMPTY, node.contentHeight)) : end;
}

/** What changes with the rows of a list, or with what stands in a panel. */
function contentOf(panel: Panel): unknown {
  return panel instanceof List ? panel.array : panel.contentHeight;
}

/** A room that ends behind the paper goes on below it; before the plain ground of windows a yard does. */
function showRoomBelow(seen: readonly Thing[]): void {
  const things = seen.filter(({ node }) => node.name !== NEAR_ROOM);
  const wide = things.filter(({ node }) => node instanceof Image && node.width >= WINDOW && !isPaper(node));
  const isPlain = ({ node }: Thing) => PLAIN_GROUND.test((node as Image).skin);
  if (wide.some((thing) => thing.end >= ScreenInfo.height - MARGIN && !isPlain(thing))) return;
  const room = wide.find(({ node }) => isRoom(node));
  const first = things.find((thing) => !wide.includes(thing) || !isPlain(thing));
  if (!first || !(room || wide.some(({ node }) => NIGHT.test((node as Image).skin)))) return;
  showNearRoom(first.node, room?.node as Image | undefined);
}
