import { stage } from '../src/engine';

const pixel = new Uint8Array(4);

/** Milliseconds of script. The graphics card catches up with the canvas afterwards, which does not count. */
export function scriptTime(run: () => void, canvas = stage.canvas!): number {
  const start = performance.now();
  run();
  const time = performance.now() - start;
  const gl = canvas.getContext('webgl2')!;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return time;
}

export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;
}
