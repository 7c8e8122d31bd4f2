import { clock, Image, Label, List, type Node } from '../../engine';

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

type Change = readonly [node: Node, key: 'y' | 'height', by: number];

const endOf = (node: Node) => node.y + node.height;

/**
 * Makes a pop-up as high as the rows of its list: paper and what lies around the list get shorter, what stands below
 * moves up, and the pop-up keeps to the middle. Follows the list as long as the pop-up is open.
 */
export class ShortPaper {
  private changes: readonly Change[] = [];
  private rows: unknown;
  private list: List | undefined;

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
    if (list === this.list && list?.array === this.rows) return;
    this.takeBack();
    this.list = list;
    this.rows = list?.array;
    if (!list) return;
    const spare = Math.min(this.spareOf(list), this.paper.height - SMALLEST_PAPER);
    if (spare < LEAST) return;
    this.changes = this.changesFor(list, spare);
    for (const [node, key, by] of this.changes) node[key] += by;
  }

  /** Two lists, or one beside something else, keep their heights. */
  private onlyList(): List | undefined {
    const lists = this.root.children.filter((child) => child instanceof List && child.visible && !child.horizontal);
    const [list] = lists;
    if (lists.length !== 1 || !(list instanceof List)) return undefined;
    const height = list === this.list ? list.height - this.changeOf(list) : list.height;
    return height >= SMALLEST_LIST && !this.root.children.some((child) => isBeside(child, list)) ? list : undefined;
  }

  private changeOf(list: List): number {
    return this.changes.find(([node, key]) => node === list && key === 'height')?.[2] ?? 0;
  }

  private spareOf(list: List): number {
    return list.height - (list.array.length > 0 ? list.contentHeight + TOLERANCE : EMPTY);
  }

  private changesFor(list: List, spare: number): Change[] {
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
        changes.push([node, 'y', list.y + (list.height - spare - node.height) / 2 - node.y]);
    }
    return changes;
  }
}

function isWithin(node: Node, list: Node): boolean {
  return node.y > list.y && endOf(node) < endOf(list);
}

/** Words over an empty list aren't beside it. */
function isBeside(node: Node, list: List): boolean {
  return node !== list && node.visible && !(node instanceof Label) && isWithin(node, list);
}
