import { AttrId } from '../../../../src/defs/GameEnum';
import type { generalTongJiInfo, WAR_UNIT } from '../../../../src/proto/gen/types';
import { Effect, type Pairs, sumOf, USUAL_CRITICAL, wholeOf } from '../../state/attributes';
import { type Carrier, unburdened } from './fightBuffs';

/** So much anger a great skill takes, and so much everybody begins with: the first ones come in the second round. */
export const FULL_ANGER = 4;
const FIRST_ANGER = 3;
const USUAL_EFFECTS: ReadonlyMap<number, number> = new Map([[Effect.critical, USUAL_CRITICAL]]);

/** Kinds of units: the role, a hero, somebody of the game's own, a pet, a divine weapon. */
export const UnitKind = { role: 1, hero: 2, npc: 3, pet: 4, weapon: 5 } as const;

/** What somebody does once in a fight. */
type Feat = 'joint' | 'help' | 'revival' | 'rise';

/** Who fights, as strong as he came, and what has happened to him since. */
export interface Fighter extends Carrier {
  side: 1 | -1;
  readonly unit: WAR_UNIT;
  attack: number;
  defence: number;
  readonly speed: number;
  /** His speed in this fight: the order of turns follows it. */
  pace: number;
  readonly skill: number;
  readonly rage: number;
  damage: number;
  taken: number;
  healed: number;
  feats: Set<Feat>;
  /** The part of every blow that a wall takes. */
  cover?: number;
  /** The kind that he has become, as lists show him. */
  readonly form?: number;
}

/** How everybody begins a fight. */
const fresh = () => ({
  anger: FIRST_ANGER,
  ...unburdened(),
  damage: 0,
  taken: 0,
  healed: 0,
  feats: new Set<Feat>(),
});

export function newFighter(id: string, unit: Partial<WAR_UNIT>, values: Partial<Fighter>): Fighter {
  const hpMax = Math.max(1, Math.round(values.hpMax ?? 1));
  const record: WAR_UNIT = {
    unitid: id,
    sid: 0,
    type: UnitKind.hero,
    hp: String(hpMax),
    maxhp: String(hpMax),
    anger: FIRST_ANGER,
    pos: 1,
    name: '',
    pinzi: 2,
    model: 0,
    tupoLv: 0,
    isjuexing: false,
    lv: 1,
    jingmaiLv: 0,
    atkspeed: 0,
    ...unit,
  };
  return {
    id,
    side: 1,
    unit: record,
    attack: 1,
    defence: 0,
    speed: 100,
    pace: values.speed ?? 100,
    effects: USUAL_EFFECTS,
    skill: 210001,
    rage: 220001,
    ...values,
    hp: hpMax,
    hpMax,
    ...fresh(),
  };
}

/** The same one under another name, ready for the next fight: rested, or with his wounds. */
export const renewed = (one: Fighter, id: string, isRested: boolean): Fighter => ({
  ...one,
  id,
  unit: { ...one.unit, unitid: id },
  hp: isRested ? one.hpMax : one.hp,
  ...fresh(),
});

/** The same one with more attributes and effects. */
export function strengthened(one: Fighter, gifts: Pairs): Fighter {
  const own = [
    [AttrId.Hp, one.hpMax],
    [AttrId.Atk, one.attack],
    [AttrId.Def, one.defence],
    [AttrId.speed, one.speed],
  ] as const;
  // What he already had of them is in his numbers.
  const effects = wholeOf(sumOf([...new Map([...one.effects, ...own])], gifts));
  const amount = (id: number) => effects.get(id) ?? 0;
  const [hpMax, speed] = [amount(AttrId.Hp), amount(AttrId.speed)];
  const unit = { ...one.unit, maxhp: String(hpMax) };
  return { ...one, unit, hpMax, attack: amount(AttrId.Atk), defence: amount(AttrId.Def), speed, effects };
}

export const isUp = ({ hp }: Fighter): boolean => hp > 0;
export const asItStands = ({ unit, hp, anger, pace }: Fighter): WAR_UNIT => ({
  ...unit,
  hp: String(hp),
  anger,
  atkspeed: pace,
});

export const statisticsOf = ({ id, damage, taken, healed, hp, hpMax, anger }: Fighter): generalTongJiInfo => ({
  unitid: id,
  damage: String(damage),
  recvDams: String(taken),
  addHp: String(healed),
  hp: String(hp),
  maxHp: String(hpMax),
  anger,
});
