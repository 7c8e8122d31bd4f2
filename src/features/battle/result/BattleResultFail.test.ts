/*
 * Checks two things about the defeat screen: how long it ignores a touch, and which advice it
 * gives to a formation. Both tests prepare a battle and hand BattleMng a record before they create
 * the screen, because its init reads that record.
 */
import { expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { fillTables } from '../../../core/data/testing';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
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
  // The waits add up: at 400 ms the backdrop has no click handler yet, at 1000 ms it has one, as
  // READY_AFTER is 800.
  expect([isOpenAfter(400), isOpenAfter(600)]).toEqual([true, false]);
});

it('advises what makes the formation stronger now', () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  prepareBattle();
  fillTables({
    fight: ['id isResult', '100 1'],
    failtips: ['id tips', '5 46_32_45'],
    kqxgn: ['id GNKFID', `46 ${SysId.FUBEN_JUEX}`, `32 ${SysId.XIAKE}`, `45 ${SysId.TASK_CHAPTER}`],
    shengjisx: ['id xiaohao', ...[1, 2, 3, 4, 5, 6].map((level) => `${level} 113_0_1`)],
  });
  provide('ItemHelp', { checkEnough: () => true } as never);
  // Level 5 selects the failtips row with the tips 46, 32 and 45.
  PBrole.attrs.set(AttrId.Lv, '5');
  const adviceFor = (level: number) => {
    PBxiake.allGenDict = new Map([['h1', create('XiaKeInfo', { id: 'h1', sysId: 900, lv: level })]]);
    // The screen of the previous call has to go first, so that gCLayer answers the new one.
    UILayerMng.gInst().removeAll();
    PBxiake.initZhen([create('BattleXiaKe', { id: 'h1', pos: 1 })]);
    // The empty WarResult matters: isOwnFight refuses a record without a result, and no advice
    // would be shown.
    BattleMng.gInst().initDataJustResult(create('GC_1806', { result: create('WarResult') }));
    BattleResultFail.create();
    const { fun1, fun2, fun3 } = (UILayerMng.gInst().gCLayer() as BattleResultFail).ui;
    return [fun1, fun2, fun3].filter(({ visible }) => visible).map(({ adviceId }) => adviceId);
  };
  // With the hero at level 4, below the player's 5, advice 32 is expected; at level 5 it drops
  // out. 46 is filtered out both times.
  expect([adviceFor(4), adviceFor(5)]).toEqual([['32', '45'], ['45']]);
});
