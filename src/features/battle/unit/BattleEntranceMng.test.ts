import { beforeEach, expect, it, vi } from 'vitest';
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

it('those who run up come one in a frame, from both sides in turn, and a skip calls the rest', () => {
  const { fight } = BattleMng.gInst();
  const entered = vi.fn();
  const begin = () => {
    const { RUN } = EntranceType;
    BattleEntranceMng.deal(fight, sideOf('a', 2), sideOf('d', 4), entered, RUN, RUN, false);
  };
  const here = () => [SideType.ATK, SideType.DEF].map((s) => fight.units.all.filter((one) => one.direct === s).length);
  begin();
  expect(here()).toEqual([0, 0]);
  run(20);
  expect(here()).toEqual([1, 0]);
  run(20);
  expect(here()).toEqual([1, 1]);
  run(1000);
  expect(here()).toEqual([2, 4]);
  expect(entered).toHaveBeenCalledTimes(1);

  fight.clearField();
  begin();
  fight.cut();
  expect(here()).toEqual([2, 4]);
  fight.end();
});
