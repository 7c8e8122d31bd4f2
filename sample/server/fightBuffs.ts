import type { Buff, BuffData, DelBuff } from '../../src/proto/gen/types';
import { Effect, effectIn, isEffect } from './attributes';

/** Rows of table `bufferin`. */
export enum BuffKind {
  strength = 1,
  sleep = 2,
  shield = 3,
  poison = 4,
  revival = 5,
  silence = 6,
  rest = 7,
}

/** What a blow can leave on an enemy: always, if the skill's text names it, or at times. */
const HEXES = [
  { word: /昏睡/, chance: Effect.sleep, kind: BuffKind.sleep },
  { word: /沉默/, chance: Effect.silence, kind: BuffKind.silence },
  { word: /中毒/, chance: Effect.poison, kind: BuffKind.poison },
] as const;
const POISON_SHARE = 0.04;
/** So many of his own turns somebody keeps what a friend's skill gave him. */
const BLESSED_TURNS = 2;
/** With so many percent of his health somebody rises again. */
const REVIVAL_SHARE = 30;

/** Who carries what; the fight changes it as the rounds go by. */
export interface Carrier {
  readonly id: string;
  hp: number;
  readonly hpMax: number;
  anger: number;
  /** What the shield still takes. */
  shield: number;
  readonly hexes: Set<BuffKind>;
  /** All that his things and skills do for him. */
  readonly effects: ReadonlyMap<number, number>;
  /** What a friend's skill adds, and for how many of his turns. */
  blessing: { readonly effects: ReadonlyMap<number, number>; turns: number };
}

/** How a fight begins for everybody. */
export const unburdened = (): Pick<Carrier, 'shield' | 'hexes' | 'blessing'> => ({
  shield: 0,
  hexes: new Set(),
  blessing: { effects: new Map(), turns: 0 },
});

/** How much of an effect somebody has now, in percent: whatever a fight wants to know of effects, it asks here. */
export const amountOf = ({ effects, blessing }: Carrier, effect: Effect): number =>
  (effects.get(effect) ?? 0) + (blessing.effects.get(effect) ?? 0);

const shareOf = ({ hpMax }: Carrier, percent: number): number => Math.round((hpMax * percent) / 100);

const UNCHANGED: Omit<BuffData, 'tarUnitId'> = {
  ...{ hp: '-1', hpmax: '-1', anger: -1 },
  ...{ difHp: '0', difHpmax: '0', difAngry: '0', xishou: '0' },
};

function buff(kind: BuffKind, { id }: Carrier, change?: Partial<BuffData>): Buff {
  const bufdata = change ? [{ tarUnitId: id, ...UNCHANGED, ...change }] : [];
  return { unitid: id, buffSysId: kind, targetUnitId: [id], bufdata, buffRound: 1 };
}

const without = (kind: BuffKind, { id }: Carrier): DelBuff => ({ unitid: id, buffSysId: kind });

/** What a blow leaves on an enemy; `luck` is a number from 0 to 1. */
export function hex(text: string, attacker: Carrier, target: Carrier, luck: () => number): Buff[] {
  if (target.hp <= 0) return [];
  const left = HEXES.filter(({ word, chance, kind }) => {
    const percent = word.test(text) ? 100 : amountOf(attacker, chance);
    return percent > 0 && !target.hexes.has(kind) && luck() * 100 < percent;
  });
  return left.map(({ kind }) => {
    target.hexes.add(kind);
    return buff(kind, target);
  });
}

/** Takes something from somebody that a blow has left on him. */
export const lift = (kind: BuffKind, carrier: Carrier): DelBuff[] =>
  carrier.hexes.delete(kind) ? [without(kind, carrier)] : [];

/** What a skill gives to a friend, or to who uses it. */
export function blessing(text: string, target: Carrier): Buff[] {
  const shield = Number(/([\d.]+)%气血的护盾/.exec(text)?.[1] ?? 0);
  if (shield > 0) return raiseShield(target, shield);
  if (/怒气增加/.test(text)) target.anger++;
  const effects = new Map(text.split('，').filter(isEffect).flatMap(effectIn));
  target.blessing = { effects, turns: BLESSED_TURNS };
  return [buff(BuffKind.strength, target)];
}

/** One of the turns of which a friend made more is over. */
export function calmDown(carrier: Carrier): DelBuff[] {
  if (carrier.blessing.turns === 0 || --carrier.blessing.turns > 0) return [];
  carrier.blessing = unburdened().blessing;
  return [without(BuffKind.strength, carrier)];
}

/** A shield of so many percent of the whole health; it lasts until it is used up. */
export function raiseShield(carrier: Carrier, percent: number): Buff[] {
  const shield = shareOf(carrier, percent);
  if (shield <= carrier.shield) return [];
  carrier.shield = shield;
  return [buff(BuffKind.shield, carrier)];
}

/** A shield takes a blow, or the first part of it. */
export function absorb(target: Carrier, damage: number): { absorbed: number; removed: DelBuff[] } {
  const absorbed = Math.min(target.shield, damage);
  target.shield -= absorbed;
  return { absorbed, removed: absorbed > 0 && target.shield === 0 ? [without(BuffKind.shield, target)] : [] };
}

/** What happens to somebody before he acts: poison bites, but never kills, and some recover. */
export function breathe(carrier: Carrier): Buff[] {
  const change = (kind: BuffKind, value: number): Buff[] => {
    if (value === 0) return [];
    carrier.hp += value;
    return [buff(kind, carrier, { hp: String(carrier.hp), difHp: String(value) })];
  };
  const poison = carrier.hexes.has(BuffKind.poison) ? Math.round(carrier.hpMax * POISON_SHARE) : 0;
  const bite = change(BuffKind.poison, 0 - Math.min(carrier.hp - 1, poison));
  const rest = Math.min(carrier.hpMax - carrier.hp, shareOf(carrier, amountOf(carrier, Effect.rest)));
  return [...bite, ...change(BuffKind.rest, rest)];
}

export function revival(carrier: Carrier): Buff {
  carrier.hp = shareOf(carrier, REVIVAL_SHARE);
  return buff(BuffKind.revival, carrier, { hp: String(carrier.hp) });
}
