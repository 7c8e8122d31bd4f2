import { stage } from '../src/engine';

const pixel = new Uint8Array(4);

/**
 * Milliseconds of script. What the graphics card has to do doesn't count: it catches up with the pictures that have come
 * before, and with the canvas afterwards.
 */
export function scriptTime(run: () => void, canvas = stage.canvas!): number {
  waitForCard(canvas);
  const start = performance.now();
  run();
  const time = performance.now() - start;
  waitForCard(canvas);
  return time;
}

function waitForCard(canvas: HTMLCanvasElement): void {
  const gl = canvas.getContext('webgl2')!;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
}

/** Even work that is always the same takes a millisecond more in one or two of a thousand frames. */
const CHANCE = 2;

/** The longest frame that isn't long by chance. */
export function longest(times: readonly number[]): number {
  return [...times].sort((a, b) => b - a)[CHANCE] ?? 0;
}

export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;
}

/** The mean of the middle half: the clock of the page is coarse, and the machine does other things now and then. */
export function typical(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const middle = sorted.slice(sorted.length >> 2, sorted.length - (sorted.length >> 2));
  return middle.reduce((sum, value) => sum + value, 0) / middle.length;
}
