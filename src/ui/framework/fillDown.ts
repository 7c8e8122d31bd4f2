import { PlugAnchor } from '../../core/host/plugins/PlugAnchor';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Image, List, type Node, Panel } from '../../engine';
import { NEAR_ROOM } from '../places/nearRoom';
import { RoomPicture } from '../places/RoomPicture';
import { spareHeight } from '../places/spareHeight';
import { PaperEnd } from './PaperEnd';

const PAPER = /vq_panel_(?:08|hills)\.png$/;
/** Narrower papers are notes on a window. */
const WINDOW = 850;
/** The height from which on papers and lists take the room. */
const SMALLEST = 300;
/** Left free below a paper that has an edge of its own. */
const EDGE = 20;
/** Wider papers are bands across the screen: they keep their height. */
const FULL_WIDTH = 900;
/** What ends or begins this much too early still counts as below. */
const TOLERANCE = 12;
/** Title bar and resources end here. */
const HEAD = 186;

type Change = readonly [node: Node, key: 'y' | 'height', by: number];

/** What each paper has brought, to take it back before it is fitted anew. */
const given = new WeakMap<Node, readonly Change[]>();

const topOf = (node: Node) => node.localToGlobal({ x: 0, y: 0 }).y;
const endOf = (node: Node) => node.localToGlobal({ x: 0, y: node.height }).y;

/**
 * Lets the paper of a window or page reach the lower edge of tall screens, with the list on it; what stands below the
 * list goes along. Below a room that deepens, all of it moves down instead. Called again, it starts from the layout and from what the view itself has changed since.
 */
export function fillDown(scene: Node): void {
  PaperEnd.takeBack(scene);
  for (const paper of find(scene, isPaper)) takeBack(paper);
  const papers = lowestPapers(scene);
  const moved = new Set<Node>();
  const sunk = new Set<Node>();
  const changes = papers.map((paper) => changesFor(scene, paper, moved, sunk));
  for (const [node, key, by] of changes.flat()) node[key] += by;
  for (const [index, paper] of papers.entries()) given.set(paper, changes[index]!);
}

function takeBack(paper: Node): void {
  for (const [node, key, by] of given.get(paper) ?? []) if (!node.destroyed) node[key] -= by;
  given.delete(paper);
}

function isPaper(node: Node): boolean {
  if (!(node instanceof Image) || !PAPER.test(node.skin)) return false;
  return node.width >= WINDOW && node.width <= FULL_WIDTH && node.height >= SMALLEST;
}

/** A paper from edge to edge is the ground of all that stands lower. */
function isGround(paper: Node): boolean {
  return paper.width >= FULL_WIDTH;
}

/** A window on several papers gives the room to the lowest. */
function lowestPapers(scene: Node): Node[] {
  const papers = find(scene, isPaper);
  return papers.filter((paper) => !papers.some((other) => topOf(other) >= endOf(paper) - TOLERANCE));
}

/** Nodes of the layout itself, not of the rows in lists. */
function find(node: Node, fits: (node: Node) => boolean): Node[] {
  if (fits(node)) return [node];
  return node instanceof List ? [] : node.children.flatMap((child) => find(child, fits));
}

function changesFor(scene: Node, paper: Node, moved: Set<Node>, sunk: Set<Node>): Change[] {
  const end = endOf(paper);
  const isBelow = (node: Node) => topOf(node) >= end - TOLERANCE && !isPinned(node);
  const below = isGround(paper) ? [] : besides(scene, paper).filter(isBelow);
  const lowest = Math.max(end, ...below.map(endOf));
  const spare = bottomFor(scene, paper) - lowest;
  if (spare <= 0) return [];
  const depth = find(scene, deepens).length > 0 ? Math.min(spare, spareHeight()) : 0;
  const changes = lowered(scene, paper, depth, sunk);
  const room = spare - depth;
  if (room <= 0) return changes;
  const middle = (topOf(paper) + end) / 2;
  const isLong = (node: Node) => scrollsDown(node) && endOf(node) > middle && endOf(node) <= end;
  const move = (node: Node, key: 'y' | 'height') => {
    if (moved.has(node) || isPinned(node)) return;
    moved.add(node);
    changes.push([node, key, room]);
  };
  move(paper, 'height');
  for (const list of find(scene, isLong)) {
    move(list, 'height');
    for (const node of besides(scene, list)) {
      if (topOf(node) >= endOf(list) - TOLERANCE) move(node, 'y');
      else if (node instanceof Image && node.sliceGrid && topOf(node) <= topOf(list) && endOf(node) >= endOf(list))
        move(node, 'height');
    }
  }
  for (const node of below) move(node, 'y');
  return changes;
}

const deepens = (node: Node) => node.getScript(RoomPicture)?.deepens === 'true';

/** Everything under the head of a window moves down with its paper, and only once: a page may have a paper of its own. */
function lowered(scene: Node, paper: Node, by: number, sunk: Set<Node>): Change[] {
  if (by <= 0) return [];
  const isGroundOrPinned = (node: Node) => (node instanceof Image && topOf(node) <= 0) || isPinned(node);
  const lowestOf = (node: Node) => Math.max(endOf(node), ...node.children.map(endOf));
  const isUnderHead = (node: Node) => lowestOf(node) > HEAD && !isGroundOrPinned(node) && !node.getScript(RoomPicture);
  const isSunk = (node: Node | null): boolean => node !== null && (sunk.has(node) || isSunk(node.parent));
  const sinking = [paper, ...besides(scene, paper).filter(isUnderHead)].filter((node) => !isSunk(node));
  for (const node of sinking) sunk.add(node);
  return sinking.map((node) => [node, 'y', by] as const);
}

/** Lists may be told only later that they scroll. */
function scrollsDown(node: Node): boolean {
  if (!(node instanceof Panel) || node.height < SMALLEST) return false;
  return node.vertical || (node instanceof List && !node.horizontal);
}

/** Where the paper may end: above what keeps to the lower edge of the screen. */
function bottomFor(scene: Node, paper: Node): number {
  if (isGround(paper)) return ScreenInfo.height;
  const pinned = find(scene, isPinned).flatMap((node) => (node.children.length > 0 ? node.children : [node]));
  return Math.min(ScreenInfo.height, ...pinned.map(topOf).filter((top) => top > endOf(paper))) - EDGE;
}

function isPinned(node: Node): boolean {
  return node.getScript(PlugAnchor)?.anchorSide.startsWith('Bottom') ?? false;
}

/** What stands beside a node and beside all that hold it, up to the layout. The near end of a room has its own place. */
function besides(scene: Node, node: Node): Node[] {
  const { parent } = node;
  if (!parent || node === scene) return [];
  const others = parent.children.filter((other) => other !== node && other.name !== NEAR_ROOM);
  return [...others, ...besides(scene, parent)];
}
