import { clock, Image, Label, List, type Node, Panel } from '../../engine';

const PAPER = /vq_panel_(?:08|hills)\.png$/;
/** No paper gets shorter: its hills have this height. */
const SMALLEST_PAPER = 470;
/** Lists that are lower have no room to give. */
const SMALLEST_LIST = 300;
/** What the list keeps for the words that it is empty. */
const EMPTY = 160;
/** Less isn't worth moving anything. */
const LEAST = 40;
const TOLERANCE = 12;
/** A list that is still empty after so long says so, in milliseconds. */
const PATIENCE = 600;
const NOTHING = '这里还空着';
const INK = '#74746a';

type Change = readonly [node: Node, key: 'y' | 'height', by: number];

const endOf = (node: Node) => node.y + node.height;
const heightOf = (node: Node) => Math.max(node.height, ...node.children.map(endOf));

/**
 * Makes a pop-up as high as its list or long text needs: paper and what lies around the list get shorter, what stands below
 * moves up, and the pop-up keeps to the middle. Follows the list as long as the pop-up is open.
 */
export class ShortPaper {
  private changes: readonly Change[] = [];
  private rows: unknown;
  private list: Panel | undefined;
  private since = 0;
  private word: Label | undefined;

  private constructor(
    private readonly root: Node,
    private readonly paper: Image,
  ) {
    clock.everyFrames(1, root, () => this.follow());
  }

  static follow(root: Node): ShortPaper | undefined {
    const paper = root.children.find((child) => child instanceof Image && PAPER.test(child.skin));
    return paper instanceof Image && paper.height > SMALLEST_PAPER ? new ShortPaper(root, paper) : undefined;
  }

  /** Puts everything back where the layout has it; the next frame fits it anew. */
  takeBack(): void {
    for (const [node, key, by] of this.changes) if (!node.destroyed) node[key] -= by;
    this.changes = [];
    this.rows = undefined;
  }

  private follow(): void {
    const list = this.onlyList();
    if (list !== this.list || contentOf(list) !== this.rows) this.fit(list);
    const isEmpty = list instanceof List && list.array.length === 0 && clock.now - this.since > PATIENCE;
    if (isEmpty && !this.word && !this.hasWords(list)) this.word = this.sayNothing(list);
    if (this.word) this.word.visible = isEmpty;
  }

  private fit(list: Panel | undefined): void {
    this.takeBack();
    this.list = list;
    this.rows = contentOf(list);
    this.since = clock.now;
    if (!list) return;
    const spare = Math.min(this.spareOf(list), this.paper.height - SMALLEST_PAPER);
    if (spare < LEAST) return;
    this.changes = this.changesFor(list, spare);
    for (const [node, key, by] of this.changes) node[key] += by;
  }

  private hasWords(list: List): boolean {
    return this.root.children.some((child) => child instanceof Label && child.visible && isWithin(child, list));
  }

  private sayNothing(list: List): Label {
    const word = this.root.addChild(new Label(NOTHING));
    Object.assign(word, { color: INK, fontSize: 26, align: 'center', width: list.width });
    return word.pos(list.x, list.y + (list.height - word.height) / 2);
  }

  /** Two lists, or one beside something else, keep their heights. */
  private onlyList(): Panel | undefined {
    const lists = this.root.children.filter((child) => child instanceof Panel && child.visible && scrollsDown(child));
    const [list] = lists;
    if (lists.length !== 1 || !(list instanceof Panel)) return undefined;
    const height = list === this.list ? list.height - this.changeOf(list) : list.height;
    return height >= SMALLEST_LIST && !this.root.children.some((child) => isBeside(child, list)) ? list : undefined;
  }

  private changeOf(list: Panel): number {
    return this.changes.find(([node, key]) => node === list && key === 'height')?.[2] ?? 0;
  }

  private spareOf(list: Panel): number {
    return list.height - (list.contentHeight > 0 ? list.contentHeight + TOLERANCE : this.emptyHeight(list));
  }

  /** Words may have a button below them. */
  private emptyHeight(list: Panel): number {
    const words = this.root.children.filter((child) => child instanceof Label && isWithin(child, list));
    return Math.max(EMPTY, ...words.map((word) => heightOf(word) + EMPTY / 2));
  }

  private changesFor(list: Panel, spare: number): Change[] {
    const end = endOf(list);
    const changes: Change[] = [
      [list, 'height', -spare],
      [this.root, 'y', spare / 2],
    ];
    for (const node of this.root.children) {
      if (node === list) continue;
      if (node.y >= end - TOLERANCE) changes.push([node, 'y', -spare]);
      else if (node.y <= list.y && endOf(node) >= end) changes.push([node, 'height', -spare]);
      else if (isWithin(node, list))
        changes.push([node, 'y', list.y + (list.height - spare - heightOf(node)) / 2 - node.y]);
    }
    return changes;
  }
}

function scrollsDown(panel: Panel): boolean {
  return panel.vertical || (panel instanceof List && !panel.horizontal);
}

/** What changes with the rows of a list, or with what stands in a panel. */
function contentOf(panel: Panel | undefined): unknown {
  return panel instanceof List ? panel.array : panel?.contentHeight;
}

function isWithin(node: Node, list: Node): boolean {
  return node.y > list.y && endOf(node) < endOf(list);
}

/** Words over an empty list aren't beside it. */
function isBeside(node: Node, list: Panel): boolean {
  return node !== list && node.visible && !(node instanceof Label) && isWithin(node, list);
}
