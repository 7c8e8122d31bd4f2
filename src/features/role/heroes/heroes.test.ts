/*
 * Checks the store of heroes, the sorted lists, the choice of whom to teach, and the texts and
 * pictures derived from the tables. Heroes enter through the same PBxiake methods that take server
 * messages, and the results are read from PBxiake or XiakeHelp. Tables and stores are global, so
 * they are set up again before every test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { AttrId } from '../../../defs/GameEnum';
import { ReachTarget } from '../../../framework/ReachTarget';
import { create, type XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';

/**
 * Gives the fields that a test does not care about; whatever stands in the last argument wins over
 * them.
 */
const hero = (id: string, sysId: number, more: Partial<XiaKeInfo> = {}) =>
  create('XiaKeInfo', { id, sysId, lv: 10, zhanli: '100', ...more });

/**
 * A full snapshot, not an addition: heroes of an earlier call are gone. Their kinds also go into
 * the history.
 */
const own = (...heroes: XiaKeInfo[]) =>
  PBxiake.updateGen({ list: heroes, historyGids: heroes.map(({ sysId }) => sysId) });

const ids = (heroes: readonly XiaKeInfo[]) => heroes.map(({ id }) => id).join();

// Kind 1000109 names 1000101 as its initial one, which makes it a later form of the same hero.
// Several tests below rest on this.
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.restoreAllMocks();
  fillTables({
    xiake: [
      'id pinzhi shiligs initialId zhanshi jichusx',
      '1000001 2 1 0 0 202_50',
      '1000101 3 1 0 0 202_50',
      '1000109 4 1 1000101 0 202_50',
      '1000201 2 2 0 1 202_50',
      '1000301 3 3 0 2 202_50',
    ],
    xiakjm: ['id qixlv jingmaidw nextId', '1 1 1 2', '2 1 1 3', '3 2 1 4', '4 2 1 0'],
    attrdefine: ['id namexs sjlx', '202 气血 1', '208 暴击 100'],
    const: ['id args', '880 1_30,2_60,3_0,4_2'],
  });
  PBxiake.clear();
  PBrole.clear();
});

describe('the store', () => {
  // Hero 9 is missing from the second snapshot and disappears. The reference taken before the
  // update shows level 11 afterwards, so the record was changed in place, and hero 3 is added
  // behind.
  it('is replaced by a snapshot and keeps each record the same object afterwards', () => {
    own(hero('1', 1000201), hero('9', 1000301));
    own(hero('1', 1000201), hero('2', 1000301));
    const shown = PBxiake.allGenDict.get('2');
    PBxiake.NDGC_1155(create('GC_1155', { updateList: [hero('2', 1000301, { lv: 11 }), hero('3', 1000001)] }));
    expect([ids([...PBxiake.allGenDict.values()]), shown?.lv]).toEqual(['1,2,3', 11]);
  });

  // The message names hero 1 alone, yet hero 2 of the same kind is covered as well, and his skin 7
  // is not entered twice. Hero 3 is of another kind and gets nothing.
  it('gives an activated skin to all heroes of the kind, once each', () => {
    own(hero('1', 1000201), hero('2', 1000201, { activeSkinIds: [7] }), hero('3', 1000301));
    PBxiake.NDGC_1157(create('GC_1157', { id: '1', skinId: 7 }));
    expect([...PBxiake.allGenDict.values()].map(({ activeSkinIds }) => activeSkinIds)).toEqual([[7], [7], []]);
  });

  // Id 7 stands nowhere and changes nothing: two are placed and 3 is the next free place. Once
  // hero 1 leaves, place 1 is free again. With an argument of 1 the answer is 0 even so, and with
  // 2 it is 1.
  it('frees the slot of a hero who leaves the formation', () => {
    own(hero('1', 1000201), hero('2', 1000301));
    PBxiake.initZhen([create('BattleXiaKe', { id: '1', pos: 1 }), create('BattleXiaKe', { id: '2', pos: 2 })]);
    PBxiake.NDGC_1172(create('GC_1172', { id: '7' }));
    expect([PBxiake.getZhenNum(), PBxiake.getZhenFreePos()]).toEqual([2, 3]);
    PBxiake.NDGC_1172(create('GC_1172', { id: '1' }));
    expect([PBxiake.getZhenNum(), PBxiake.getZhenFreePos()]).toEqual([1, 1]);
    expect([1, 2].map((open) => PBxiake.getZhenFreePos(open))).toEqual([0, 1]);
  });

  // Hero 1 has a place but no record, so the count is 2 while the power of 100 is that of hero 2
  // alone.
  it('counts a hero without a record as placed, but not for power', () => {
    own(hero('2', 1000301));
    PBxiake.initZhen([create('BattleXiaKe', { id: '1', pos: 1 }), create('BattleXiaKe', { id: '2', pos: 2 })]);
    expect([PBxiake.getZhenNum(), PBxiake.getZhenZhanli(), PBxiake.isInZhen(1000301)]).toEqual([2, 100, true]);
  });
});

describe('lists', () => {
  // The placed hero goes before the strong one in spite of 900 against 1200, and the awakened one
  // before both with 100. The argument 2 keeps the kinds with 2 in the table's shiligs, here the
  // two of 1000201.
  it('name the role, the protagonist, the formation and then the others by strength', () => {
    own(
      hero('strong', 1000301, { zhanli: '1200' }),
      hero('placed', 1000201, { zhanli: '900', inMatrix: 1 }),
      hero('weak', 1000201, { zhanli: '1200', lv: 9 }),
      hero('awakened', 1000109),
      hero('role', 1000001),
    );
    expect(ids(XiakeHelp.getGenListSorted())).toBe('role,awakened,placed,strong,weak');
    expect(ids(XiakeHelp.getGenListSorted(2))).toBe('placed,weak');
  });

  // At role level 70 the protagonist is missing with awakening level 1 and returns, in first
  // place, with level 2.
  it('leave out the protagonist while he must stay in the formation', () => {
    own(hero('1', 1000101, { inMatrix: 1, juexingLv: 1 }), hero('2', 1000201));
    PBxiake.initZhen([create('BattleXiaKe', { id: '1', pos: 1 })]);
    PBrole.setAttrs([create('ATTR', { key: AttrId.Lv, value: '70' })]);
    expect(ids(XiakeHelp.getGenListSortedZhen())).toBe('2');
    PBxiake.allGenDict.get('1')!.juexingLv = 2;
    expect(ids(XiakeHelp.getGenListSortedZhen())).toBe('1,2');
  });
});

it('lets those of the formation learn first who are furthest behind', () => {
  // Twelve levels without a cost, so that the answer of checkEnough alone decides whether a level
  // can be paid.
  fillTables({ shengjisx: ['id xiaohao', ...Array.from({ length: 12 }, (_, index) => `${index + 1} `)] });
  provide('ItemHelp', { checkEnough: () => true } as never);
  PBrole.setAttrs([create('ATTR', { key: AttrId.Lv, value: '12' })]);
  const [ahead, behind] = [hero('ahead', 1000201, { lv: 11 }), hero('behind', 1000301, { lv: 4 })];
  own(hero('role', 1000001, { lv: 1 }), hero('bench', 1000101, { lv: 1 }), ahead, behind);
  PBxiake.initZhen(['role', 'ahead', 'behind'].map((id, pos) => create('BattleXiaKe', { id, pos: pos + 1 })));
  // Without experience a task leads to whom it would serve, not to the role, who never learns there.
  provide('ItemHelp', { checkEnough: () => false } as never);
  // With nothing to pay there is no pupil, but asking with mayRise still finds the hero at level
  // 4.
  expect([XiakeHelp.findPupil(), XiakeHelp.findPupil(XiakeHelp.mayRise)?.id]).toEqual([undefined, 'behind']);
  provide('ItemHelp', { checkEnough: () => true } as never);
  // Each pupil is raised to 12, the level of the role, before the next is sought. So the order is
  // 4, then 11, and then the hero on the bench, although he is at level 1; the formation goes
  // first.
  const pupils = [behind, ahead].map((pupil) => {
    const found = XiakeHelp.findPupil()?.id;
    pupil.lv = 12;
    PBxiake.NDGC_1155(create('GC_1155', { updateList: [pupil] }));
    return found;
  });
  expect([...pupils, XiakeHelp.findPupil()?.id]).toEqual(['behind', 'ahead', 'bench']);
});

// The history holds 1000109 alone, and the answer for 1000101 comes through the initial kind.
it('knows a kind that was owned only in its awakened form', () => {
  own(hero('1', 1000109));
  expect([XiakeHelp.isYetHasXiake(1000101), XiakeHelp.isYetHasXiake(1000201)]).toEqual([true, false]);
});

// Steps 1 and 2 share one qixlv, 3 and 4 the next. One step taken leaves the first group on show
// without a star; the second completes it, which gives a star and moves on. After step 4 nothing
// follows, so the last group stays, with two stars.
it.each([
  { taken: 0, group: [1, 2], stars: 0 },
  { taken: 1, group: [1, 2], stars: 0 },
  { taken: 2, group: [3, 4], stars: 1 },
  { taken: 4, group: [3, 4], stars: 2 },
])('after meridian step $taken shows steps $group and $stars stars', ({ taken, group, stars }) => {
  const record = hero('1', 1000201, { jingmai: taken });
  expect([XiakeHelp.getShowJingmaiIds(record), XiakeHelp.getJmLightNum(record)]).toEqual([group, stars]);
});

// Attribute 208 has 100 as its sjlx and is written with a percent sign, 202 has 1 and goes
// without. A value of 0 loses the sign even for 208.
it('writes attributes with their unit, zero without one', () => {
  const plain = { nameColor: '' };
  expect(XiakeHelp.getCommonDesList('202_50,208_12,208_0', plain)).toEqual(['气血: @50@', '暴击: @12@%', '暴击: @0@']);
});

// The zhanshi column decides: 1 pops up the first time only, 2 also on a repeat, and 0 not even
// the first time.
it.each([
  { kind: 1000201, isFirst: true, popUp: true },
  { kind: 1000201, isFirst: false, popUp: false },
  { kind: 1000301, isFirst: false, popUp: true },
  { kind: 1000101, isFirst: true, popUp: false },
])('presents hero $kind (first time: $isFirst) with a pop-up: $popUp', ({ kind, isFirst, popUp }) => {
  const queued = vi.spyOn(ReachTarget, 'addTarget').mockReturnValue(undefined);
  expect(XiakeHelp.showSpeXiake(kind, isFirst)).toBe(popUp);
  expect(queued).toHaveBeenCalledTimes(popUp ? 1 : 0);
});

// The field holds 3 although no answer has come, as sending is replaced by a stub.
it('asks for recycling at once and sends it', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  PBxiake.reqSetHuiShouPinZhi(3);
  expect([PBxiake.s_huiShouPinZhi, sent.mock.calls[0]]).toEqual([3, [1167, { quality: 3 }]]);
});
