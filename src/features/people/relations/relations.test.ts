/*
 * Checks the relations of heroes on small tables made for the purpose. Server replies are handed
 * straight to the handlers of `PBjianghuguanxi`, and the tests then read what the store keeps,
 * what `JiangHuGuanXiHelp` derives from it and the tables, and which tips were opened. The store,
 * the heroes and the openers are shared, so they are set up afresh before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';

const opened = { ReachTargetShow: vi.fn(), JiangHuGuanXiSkillLvTipShow: vi.fn(), JiangHuGuanXiShow: vi.fn() };
/**
 * Ids of the player's own heroes, not of table rows: `beforeEach` ties them to the rows 11 and 12.
 */
const [A, B] = ['7', '8'];

/**
 * `value` is the hero's whole sum, not what was added: 40 and then 140 for one hero count as 140.
 */
const gift = (generalId: string, value: number, level: number, renown = 0) =>
  PBjianghuguanxi.NDGC_5532(create('GC_5532', { intimacyInfo: { generalId, value, level }, renown }));

beforeEach(() => {
  // The first row of a table names its columns. In `jhgxdengji`, `exp` is where a level ends, and
  // the last level has 0.
  fillTables({
    xiake: ['id initialId', '11 0', '12 0', '1000001 0'],
    attrdefine: ['id sjlx name namexs zhandoupaix', '202 1 血 血 2', '203 1 攻 攻 1', '208 100 暴 暴 3'],
    jhgxdengji: [
      'id xiake lv exp name attr',
      '1 11 0 100 甲 203_5',
      '2 11 1 400 乙 203_9,202_1.5',
      '3 11 2 0 丙 203_20',
      '4 12 0 50 甲 203_3,208_0.25',
    ],
    jhgxmingsheng: ['id exp effect', '1 200 1_1', '2 500 1_1,2_1', '3 900 1_3,2_1'],
    jhgxxiake: ['id coordinate', '11 100_100', '12 400_501'],
    jhgxguanxi: ['id xiake line desc', '1 11_12 0 同船'],
  });
  const hero = (id: string, sysId: number) => [id, create('XiaKeInfo', { id, sysId })] as const;
  // The third hero has no row in any of the relations tables.
  PBxiake.allGenDict = new Map([hero(A, 11), hero(B, 12), hero('9', 1000001)]);
  Object.assign(UIOpen, opened);
  vi.clearAllMocks();
  PBjianghuguanxi.clear();
});

it('finds where a level begins and ends, also for the first of a hero', () => {
  const spans = [A, B].map((id) => JiangHuGuanXiHelp.getXiaKeExpInfo(id, 0));
  expect(spans.map((span) => [span?.expMin, span?.expMax])).toEqual([
    [0, 100],
    [0, 50],
  ]);
  // A level begins where the one before it ends.
  expect(JiangHuGuanXiHelp.getXiaKeExpInfo(A, 1)).toMatchObject({ expMin: 100, expMax: 400 });
  expect(JiangHuGuanXiHelp.getXiaKeExpInfo('nobody', 0)).toBeUndefined();
});

it('adds up what all heroes grant', () => {
  gift(A, 150, 1);
  const all = JiangHuGuanXiHelp.getAllAtrrList().map(({ id, numStr }) => [id, numStr]);
  // A stands at level 1 and B, without any gift, at level 0, so 203 gets 9 + 3 = 12. The 1.5 of
  // 202 shows as 2, and the 0.25 of 208 as a percentage.
  expect(all).toEqual([
    [203, '12'],
    [202, '2'],
    [208, '0.2%'],
  ]);
});

it('tells of a higher fame level once, and of a hero who has come closer', () => {
  gift(A, 40, 0);
  expect([PBjianghuguanxi.lv, PBjianghuguanxi.isXiaKeExpUp]).toEqual([0, false]);
  gift(A, 140, 1, 3);
  gift(B, 10, 0, 3);
  expect([PBjianghuguanxi.getNowExp(), PBjianghuguanxi.isXiaKeExpUp]).toEqual([150, true]);
  // Two replies carry the fame level 3, but only the first of them changes it. The level comes
  // from `renown`: the sum of 140 + 10 is still below the 200 of the first fame row.
  expect(opened.ReachTargetShow.mock.calls).toEqual([['JiangHuGuanXiLvTipShow', 3]]);
});

// Neither a skill put into an empty slot nor the same skill again is a raise; 100 giving way to
// 101 is.
it.each([
  { skills: [], tips: 0 },
  { skills: [101], tips: 0 },
  { skills: [100], tips: 1 },
])('tells of a raised skill when the slot held $skills', ({ skills, tips }) => {
  PBjianghuguanxi.skills = skills.map((skillId) => ({ pos: 1, skillId }));
  PBjianghuguanxi.NDGC_5533(create('GC_5533', { skillInfo: { pos: 1, skillId: 101 } }));
  expect([opened.JiangHuGuanXiSkillLvTipShow.mock.calls.length, PBjianghuguanxi.getSkill(1)?.skillId]).toEqual([
    tips,
    101,
  ]);
});

// With `1_1` at fame 2 and `1_3` at fame 3, slot 1 goes from 1 to 3. At the last fame level
// nothing follows, so `next` is 0.
it.each([
  { slot: 1, fame: 2, now: 1, next: 3, from: 3 },
  { slot: 2, fame: 1, now: 0, next: 1, from: 2 },
  { slot: 1, fame: 3, now: 3, next: 0, from: 3 },
])('lets the skill of slot $slot rise to $now at fame $fame, then to $next', ({ slot, fame, now, next, from }) => {
  PBjianghuguanxi.lv = fame;
  const expected = { skillLv: now, skillNextLv: next, upSwLv: from };
  expect(JiangHuGuanXiHelp.getSkillUpLv(slot)).toMatchObject(expected);
});

it('draws a line from the first hero to the second', () => {
  const [line] = JiangHuGuanXiHelp.getXiaKeLineList();
  // From 100, 100 to 400, 501 the middle is 250, 300.5 and the length about 500.8; the helper
  // gives whole numbers.
  expect(line).toMatchObject({ x: 250, y: 300, len: 501, name: '同船' });
  expect(line?.angle).toBeCloseTo(53.2, 1);
});
