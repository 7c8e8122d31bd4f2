/*
 * Checks that a touch on the backdrop and one on the reward panel both close the victory screen.
 */
import { expect, it, vi } from 'vitest';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create } from '../../../proto';
import { BattleMng } from '../fight/BattleMng';
import { prepareBattle, run } from '../testing';
import { BattleResultVictory } from './BattleResultVictory';

it.each(['imgBack', 'pn_reward'] as const)('a touch on %s goes on', (place) => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  prepareBattle();
  BattleMng.gInst().initDataJustResult(create('GC_1806'));
  BattleResultVictory.create();
  const view = UILayerMng.gInst().gCLayer() as BattleResultVictory;
  // Well past the 1300 ms after which ready attaches the handlers; a record without a result adds
  // no time for the bar.
  run(3000);
  view.ui[place].event('click');
  expect(view.isdelete).toBe(true);
});
