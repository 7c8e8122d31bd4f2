/*
 * Checks the rules for secret pieces in SecretHelp and PBsecret against small tables that are
 * filled once: suits, attribute sums, feeding, red marks and clicks on the wheel. Tests write
 * pieces straight into PBsecret.secrets, and the store is cleared before each one so that none
 * sees the pieces of another.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTables, stub } from '../../../core/data/testing';
import { create, type Secret } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { PBsecret } from './PBsecret';
import { SecretHelp } from './SecretHelp';

const HERO = 'achi';
const [ATTACK, HEALTH] = [203, 202];
/** Kinds: the suit and the position; 91 is food. */
const kinds = [1, 2].flatMap((suit) => [1, 2, 3, 4, 5, 6].map((pos) => `${suit}${pos} ${pos} 3 ${suit} 1 2`));
fillTables({
  secret_parts: ['id pos rarity suit ability1 ability2', ...kinds, '91 -1 3 0 0 0'],
  secret_ability: ['id ability', `1 ${ATTACK}_100`, `2 ${ATTACK}_10,${HEALTH}_50`],
  secret_main_ability: ['id level ability_id rarity3', `1 1 ${ATTACK} ${ATTACK}_7`],
  secret_levelup: ['id rarity level exp return_exp', '1 3 0 0 40', '2 3 1 100 60', '3 3 2 200 90', '4 3 999 0 300'],
  secret_suit: ['id Secret1 Secret2 Secret3 rarity', '1 11 12 13 3', '2 21 22 23 5'],
  skillsys: ['id beAddAttr', ...[11, 12, 13, 21, 22, 23].map((id) => `${id} ${HEALTH}_${id}`)],
  const: ['id args', '130 5', '131 0.5'],
});
vi.spyOn(console, 'warn').mockImplementation(() => {});
stub(PBbag, { getResouceNum: () => 0 });

let last = 0;
/**
 * Sids count up as s1, s2 and so on, so no two pieces of a test share one; fields can override any
 * default, the main attribute included.
 */
const piece = (partId: number, fields: Partial<Secret> = {}): Secret =>
  create('Secret', { sid: `s${++last}`, partId, mainAttr: ATTACK, ...fields });
const wear = (...parts: number[]) => {
  PBsecret.secrets = parts.map((part) => piece(part, { gid: HERO }));
};
const tiers = () => SecretHelp.getSecretSuitItemDatas(HERO).map(({ id, count }) => `${id}x${count}`);

beforeEach(() => {
  last = 0;
  PBsecret.clear();
});

// Tiers come at two, four and six pieces of one suit: three pieces of suit 2 still give only 2x2.
// A suit is full only with all six, so five of suit 1 and one of suit 2 stop at 1x4 and the active
// suit is 0.
it.each([
  { parts: [11, 12, 23, 24, 25], shown: ['2x2', '1x2'], full: 0 },
  { parts: [11, 12, 13, 14, 15, 16], shown: ['1x2', '1x4', '1x6'], full: 1 },
  { parts: [11, 12, 13, 14, 15, 26], shown: ['1x2', '1x4'], full: 0 },
])('pieces $parts give the suit tiers $shown', ({ parts, shown, full }) => {
  wear(...parts);
  expect(tiers()).toEqual(shown);
  expect(SecretHelp.getActiveSuitId(HERO)).toBe(full);
});

it('adds up main, random and level attributes with those of the suits', () => {
  // Attack is 100 from each piece plus 7 for the main attribute of the piece at level 1, so 207.
  // Health is 50 for each of the two random attributes plus 11 from the skill of the first suit
  // tier, so 111.
  wear(11, 12);
  Object.assign(PBsecret.secrets[0]!, { lv: 1, viceAttrs: [HEALTH, HEALTH] });
  expect([...SecretHelp.getXiakeSecretAttrs(HERO)]).toEqual([
    [ATTACK, 207],
    [HEALTH, 111],
  ]);
});

// Locked attributes open at the next multiples of three above the level. A level that is itself
// such a multiple counts as passed, so level 6 gives 9 and 12.
it.each([
  { lv: 4, levels: [6, 9] },
  { lv: 6, levels: [9, 12] },
  { lv: 0, levels: [3, 6] },
])('at level $lv the locked attributes open at $levels', ({ lv, levels }) => {
  const items = SecretHelp.getSecretAttrItemDatas(piece(11, { lv, lockedAttrs: [ATTACK, HEALTH] }));
  expect(items.flatMap(({ lockLv }) => lockLv ?? [])).toEqual(levels);
});

// A fresh piece is worth its return_exp of 40 plus its own 5, so 45. The raised one has 90 + 31 =
// 121, and half of that, 60.5, is rounded down to 60.
describe('feeding', () => {
  it.each([
    { what: 'a fresh piece', food: [piece(12, { exp: 5 })], after: { lv: 0, exp: 45 } },
    {
      what: 'a raised piece at half its worth, in whole points',
      food: [piece(12, { lv: 2, exp: 31 })],
      after: { lv: 0, exp: 60 },
    },
    { what: 'food up to the next level', food: [piece(91, { lv: 999 })], after: { lv: 2, exp: 200 } },
    { what: 'nothing', food: [], after: { lv: 0, exp: 0 } },
  ])('$what', ({ food, after }) => {
    PBsecret.secrets = [...food];
    const ids = food.map(({ sid }) => sid);
    expect(SecretHelp.getIntensifyAfterData(piece(11), ids)).toEqual(after);
  });

  it('offers pure food first and worn pieces last', () => {
    const [target, worn, spare, food] = [piece(11), piece(12, { gid: HERO }), piece(13), piece(91, { lv: 999 })];
    // Stored in the reverse of the expected order, so the result can't come from the store's own
    // order. The target must not be offered as its own food, and choosing the spare piece does not
    // move it ahead of the pure food.
    PBsecret.secrets = [target, worn, spare, food];
    const offered = SecretHelp.getSecretIntensifyItemDatas(target.sid, [spare.sid]);
    expect(offered.map(({ vo, isSelect }) => [vo, isSelect])).toEqual([
      [food, false],
      [spare, true],
      [worn, false],
    ]);
  });
});

it('tells what a hero loses with a piece that is taken off', () => {
  wear(11);
  const { sid } = PBsecret.secrets[0]!;
  // The store has to take the sums on both sides of the change. Piece 11 gives 100 attack while
  // worn; afterwards the attribute is missing from the map, not 0.
  PBsecret.NDGC_3833({ operation: 1, secrets: [{ ...PBsecret.secrets[0]!, sid, gid: '' }] });
  const { beforeAttr, afterAttr } = PBsecret.wearChangeData;
  expect([beforeAttr.get(ATTACK), afterAttr.get(ATTACK)]).toEqual([100, undefined]);
});

it('marks an empty place when a piece for it lies there', () => {
  // Nobody wears these pieces. They fit places 1 and 2, so place 3 has nothing to offer, and place
  // 1 can't be marked for raising while it is empty.
  PBsecret.secrets = [piece(11), piece(12)];
  expect([SecretHelp.isWearRed(1, HERO), SecretHelp.isWearRed(3, HERO)]).toEqual([true, false]);
  expect(SecretHelp.isIntensifyRed(1, HERO)).toBe(false);
});

it.each([
  { degrees: 0, slot: 5 },
  { degrees: 60, slot: 4 },
  { degrees: 120, slot: 3 },
  { degrees: 180, slot: 2 },
  { degrees: 240, slot: 1 },
  { degrees: 300, slot: 6 },
])('slot $slot of the wheel lies at $degrees degrees', ({ degrees, slot }) => {
  // The wheel is 100 wide with its centre at 50, 50, and the clicks fall 40 away from it. The
  // slots match the angles in SecretSlot: slot 4 gives (5 - 4) * 60 = 60 degrees. The corner at 1,
  // 1 is about 69 from the centre and hits no slot.
  const angle = (degrees * Math.PI) / 180;
  expect(SecretHelp.getClickPart(50 + 40 * Math.cos(angle), 50 + 40 * Math.sin(angle), 100)).toBe(slot);
  expect(SecretHelp.getClickPart(1, 1, 100)).toBeUndefined();
});
