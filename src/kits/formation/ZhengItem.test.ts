/*
 * Checks when a slot looks taken although it has no figure to show. `effHasGen` is the sign, as
 * `showAtRest` sets it only for a taken slot.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { ZhenType } from '../../defs/GameEnum';
import { PBxiake } from '../../state/heroes/PBxiake';
import { ZhengItem } from './ZhengItem';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  fillTables({ const: ['id args', '805 1'] });
  PBxiake.clear();
});

it.each([
  { what: 'an empty slot', fill: (slot: ZhengItem) => slot.setData(''), isTaken: false },
  { what: 'a slot whose hero is not known', fill: (slot: ZhengItem) => slot.setData('gone'), isTaken: true },
  {
    what: 'an empty slot of the peak duel',
    // `setDataAZ` passes true to `showAtRest` whatever the hero, so null looks taken here.
    fill: (slot: ZhengItem) => slot.setDataAZ(null, ZhenType.DUIJUE),
    isTaken: true,
  },
])('$what looks taken: $isTaken', ({ fill, isTaken }) => {
  const slot = new ZhengItem();
  fill(slot);
  // Without a hero the model is 0, so no figure is made.
  expect([slot.effHasGen !== null, slot.role]).toEqual([isTaken, null]);
});
