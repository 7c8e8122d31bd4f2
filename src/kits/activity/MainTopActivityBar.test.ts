/*
 * Runs the activity bar on the real engine and compares what its icons show with small tables of
 * systems. Server messages go into PBroleSys, the bar gathers its entries from there and from the
 * stubbed ActivityHelp, and the checks read positions, texts and child counts. Each test gets a
 * new bar on a parent of its own, while server time, tables and message data are shared and
 * therefore set anew before it. Server time and the engine's clock are separate, so tests move
 * both when an end time has to pass.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { provide } from '../../core/data/registry/helpers';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { clock, pointer, Sprite, stage, startEngine } from '../../engine';
import { RedTipMng } from '../../framework/RedTipMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { PBroleSys } from '../../login/PBroleSys';
import { type ActivityInfo, create } from '../../proto';
import { EnterTipHelp } from '../../state/EnterTipHelp';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { ActivityUnitList } from './ActivityUnitList';
import { belowIcon, timeDesShow } from './activityTime';
import { MainTopActivityUI } from './MainTopActivity.ui';
import { MainTopActivityBar } from './MainTopActivityBar';

/**
 * Server time in seconds, as end times are compared; SetServerTime takes milliseconds, hence the
 * factor 1000 where it is set.
 */
const NOW = 1_700_000_000;
const FlyWordShow = vi.fn();
const opened: unknown[] = [];
let activities: ActivityInfo[] = [];
let bar: MainTopActivityBar;
let parent: Sprite;

/**
 * Only stores the message. The bar takes no notice until updateInfo or netResponse(1011) runs.
 */
const icons = (...list: readonly (readonly [id: number, leftTime: number])[]) =>
  PBroleSys.NDGC_1011(create('GC_1011', { rightIconList: list.map(([id, leftTime]) => ({ id, cnt: 1, leftTime })) }));
/**
 * Looks through getActUnit, which unfolds the block when the icon is hidden behind the fold.
 */
const timeText = (sysId: number) => bar.getActUnit(sysId)?.prefabObj.lb_time.text;
const shown = () => parent.children.length;

function pass(seconds: number): void {
  // Server time moves first, so that the timers fired by the step already see the new time. The
  // step is 1000 for any number of seconds.
  ServerTime.SetServerTime(ServerTime.GetServerTime() + seconds * 1000);
  clock.step(1000);
}

function tap(sysId: number): void {
  // An unfolded block listens for touches only one frame later; this step lets that listener be in
  // place before the touch.
  clock.step(400);
  const { btn_click } = bar.getActUnit(sysId)!.prefabObj;
  // The pointer works in stage coordinates, and the icon lies inside a parent that has been moved.
  const { x, y } = btn_click.localToGlobal({ x: 49, y: 37 });
  pointer.down(x, y);
  pointer.up(x, y);
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  addOpeners({ FlyWordShow, OpenIt: (argument: unknown) => opened.push(argument) } as object);
  stub(ActivityHelp, {
    // Reads the variable at each call, so a test may simply assign a new list.
    getXianShiActList: () => activities,
    getDayActList: () => [],
    getRealOpenId: ({ id }: ActivityInfo) => id,
    getDayAct: () => null,
    checkSysValid: () => true,
    deleteDynAllTimeO: () => {
      activities = activities.filter(({ endTime }) => endTime > ServerTime.GetServerTimeSec());
    },
  });
});

beforeEach(() => {
  ServerTime.SetServerTime(NOW * 1000);
  // The first string names the columns, the others hold the values; two spaces in a row leave a
  // column empty. So 10091 and 10092 have no picture, while 10093 has one.
  fillTables({
    open: [
      'id name func zjmacticon sort parentId chongzlx lv',
      ...[11, 12, 13, 14, 15, 16, 17].map((id) => `${id} 灯会${id} OpenIt deng ${id} 0 0 0`),
      '18 钱多 OpenIt deng 18 0 1 0',
      '59 钱庄 OpenIt deng 59 0 0 0',
      '70 赛马 OpenIt ma 70 0 0 0',
      '110 拍卖行 OpenIt ma 110 0 0 99',
    ],
    openchild: [
      'id name zjmacticon parent',
      '10091 订阅  11',
      '10092 江湖圈  11',
      '10093 自有 ling 11',
      '10065 特惠  59',
    ],
    yugao: ['id openId', '1 12', '2 70'],
  });
  fillLang({
    common: [
      'timedes4={0}时{1}分',
      'timedes5={0}分{1}秒',
      'time_day=天',
      'time_hour=时',
      'time_minute=分',
      'time_second=秒',
      'time_ho=后',
      'xxshijhk={0}开',
      'jingxingz=进行中',
      'huodwkq=活动未开启',
    ],
  });
  // VexGlobal outlives a test, and one test below switches iosNoChongzhi off.
  VexGlobal.TISHEN_TAG = false;
  // The recharge icon always shows; it would only be in the way.
  VexGlobal.iosNoChongzhi = true;
  activities = [];
  PBroleSys.clear();
  parent = stage.addChild(new Sprite());
  // Icons stand at negative x. The first column of the unfolded sheet is at (0 - 7) * 120 - 8 =
  // -848, which from 850 is still x 2 on the stage.
  parent.pos(850, 200);
  bar = new MainTopActivityBar(parent);
  opened.length = 0;
  FlyWordShow.mockClear();
});

afterEach(() => {
  // The bar goes before its parent, as it takes its listeners off the stage and the clock. Layers
  // left open would keep expired icons in the next test.
  bar.dispose();
  parent.destroy();
  UILayerMng.gInst().removeAll();
});

describe('the block of icons', () => {
  it('grows to the left, four in a row, in the order of the tables', () => {
    icons([17, 0], [12, 0], [13, 0], [16, 0], [15, 0], [14, 0], [11, 0]);
    bar.updateInfo();
    // Sorted, 16 has index 5: column 1 of row 1, so x is -2 * 120 and y is 136.
    const places = [11, 12, 16, 17].map((id) => bar.getActUnit(id)!.prefabObj).map(({ x, y }) => [x, y]);
    expect(places).toEqual([
      [-120, 0],
      [-240, 0],
      [-240, 136],
      [-360, 136],
    ]);
  });

  it('keeps its icons while the systems are the same, and shows their new end times', () => {
    icons([12, 3600], [13, 3600]);
    bar.updateInfo();
    const icon = bar.getActUnit(12);
    // The same two systems in another order, 12 with a later end. One second on, 7199 seconds are
    // left for it, which is 1时59分.
    icons([13, 3600], [12, 7200]);
    bar.netResponse(1011);
    pass(1);
    expect(bar.getActUnit(12)).toBe(icon);
    expect(timeText(12)).toBe('1时59分');
    expect(timeText(13)).toBe('59分59秒');
  });

  // The fold button is a MainTopActivityUI too: folded, seven icons and the button make 8; open,
  // fourteen and the button make 15.
  const count = () => parent.children.filter((node) => node instanceof MainTopActivityUI && node.visible).length;
  /** Fourteen icons, the last with a child. */
  const fill = (opener: string) => {
    const ids = Array.from({ length: 14 }, (_, index) => 201 + index);
    const systems = ids.map((id) => `${id} 灯会 ${opener} deng ${id} 0 0 0`);
    fillTables({
      open: ['id name func zjmacticon sort parentId chongzlx lv', ...systems],
      openchild: ['id name zjmacticon parent', '10091 订阅  214'],
    });
    // 10091 has no picture of its own and appears as its parent 214, the last by sort.
    icons(...ids.slice(0, -1).map((id) => [id, 0] as const), [10_091, 0]);
    bar.updateInfo();
  };

  it('shows two rows; the others come for one touch', () => {
    fill('OpenIt');
    expect(count()).toBe(8);
    // Called for its effect: 214 is hidden, so the lookup unfolds the block.
    bar.getActUnit(214);
    expect(count()).toBe(15);
    tap(214);
    // The touch folds the block one frame after it ends, so that the icon's own click is done
    // first.
    clock.step(50);
    expect([count(), opened.length]).toEqual([8, 1]);
  });

  it('sets what calls with a dot before the rest', () => {
    fill('OpenIt');
    RedTipMng.setRedStatu(213, 1);
    // Has to come before the lookup below, because the sheet is grouped by the dots visible at the
    // moment it opens. 208 is eighth and gives its place to the fold button, so it stands on the
    // sheet as well.
    bar.refreshRedTip();
    const rowOf = (id: number) => bar.getActUnit(id)!.prefabObj.y;
    expect(rowOf(213)).toBeLessThan(rowOf(208));
    RedTipMng.deleteRedStatus(213);
  });

  it.each([
    ['2分41秒后开', '2分后开'],
    ['0时41分后开', '41分后开'],
    ['2phút41giây nữa', '2phút nữa'],
    ['12 giờ 41 phút nữa', '12 giờ nữa'],
  ])('tells "%s" below an icon by its larger unit', (time, short) => {
    // Digits count half: 2分41秒后开 takes (7 + 4) / 2 = 5.5 of the 4.5 characters allowed, so the
    // seconds go. A leading zero unit goes first, which leaves 41分后开.
    expect(belowIcon(time)).toBe(short);
  });

  it('keeps the time below a name of two lines, and above the next icon', () => {
    fillTables({
      open: ['id name func zjmacticon sort', '12 灯会 OpenIt deng 12', '13 满月坡上赏月的长夜 OpenIt deng 13'],
    });
    icons([12, 3600], [13, 3600]);
    bar.updateInfo();
    const { lb_name, lb_time, height } = bar.getActUnit(13)!.prefabObj;
    // Makes sure that the name really wraps; with one line the time would keep its usual place and
    // the checks below would prove nothing.
    expect(lb_name.textLayout.lines).toHaveLength(2);
    expect(lb_time.y).toBeGreaterThanOrEqual(lb_name.y + lb_name.textLayout.height - 4);
    expect(lb_time.y + lb_time.height).toBeLessThanOrEqual(height);
  });

  it('keeps all rows in sight as long as a menu hangs below one of their icons', () => {
    addOpeners({ MenuShow: () => ActivityUnitList.create(214) } as object);
    fill('MenuShow');
    tap(214);
    clock.step(500);
    // The tap's own touch has tried to fold the block by now, but the menu below 214 held it open.
    const below = count();
    // Beside the menu.
    pointer.down(20, 1500);
    pointer.up(20, 1500);
    clock.step(500);
    expect([below, count()]).toEqual([15, 8]);
  });

  it('drops what has run out, but not below an open view', () => {
    activities = [{ id: 12, startTime: NOW - 10, endTime: NOW + 2, params: '', zj: 0 }];
    icons([13, 0]);
    bar.updateInfo();
    const views = vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(1);
    // Two seconds past the end of 12, yet the mocked layer count makes onExpired return early.
    pass(4);
    expect(shown()).toBe(2);
    views.mockRestore();
    pass(1);
    expect(shown()).toBe(1);
    const timers = clock.timerCount;
    // afterEach disposes the bar once more, so dispose has to bear a second call.
    bar.dispose();
    expect(clock.timerCount).toBeLessThan(timers);
  });
});

describe('which icons of the server it shows', () => {
  it('joins the children of a system, the first to end counts', () => {
    // A leftTime of 0 means no end and doesn't count as the earliest; 3600 wins over 7200.
    icons([10091, 0], [10092, 7200], [10091, 3600]);
    bar.updateInfo();
    expect(shown()).toBe(1);
    expect(timeText(11)).toBe('1时0分');
  });

  it('leaves a child with an icon of its own itself, and children of the recharge button out', () => {
    icons([10091, 0], [10093, 0], [10065, 0]);
    bar.updateInfo();
    expect(shown()).toBe(1);
    expect(bar.getActUnit(10093)).toBeDefined();
  });

  it('follows the platform', () => {
    icons([SysId.ACT_FANTI, 0], [10092, 0]);
    VexGlobal.is_open_game_club = false;
    bar.updateInfo();
    expect(shown()).toBe(0);
    // No new message is needed, since the flag takes effect when the bar gathers its entries
    // again.
    VexGlobal.is_open_game_club = true;
    bar.updateInfo();
    expect(shown()).toBe(1);
  });

  it('hides recharge systems in builds without recharge', () => {
    icons([18, 0], [12, 0]);
    bar.updateInfo();
    expect(shown()).toBe(1);
    // Brings back 18, which its chongzlx of 1 had hidden, and the recharge icon, which no message
    // announces.
    VexGlobal.iosNoChongzhi = false;
    bar.updateInfo();
    expect([18, 12, SysId.CHARGE].map((id) => bar.getActUnit(id) !== undefined)).toEqual([true, true, true]);
  });
});

describe('the next system', () => {
  const announce = (id: number, status: number, nextBeginTime: number) => {
    PBroleSys.NDGC_1017(create('GC_1017', { id, status, nextBeginTime }));
    bar.netResponse(1017);
  };

  it('counts down to its start and opens then', () => {
    // 7260 seconds give 2时1分后开, which counts as 5 characters and loses its minute.
    announce(1, 0, NOW + 7260);
    expect(timeText(12)).toBe('2时后开');
    tap(12);
    expect(FlyWordShow).toHaveBeenCalledWith('活动未开启');
    expect(opened).toEqual([]);
    announce(1, 1, 0);
    clock.step(1000);
    expect(timeText(12)).toBe('进行中');
    tap(12);
    expect(opened).toHaveLength(1);
  });

  it('invites to an event that runs, once', () => {
    const store = { autoTipEnter: false };
    const open = vi.fn(() => {
      store.autoTipEnter = true;
    });
    // Registered before the announcement, because a new icon calls inviteTo while it is being
    // built.
    provide('PBflyrace', store as never);
    stub(EnterTipHelp, { open });
    announce(2, 1, 0);
    clock.step(3000);
    expect(open.mock.calls).toEqual([[7]]);
  });
});

// A second unit of zero is left out, as for 3600, but a first one stays, as in 0秒后. Days have no
// larger unit and aren't wrapped, so 40 stays 40.
it.each([
  [0, '0秒后'],
  [59, '59秒后'],
  [3600, '1时后'],
  [3661, '1时1分后'],
  [40 * 86_400 + 3700, '40天1时后'],
])('says when something begins: %s seconds', (seconds, text) => {
  expect(timeDesShow(NOW + seconds)).toBe(text);
});
