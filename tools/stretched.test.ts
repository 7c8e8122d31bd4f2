/*
 * Feeds small made-up node trees to the check for enlarged or misshapen pictures and compares how
 * many it reports.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { stretched } from './stretched';

/**
 * The empty view has no texture, so a plain node is passed over itself while its children are
 * still visited.
 */
const node = (props: object) => ({ visible: true, alpha: 1, scaleX: 1, scaleY: 1, children: [], view: {}, ...props });
/** A picture of 100 x 100 points. */
const picture = (props: object, slices: object | null = null) =>
  node({ skin: 'res/a.png', view: { slices, texture: { orig: { width: 100, height: 100 } } }, ...props });

afterEach(() => vi.unstubAllGlobals());

// Blown up is 140 / 100 = 1.4, above 1.3; in the holder 80 * 2 / 100 = 1.6; squashed is 100 / 90 =
// 1.11, above 1.05.
it.each([
  ['its own size', picture({ width: 100, height: 100 }), 0],
  ['a little larger', picture({ width: 125, height: 125 }), 0],
  ['blown up', picture({ width: 140, height: 140 }), 1],
  ['blown up by what holds it', node({ scaleX: 2, scaleY: 2, children: [picture({ width: 80, height: 80 })] }), 1],
  ['squashed', picture({ width: 90, height: 100 }), 1],
  ['mirrored', picture({ width: 100, height: 100, scaleX: -1 }), 0],
  ['with borders that keep their widths', picture({ width: 600, height: 100 }, {}), 0],
  ['hidden', node({ visible: false, children: [picture({ width: 300, height: 300 })] }), 0],
  ['a light', picture({ skin: 'res/tips/prizelight.png', width: 600, height: 600 }), 0],
])('tells pictures that are drawn too large or out of shape: %s', (_, shown, count) => {
  // The check takes no argument and starts from the global window's stage.
  vi.stubGlobal('window', { client: { stage: node({ children: [shown] }) } });
  expect(stretched()).toHaveLength(count);
});
