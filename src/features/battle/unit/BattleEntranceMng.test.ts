/*
 * Checks the order and timing in which units enter the field. The first test counts units by side
 * while the clock moves frame by frame, then skips the wait with `cut`. The second lets a new
 * fight take over a field where units already stand.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Sprite } from '../../../engine';
import { create } from '../../../proto';
import { EntranceType, SideType } from '../../../state/battle/battleTypes';
import '../index';
import { BattleMng } from '../fight/BattleMng';
import { prepareBattle, run, unit } from '../testing';
import { BattleEntranceMng } from './BattleEntranceMng';

const sideOf = (side: string, count: number) => Array.from({ length: count }, (_, i) => unit(`${side}${i}`));

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  prepareBattle();
});

it('those who run up come every second frame, from both sides in turn, and a skip calls the rest', () => {
  const { fight } = BattleMng.gInst();
  const entered = vi.fn();
  const begin = () => {
    const { RUN } = EntranceType;
    BattleEntranceMng.deal(fight, sideOf('a', 2), sideOf('d', 4), entered, RUN, RUN, false);
  };
  // Counts the units of each side, attackers first.
  const here = () => [SideType.ATK, SideType.DEF].map((s) => fight.units.all.filter((one) => one.direct === s).length);
  begin();
  expect(here()).toEqual([0, 0]);
  // Waits for the first arrival without fixing how many frames pass before it.
  while (fight.units.all.length === 0) run(20);
  expect(here()).toEqual([1, 0]);
  // One step is one frame: the first passes without a newcomer, the second brings a defender.
  run(20);
  expect(here()).toEqual([1, 0]);
  run(20);
  expect(here()).toEqual([1, 1]);
  run(1000);
  expect(here()).toEqual([2, 4]);
  expect(entered).toHaveBeenCalledTimes(1);

  fight.clearField();
  begin();
  // No time passes after `begin`, so all six units are there because of the skip alone.
  fight.cut();
  expect(here()).toEqual([2, 4]);
  fight.end();
});

it('whoever has lined up stays until somebody of the fight takes his place', () => {
  const { RUN, NO_EFF } = EntranceType;
  const initdata = create('WAR_INIT', { attack: [unit('a')], defense: [unit('d')] });
  const flow = BattleMng.gInst();
  flow.initData(create('GC_1801', { initdata }));
  const field = new Sprite();
  flow.fight.units.parent = field;
  BattleEntranceMng.deal(flow.fight, initdata.attack, initdata.defense, () => {}, RUN, RUN, false);
  run(1000);
  const before = [...field.children];

  flow.initData(create('GC_1801', { initdata }), true);
  const { fight } = flow;
  fight.units.parent = field;
  const entered = vi.fn();
  // `NO_EFF` alone would bring everybody at once; the units lined up make them come in turn.
  BattleEntranceMng.deal(fight, initdata.attack, initdata.defense, entered, NO_EFF, NO_EFF, false);
  expect(field.children).toEqual(before);
  while (fight.units.all.length === 0) run(20);
  expect(field.children).toHaveLength(2);
  // The first newcomer has replaced one unit, and the other still holds its place.
  expect(before.map(({ destroyed }) => destroyed)).toEqual([true, false]);
  // Two more frames bring the defender, and without a run-up `entered` follows at once.
  run(40);
  expect(entered).toHaveBeenCalledTimes(1);
  expect(fight.units.all.map(({ parent }) => parent === field)).toEqual([true, true]);
  expect(field.children).toHaveLength(2);
  fight.end();
  expect(field.children).toEqual([]);
});
