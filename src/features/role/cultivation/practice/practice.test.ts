/*
 * Checks the practice helpers against a small set of made-up tables, a stubbed bag and three
 * heroes. The tests feed server messages into PBliangong and then ask the helpers what they make
 * of the rooms, heroes and pills. PBliangong and PBxiake are shared by the tests, so both are
 * reset before each one.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables, stub } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import {
  canBreakThrough,
  effectOf,
  getDanYao,
  getNumWfb,
  getRoomAllLockStatus,
  getXiaKeAttrList,
  getXiaKeKongStatus,
  getXiaKeList,
  totalPower,
  usablePills,
} from './LianGongHelp';
import { PBliangong } from './PBliangong';

/**
 * The ids of the three pills. Each stands for one rule: an effect that falls by tiers, a limit on
 * how many may be taken, and a range of levels.
 */
const [TIERED, LIMITED, LATE] = [1, 2, 3];

// The first entry of a table names its columns, and the others are rows split at spaces. A column
// left blank therefore still needs its space, or the values after it would move up.
fillTables({
  skillroom: ['id name', '1 听雨轩', '2 数米斋'],
  yearslv: ['id power evolution', '1 10 0', '2 20 5000', '3 30 0'],
  drugbranch: [
    'id show getPower limit ratio stage',
    `${TIERED} 0 100 0 10_100,20_50 `,
    `${LIMITED} 0 10 2  `,
    `${LATE} 0 10 0  5_9`,
  ],
  item: ['id name quality', '1 甲 2', '2 乙 3', '3 丙 4'],
  xiake: ['id initialId', '101 0', '102 101'],
  yearskill: ['id skill', '101 10_7'],
});
// One of each item is in the bag, so what usablePills leaves out is left out for its limit or
// stage and not for want of stock.
stub(PBbag, { getNumById: () => 1 });
for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

const room = (fields: Parameters<typeof create<'NeiGongRoom'>>[1]) => create('NeiGongRoom', { id: 1, ...fields });

beforeEach(() => {
  PBliangong.clear();
  const heroes = [
    ['江七', '10'],
    ['韩霁', '900'],
    ['岑小满', '50'],
  ].map(([id, zhanli]) => create('XiaKeInfo', { id, zhanli }));
  // The powers 10, 900 and 50 are out of order on purpose, so that the sorting test cannot pass by
  // keeping the order of insertion.
  PBxiake.allGenDict = new Map(heroes.map((hero) => [hero.id, hero]));
});

it.each([
  [0, '100%'],
  [1, '0.01%'],
  [9999, '99.99%'],
  [10_000, '100%'],
])('writes %i parts of 10000 as %s', (value, text) => {
  expect(getNumWfb(value)).toBe(text);
});

it('names the skills of the years to who has awakened, too', () => {
  // Hero 102 has no row of his own in yearskill. The skill is found through his initialId 101,
  // whose entry 10_7 reads as year 10, skill 7.
  expect(getXiaKeAttrList(102)).toEqual([{ year: 10, skillId: 7 }]);
});

it('offers a breakthrough only before a barrier, with enough power', () => {
  const can = (neigongLv: number, neili: number) => canBreakThrough(room({ xiakeId: '江七', neigongLv, neili }));
  // Level 2 is the only row with an evolution and asks for 20 power. Level 1 with 20 passes and
  // with 19 falls short; level 0 has no barrier next, and level 3 has no next level at all.
  expect([can(1, 20), can(1, 19), can(0, 99), can(3, 99)]).toEqual([true, false, false, false]);
  expect(canBreakThrough(room({ neigongLv: 1, neili: 20 }))).toBe(false);
});

it('lists the heroes of the room first, then those of others, then the strongest', () => {
  expect(getXiaKeKongStatus()).toBe(true);
  PBliangong.NDGC_2601(create('GC_2601', { list: [room({ xiakeId: '江七' })] }));
  PBliangong.NDGC_2603({ room: room({ id: 2, xiakeId: '岑小满' }) });
  // By power alone the order would be 900, 50, 10. The hero of room 1 still leads and the one of
  // room 2 follows, though both are weaker than the free one.
  expect(getXiaKeList(1).map(({ id }) => id)).toEqual(['江七', '岑小满', '韩霁']);
  expect(getRoomAllLockStatus()).toBe(true);
});

it('counts pills, and lets them work less and less', () => {
  PBliangong.NDGC_2601(create('GC_2601', { list: [room({ xiakeId: '江七', neigongLv: 4 })] }));
  PBliangong.NDGC_2607({ itemStr: `${TIERED}_15,${LIMITED}_2` });
  const pill = getDanYao(TIERED, 1, PBliangong.danYaoList);
  // Fifteen pills of 100 power were taken: ten at 100% give 1000 and five at 50% give 250,
  // together 1250. The next one falls into the second tier, hence 50.
  expect([effectOf(pill), totalPower(pill)]).toEqual([50, 1250]);
  // The first ten work fully, the eleventh no longer does.
  const [last, next] = [9, 10].map((taken) => effectOf(getDanYao(TIERED, 1, new Map([[TIERED, taken]]))));
  expect([last, next]).toEqual([100, 50]);
  // LIMITED has reached its limit of 2, and LATE starts at level 5 while the hero is at 4.
  expect(usablePills(1, 0).map(({ itemId }) => itemId)).toEqual([TIERED]);
  // A new message replaces the counts instead of adding to them, so LIMITED is below its limit
  // again and comes back.
  PBliangong.NDGC_2607({ itemStr: '' });
  expect(usablePills(1, 0).map(({ itemId }) => itemId)).toEqual([LIMITED, TIERED]);
});
