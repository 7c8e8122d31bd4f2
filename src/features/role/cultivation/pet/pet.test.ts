/*
 * Checks the pet's rules against small made-up tables: levels and attributes, the next step and
 * its cost, drawn skills, skins, merged messages and the rising experience words. Each test puts a
 * pet into the real PBpet store with keep, or feeds it messages, and then reads the helpers or a
 * real page. Bag, role level and requests are replaced, so a test sets them directly and nothing
 * is sent. beforeEach puts these back to their starting state.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../../core/data/testing';
import { SysId } from '../../../../defs/SysId';
import { clock } from '../../../../engine';
import { TipsChildKey, TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { create, type PetVo } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { PetFlyExpWord } from './PetFlyExpWord';
import { PetHelp } from './PetHelp';
import { PetMain } from './PetMain';
import { getAttrMap, getId, getNetId, getStageState, isMaxStage, itemEnough } from './petGrowth';
import { beiSkills, canTakePending, LowSkill } from './petSkills';
import { getPetSkinList, SkinStatus } from './petSkins';

const [FISH, PILL, COMB] = [1, 2, 3];
/** Skills of the pool: kind and quality. */
const [PECK, PECK_HARD, SHELTER] = [11, 12, 21];
/**
 * What the bag holds, by item id; the stubbed PBbag reads it at each call, so a test can change it
 * midway.
 */
const owned = new Map<number, number>();

// The first text of each table names the columns and the others are rows, where columns left out
// at the end stay unset. A cost such as 111_3_6 asks for 6 of item 3. Levels 1 and 2 belong to
// stage 0, levels 3 and 4 to stage 1, and each stage counts its experience from 0 again.
fillTables({
  open: ['id name func lv', `${SysId.PET} 灵宠 PetShow 1`],
  cwbase: ['id name base skill', '1 信使小鹤 202_100 900'],
  cwculture: [
    'id lv num attribute evolution',
    ...['1 0 10', '2 0 20', '3 1 10', '4 1 20'].map((row) => `${row} 202_5 111_${FISH}_2`),
  ],
  cwjj: [
    'id ex LvLimit stageShux lattice Exhibition evolution',
    '0 20 1',
    `1 20 10 202_50 1 ${PECK} 111_${PILL}_1`,
    `2 20 30 202_70 2 ${PECK} 111_${PILL}_1`,
  ],
  cwskill: ['id quality type', `${PECK} 2 1`, `${PECK_HARD} 5 1`, `${SHELTER} 3 2`],
  cwskin: ['id name quality Unlock', '1 信使小鹤 3', `2 问路小鹿 2 111_${COMB}_1`, `4 米缸虎 5 111_${COMB}_6`],
  skillsys: ['id name des pinzhi ioc', '900 白羽衔书 . 3 900', `${PECK} 啄一下 . 2 11`],
  attrdefine: ['id name sjlx zhandoupaix', '202 气血 1 1'],
});
fillLang({ pet: ['shengjie=up', 'jinjie=feed', 'peiyang=feed', 'openlv= needed', 'clbz=too little'] });
stub(PBbag, { getNumById: (id: number) => owned.get(id) ?? 0, getResouceNum: () => 0 });
const FlyWordShow = vi.fn();
addOpeners({ FlyWordShow });
const level = vi.spyOn(PBrole, 'getLV');
const [develop, rise] = [vi.spyOn(PBpet, 'reqDevelop'), vi.spyOn(PBpet, 'reqStage')];
for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

/**
 * Replaces the whole store content with one pet of id 1, so nothing of an earlier pet remains.
 */
function keep(fields: Partial<PetVo>): void {
  PBpet.UPDATE_4100(create('GC_4100', { unlock: true, petMap: [create('PetVo', { id: 1, ...fields })] }));
}

/** After the pause that every two touches need. */
function touch({ btn_peiyang }: PetMain): void {
  clock.step(400);
  btn_peiyang?.event('click');
}

beforeEach(() => {
  owned.clear();
  vi.clearAllMocks();
  level.mockReturnValue(20);
  for (const request of [develop, rise]) request.mockImplementation(() => {});
});

// The numbers are the level reached, the next level and attribute 202. The base is 100, each level
// adds 5 and stage 1 adds 50, so level 4 in stage 1 gives 100 + 4 * 5 + 50 = 170. In a full stage
// no level lies ahead, and getNetId falls back to 1.
it.each([
  ['at the very beginning', { step: 0, exp: 0 }, 0, 1, 100],
  ['at the mark of a level', { step: 0, exp: 10 }, 1, 2, 105],
  ['with a full stage', { step: 0, exp: 20 }, 2, 1, 110],
  ['with more than a full stage', { step: 0, exp: 25 }, 2, 1, 110],
  ['at a new stage', { step: 1, exp: 0 }, 2, 3, 160],
  ['within a level', { step: 1, exp: 15 }, 4, 4, 170],
])('counts levels and attributes %s', (_place, pet, now, next, health) => {
  keep(pet);
  expect([getId(), getNetId(), getAttrMap().get(202)]).toEqual([now, next, health]);
});

describe('the next step', () => {
  it.each([
    ['feeds', { step: 1, exp: 10 }, 20, 'develop'],
    ['rises when the stage is full', { step: 0, exp: 20 }, 20, 'rise'],
    ['waits for the level', { step: 1, exp: 20 }, 29, ''],
    ['is none at the top', { step: 2, exp: 20 }, 99, ''],
  ])('%s', (_rule, pet, roleLevel, request) => {
    keep(pet);
    level.mockReturnValue(roleLevel);
    // Plenty of both items, so that only the stage and the role's level decide. Stage 2 asks for
    // level 30, which is why 29 has to wait.
    owned.set(FISH, 9).set(PILL, 9);
    const page = new PetMain();
    page.init();
    page.enterInit();
    touch(page);
    const sent = [develop, rise].map((spy) => spy.mock.calls.length);
    expect(sent).toEqual([Number(request === 'develop'), Number(request === 'rise')]);
    // The red dot has to agree with the button: it counts 1 exactly when a click would send a
    // request.
    expect([itemEnough(), PetHelp.petRed()]).toEqual([request !== '', Number(request !== '')]);
    expect(page.scene!.btn_peiyang.visible).toBe(!isMaxStage());
  });

  it('tells that something is missing', () => {
    keep({ step: 1, exp: 10 });
    const page = new PetMain();
    page.init();
    touch(page);
    expect(FlyWordShow).toHaveBeenCalledWith('too little');
    expect(getStageState()).toBe(false);
  });
});

// Each result lists the two slots and then LowSkill. SHELTER is of a kind that no slot holds, so
// it may go into either. PECK_HARD shares its kind with PECK and may only replace it, not fill the
// empty slot. In the last case PECK may still replace PECK_HARD, but LowSkill is false, as quality
// 2 is below 5.
it('lets a drawn skill replace only its own kind, once that has a slot', () => {
  const slots = (passives: readonly number[], toChoice: number) => {
    const orderPassives = passives.map((passiveId, index) => ({ order: index + 1, passiveId }));
    keep({ step: 2, toChoice, orderPassives });
    return [...beiSkills().map(canTakePending), LowSkill()];
  };
  expect(slots([PECK, 0], 0)).toEqual([false, false, false]);
  expect(slots([PECK, 0], SHELTER)).toEqual([true, true, true]);
  expect(slots([PECK, 0], PECK_HARD)).toEqual([true, false, true]);
  expect(slots([PECK_HARD, 0], PECK)).toEqual([true, false, false]);
});

it('follows a skin from its price to being worn', () => {
  const { canActivate, owned: own, worn, missing } = SkinStatus;
  const statuses = () => getPetSkinList(1).map(({ status }) => status);
  const change = { addList: [create('Item', { id: COMB })] };
  keep({});
  expect(statuses()).toEqual([worn, missing, missing]);
  // One comb pays for skin 2, which costs 1, but not for skin 4, which costs 6.
  owned.set(COMB, 1);
  PetHelp.checkRedBuy1204(create('GC_1204', change));
  expect([statuses(), PetHelp.actSkinStatus]).toEqual([[worn, canActivate, missing], true]);
  owned.clear();
  // 4109 makes skin 2 the player's own and 4110 puts it on, which turns skin 1 from worn to owned.
  PBpet.NDGC_4109({ id: 1, skinId: 2 });
  PBpet.NDGC_4110({ id: 1, skin: 2 });
  expect([statuses(), PetHelp.actSkinStatus]).toEqual([[own, worn, missing], false]);
});

it('merges what the server tells of one pet, and leaves others alone', () => {
  keep({ gnosisInfo: [{ pos: 1, node: 1 }], orderPassives: [{ order: 1, passiveId: PECK }] });
  PBpet.NDGC_4051({ id: 1, gnosisInfo: { pos: 1, node: 2 } });
  PBpet.NDGC_4051({ id: 1, gnosisInfo: { pos: 2, node: 1 } });
  PBpet.NDGC_4104({ id: 1, step: 2, exp: 0, addPassive: { order: 2, passiveId: 0 } });
  PBpet.NDGC_4108({ id: 1, toChoice: 0, update: { order: 2, passiveId: SHELTER } });
  // No slot has order 7, so the update changes none, yet toChoice is still taken over. The next
  // message names pet 9, which is not in the store, and must change nothing.
  PBpet.NDGC_4108({ id: 1, toChoice: 5, update: { order: 7, passiveId: PECK } });
  PBpet.NDGC_4106({ id: 9, exp: 99 });
  expect(PBpet.messages!.petMap).toMatchObject([
    {
      step: 2,
      exp: 0,
      toChoice: 5,
      gnosisInfo: [
        { pos: 1, node: 2 },
        { pos: 2, node: 1 },
      ],
      orderPassives: [
        { order: 1, passiveId: PECK },
        { order: 2, passiveId: SHELTER },
      ],
    },
  ]);
});

it('lets gained experience rise word by word, three at a time', () => {
  const words = TipsRootHelp.getChild(TipsChildKey.petword).children;
  // The steps add up to 10, 310, 610, 910 and 1910. At 910 there are still three words although
  // four were given, and by 1910 all have removed themselves.
  const counts = () =>
    [10, 300, 300, 300, 1000].map((time) => {
      clock.step(time);
      return words.length;
    });
  PetFlyExpWord.showAll([1, 2, 3, 4].map((exp) => ({ exp, num: 1 })));
  expect(counts()).toEqual([1, 2, 3, 3, 0]);
});
