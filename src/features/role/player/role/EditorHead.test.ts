/*
 * Opens the look editor on a tab with small tables, feeds it answers as the server would send
 * them, and checks the list, the buttons and the messages sent. The first case covers heads and
 * wearing one, the second titles, the mark for new ones and the way to a missing one.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { takeIn } from '../../../../core/data/changes';
import { PBrole } from '../../../../core/data/PBrole';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { SysId } from '../../../../defs/SysId';
import { clock } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBroleSys } from '../../../../login/PBroleSys';
import { create } from '../../../../proto';
import { EditorHead } from './EditorHead';
import type { RoleLook } from './looks';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockImplementation(() => {});

for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

beforeEach(() => {
  // Layers left open by an earlier case are removed, so that open finds its own view on top.
  UILayerMng.gInst().removeAll();
  fillTables({
    toux: ['id name only', '1000001 man 1', '1000002 woman 2', '21 a 0', '22 b 0', '23 her 2'],
    title: ['id name pinz itemAttribute Jump', '1 a 2 x 0', '2 b 2 x 72', '3 c 2 x 0'],
    openchild: ['id name func lv', '10029 a a 0', '10030 a a 0', '10031 a a 0', '10032 a a 0'],
  });
  fillLang({ playerinfo: ['shengyu=left {0}', 'zhengchuan=worn', 'weiyongyou=missing'] });
  PBroleSys.clear();
  PBrole.rBInfo = create('GC_1001', { xiakeId: 1000001, headId: 1 });
  vi.clearAllMocks();
});

function open(tab: SysId): EditorHead {
  EditorHead.create(tab);
  // create returns nothing, so the view is fetched as the current layer.
  return UILayerMng.gInst().gCLayer() as EditorHead;
}

const ids = ({ ui }: EditorHead) => (ui.list_look.array as readonly RoleLook[]).map(({ id }) => id);

it('lists the heads for the own sex, the owned ones first', () => {
  const view = open(SysId.ROLE_HEAD);
  expect(sent.mock.calls).toEqual([[1022, {}]]);
  takeIn(() => PBroleSys.NDGC_1022(create('GC_1022', { headIds: [1000001, 22] })));
  clock.step(16);
  // 1000001 and 22 are owned and come first, then 21. 1000002 and 23 carry a 2 in the last column
  // and are left out for this role.
  expect(ids(view)).toEqual([1000001, 22, 21]);
  expect([view.ui.btn_wear.visible, view.ui.lb_state.text]).toEqual([false, 'worn']);
  view.ui.list_look.selectedIndex = 1;
  clock.step(400);
  view.ui.btn_wear.event('click');
  expect(sent.mock.lastCall).toEqual([1023, { headId: 22 }]);
});

it('tells the server that a new title was seen, and leads to where a missing one can be had', () => {
  PBroleSys.NDGC_1028(create('GC_1028', { titleList: [{ id: 3, expireTime: 0, redDot: true }] }));
  const view = open(SysId.ROLE_TITLE);
  // Title 3 is last in the table but the only one owned, so it moves to the front.
  expect(ids(view)).toEqual([3, 1, 2]);
  view.ui.list_look.selectedIndex = 0;
  // Touching a new title reports it with change false, which marks it as seen without putting it
  // on.
  expect(sent.mock.lastCall).toEqual([1029, { titleId: 3, change: false }]);
  takeIn(() => PBroleSys.NDGC_1029(create('GC_1029', { titleId: 3, change: false })));
  clock.step(16);
  sent.mockClear();
  // The same index can be chosen again because the view resets the selection after each touch. The
  // title is no longer new, so nothing is sent.
  view.ui.list_look.selectedIndex = 0;
  expect(sent).not.toHaveBeenCalled();
  view.ui.list_look.selectedIndex = 2;
  // Index 2 is title 2, which isn't owned and has 72 as its Jump, so the jump button takes the
  // place of the wear button.
  expect([view.ui.btn_wear.visible, view.ui.btn_jump.visible]).toEqual([false, true]);
});
