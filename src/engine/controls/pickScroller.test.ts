/*
 * Runs `pickScroller` on plain objects, as it needs nothing but the two direction flags.
 */
import { expect, it } from 'vitest';
import { pickScroller } from './pickScroller';

const row = { name: 'row', scrollsX: true, scrollsY: false };
const page = { name: 'page', scrollsX: false, scrollsY: true };
const map = { name: 'map', scrollsX: true, scrollsY: true };
const still = { name: 'still', scrollsX: false, scrollsY: false };

// Each case gives the scrollers innermost first, then dx, dy and the expected name. The lone row
// cannot take a steep drag by dy, but a dx of 11 reaches the threshold of 10, and 8 does not.
it.each([
  ['too short', [row, page], 9, 9, undefined],
  ['sideways in a row within a page', [row, page], 12, 5, 'row'],
  ['upwards in a row within a page', [row, page], 5, -12, 'page'],
  ['the innermost of equal ones', [{ ...row, name: 'inner' }, row], -20, 0, 'inner'],
  ['one whose content fits is passed over', [still, page], 0, 20, 'page'],
  ['a steep drag still moves a lone row', [row], 11, 30, 'row'],
  ['but not before its own axis counts', [row], 8, 30, undefined],
  ['both axes', [map, page], 3, 20, 'map'],
  ['nobody there', [], 30, 30, undefined],
])('%s', (_, scrollers, dx, dy, expected) => {
  expect(pickScroller(scrollers, dx, dy)?.name).toBe(expected);
});
