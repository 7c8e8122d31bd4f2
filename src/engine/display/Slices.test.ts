import { expect, it } from 'vitest';
import { PictureView } from './PictureView';
import { Rectangle, Texture, TextureSource } from './pixi';

const source = new TextureSource({ width: 200, height: 100 });
/** A picture of 20 × 40 points within an atlas. */
const texture = new Texture({ source, frame: new Rectangle(100, 50, 20, 40) });

/** Where the four lines across stand on the screen, and in the atlas's pixels. */
function linesOf(width: number | undefined): number[][] {
  const view = new PictureView();
  view.texture = texture;
  view.stretch(width, 40);
  view.slice([5, 6, 5, 4]);
  const { positions, uvs } = view.slices!;
  const line = (points: Float32Array, size: number) => [0, 2, 4, 6].map((i) => Math.round(points[i]! * size));
  return [line(positions, 1), line(uvs, source.width)];
}

it.each([
  ['keeps the borders when it is stretched', 100, [0, 4, 94, 100]],
  ['has its natural size without one of its own', undefined, [0, 4, 14, 20]],
  ['shrinks the borders where they have no room', 5, [0, 2, 2, 5]],
])('%s', (_, width, places) => {
  expect(linesOf(width)).toEqual([places, [100, 104, 114, 120]]);
});
