/*
 * Follows the buttons of an open player card while the relation to that player changes from barred
 * to stranger to friend. Server answers are fed to the stores, and the card must redraw without
 * being opened again.
 */
import { expect, it, vi } from 'vitest';
import { takeIn } from '../../../../core/data/changes';
import { PBrole } from '../../../../core/data/PBrole';
import { PlayerRelation } from '../../../../defs/GameEnum';
import { clock } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBroleSys } from '../../../../login/PBroleSys';
import { create } from '../../../../proto';
import { PBfriend } from '../../../../state/friends/PBfriend';
import { PlayerInfoPop } from './PlayerInfoPop';

for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

it('offers friendship to somebody who is barred no longer, and knows when he has accepted', () => {
  PBrole.rBInfo = create('GC_1001', { rid: 'r1' });
  // The card must be in the store before the window is made, because the window takes it on
  // construction.
  takeIn(() => PBroleSys.NDGC_1013(create('GC_1013', { rid: 'r2', friendStatus: PlayerRelation.BLACK })));
  PlayerInfoPop.create();
  const { ui } = UILayerMng.gInst().gCLayer() as PlayerInfoPop;
  expect(ui.list_btn.array).toEqual(['btn_fight', 'btn_chat', 'btn_no_black']);
  takeIn(() => PBfriend.NDGC_2111(create('GC_2111', { rid: 'r2' })));
  // The buttons catch up on a later frame, so the clock has to move before the list is read.
  clock.step(16);
  expect(ui.list_btn.array).toEqual(['btn_fight', 'btn_chat', 'btn_black', 'btn_apply']);
  // The answer carries r2 as a friend, so `btn_apply` gives way to `btn_delete`.
  takeIn(() => PBfriend.NDGC_2112(create('GC_2112', { friend: { rid: 'r2' } })));
  clock.step(16);
  expect(ui.list_btn.array).toEqual(['btn_fight', 'btn_chat', 'btn_black', 'btn_delete']);
});
