/*
 * Checks how lost challenges raise the levels of a seat's defenders and, with them, the power that
 * is shown.
 */
import { expect, it } from 'vitest';
import { fillTables } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { ArenaEliteHelp } from './ArenaEliteHelp';

it('makes the defenders stronger with each group of losers, up to the world level', () => {
  fillTables({
    supreme_seat: ['id npc', '1 9'],
    battleout: ['id zdz tjzl', '9 71,0,72 5900'],
    battleinside: ['id lvl', '71 20', '72 39'],
    const: ['id args', '51 5'],
  });
  const levels = (lost: number) => ArenaEliteHelp.getNpcArray(1, lost, 40).map(({ id, num }) => [id, num]);
  // Four losers don't fill a group of five, so the levels are those of the table. The unit 0 in
  // the line-up is an empty place and is left out.
  expect(levels(4)).toEqual([
    [71, 20],
    [72, 39],
  ]);
  // Ten losers make two levels: 20 becomes 22, while 39 would become 41 and stops at the world
  // level of 40.
  expect(levels(10)).toEqual([
    [71, 22],
    [72, 40],
  ]);
  const detail = { seatId: 1, playerId: '0', record: [], worldLv: 40 };
  const power = (lostCnt: number) => ArenaEliteHelp.defenceOf(create('GC_3782', { ...detail, lostCnt })).power;
  // Power grows with the sum of levels: 5900 * (22 + 40) / (20 + 39) = 6200.
  expect([power(4), power(10)]).toEqual([5900, 6200]);
});
