/*
 * Checks the grid of child activities below a main-screen icon: its size and place, a tap on a
 * cell, the empty case and the red dots. The activities come from server icons or from a timed
 * activity, and the grid is opened under a button put at a chosen x. The tables are filled once
 * for the whole file, while the layers are removed before each test.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { clock, Image, pointer, startEngine } from '../../engine';
import { RedTipMng } from '../../framework/RedTipMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { PBroleSys } from '../../login/PBroleSys';
import { create } from '../../proto';
import { FuncBtnHelp, FuncBtnType } from '../../state/FuncBtnHelp';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { ActivityUnitList } from './ActivityUnitList';
import type { ActivityUnitListTab } from './ActivityUnitListTab';
import { MainTopActivityHelp } from './MainTopActivityHelp';

const PARENT = SysId.ACTIVITY_XIANSHI;
const opened: unknown[] = [];
const FlyWordShow = vi.fn();

/**
 * Sends the icon list as the server would, with ids from 10001 upwards; a count of 0 leaves no
 * icon from this source.
 */
function serverIcons(count: number): void {
  const ids = Array.from({ length: count }, (_, index) => 10_001 + index);
  PBroleSys.NDGC_1011(create('GC_1011', { rightIconList: ids.map((id) => ({ id, cnt: 1, leftTime: 0 })) }));
}

/**
 * The button is 70 by 70 with its middle at `x` and its lower edge at y 170, so the grid's content
 * starts 30 below that, at 200. Returns null when no layer has opened.
 */
function openAt(x: number): ActivityUnitList | null {
  const uicomp = StageLayers.uiLayer
    .addChild(new Image())
    .size(70, 70)
    .pos(x - 35, 100);
  vi.spyOn(FuncBtnHelp, 'getBtnInfo').mockReturnValue({ funcid: PARENT, uicomp, btnType: FuncBtnType.mainView });
  ActivityUnitList.create(PARENT);
  return UILayerMng.gInst().gCLayer() as ActivityUnitList | null;
}

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  addOpeners({ FlyWordShow, ChildShow: (id: number) => opened.push(id) } as object);
  fillLang({ common: ['huodwkq=活动未开启'] });
  // Eight children are in the table. Those that neither the server nor a timed activity backs get
  // no cell.
  const ids = Array.from({ length: 8 }, (_, index) => 10_001 + index);
  fillTables({
    openchild: ['id name func parent', ...ids.map((id) => `${id} 活动 ChildShow ${PARENT}`)],
    activity: ['id jumpSys', '7 10001'],
  });
});

beforeEach(() => UILayerMng.gInst().removeAll());

it('puts seven activities into five and two, inside the screen', () => {
  serverIcons(7);
  const { img_bg, sp_item, sp_content } = openAt(857)!.ui;
  // Five columns give 182 + 4 * 160 = 822, and two rows give 166 + 144 = 310.
  expect([img_bg.width, img_bg.height]).toEqual([822, 310]);
  expect(sp_item.children.map(({ x, y }) => [x, y]).slice(4)).toEqual([
    [640, 0],
    [0, 144],
    [160, 144],
  ]);
  // Centred under x 857 the paper would leave the screen, so it is shifted until its right edge is
  // at 880, 20 short of 900.
  expect([sp_content.x + img_bg.x + img_bg.width, sp_content.y]).toEqual([880, 200]);
});

it('opens an activity and closes itself', () => {
  serverIcons(1);
  openAt(450);
  clock.step(500);
  // The only cell covers y 211 to 355 around x 450, so this point is inside it.
  pointer.down(450, 265);
  pointer.up(450, 265);
  expect(opened).toEqual([10_001]);
  expect(UILayerMng.gInst().getLayerCount()).toBe(0);
});

it('says so when nothing runs', () => {
  serverIcons(0);
  expect(openAt(450)).toBeNull();
  expect(FlyWordShow).toHaveBeenCalledWith('活动未开启');
});

it('shows what waits in a timed activity, which is no icon of the server', () => {
  serverIcons(0);
  ServerTime.SetServerTime(5000);
  // Activity 7 leads to system 10001 by its `jumpSys`, and that alone gives the grid its cell
  // here.
  ActivityHelp.updateXianShiAct([create('ActivityInfo', { id: 7, startTime: 1, endTime: 90 })]);
  const isRed = () => [
    (openAt(450)!.ui.sp_item.children[0] as ActivityUnitListTab).img_red.visible,
    MainTopActivityHelp.getRedStatus(PARENT),
  ];
  expect(isRed()).toEqual([false, false]);
  RedTipMng.updateData({ updateIcon: [{ id: 10_001, cnt: 1, leftTime: 0 }] });
  // The grid is opened anew, so its cell reads the changed red dot while it is being built.
  UILayerMng.gInst().removeAll();
  expect(isRed()).toEqual([true, true]);
});
