import { expect, it, vi } from 'vitest';
import { create } from '../../../proto';
import { UILayerMng } from '../../../ui/framework/UILayerMng';
import { BattleMng } from '../fight/BattleMng';
import { prepareBattle, run } from '../testing';
import { BattleResultFail } from './BattleResultFail';

it('a touch that was meant for the fight does not close its result', () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  prepareBattle();
  BattleMng.gInst().initDataJustResult(create('GC_1806'));
  BattleResultFail.create();
  const view = UILayerMng.gInst().gCLayer() as BattleResultFail;
  const isOpenAfter = (ms: number) => {
    run(ms);
    view.ui.imgBack.event('click');
    return !view.isdelete;
  };
  expect([isOpenAfter(400), isOpenAfter(600)]).toEqual([true, false]);
});
