import { HBox } from '../display/HBox';
import type { Node } from '../display/Node';
import { SkinPicture } from '../display/SkinPicture';

/** So much of a line's height is blank below its characters, and so many points beside them don't matter. */
const BLANK = 0.2;
const SLACK = 4;
/** The frame of a plate, on which no words stand; small plates have thinner ones, in parts of their width. */
const FRAME = 14;
const THIN_FRAME = 0.12;
/** A text that leaves so much free on each side comes near no frame. */
export const CLEAR_OF_FRAMES = FRAME + SLACK;

interface Edges {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

/** What a text leaves free of its width on each side, to stay off the frame of the plate on which it lies. */
export function frameBeside(text: Node): number {
  const { parent } = text;
  if (!parent) return 0;
  const own = edgesOf(text);
  const middle = (own.top + own.bottom) / 2;
  const before = parent.children
    .slice(0, parent.getChildIndex(text))
    .filter((other) => other.visible && isPlate(other));
  const plates = before.map(edgesOf);
  if (isPlate(parent)) plates.push({ left: 0, right: parent.width, top: 0, bottom: parent.height });
  const frames = plates.map(({ left, right, top, bottom }) => {
    const free = Math.min(own.left - left, right - own.right);
    // A mark on a plate's corner isn't what the plate is for.
    const isItsOwn = own.right - own.left > (right - left) / 2;
    const isBelow = isItsOwn && free >= -SLACK && top < middle && bottom > middle;
    return isBelow ? Math.min(FRAME, (right - left) * THIN_FRAME) - free : 0;
  });
  return Math.max(0, ...frames);
}

/** How wide a text without a width may become: up to what is drawn beside it, and to the edge of the box in which it lies. */
export function roomBeside(text: Node, line: number): number {
  const { x, parent, anchorX = 0, scaleX } = text;
  // What stands in a row makes room.
  if (parent instanceof HBox) return Number.POSITIVE_INFINITY;
  const own = edgesOf(text);
  const middle = (own.top + own.bottom) / 2;
  // What begins within the first character lies on the text.
  const near = line / 2;
  let left = Number.NEGATIVE_INFINITY;
  // What begins beyond the edge of a small picture belongs beside it.
  let right = parent?.ownWidth && parent.ownWidth > x + near ? parent.ownWidth : Number.POSITIVE_INFINITY;
  if (parent && isPlate(parent)) right -= FRAME - SLACK;
  for (const edges of around(text, isFilled)) {
    // A thin line may cross the text.
    if (edges.top > middle || edges.bottom < middle || edges.bottom - edges.top < near) continue;
    if (edges.left > x + near) right = Math.min(right, edges.left);
    else if (edges.right < x - near) left = Math.max(left, edges.right);
  }
  const before = anchorX > 0 ? (x - left) / anchorX : Number.POSITIVE_INFINITY;
  const behind = anchorX < 1 ? (right - x) / (1 - anchorX) : Number.POSITIVE_INFINITY;
  return Math.max(line, Math.min(before, behind) / Math.abs(scaleX) + SLACK);
}

/**
 * How high a text without a height may become: down to what is drawn below its first line, and to the end of its plate. A
 * line, which can do without a second one, leaves everything else as it is, too.
 */
export function roomBelow(text: Node, line: number, isLine: boolean): number {
  const { parent } = text;
  const { left, right, top } = edgesOf(text);
  const ends = isLine || parent?.isDrawnAt({ x: parent.width / 2, y: parent.height / 2 });
  let bottom = (ends && parent?.ownHeight) || Number.POSITIVE_INFINITY;
  for (const edges of around(text, isLine ? isFilled : isDrawn)) {
    if (edges.left < right && edges.right > left && edges.top > top + line / 2) bottom = Math.min(bottom, edges.top);
  }
  return Math.max(line, (bottom - top) / Math.abs(text.scaleY) + BLANK * line);
}

function around(text: Node, counts: (node: Node) => boolean): Edges[] {
  const others = text.parent?.children ?? [];
  return others.filter((other) => other !== text && other.visible && counts(other)).map(edgesOf);
}

/** A picture with a frame that keeps its width when it stretches. */
function isPlate(node: Node): boolean {
  return node instanceof SkinPicture && node.sliceGrid !== '';
}

/** A box of a given size counts as a whole. */
function isDrawn(node: Node): boolean {
  const isBox = node.numChildren > 0 && Boolean(node.ownWidth && node.ownHeight);
  return isBox || node.isDrawnAt({ x: node.width / 2, y: node.height / 2 });
}

/** To the side, other boxes do, too. */
function isFilled(node: Node): boolean {
  return isDrawn(node) || (node.numChildren > 0 && node.width > 0 && node.height > 0);
}

function edgesOf(node: Node): Edges {
  const { x, y, width, height, scaleX, scaleY } = node;
  const left = x - (node.anchorX === undefined ? node.pivotX : node.anchorX * width) * scaleX;
  const top = y - (node.anchorY === undefined ? node.pivotY : node.anchorY * height) * scaleY;
  const [right, bottom] = [left + width * scaleX, top + height * scaleY];
  return { left: Math.min(left, right), right: Math.max(left, right), top, bottom };
}
