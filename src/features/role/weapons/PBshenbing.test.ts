/*
 * Checks the weapon store together with the rules in weapons and redDots, on small tables and a
 * bag whose content is the variable liquid. Messages are handed straight to the NDGC handlers, as
 * if the server had sent them. The list of three weapons is built anew before each test, because
 * the handlers change weapons in place.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { AttrId } from '../../../defs/GameEnum';
import { create, type Item, type SbVo } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { PBshenbing } from './PBshenbing';
import { getPosShenBingByXkId } from './redDots';
import { PosType } from './ShenBingConst';
import { FusionGate, getCuiLianLvUpShi, getRongZhuStatusObj, getShenBingPz, PlanType, slotText } from './weapons';

const [SWORD, BOOTS, LIQUID] = [620001, 620025, 3001408];
let liquid = 0;

fillTables({
  shenb: ['id mz zbbw zbpz sbrzpz', `${SWORD} 檐雨剑 1 6 7`, `${BOOTS} 湿脚布靴 3 3 3`],
  shenbincul: [
    'id pinz lv qhsx qhxh',
    ...[0, 1, 2, 3, 4, 5, 6].map((lv) => `6${lv} 6 ${lv} 203_${lv * 10} ${lv ? `111_${LIQUID}_${lv}` : ''}`),
  ],
  shenbrz: ['id shenbid level', `1 ${SWORD} 1`, `2 ${SWORD} 2`],
  shenbinxl: ['id ms quality skill', '4 攻击提高4% 5 0'],
  shenbincont: ['id args', '7 2'],
  const: ['id args', '971 1'],
  item: ['id name quality', `${LIQUID} 神兵淬火液 3`],
});
fillLang({ shenbing: ['xl_star={0}星开启', 'xl_no=尚未洗炼', 'lb_lock_star=（{0}星生效）', 'tip_17=赛季{0}开启'] });
stub(PBbag, { getNumById: () => liquid });

const weapon = (id: string, fields: Partial<SbVo> = {}) => create('SbVo', { id, sysId: SWORD, ...fields });
const item = (unitId: string, id: number): Item => create('Item', { type: AttrId.ShenBing, id, unitId, num: 1 });
const level = vi.spyOn(PBrole, 'getLV').mockReturnValue(4);

beforeEach(() => {
  liquid = 0;
  level.mockReturnValue(4);
  PBshenbing.shenbingList = [weapon('1', { gid: 'achi' }), weapon('2'), weapon('3', { quenching: 1 })];
});

// Weapon 1 is worn and weapon 3 has been tempered once, which leaves only weapon 2.
it('spends only weapons that nobody wears and that were never raised', () => {
  expect(PBshenbing.getShenBingInitNumById(SWORD)).toBe(1);
});

it('follows the bag, and keeps how far weapons are raised', () => {
  // Weapon 2 goes, and weapon 4 is new and starts at 0. Weapon 3 is already known, so the update
  // must not replace it and lose its tempering level.
  PBshenbing.updateShenBingList(
    create('GC_1204', { delList: [item('2', SWORD)], addList: [item('4', BOOTS)], updateList: [item('3', SWORD)] }),
  );
  expect(PBshenbing.shenbingList.map(({ id, quenching }) => [id, quenching])).toEqual([
    ['1', 0],
    ['3', 1],
    ['4', 0],
  ]);
});

it('changes the weapon of a place: the new one is worn, the old one free', () => {
  // Weapon 3 takes the place of weapon 1. After weapon 3 is taken off as well, the empty place
  // proves that weapon 1 was really freed in the first step.
  PBshenbing.NDGC_4364({ id: '3', gid: 'achi', remove: '1' });
  expect(getPosShenBingByXkId('achi', PosType.LiQi)?.id).toBe('3');
  PBshenbing.NDGC_4365({ id: '3', gid: 'achi' });
  expect(getPosShenBingByXkId('achi', PosType.LiQi)).toBeUndefined();
});

it('keeps refined attributes only when the player takes them', () => {
  // Message 4368 only fills wait; attrList must stay as it was until 4369 arrives with type 1.
  PBshenbing.NDGC_4368({ id: '1', wait: [4] });
  expect(PBshenbing.getShenBingById('1')).toMatchObject({ attrList: [], wait: [4] });
  PBshenbing.NDGC_4369({ id: '1', type: 1, attrList: [4] });
  expect(PBshenbing.getShenBingById('1')).toMatchObject({ attrList: [4], wait: [] });
});

// In the table level n costs n liquid. Six pay for 1 + 2 + 3, so the plan reaches level 3. With 99
// the role level of 4 is the limit, and 2 pay for level 1 but leave only 1 of the 2 needed for the
// next.
describe('tempering several levels at once', () => {
  it.each([
    {
      what: 'as many as the player can pay',
      has: 6,
      role: 9,
      plan: { lv: 3, resStatus: true, type: PlanType.several },
    },
    {
      what: 'no more than the role allows',
      has: 99,
      role: 4,
      plan: { lv: 4, resStatus: true, type: PlanType.several },
    },
    { what: 'a single one', has: 2, role: 9, plan: { resStatus: true, type: PlanType.one } },
    { what: 'none without material', has: 0, role: 9, plan: { lv: 6, resStatus: false } },
  ])('$what', ({ has, role, plan }) => {
    liquid = has;
    level.mockReturnValue(role);
    expect(getCuiLianLvUpShi(SWORD, 0)).toMatchObject(plan);
  });
});

it('a weapon fused to the end has a higher quality', () => {
  // The sword's table row holds quality 6, and 7 for the fused weapon. Its fusion ends at level 2,
  // so level 1 still counts as 6.
  expect([0, 1, 2].map((castLv) => getShenBingPz(SWORD, castLv))).toEqual([6, 6, 7]);
});

// Season 2 is the one set in the table. Before it fusion is hidden, during it locked, and open
// once it has ended or a later season runs; 4e9 serves as an end still ahead and 1 as one long
// past.
it.each([
  { season: 1, end: 0, type: FusionGate.hidden },
  { season: 2, end: 4e9, type: FusionGate.locked },
  { season: 2, end: 1, type: FusionGate.open },
  { season: 3, end: 4e9, type: FusionGate.open },
])('fusion in season $season that ends at $end', ({ season, end, type }) => {
  PBrole.rBInfo = create('GC_1001', { seasonInfo: { seasonId: season, endTime: end } });
  expect(getRongZhuStatusObj().type).toBe(type);
});

// The second slot needs two stars. With fewer, an empty slot names the star that opens it, while a
// slot that holds an attribute still shows it and adds when it takes effect.
it.each([
  { id: 0, stars: 0, text: '2星开启' },
  { id: 0, stars: 2, text: '尚未洗炼' },
  { id: 4, stars: 2, text: '攻击提高4%' },
  { id: 4, stars: 1, text: '攻击提高4%（2星生效）' },
])('the second slot with attribute $id at $stars stars says "$text"', ({ id, stars, text }) => {
  expect(slotText(id, 2, stars).text).toBe(text);
});
