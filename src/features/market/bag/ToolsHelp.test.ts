/*
 * Checks which tip a thing gets, what the tip shows, and how the list of sources behaves. Small
 * tables and texts stand in for the game data and real layers are opened on a started engine, so
 * the tests read labels and rows from the layer on top. Layers are removed before each test, but
 * tables and registered helpers are shared by all of them.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { AttrId } from '../../../defs/GameEnum';
import { clock, startEngine } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { events } from '../../../kits/events/event';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { boxContent } from './boxContent';
import './index';
import type { ToolsGetLocal } from './ToolsGetLocal';
import type { ToolsGetLocalUnit } from './ToolsGetLocalUnit';
import { ToolsHelp } from './ToolsHelp';
import type { ToolsTips1 } from './ToolsTips1';
import type { ToolsTips2 } from './ToolsTips2';

/**
 * Ids of the rows in the `item` table below; the order here must match the ids there.
 */
const [PLAIN, ONE, TWO, PICK_ONE, PIECE, LUCK, QUIET_LUCK, LETTER] = [1, 2, 3, 4, 5, 6, 7, 8];
const GeneralTipShow = vi.fn();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  const long = '长'.repeat(80);
  // Columns are split at single spaces, so a run of spaces means empty cells. Row 5 has an empty
  // `useEffect` and the recipe 111_4_10: ten pieces make item 4, the box to pick from.
  fillTables({
    item: [
      'id name quality useEffect hc tips hqtjtype desc',
      '1 石头 2   0 1_2_3_4 短',
      `2 丸子 2 common:111_1_1    ${long}`,
      '3 包子 2 common:111_1_1,111_2_1',
      '4 自选匣 3 selectitem:111_1_1,111_2_1',
      '5 匣片 2  111_4_10',
      '6 运气包 2 libao:111_1_1_10000:111_2_1_500  250',
      '7 哑包 2 libao:111_1_1_10000:111_2_1_500  0',
      `8 信 2     ${long}<br/>尾`,
    ],
    attrdefine: ['id name pz hqtjtype', '105 元宝 5 2'],
    hqtjtpye: ['id name lianjie', '1 客栈 102_7', '2 差事 10034_0', '3 登楼 155_0', '4 灯会 8_0'],
    const: ['id args', '835 5'],
    open: ['id name lv', '102 客栈 0', '155 登楼 0', '8 灯会 0'],
  });
  fillLang({ common: ['openlv={0}级开启', 'hefuhkq=合服后开启'], activity: ['tip_0=活动未开启'] });
  addOpeners({ GeneralTipShow });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => UILayerMng.gInst().removeAll());

const views = () => UILayerMng.gInst().getAllLayer();
const top = <View>() => UILayerMng.gInst().gCLayer() as View;

it.each([
  ['a plain item', PLAIN, 'ToolsTips1'],
  ['what gives one thing', ONE, 'ToolsTips1'],
  ['what gives several', TWO, 'ToolsTips2'],
  ['a box to pick from', PICK_ONE, 'ToolsTips2'],
  ['a fragment of a box', PIECE, 'ToolsTips2'],
])('%s: its tip', (_name, id, view) => {
  ToolsHelp.ShowTips(AttrId.Tool, id!);
  expect(top<ToolsTips1>().uiName).toBe(`uilayer/bag/${view}.scene`);
});

// A resource is described by ToolsTips1, a hero by the registered opener. The mock opens nothing,
// so the one layer counted at the end is still that of the resource.
it('tells of resources itself, and leaves heroes to their own tip', () => {
  ToolsHelp.ShowTips(AttrId.YuanBao, 0);
  expect(top<ToolsTips1>().ui.lb_name.text).toBe('元宝');
  ToolsHelp.ShowTips(AttrId.General, 12);
  expect([GeneralTipShow.mock.calls, views().length]).toEqual([[[12]], 1]);
});

it('sets long texts from the left, but not those with lines of their own', () => {
  // PLAIN is short and stays centred, ONE has 80 characters and wraps, and LETTER is just as long
  // but holds a <br/>, which keeps it centred.
  const aligns = [PLAIN, ONE, LETTER].map((id) => {
    UILayerMng.gInst().removeAll();
    ToolsHelp.ShowTips(AttrId.Tool, id!);
    return top<ToolsTips1>().ui.lb_des.align;
  });
  expect(aligns).toEqual(['center', 'left', 'center']);
});

// The second tip replaces the first because `createSuiP` removes an open layer of the same path.
// Its name and its two rows come from item 4, although the piece is what was asked for.
it('shows the fragment with the content of its box, in one tip at a time', () => {
  ToolsHelp.ShowTips(AttrId.Tool, TWO!);
  ToolsHelp.ShowTips(AttrId.Tool, PIECE!);
  const { ui } = top<ToolsTips2>();
  clock.step(16);
  expect([views().length, ui.lb_name.text, ui.lst_items.array.length]).toEqual([1, '自选匣', 2]);
});

it.each([
  ['tells its chances', LUCK, [true, false]],
  ['keeps them to itself', QUIET_LUCK, [false, false]],
])('a box that %s', (_name, id, certain) => {
  // Both boxes hold the same two entries, with 10000 and 500 as last numbers. The first is marked
  // certain when `tips` is 250, and neither is when `tips` is 0.
  const content = boxContent({ type: AttrId.Tool, id } as never);
  expect(content.map(({ isCertain }) => isCertain)).toEqual(certain);
});

// The four sources of PLAIN take the four branches of `isSourceOpen` in turn: the general check,
// daily tasks, YongChuangHelp and a dated event.
it('lists where an item can be had, and leads there', () => {
  const OpenSys = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue(undefined);
  // The stubs close the last three sources. The `open` table gives 155 and 8 level 0, so their
  // locks show that the special checks come before the general one.
  stub(TaskDailyHelp, { isOpenSys: () => false });
  provide('YongChuangHelp', { canShowWAS: () => false } as never);
  // An event that isn't on now.
  events.set('Act8', { name: 'Act8', system: 8, pages: [] } as never);
  stub(ActivityHelp, { getXianShiAct: () => null });
  ToolsHelp.GetLocal(AttrId.Tool, PLAIN!);
  clock.step(400);
  const rows = top<ToolsGetLocal>().ui.lst_items.cells as unknown as readonly ToolsGetLocalUnit[];
  const shown = rows.map(({ lb_name, btn_go, img_lock, lb_lock }) => [
    lb_name.text,
    btn_go.visible,
    img_lock.visible && lb_lock.text,
  ]);
  // The 5 in the second lock is the value of row 835 in `const`, put into the `openlv` text. The
  // last text is the fallback, used when the system has no description of its own.
  expect(shown).toEqual([
    ['客栈', true, false],
    ['差事', false, '5级开启'],
    ['登楼', false, '合服后开启'],
    ['灯会', false, '活动未开启'],
  ]);
  // '102_7' reaches OpenSys as two numbers, and the list has closed by then.
  rows[0]!.btn_go.event('click');
  expect([OpenSys.mock.calls, views().length]).toEqual([[[102, 7]], 0]);
});

it('shows no sources in a build without recharge', () => {
  VexGlobal.iosNoChongzhi = true;
  UIOpen.ToolsGetLocalShow?.({ type: AttrId.YuanBao, id: 0 } as never);
  // The flag is global, so it is put back before the assertion; a failure there can't leak it into
  // other tests.
  VexGlobal.iosNoChongzhi = false;
  expect(views()).toEqual([]);
});
