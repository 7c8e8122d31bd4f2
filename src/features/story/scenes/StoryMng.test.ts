import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { NetSocket } from '../../../core/net/NetSocket';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { Box, clock, type LayoutView, loader, Sprite, stage, startEngine } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { StoryLayerType } from '../../../framework/UIType';
import './index';
import type { StoryTalkChoice } from './cards/StoryTalkChoice';
import { PlotSaveMng } from './PlotSaveMng';
import { StoryGroupHelp } from './StoryGroupHelp';
import { StoryMng } from './StoryMng';
import type { Talk } from './talk/Talk';

const { FUBEN } = SysId;
const CITY = -1;
const progress = { plotId: 0 };
const campaign = {
  msg_GC_3741: progress,
  savePlotId: (id: number) => {
    progress.plotId = id;
  },
  sendPlotId: vi.fn(),
  saveSelResult: vi.fn(),
};
const calls: unknown[][] = [];
const listener = {};
const stories = StoryMng.gInst();
const people = new Sprite();
const map = new Sprite();
const host = {
  scene: null as LayoutView | null,
  storyCtrLv: new Map([
    [StoryLayerType.NpcCtr, people],
    [StoryLayerType.MapBg, map],
  ]),
};

/** Rows of "id type content maopaodit time combination cycle next bianzu"; a dot is an empty field. */
function tell(...rows: string[]): void {
  const head = 'id type content maopaodit time combination cycle next bianzu';
  fillTables({ trunk_story: [head, ...rows.map((row) => row.replace(/ \.(?= |$)/g, ' '))] });
}

function play(slots: string, before = true): void {
  stories.saveStoryData(StoryGroupHelp.getStoryData(slots, FUBEN, before));
  const slot = stories.getWantPlaySlot();
  if (slot) stories.start(slot, host);
}

const kinds = () => calls.map(([kind]) => kind);
const view = <T>(name: string) => UILayerMng.gInst().getLayerByName(name) as T;
const talk = () => view<Talk | null>('talk/Talk');

/** Touches the dialogue until it has shown all its lines; answers how many. */
function readOut(): number {
  let lines = 0;
  for (let open = talk(); open; open = talk()) {
    clock.step(3000);
    open.showNext();
    lines++;
  }
  return lines;
}

beforeAll(async () => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  provide('PBfuben', campaign as never);
  fillTables({
    trunk_npc: ['id look sf name cj type', '9 0 100 江七 0 0', '8 0 100 旁人 0 0'],
    battleout: ['id name tx pz'],
    const: ['id args'],
    modelheight: ['id name_height pic_offsety2'],
    xiake: ['id moxingid'],
    chaozuo: ['id'],
    trunk_map: ['id chapter_id eff bg'],
  });
  await startEngine();
  StageLayers.Init();
  EventMng.instance.on(EventMng.StoryEventCall, listener, (call: unknown[]) => void calls.push(call));
});

beforeEach(() => {
  stories.clearAndDispose();
  UILayerMng.gInst().removeAll();
  StageLayers.unClickLayer.destroyChildren();
  PlotSaveMng.gInst().clear();
  clock.step(1000);
  vi.clearAllMocks();
  calls.length = 0;
  progress.plotId = 0;
});

describe('a story', () => {
  it.each([
    ['behind his own portrait', 700, false],
    ['in the middle', 450, true],
  ])('while somebody %s speaks, x %i, his figure is seen: %s', (_place, x, isSeen) => {
    fillTables({
      trunk_npc: ['id look', '7 70'],
      battleout: ['id tx', '70 1000002'],
      trunk_story: [
        'id type content time combination cycle next bianzu',
        `1 5 7_(${x},1000)_1 1 1  0 5`,
        '2 1 阿迟_7_一_0 0 2  0 5',
        '3 11  900 3  0 5',
      ],
    });
    play('5');
    const isShown = () => stories.GetNpc('7')?.GetParent()?.visible;
    // He fades.
    for (let frame = 0; frame < 12; frame++) clock.step(20);
    expect([talk() !== null, isShown()]).toEqual([true, isSeen]);
    readOut();
    for (let frame = 0; frame < 5; frame++) clock.step(20);
    expect(isShown()).toBe(true);
  });

  it('shows lines that follow each other in one dialogue, then goes on with the next row', () => {
    tell('1 1 江七_9_一 . 0 1 . 0 5', '2 1 江七_9_二 . 0 2 . 0 5', '3 1 江七_9_三 . 0 3 . 0 5', '4 99 1 . 0 4 . 0 5');
    play('5');
    clock.step(20);
    expect(kinds()).toEqual([]);
    expect(readOut()).toBe(3);
    clock.step(20);
    clock.step(20);
    expect([kinds(), progress.plotId]).toEqual([[StoryConst.lockrole, StoryConst.storyend], 4]);
  });

  it.each([
    ['the longest event ends its group', ['1 11 . . 0 1 1000 0 5', '2 11 . . 500 1 . 0 5'], 1000],
    ['a later one, when they take as long', ['1 11 . . 700 1 . 0 5', '2 11 . . 200 1 500 0 5'], 700],
    ['the row that the table names ends it sooner', ['1 11 . . 0 1 1000 0 5', '2 11 . . 300 1 . 1 5'], 300],
    ['repeats count', ['1 11 . . 100 1 200_3 0 5'], 700],
    ['other rows wait for their turn', ['1 11 . . 300 1 . 0 5', '2 11 . . 300 2 . 0 5'], 600],
  ])('%s', (_name, rows, time) => {
    tell(...rows);
    play('5');
    const start = clock.now;
    while (calls.length === 0 && clock.now - start < 5000) clock.step(10);
    expect(clock.now - start).toBeGreaterThanOrEqual(time);
    expect(clock.now - start).toBeLessThan(time + 80);
  });

  it.each([
    ['that can be seen at last', 500],
    ['after three seconds in any case', 9000],
  ])('speaks of a new place %s', (_name, arrival) => {
    const load = vi.spyOn(loader, 'load').mockImplementation((_files, done) => {
      if (typeof done === 'function') clock.once(arrival, {}, () => done(true));
    });
    tell('1 27 308 . 0 1 . 0 5', '2 99 1 . 0 2 . 0 5');
    play('5');
    const start = clock.now;
    while (!kinds().includes(StoryConst.lockrole) && clock.now - start < 9000) clock.step(10);
    load.mockRestore();
    expect(kinds()[0]).toBe(StoryConst.fubenmapcg);
    expect(Math.round((clock.now - start) / 500)).toBe(Math.min(arrival, 3000) / 500);
  });

  it('leaves its people standing from slot to slot, and goes on in the city when it belongs there', () => {
    tell('1 5 9_(300,900)_0 . 0 1 . 0 5', '2 11 . . 50 1 . 0 6', '3 11 . . 0 1 . 0 7');
    const open = vi.fn();
    addOpeners({ OpenSys: open });
    play(`5,6,7_${SysId.SHOP}`);
    clock.step(20);
    clock.step(20);
    expect(stories.GetNpc('9')?.getPos()).toEqual({ x: 300, y: 900 });
    for (let i = 0; i < 10; i++) clock.step(20);
    expect([open.mock.calls, kinds(), stories.GetNpc('9')]).toEqual([[[SysId.SHOP]], [StoryConst.storyend], null]);
    expect(stories.getWantPlaySlot()?.slotId).toBe(7);
  });

  it('lets who stands in the same place of the next map stand there, and nobody else', () => {
    const first = ['1 5 9_(300,900)_0 . 0 1 . 0 5', '2 5 8_(600,900)_0 . 0 1 . 0 5', '3 11 . . 500 2 . 0 5'];
    tell(...first, '4 27 308 . 0 3 . 0 5', '5 5 9_(300,900)_0 . 0 4 . 0 5', '6 11 . . 9000 5 . 0 5');
    play('5');
    for (let i = 0; i < 24; i++) clock.step(20);
    const waiter = stories.GetNpc('9');
    const seen = () => people.children.filter(({ alpha }) => alpha === 1).length;
    expect(seen()).toBe(2);
    for (let i = 0; i < 40; i++) {
      clock.step(20);
      expect(seen()).toBeGreaterThan(0);
    }
    expect([stories.GetNpc('9'), seen()]).toEqual([waiter, 1]);
  });

  it('writes no name over that of somebody nearer', () => {
    tell('1 5 9_(300,900)_0 . 0 1 . 0 5', '2 5 8_(304,890)_0 . 0 1 . 0 5', '3 11 . . 9000 2 . 0 5');
    play('5');
    const named = () => ['9', '8'].map((key) => stories.GetNpc(key)?.plate?.visible);
    for (let i = 0; i < 20; i++) clock.step(20);
    expect(named()).toEqual([true, false]);
    stories.GetNpc('8')?.SetPos({ x: 600, y: 890 });
    for (let i = 0; i < 20; i++) clock.step(20);
    expect(named()).toEqual([true, true]);
  });

  it('writes no name that a speech bubble would cover half', () => {
    tell('1 5 9_(300,900)_0 . 0 1 . 0 5', '2 5 8_(390,870)_0 . 0 1 . 0 5', '3 2 9_坐稳了，各位客官。 . 0 2 1700 0 5');
    play('5');
    const named = () => ['9', '8'].map((key) => stories.GetNpc(key)?.plate?.visible);
    for (let i = 0; i < 80; i++) clock.step(20);
    expect(named()).toEqual([true, false]);
    for (let i = 0; i < 80; i++) clock.step(20);
    expect(named()).toEqual([true, true]);
  });

  it.each([
    ['are', 390],
    ['come to stand', 800],
  ])('says nothing in the faces of those who %s beside him', (_case, from) => {
    tell(
      '1 5 9_(300,900)_0 . 0 1 . 0 5',
      `2 5 8_(${from},830)_0 . 0 1 . 0 5`,
      '3 2 9_坐稳了，各位客官。 . 0 2 1700 0 5',
    );
    play('5');
    for (let i = 0; i < 60; i++) clock.step(20);
    stories.GetNpc('8')!.SetPos({ x: 390, y: 830 });
    for (let i = 0; i < 20; i++) clock.step(20);
    const [words, face] = [stories.GetNpc('9')!.speechArea!, stories.GetNpc('8')!.headArea];
    expect(words.x + words.width).toBeGreaterThan(face.x);
    expect(words.y + words.height).toBeLessThanOrEqual(face.y);
  });

  it('has people of its own inside a fight: the others are there again afterwards', () => {
    tell('1 5 9_(300,900)_0 . 0 1 . 0 5', '2 5 8_(300,900)_0 . 0 1 . 0 6', '3 11 . . 50 2 . 0 6');
    play('5');
    clock.step(20);
    SceneMng.gInst().activityScene = { uiLayer: { ...host, saveStoryLayer: () => {} } } as never;
    const standing = () => [...stories.GetDictNpc().keys()];
    const goOn = vi.fn();
    stories.battleStory(6, { battlescene: map, unitLayer: people, bubbleSp: people }, goOn);
    clock.step(20);
    expect(standing()).toEqual(['8']);
    for (let i = 0; i < 10; i++) clock.step(20);
    expect([goOn.mock.calls.length, standing()]).toEqual([1, ['9']]);
    stories.battleStory(6, { battlescene: map, unitLayer: people, bubbleSp: people }, goOn);
    stories.disposeEndBattlePlot();
    expect(stories.noSlotData()).toBe(true);
    SceneMng.gInst().activityScene = null;
  });

  it.each([
    ['dialogue', '1 江七_9_一', 'talk/Talk'],
    ['letter', '17 feng,xin', 'story/StoryLetter'],
    ["hero's card", '28 KeZhanXiaKeUnlockShow', 'kezhan/KeZhanXiaKeUnlock'],
  ])('shows a %s again that a fight from elsewhere has closed unread', (_, row, name) => {
    tell(`1 ${row} . 0 1 . 0 5`, '2 99 1 . 0 2 . 0 5');
    play('5');
    clock.step(20);
    const inBattle = vi.spyOn(SceneMng.gInst(), 'isInBattle').mockReturnValue(true);
    UILayerMng.gInst().removeAll(true);
    clock.step(20);
    expect(view(name)).toBeNull();
    inBattle.mockRestore();
    clock.step(20);
    expect([view(name) !== null, kinds()]).toEqual([true, []]);
  });

  it('goes on after a fight in which somebody has moved it on', () => {
    tell('1 12 . . 0 1 . 0 5', '2 1 江七_9_一 . 0 2 . 0 5');
    play('5');
    clock.step(20);
    const inBattle = vi.spyOn(SceneMng.gInst(), 'isInBattle').mockReturnValue(true);
    stories.playNextGroupByExt();
    inBattle.mockRestore();
    for (let i = 0; i < 5; i++) clock.step(20);
    expect(view('talk/Talk')).not.toBeNull();
  });

  it('is handed over once, though its host then finds the same slot', () => {
    tell('1 11 . . 0 1 . 0 5', '2 11 . . 0 1 . 0 6');
    const open = vi.fn();
    addOpeners({ OpenSys: open });
    const searching = {};
    EventMng.instance.on(EventMng.StoryEventCall, searching, () => stories.playByOtherFunc(SysId.SHOP));
    play(`5,6_${SysId.SHOP}`);
    for (let i = 0; i < 5; i++) clock.step(20);
    EventMng.instance.offAllCaller(searching);
    expect([open.mock.calls, kinds()]).toEqual([[[SysId.SHOP]], [StoryConst.storyend]]);
  });

  it('asks the player where to go, and tells that way next', () => {
    tell('1 34 __往哪走？ 左_6|右_7 0 1 . 0 5', '2 99 0 . 0 1 . 0 6', '3 99 1 . 0 1 . 0 7', '4 11 . . 0 1 . 0 8');
    play('5,8');
    clock.step(20);
    clock.step(2000);
    const { ui } = view<StoryTalkChoice>('talk/StoryTalkChoice');
    expect([ui.btn_choice0.label, ui.btn_choice1.label, ui.spr_choroot.visible]).toEqual(['左', '右', true]);
    ui.btn_choice1.event('click');
    for (let i = 0; i < 5; i++) clock.step(20);
    expect(calls).toEqual([[StoryConst.lockrole, true, false], [StoryConst.storyend]]);
    expect(campaign.saveSelResult).toHaveBeenCalledOnce();
  });
});

it('stands still where it is laid out, while people are dragged to their places', () => {
  tell('1 5 9_(300,900)_0 . 0 1 . 0 5', '2 98 . . 0 2 . 0 5', '3 99 1 . 0 3 . 0 5');
  VexGlobal.FUBEN_EDITE_MOD = true;
  const scene = new Box() as LayoutView;
  host.scene = scene;
  StageLayers.mapLayer.addChild(people);
  play('5');
  for (let i = 0; i < 5; i++) clock.step(20);
  const at = (stageX: number, stageY: number) => ({ stageX, stageY });
  scene.event('mousedown', at(310, 800));
  stage.event('mousemove', at(330, 790));
  expect([kinds(), stories.GetNpc('9')?.getPos()]).toEqual([[], { x: 320, y: 890 }]);
  const [goOn] = StageLayers.tipLayer.children.at(-1)?.children ?? [];
  goOn?.event('click');
  clock.step(20);
  clock.step(20);
  expect(kinds()).toEqual([StoryConst.lockrole, StoryConst.storyend]);
  VexGlobal.FUBEN_EDITE_MOD = false;
  host.scene = null;
});

describe('skipping', () => {
  it('brings about what was skipped, and stops where the player must choose', () => {
    tell(
      '1 9 duihua_9 . 0 1 . 0 5',
      '2 6 9_(0,0)_(500,700) . 0 2 9000 0 5',
      '3 1 江七_9_一 . 0 3 . 0 5',
      '4 34 __哪边？ 左_6|右_7 0 4 . 0 5',
    );
    play('5');
    clock.step(20);
    stories.clickJumpPlot();
    clock.step(20);
    clock.step(20);
    expect(stories.GetNpc('9')?.getPos()).toEqual({ x: 500, y: 700 });
    expect([talk(), progress.plotId]).toEqual([null, 3]);
    expect(UILayerMng.gInst().checkExist('talk/StoryTalkChoice')).toBe(true);
  });

  it('lets the fallen lie', () => {
    tell(
      '1 5 9_(300,900)_0 . 0 1 . 0 5',
      '2 3 dead_9_3 . 0 2 . 0 5',
      '3 11 . . 9000 3 . 0 5',
      '4 34 __哪边？ 左_6|右_7 0 4 . 0 5',
    );
    play('5');
    for (let i = 0; i < 150; i++) clock.step(20);
    stories.clickJumpPlot();
    for (let i = 0; i < 5; i++) clock.step(20);
    expect(stories.GetNpc('9')?.actionUnit?.getAction()).toBe('dead');
  });

  it('ends the story once, also when its last row opens a view', () => {
    tell('1 19 . . 0 1 . 0 5', '2 28 PetUnlock2Show . 0 2 . 0 5');
    play('5');
    clock.step(20);
    stories.clickJumpPlot();
    for (let i = 0; i < 5; i++) clock.step(20);
    expect(kinds()).toEqual([StoryConst.storyend]);
  });
});

describe('a story that was left', () => {
  const rows = [
    '1 5 9_(300,900)_0 . 0 1 . 0 5',
    '2 11 . . 0 2 . 0 5',
    '3 11 . . 0 2 . 0 5',
    '4 99 1 . 0 3 . 0 5',
    '5 99 0 . 0 1 . 0 6',
  ];

  it('goes on after the last row that was seen, with its people in their places', () => {
    tell(...rows);
    progress.plotId = 2;
    play('5');
    expect(stories.GetNpc('9')?.getPos()).toEqual({ x: 300, y: 900 });
    clock.step(20);
    expect(calls).toEqual([[StoryConst.lockrole, true, false]]);
  });

  it('knows the ground and the people that are to be seen first, but none that are still to come', () => {
    tell('1 27 312 . 0 0 . 0 5', '2 27 368 . 0 0 . 0 5', '3 5 9_(300,900)_0 . 0 1 . 0 5', '4 27 314 . 0 2 . 0 6');
    const firstSight = (plotId: number) => {
      progress.plotId = plotId;
      stories.saveStoryData(StoryGroupHelp.getStoryData('5,6', FUBEN));
      return [stories.reachedGround, stories.reachedModels.length > 0];
    };
    expect([0, 3, 4].map(firstSight)).toEqual([
      [undefined, false],
      ['368', true],
      ['314', true],
    ]);
  });

  it.each([
    ['nothing was seen', 0, '5,6', true, [0, 0]],
    ['a combination counts as a whole', 2, '5,6', true, [1, 0]],
    ['a seen story before a fight is replayed', 4, '5,6', true, [2, 0]],
    ['slots before a change of place are dropped', 4, `5,6_${CITY}`, true, [0]],
    ['a seen story after a fight is over', 5, '5,6', false, []],
  ])('%s', (_name, saved, slots, before, seen) => {
    tell(...rows);
    progress.plotId = saved;
    expect(StoryGroupHelp.getStoryData(slots, FUBEN, before).map(({ playPro }) => playPro)).toEqual(seen);
  });

  it('tells the server the last row of a quick succession only', () => {
    const saves = PlotSaveMng.gInst();
    for (const id of [1, 2, 3]) {
      saves.savePlyID(FUBEN, id);
      clock.step(100);
    }
    clock.step(600);
    expect(campaign.sendPlotId.mock.calls).toEqual([[3]]);
  });
});
