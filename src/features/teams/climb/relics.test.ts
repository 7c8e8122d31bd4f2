/*
 * Checks where a drawn relic goes and which relic is its next level, against a small table filled
 * anew before each test. A case gives the slots as text, the relic, the chosen slot with 0 for
 * none, and the expected mode and slot; an empty text stands for null.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { nextRelic, takeOf } from './relics';

// Families 1 and 2 with three levels, family 3 with one.
beforeEach(() => {
  fillTables({ cangpin: ['id fuid lv', '11 1 1', '12 1 2', '13 1 3', '21 2 1', '22 2 2', '23 2 3', '31 3 1'] });
});

/** Slots as text: a relic, "-" for a free one, "x" for a locked one. */
const grid = (slots: string) =>
  slots.split(' ').map((slot, index) => ({
    pos: index + 1,
    state: slot === 'x' ? 0 : slot === '-' ? 2 : 3,
    jewel: Number(slot) || 0,
  }));

// Raising wins over a free slot: in "11 12 - 13" the 13 has no next level, so the 12 in slot 2 is
// raised although slot 3 is free.
it.each([
  ['goes to the first free slot', '21 - - x', 11, 0, 'place 2'],
  ['goes to the free slot that was chosen', '21 - - x', 11, 3, 'place 3'],
  ['raises the last of its family that can be raised', '11 12 - 13', 11, 0, 'raise 2'],
  ['raises whatever slot was touched', '11 - x x', 11, 2, 'raise 1'],
  ['stands beside a complete one', '13 - x x', 11, 0, 'place 2'],
  ['waits for a choice when all are full', '21 31 x x', 11, 0, ''],
  ['takes the place of the chosen one', '21 31 x x', 11, 2, 'replace 2'],
  ['never takes the place of a complete one of its family', '13 31 x x', 11, 1, ''],
  ['never goes to a locked slot', '21 31 x x', 11, 3, ''],
])('a relic %s', (_case, slots, relic, chosen, expected) => {
  const take = takeOf(grid(slots), relic, chosen);
  expect(take ? `${take.mode} ${take.slot}` : '').toBe(expected);
});

it('knows the next level, and that the last has none', () => {
  expect([nextRelic(11), nextRelic(13), nextRelic(0)]).toEqual([12, 0, 0]);
});
