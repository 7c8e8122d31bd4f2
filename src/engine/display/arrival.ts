import { clock } from '../time/Clock';
import type { Node } from './Node';

/** How a window comes in: so many points up, in so many milliseconds. */
const RISE = 40;
const TIME = 240;
/** It has its full colours after this part of the way. */
const OPAQUE = 0.5;
/** In milliseconds. A new window's first frames take long: none of them swallows the way, and it is over after four. */
const FRAME = { first: 16, longest: 80 };

/** A window has opened after so many milliseconds. Until then its lists bring so many new lines in a frame. */
const OPENING = 500;
const LINES = 2;

let arriving: { readonly node: Node; passed: number } | null = null;
let opening: { readonly node: Node; readonly until: number; builtIn: number } | null = null;

/** A new window's first frame is the longest: its lists may bring their rows in the next ones. */
export function fillInTurn(node: Node): void {
  const window = { node, until: clock.now + OPENING, builtIn: 0 };
  opening = window;
  // A touch builds it before the frame begins.
  clock.atFrameEnd(window, () => {
    window.builtIn = clock.frame;
  });
}

/** How many new lines a list may bring in this frame. */
export function linesAllowed(list: Node): number {
  if (opening && clock.now >= opening.until) opening = null;
  if (!opening?.node.contains(list)) return Number.POSITIVE_INFINITY;
  return opening.builtIn === clock.frame ? 0 : LINES;
}

/** The frame that builds a node has enough to do: it is seen from the next one on. */
export function drawLater(node: Node): void {
  node.culled = true;
  const show = () => {
    node.culled = false;
  };
  // A touch builds it before the frame begins.
  clock.atFrameEnd(node, () => clock.afterFrames(1, node, show));
}

/**
 * Lets a node that is new on the screen rise into its place. Only the drawing knows of it: whoever measures or touches the
 * node finds it in its place at once.
 */
export function arrive(node: Node): void {
  node.movesAsOne = true;
  drawLater(node);
  arriving = { node, passed: 0 };
}

/** Draws a frame, with the arriving node where it is seen now. */
export function drawArriving(draw: () => void): void {
  const now = arriving;
  if (!now || now.node.destroyed || now.passed >= TIME) {
    arriving = null;
    draw();
    return;
  }
  const { node } = now;
  const { y, alpha } = node;
  const part = now.passed / TIME;
  node.y = y + RISE * (1 - part) ** 3;
  node.alpha = alpha * Math.min(1, part / OPAQUE);
  now.passed += now.passed === 0 ? FRAME.first : Math.min(clock.delta, FRAME.longest);
  try {
    draw();
  } finally {
    node.y = y;
    node.alpha = alpha;
  }
}
