import type { Buff, BuffData, DelBuff } from '../../../../src/proto/gen/types';
import { Effect, type Pairs, Share, sumOf } from '../../state/attributes';

/** Rows of table `bufferin`. */
export enum BuffKind {
  /** What a skill gives for a while, by what it is for. */
  strength = 1,
  ward = 8,
  sleep = 2,
  shield = 3,
  poison = 4,
  revival = 5,
  silence = 6,
  rest = 7,
}

/** What a blow can leave on an enemy, if its skill doesn't say so anyway. */
const CHANCES: readonly (readonly [Effect, BuffKind])[] = [
  [Effect.sleep, BuffKind.sleep],
  [Effect.silence, BuffKind.silence],
  [Effect.poison, BuffKind.poison],
];
const POISON_SHARE = 8;
/** What a skill gives holds for two rounds. They end with the turns of who gave it; this one is over first. */
const ENDS = 3;
/** With so many percent of his health somebody rises again. */
const REVIVAL_SHARE = 30;
/** The rest makes him stronger. */
const WARDS: readonly number[] = [
  ...[Share.defence, Effect.guard, Effect.dodge, Effect.toughness],
  ...[Effect.rest, Effect.thorns, Effect.rise],
];

interface Blessing {
  readonly kind: BuffKind;
  readonly effects: ReadonlyMap<number, number>;
  readonly giver: Carrier;
  /** So many rounds end before it is over. */
  ends: number;
}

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
  /** What skills add for some rounds, one of each giver at most. */
  blessings: readonly Blessing[];
}

/** What somebody gains, and what it takes the place of. */
export interface Change {
  readonly added: Buff[];
  readonly removed: DelBuff[];
}

/** How a fight begins for everybody. */
export const unburdened = (): Pick<Carrier, 'shield' | 'hexes' | 'blessings'> => ({
  shield: 0,
  hexes: new Set(),
  blessings: [],
});

const givenNow = ({ blessings }: Carrier, effect: number): number =>
  blessings.reduce((sum, { effects }) => sum + (effects.get(effect) ?? 0), 0);

/** How much of an effect somebody has now, in percent: whatever a fight wants to know of effects, it asks here. */
export const amountOf = (carrier: Carrier, effect: Effect): number =>
  (carrier.effects.get(effect) ?? 0) + givenNow(carrier, effect);

/** Attack and defence hold all but what was given in the fight. */
export const raised = (value: number, carrier: Carrier, share: Share): number =>
  value * (1 + givenNow(carrier, share) / 100);

const shareOf = ({ hpMax }: Carrier, percent: number): number => Math.round((hpMax * percent) / 100);

const UNCHANGED: Omit<BuffData, 'tarUnitId'> = {
  hp: '-1',
  hpmax: '-1',
  anger: -1,
  difHp: '0',
  difHpmax: '0',
  difAngry: '0',
  xishou: '0',
};

function buff(kind: BuffKind, { id }: Carrier, change?: Partial<BuffData>): Buff {
  const bufdata = change ? [{ tarUnitId: id, ...UNCHANGED, ...change }] : [];
  return { unitid: id, buffSysId: kind, targetUnitId: [id], bufdata, buffRound: 1 };
}

const without = (kind: BuffKind, { id }: Carrier): DelBuff => ({ unitid: id, buffSysId: kind });

/** What a blow leaves on an enemy: what its skill is for, and what the attacker's things add. */
export function hex(
  attacker: Carrier,
  target: Carrier,
  { hexes, hexChance }: { readonly hexes: readonly BuffKind[]; readonly hexChance: number },
  luck: () => number,
): Buff[] {
  if (target.hp <= 0) return [];
  const isLeft = ([effect, kind]: (typeof CHANCES)[number]): boolean => {
    const chance = amountOf(attacker, effect) + (hexes.includes(kind) ? hexChance : 0);
    return chance > 0 && !target.hexes.has(kind) && luck() * 100 < chance;
  };
  return CHANCES.filter(isLeft).map(([, kind]) => {
    target.hexes.add(kind);
    return buff(kind, target);
  });
}

/** Takes from somebody what blows have left on him. */
export const lift = (carrier: Carrier, ...kinds: readonly BuffKind[]): DelBuff[] =>
  kinds.filter((kind) => carrier.hexes.delete(kind)).map((kind) => without(kind, carrier));

/** Takes what `giver` gave. Its picture stays while something else of its kind is there. */
function fade(carrier: Carrier, giver: Carrier): DelBuff[] {
  const over = carrier.blessings.find((one) => one.giver === giver);
  carrier.blessings = carrier.blessings.filter((one) => one !== over);
  return !over || carrier.blessings.some(({ kind }) => kind === over.kind) ? [] : [without(over.kind, carrier)];
}

/** Makes somebody stronger for some rounds. */
export function bless(giver: Carrier, target: Carrier, effects: Pairs): Change {
  if (effects.length === 0) return { added: [], removed: [] };
  const kind = WARDS.includes(effects[0]![0]) ? BuffKind.ward : BuffKind.strength;
  const removed = fade(target, giver).filter(({ buffSysId }) => buffSysId !== kind);
  target.blessings = [...target.blessings, { kind, effects: sumOf(effects), giver, ends: ENDS }];
  return { added: [buff(kind, target)], removed };
}

/** One of the rounds is over for which `giver` has made somebody stronger. */
export function calmDown(carrier: Carrier, giver: Carrier): DelBuff[] {
  const given = carrier.blessings.find((one) => one.giver === giver);
  return given && --given.ends === 0 ? fade(carrier, giver) : [];
}

/** A shield of so many percent of the whole health; it lasts until it is used up. */
export function raiseShield(carrier: Carrier, percent: number): Buff[] {
  const shield = shareOf(carrier, percent);
  if (shield <= carrier.shield) return [];
  carrier.shield = shield;
  return [buff(BuffKind.shield, carrier)];
}

/** What several have at once is shown at once. */
export function together(buffs: readonly Buff[]): Buff[] {
  const [first] = buffs;
  return first ? [{ ...first, targetUnitId: buffs.flatMap(({ targetUnitId }) => targetUnitId) }] : [];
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
  const poison = carrier.hexes.has(BuffKind.poison) ? shareOf(carrier, POISON_SHARE) : 0;
  const bite = change(BuffKind.poison, 0 - Math.min(carrier.hp - 1, poison));
  const rest = Math.min(carrier.hpMax - carrier.hp, shareOf(carrier, amountOf(carrier, Effect.rest)));
  return [...bite, ...change(BuffKind.rest, rest)];
}

export function revival(carrier: Carrier): Buff {
  carrier.hp = shareOf(carrier, REVIVAL_SHARE);
  return buff(BuffKind.revival, carrier, { hp: String(carrier.hp) });
}
