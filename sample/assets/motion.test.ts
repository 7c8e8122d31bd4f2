/*
 * Draws sample motions and decodes their frame files with a small reader of its own, then compares
 * the decoded numbers with the picture's size and the expected directions. A path that names no
 * motion must give undefined.
 */
import { beforeAll, expect, test } from 'vitest';
import { prepareDrawing } from './drawing';
import { drawMotion } from './motion';

beforeAll(prepareDrawing);

/** Reads the file as the client does; whatever is left over or missing throws. */
function readFrames(bytes: Uint8Array) {
  const buffer = Buffer.from(bytes);
  let at = 0;
  // Each call moves `at` on by two bytes, so the order of the calls below is the file's layout;
  // swapping two properties would read wrong values.
  const short = () => {
    at += 2;
    return buffer.readInt16BE(at - 2);
  };
  // The length is read before the first `make`, as the count stands ahead of its entries.
  const list = <T>(make: () => T) => Array.from({ length: short() }, make);
  const tag = buffer.toString('ascii', 0, 4);
  at = 4;
  const [version, speed] = [short(), short()];
  const images = list(() => ({ x: short(), y: short(), width: short(), height: short(), left: short(), top: short() }));
  const actions = list(() => ({ way: short(), front: short(), images: list(short) }));
  if (at !== buffer.length) throw new Error(`${buffer.length - at} bytes left over`);
  return { tag, version, speed, images, actions };
}

// Seven digits and a final 02, as in 100010102, give five directions; the other paths give only
// direction 0.
test.each([
  ['resself/model/role/walk/1000101', [0]],
  ['resself/model/role/stab2/1000002', [0]],
  ['resself/model/role/run/100010102', [0, 1, 2, 3, 4]],
  ['resself/model/magic/atlas/4000684', [0]],
  ['resselflow/model/magic/atlas/10000', [0]],
])('the frames of %s lie inside their picture', (path, ways) => {
  const motion = drawMotion(path);
  if (!motion) throw new Error('nothing moves');
  const { tag, version, speed, images, actions } = readFrames(motion.frames);
  const { width, height } = motion.picture;
  expect([tag, version, speed]).toEqual(['EFFC', 1, 12]);
  expect(actions.map(({ way }) => way)).toEqual(ways);
  // Every image is used exactly once, in file order.
  expect(actions.flatMap((action) => action.images)).toEqual(images.map((_, i) => i));
  expect(images.filter((image) => image.x + image.width > width || image.y + image.height > height)).toEqual([]);
});

test('other pictures do not move', () => {
  expect(drawMotion('res/icon/item/3000020')).toBeUndefined();
});
