/*
 * Tests the main city from outside: it is opened through `SceneMng`, time is moved by hand, and
 * taps fall on points of the screen. The loader of map pictures is replaced by one that merely
 * keeps its callback, so each test decides when, and in which order, pictures arrive. Small tables
 * supply two maps and four entrances, and stub openers write into `opened` what a tap has started.
 * Before each test scenes and records are emptied and the hour is set back to noon.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { PreLoadMng } from '../../../core/boot/loading/PreLoadMng';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import type { SafeHandler } from '../../../core/time/SafeHandler';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { clock, Image, type Node, pointer, startEngine } from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create } from '../../../proto';
import type { FuncScene } from './FuncScene';
import './index';

/**
 * As long as the city waits between two looks at which map is due, so one step of this length
 * brings a change about.
 */
const MINUTE = 60_000;
const opened: unknown[] = [];
/** Pictures of maps that are still on their way, by map. */
const loading = new Map<string, SafeHandler>();
/**
 * Runs the callback kept for that map. A map that nobody has asked for is passed over silently.
 */
const arrive = (map: string) => loading.get(map)?.run();
/**
 * The city's clock runs eight hours ahead of UTC: hour 19 is stored as 11:30 UTC and read as
 * 19:30. The half hour keeps clear of the borders in the table.
 */
const atHour = (hour: number) => ServerTime.SetServerTime(Date.UTC(2024, 1, 8, hour - 8, 30));

/**
 * Depth first, a node before its children, so the list follows the order in which the pictures are
 * stacked.
 */
function pictures(node: Node): string[] {
  const own = node instanceof Image ? [node.skin.split('/').at(-1) ?? ''] : [];
  return [...own, ...node.children.flatMap(pictures)];
}

/**
 * The city is returned before it has a picture. A test must call `arrive` to get the first map
 * shown.
 */
function enter(): FuncScene {
  SceneMng.OpenFuncScene();
  return MainSceneHelp.getMainScene() as FuncScene;
}

/**
 * Takes points of the screen. Since the city hangs from the bottom edge, callers add `manorRoot.y`
 * to a height within the city.
 */
function tap(x: number, y: number): void {
  clock.step(400);
  pointer.down(x, y);
  pointer.up(x, y);
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  vi.spyOn(LoadingBig, 'show').mockImplementation(() => {});
  // Nothing is loaded. A second request for the same map replaces the callback of the first.
  vi.spyOn(PreLoadMng.instance, 'loadFuncSceneRes').mockImplementation((map, _folder, done) => {
    loading.set(String(map), done);
  });
  await startEngine();
  StageLayers.Init();
  PBrole.rBInfo = create('GC_1001', { rid: '7' });
  addOpeners({ Show: () => opened.push('system'), FuBenMaShow: () => opened.push('campaign') } as object);
  // The first row of a table names its columns and cells are parted by single spaces, so two
  // spaces in a row, or one at the end, leave a cell empty. Level 99 keeps a system closed for
  // this player, level 0 opens it. From 18:00 both maps fit, and the tests expect `night`, which
  // has the higher priority.
  fillTables({
    const: ['id args', '300 30', '301 70', '302 200', '306 4,9', '310 1,2'],
    open: [
      'id name func lv',
      `${SysId.KEZHAN} 客栈 Show 0`,
      `${SysId.RECRUIT} 招募 Show 99`,
      `${SysId.WANANSI} 塔 Show 99`,
    ],
    main_entrance: [
      'id open xy name type zigongnen',
      `1 ${SysId.FUBEN} 300,1000 长灯道 0 `,
      `2 ${SysId.KEZHAN} 1200,1400 客栈 3 `,
      `3 ${SysId.RECRUIT} 30,700 招募 0 `,
      `4 ${SysId.WANANSI} 1700,700 塔 0 `,
    ],
    mainscene_control: ['id priority open_time end_time', 'day 1 1_0_0 1_23_59', 'night 2 1_18_0 1_0_0'],
    mainscene_assembly: [
      'id main type ziyuan hierarchy gaodu xunhuan guding',
      '1 day 1 hills.png 1 0_0  0',
      '2 day 1 r.png 8 5_5  0',
      '3 night 1 moon.png 7 10_20  0',
    ],
  });
});

beforeEach(() => {
  SceneMng.gInst().Clear();
  UILayerMng.gInst().removeAll();
  opened.length = 0;
  loading.clear();
  atHour(12);
});

it('changes its picture with the time and keeps the place that the player looks at', () => {
  const city = enter();
  arrive('day');
  city.forceToPosX(700);
  // Expected in the order of `hierarchy`, 1 before 8.
  expect(pictures(city.ui.sprmap)).toEqual(['hills.png', 'r.png']);
  atHour(19);
  clock.step(MINUTE);
  arrive('night');
  // The screen is 900 wide, so centring 700 puts the left edge at 700 - 450 = 250, and the change
  // of map must not touch that.
  expect([pictures(city.ui.sprmap), city.ui.viewRoot.x]).toEqual([['moon.png'], -250]);
});

it('shows the newer of two maps when the older one comes late', () => {
  const city = enter();
  arrive('day');
  atHour(19);
  clock.step(MINUTE);
  // Back to noon before the night has arrived: the city now wants `day` again, which makes the
  // pending `night` outdated. The second `day` is never delivered, so what is seen at the end is
  // still the first.
  atHour(12);
  clock.step(MINUTE);
  arrive('night');
  expect(pictures(city.ui.sprmap)).toEqual(['hills.png', 'r.png']);
});

describe('its entrances', () => {
  it('open their systems where they stand after a glide', () => {
    const city = enter();
    arrive('day');
    const bottom = city.ui.manorRoot.y;
    tap(320, 1100 + bottom);
    // The glide brings the entrance to the middle of the screen, which is why the next tap is at
    // 450.
    city.tweenToOpenID(SysId.KEZHAN, 100);
    clock.step(0);
    clock.step(200);
    tap(450, 1500 + bottom);
    expect(opened).toEqual(['campaign', 'system']);
  });

  it('do nothing while they are hidden', () => {
    const city = enter();
    arrive('day');
    tap(60, 800 + city.ui.manorRoot.y);
    // The button exists although its system is closed; it is its parent that is hidden. Checking
    // `opened` as well shows that the hidden place takes no touch.
    expect([city.getBtnComp(SysId.RECRUIT)?.parent?.visible, opened]).toEqual([false, []]);
  });

  it('have no dot while their system is closed', () => {
    const city = enter();
    // Each system now claims to have something new, so a missing dot can come only from the system
    // being closed.
    const redDots = vi.spyOn(RedTipMng, 'getRedStatus1').mockReturnValue(true);
    city.funcBtn.refreshRedTip();
    const dotOf = (sysId: number) => city.getBtnComp(sysId)?.getChildByName('img_red')?.visible;
    expect([SysId.KEZHAN, SysId.WANANSI].map(dotOf)).toEqual([true, false]);
    redDots.mockRestore();
  });
});

it('makes room for a story, and is itself again afterwards', () => {
  const city = enter();
  arrive('day');
  const { buildRoot, mapRoot } = city.ui;
  // The event takes a list of arguments, here a single one: the command, with its name first and
  // its values after it.
  const tell = (...command: readonly unknown[]) => EventMng.instance.event(EventMng.StoryEventCall, [command]);
  EventMng.instance.event(EventMng.StoryEventMain);
  tell('lockrole', true);
  tell('movecamera', 0, { x: 300, y: 0 }, 0);
  // The camera of a story moves `mapRoot`, not the `viewRoot` that the player drags, so the place
  // he was looking at is kept for afterwards.
  expect([buildRoot.visible, mapRoot.x, city.mainLayer.sceneDyn.visible]).toEqual([false, -300, false]);
  // The same tap is made again after `storyend`, where it opens the campaign. That proves it was
  // the story that held it back.
  tap(320, 1100 + city.ui.manorRoot.y);
  expect(opened).toEqual([]);
  tell('storyend');
  expect([buildRoot.visible, mapRoot.x, city.mainLayer.sceneDyn.visible]).toEqual([true, 0, true]);
  tap(320, 1100 + city.ui.manorRoot.y);
  expect(opened).toEqual(['campaign']);
});

it('leaves nothing of a story that a log-out cuts off to the next city', () => {
  enter();
  arrive('day');
  EventMng.instance.event(EventMng.StoryEventMain);
  // The flag belongs to the class `SceneMng`, not to the city, so it would outlive the scene if
  // nothing took it back on the way out.
  expect(SceneMng.unCheckLayerC).toBe(true);
  SceneMng.gInst().Clear();
  expect(SceneMng.unCheckLayerC).toBe(false);
});
