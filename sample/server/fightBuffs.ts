import type { Buff, BuffData, DelBuff } from '../../src/proto/gen/types';

/** Rows of table `bufferin`. */
export enum BuffKind {
  strength = 1,
  sleep = 2,
  shield = 3,
  poison = 4,
  revival = 5,
}

const POISON_SHARE = 0.04;
/** Encouraged people strike harder and take less. */
const ZEAL = { turns: 2, attack: 1.3, taken: 0.75 };
/** With so much of his health somebody rises again. */
const REVIVAL_SHARE = 0.3;

/** Who carries what; the fight changes it as the rounds go by. */
export interface Carrier {
  readonly id: string;
  hp: number;
  readonly hpMax: number;
  anger: number;
  /** What the shield still takes. */
  shield: number;
  isAsleep: boolean;
  isPoisoned: boolean;
  /** So many of his turns he still is stronger than usual. */
  zeal: number;
}

const UNCHANGED: Omit<BuffData, 'tarUnitId'> = {
  ...{ hp: '-1', hpmax: '-1', anger: -1 },
  ...{ difHp: '0', difHpmax: '0', difAngry: '0', xishou: '0' },
};

function buff(kind: BuffKind, { id }: Carrier, change?: Partial<BuffData>): Buff {
  const bufdata = change ? [{ tarUnitId: id, ...UNCHANGED, ...change }] : [];
  return { unitid: id, buffSysId: kind, targetUnitId: [id], bufdata, buffRound: 1 };
}

export const without = (kind: BuffKind, { id }: Carrier): DelBuff => ({ unitid: id, buffSysId: kind });

/** What a skill leaves on an enemy, as its text says. */
export function hex(text: string, target: Carrier): Buff[] {
  if (target.hp <= 0) return [];
  if (/昏睡|定身|眩晕|冻结/.test(text) && !target.isAsleep) {
    target.isAsleep = true;
    return [buff(BuffKind.sleep, target)];
  }
  if (/毒/.test(text) && !target.isPoisoned) {
    target.isPoisoned = true;
    return [buff(BuffKind.poison, target)];
  }
  return [];
}

/** What a skill gives to a friend. */
export function blessing(text: string, target: Carrier): Buff[] {
  if (/护盾/.test(text)) {
    target.shield = Math.round(target.hpMax * 0.15);
    return [buff(BuffKind.shield, target)];
  }
  if (/怒/.test(text)) target.anger++;
  target.zeal = ZEAL.turns;
  return [buff(BuffKind.strength, target)];
}

/** How much harder somebody strikes another than both usually would. */
export const zealOf = (attacker: Carrier, target: Carrier): number =>
  (attacker.zeal > 0 ? ZEAL.attack : 1) * (target.zeal > 0 ? ZEAL.taken : 1);

/** One of the turns of which he made more is over. */
export function calmDown(carrier: Carrier): DelBuff[] {
  if (carrier.zeal === 0) return [];
  carrier.zeal--;
  return carrier.zeal === 0 ? [without(BuffKind.strength, carrier)] : [];
}

/** A shield takes a blow, or the first part of it. */
export function absorb(target: Carrier, damage: number): { absorbed: number; removed: DelBuff[] } {
  const absorbed = Math.min(target.shield, damage);
  target.shield -= absorbed;
  return { absorbed, removed: absorbed > 0 && target.shield === 0 ? [without(BuffKind.shield, target)] : [] };
}

/** A shield lasts until its carrier acts again. */
export function lowerShield(carrier: Carrier): DelBuff[] {
  if (carrier.shield === 0) return [];
  carrier.shield = 0;
  return [without(BuffKind.shield, carrier)];
}

/** The poison bites before its carrier acts; it never kills. */
export function bite(carrier: Carrier): Buff[] {
  const damage = Math.min(carrier.hp - 1, Math.round(carrier.hpMax * POISON_SHARE));
  if (!carrier.isPoisoned || damage <= 0) return [];
  carrier.hp -= damage;
  return [buff(BuffKind.poison, carrier, { hp: String(carrier.hp), difHp: String(-damage) })];
}

export function revival(carrier: Carrier): Buff {
  carrier.hp = Math.round(carrier.hpMax * REVIVAL_SHARE);
  return buff(BuffKind.revival, carrier, { hp: String(carrier.hp) });
}
