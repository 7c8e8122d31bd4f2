/*
 * Checks the rules of the hexagonal campaigns by feeding server messages straight into PBzhanyi
 * and reading back its state, the requests it sends and what the helpers derive from it. The
 * tables are small inline ones, and the network, the windows and the story player are replaced by
 * mocks. PBzhanyi is shared by the tests, so it is cleared before each one, and most tests then
 * call enter to set up a campaign.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { fillTables, stub } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { StoryConst } from '../../../../defs/StoryConst';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create, type EventInfo } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { otherButton } from './events/tipButton';
import { ballTime } from './map/HexBalls';
import { getAstarToWay, getAstarWayList } from './map/wayCells';
import { walkSpeed } from './map/ZhanYiHorse';
import { PBzhanyi } from './PBzhanyi';
import { EventStatus, EventTipType, HorseType } from './ZhanYiConst';
import { ZhanYiHelp } from './ZhanYiHelp';
import { ZhanYiPlotHelp } from './ZhanYiPlotHelp';

/**
 * Swallows the requests and records them, so that tests can compare command numbers.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const commands = () => sent.mock.calls.map(([command]) => command);
const event = (id: number, more: Partial<EventInfo> = {}) => create('EventInfo', { id, ...more });
const { Init, Finish, Select } = EventStatus;

/** Campaign `now` with these events; the player stands at 3, 3. */
function enter(now: number, evenInfos: EventInfo[] = [], more: object = {}): void {
  // The spread comes last, so a test can also override the position.
  const war = create('WarInfo', { id: now, evenInfos, posX: 3, posY: 3, ...more });
  // The openId 51 given here comes back in the request that the fog test expects.
  PBzhanyi.NDGC_5001(create('GC_5001', { now, warInfos: [war], openId: 51, upNum: 2 }));
}

beforeEach(() => {
  // Single spaces part the columns, so a run of them stands for empty cells: in row 2, six spaces
  // put 5_1 into the last column, shijiannr.
  fillTables({
    shijianlx: [
      'id shijianlx guishuzj juqing qianzhisj houzhisj teshutj juqingxz shijiannr',
      '1 1001 1 1|2_10,1_11;1_12 2    401,402',
      '2 1004 1      5_1',
      '3 1004 1      5_2',
      '4 1005 1      5_3',
      '5 1028 1 6|7_50:3_0_0_0,1_51:2_0_9_1   1',
      '6 1001 1 5|6_60,1_61',
      '7 1001 1    7_8 ',
      '8 1025 1',
      '9 1031 8  9 10',
      '801069 1031 8  9 10',
    ],
    fubenzhangjie: ['id xbx dbx juqinglx jqtgtj tongguants', '1 2 2 7_8 80_90 3_4', '8 1 1', '10 1 1'],
  });
  // Two heroes, so that one can have a record in a message while the other goes without.
  stub(XiakeHelp, { getAllGens: () => [{ id: 'a' }, { id: 'b' }] });
  UIOpen.ZhanYiListShow = vi.fn();
  PBzhanyi.clear();
  // Forgets the recorded calls but keeps the mocked return value.
  sent.mockClear();
});

// Each thorn that is not healed costs 10 health: 3 less 1 leaves 2, hence 80. The other rows check
// the bounds, as 12 thorns stop at 0 and more healing than thorns stops at 100. Hero b has a
// record and keeps his 7.
test.each([
  [3, 1, 80],
  [12, 0, 0],
  [1, 4, 100],
])('after %i thorns and %i healed, a fresh hero has %i health', (newThorn, thornRemove, hp) => {
  PBzhanyi.NDGC_5001(create('GC_5001', { newThorn, thornRemove, xiakeInfo: [{ gid: 'b', hp: 7, pos: 0, anger: 0 }] }));
  expect([PBzhanyi.getXiaKeInfo('a')?.hp, PBzhanyi.getXiaKeInfo('b')?.hp]).toEqual([hp, 7]);
});

test('slots of the formation are filled, changed and emptied', () => {
  enter(1);
  const slots = () => PBzhanyi.zhanYiData?.posGid.map(({ pos, gid }) => `${pos}${gid}`);
  const change = (pos: number, gid: string) =>
    PBzhanyi.NDGC_5002(create('GC_5002', { update: [{ pos, gid }], upNum: 2 }));
  // Emptying a slot that nobody holds must not leave an entry behind.
  change(4, '');
  change(1, 'a');
  change(2, 'b');
  // Slot 1 is taken over by c, so a must vanish instead of standing beside him.
  change(1, 'c');
  expect(slots()?.sort()).toEqual(['1c', '2b']);
  expect(ZhanYiHelp.getZhenFreePos()).toBe(3);
  // This message names the hero and not the slot, so b has to be found by his id.
  PBzhanyi.NDGC_5003(create('GC_5003', { gid: 'b', upNum: 1 }));
  expect(slots()).toEqual(['1c']);
});

// The columns are the mount, the wood, whether the move pays, and the commands expected. Both 5010
// and 5021 go out for each move by boat, but 5018 joins them only in the row with 5 wood and a
// paid move. On foot, 50 wood makes no difference.
test.each([
  ['on foot', HorseType.Role, 50, true, [5010]],
  ['on a boat', HorseType.Chuan_1, 5, true, [5010, 5018, 5021]],
  ['on a boat that drifts without wood', HorseType.Chuan_1, 3, true, [5010, 5021]],
  ['by a jump on a boat', HorseType.Chuan_1, 3, false, [5010, 5021]],
])('a new place %s', (_how, landOrWater, tree, pays, expected) => {
  enter(8, [], { landOrWater, tree });
  PBzhanyi.reqChangePos(4, 4, pays);
  expect(commands()).toEqual(expected);
});

test('the server hears of opened fog only when some of it is new', () => {
  enter(1, [], { mask: ['0mm0'] });
  // The server knows this cell already, so nothing is sent. The next call adds 0mm1, and the
  // request then carries the whole list, not just the new cell.
  PBzhanyi.reqChangeMask(['0mm0']);
  PBzhanyi.reqChangeMask(['0mm0', '0mm1']);
  expect(sent.mock.calls).toEqual([[5015, { id: 1, mask: ['0mm0', '0mm1'], openId: 51 }]]);
});

test('a fight with too few heroes asks first', () => {
  enter(1, [event(7)]);
  UIOpen.ZhanYiZhengShow = vi.fn();
  // The callback reads this variable when it is asked, so changing it later changes the reply of
  // the same mock.
  let answer: 0 | 1 = 0;
  UIOpen.ZhanYiPkTipShow = (callback) => callback(answer);
  PBzhanyi.reqPk(7);
  // The answer 0 opens the formation and sends no fight; the answer 1 below sends 5004.
  expect([commands(), vi.mocked(UIOpen.ZhanYiZhengShow).mock.calls.length]).toEqual([[], 1]);
  answer = 1;
  PBzhanyi.reqPk(7);
  expect(commands()).toEqual([5004]);
});

// Event 7 has no story, so it stays the current event, its choices open at once and only event 2
// is queued. Event 6 has one, so no event is current, no choices open yet, and 6 itself is queued
// ahead of 2.
test.each([
  ['a plain event', 7, 7, 1],
  ['an event with a story of its fight', 6, 0, 0],
])('after a fight over %s', (_what, id, current, choices) => {
  enter(1, [event(id)]);
  UIOpen.ReachTargetShow = vi.fn();
  const updateEvent = event(id, { state: Select, toChose: [1, 2] });
  PBzhanyi.NDGC_5004(create('GC_5004', { id, updateEvent, otherUpdate: [event(2)] }));
  expect(PBzhanyi.updateNowEventId).toBe(current);
  expect(PBzhanyi.updateHouZhiEventList).toEqual(current ? [2] : [id, 2]);
  expect(UIOpen.ReachTargetShow).toHaveBeenCalledTimes(choices);
});

test('in the campaign of sinking ground the present event follows only when it has sunk', () => {
  enter(10, [event(2)]);
  // Without down the present event is not queued, although it is among the updates; with down set
  // to 1 it is.
  PBzhanyi.updateEventInfoList([event(2)], 2);
  expect(PBzhanyi.updateHouZhiEventList).toEqual([]);
  PBzhanyi.updateEventInfoList([event(2, { down: 1 })], 2);
  expect(PBzhanyi.updateHouZhiEventList).toEqual([2]);
});

test('progress counts chests, and choices by their reward', () => {
  // Of the chests of type 1004, event 2 is finished and event 3 is not, so ptNow is 1. Event 4 is
  // finished and event 5 counts through its drop, so xyNow is 2. Together that is 3 of 4, or 75%,
  // and the chest still closed is event 3 with 5_2.
  enter(1, [event(2, { state: Finish }), event(3), event(4, { state: Finish }), event(5, { drop: 1 })]);
  expect(ZhanYiHelp.getWarExpInfo(1)).toMatchObject({ ptNow: 1, xyNow: 2, expNow: 3, expMax: 4, expStr: '75%' });
  expect(ZhanYiHelp.getWarAwardNoStr(1, 1004)).toBe('5_2');
  expect(ZhanYiHelp.checkUnDo(1)).toBe(true);
});

test('the end depends on the chosen way', () => {
  // Type 8 stands second in 7_8, so the second values of 80_90 and 3_4 apply: 90 and 4. Campaign 8
  // has none of these cells and falls back to 100 and 1.
  enter(1, [], { type: 8 });
  expect(ZhanYiHelp.getZhanYiEndNum()).toEqual({ exp: 90, type: 4 });
  enter(8);
  expect(ZhanYiHelp.getZhanYiEndNum()).toEqual({ exp: 100, type: 1 });
});

// Event 1 names event 2 in qianzhisj, so once it is finished the state of event 2 decides between
// 1_11 and 1_12. For event 5 the choice 2w9 agrees with the 2 and the 9 in 2_0_9_1 and leads to
// 1_51, while 2w8 does not.
test.each([
  ['before', 1, [event(1), event(2)], '2_10'],
  ['after, with what it waited for', 1, [event(1, { state: Finish }), event(2, { state: Finish })], '1_11'],
  ['after, without it', 1, [event(1, { state: Finish }), event(2)], '1_12'],
  ['without a choice made', 5, [event(5)], '7_50'],
  ['after a choice', 5, [event(5, { custom: '2w9' })], '1_51'],
  ['after a choice that has no story', 5, [event(5, { custom: '2w8' })], ''],
  ['before a fight', 6, [event(6)], '6_60'],
  ['after a fight', 6, [event(6, { state: Finish })], '1_61'],
])('the story %s', (_when, id, events, plot) => {
  enter(1, events);
  expect(ZhanYiPlotHelp.getPlot(id)).toBe(plot);
});

test('a tap goes on when its story has no lines, and when only the scrolls of a beaten man wait', () => {
  enter(1, [event(1, { state: Init }), event(2)]);
  provide('StoryGroupHelp', { getStoryData: () => [] } as never);
  expect(ZhanYiPlotHelp.clickCheckPlot(1)).toBe(false);
  // A fresh mock, to prove that in state Select the result is false without the story's lines even
  // being asked for.
  const getStoryData = vi.fn(() => []);
  provide('StoryGroupHelp', { getStoryData } as never);
  enter(1, [event(1, { state: Select }), event(2)]);
  expect([ZhanYiPlotHelp.clickCheckPlot(1), getStoryData.mock.calls]).toEqual([false, []]);
});

test('a story for which the server asks, and the end, wait until the one that is told is over', () => {
  const stories = { playing: false, saveStoryData: vi.fn(), getWantPlaySlot: () => ({}), start: vi.fn() };
  const zhanyiMap = { plotHouZhiEventAll: vi.fn() };
  // Hands back the name of the story in place of its lines, so that told lists which stories were
  // started, in order.
  provide('StoryGroupHelp', { getStoryData: (slots: string) => [slots] } as never);
  provide('StoryMng', { gInst: () => stories } as never);
  stub(UILayerMng.gInst(), { getLayerByName: () => ({ zhanyiMap }) as never });
  const told = () => stories.saveStoryData.mock.calls.flat(2);
  enter(1, [event(6, { state: Finish })]);
  ZhanYiPlotHelp.checkChuanResPlot();
  // From here on a story counts as being told, so the one for message 5012 has to wait and told
  // still holds only 101.
  stories.playing = true;
  ZhanYiPlotHelp.plotPassCheck(5012, create('GC_5012', { updateEvent: event(6) }));
  expect([told(), PBzhanyi.isPlot]).toEqual([['101'], true]);
  stories.playing = false;
  const over = () => ZhanYiPlotHelp.StoryEventCall({ zhanyiMap } as never, [StoryConst.storyend]);
  // The end of the first story starts the waiting one, so isPlot stays true. It turns false only
  // after the last end, when nothing waits any more.
  over();
  expect([told(), PBzhanyi.isPlot]).toEqual([['101', '61'], true]);
  stories.playing = true;
  const showEnd = vi.fn();
  // Called during a story, so the callback is held back until the next storyend.
  ZhanYiPlotHelp.afterStory(showEnd);
  expect(showEnd).not.toHaveBeenCalled();
  over();
  expect([showEnd.mock.calls.length, PBzhanyi.isPlot]).toEqual([1, false]);
});

test('only the cell that the player set out for counts', () => {
  ZhanYiHelp.setGotoPos({ x: 2, y: 3 });
  // A second target does not displace the first. Checking uses the target up, so asking twice for
  // the same cell gives true and then false.
  ZhanYiHelp.setGotoPos({ x: 9, y: 9 });
  expect(
    [
      { x: 2, y: 3 },
      { x: 2, y: 3 },
    ].map(ZhanYiHelp.checkGotoPosStatus),
  ).toEqual([true, false]);
});

test('boats are boarded with wood, and left always', () => {
  const { Yes } = EventTipType;
  enter(8);
  // The campaign was entered without wood, so boarding is disabled. Once on the boat the same
  // event is enabled, still without wood, and leads back to Role.
  expect(otherButton(9, Yes)).toMatchObject({ key: 1031, enabled: false });
  // The two rows differ only in their id, and still give different boats.
  expect([9, 801069].map(ZhanYiHelp.getEvent1031HorseType)).toEqual([HorseType.Chuan_1, HorseType.Chuan_2]);
  enter(8, [], { landOrWater: HorseType.Chuan_1 });
  expect(otherButton(9, Yes)).toMatchObject({ key: 10311, enabled: true });
  expect(ZhanYiHelp.getEvent1031HorseType(9)).toBe(HorseType.Role);
});

// One cell has an even y and the other an odd one, so rows of both parities are tried.
test('neighbours of a cell lie opposite each other', () => {
  for (const cell of [
    { x: 5, y: 4 },
    { x: 5, y: 5 },
  ]) {
    for (const next of getAstarWayList(cell).slice(1)) {
      // Going back from the neighbour by the opposite way must end at the start. Only x and y are
      // compared, since cell has no way.
      const back = getAstarWayList(next).find(({ way }) => way === getAstarToWay(next.way));
      expect(back).toMatchObject(cell);
    }
  }
});

test('long ways are walked faster, and balls take their time by the row', () => {
  // A way of 4 gives 400, or 100 for each unit, while 29 gives 2240, or about 77.
  expect([4, 5, 9, 29].map(walkSpeed)).toEqual([400, 560, 839, 2240]);
  // Time grows in whole steps of 500: a distance of 219 still takes one step, 220 already two.
  const far = (x: number) => ballTime({ x: 0, y: 0 }, { x, y: 0 }, 500);
  expect([far(219), far(220)]).toEqual([500, 1000]);
});
