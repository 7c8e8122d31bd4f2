import { AttrId } from '../../src/defs/GameEnum';

/** What something adds to a hero: attributes by `AttrId`. `AttrId.Power` stands for what numbers don't show. */
export type Pairs = readonly (readonly [attribute: number, value: number])[];

export const CRITICAL_CHANCE = 208;
/** Everybody strikes so often a critical blow, in percent. Power doesn't count what everybody has. */
export const USUAL_CRITICAL = 15;
const TOUGHNESS = 209;
const HIT = 210;
const DODGE = 211;
/** No table names a share of the speed; only texts do. */
const SPEED_SHARE = -AttrId.speed;
/** Shares of the whole, in percent, and what they raise. */
const SHARES: ReadonlyMap<number, number> = new Map([
  [212, AttrId.Hp],
  [213, AttrId.Atk],
  [214, AttrId.Def],
  [SPEED_SHARE, AttrId.speed],
]);
/** How much a point of each attribute counts in a hero's power. */
const WORTH: ReadonlyMap<number, number> = new Map([
  [AttrId.Hp, 1],
  [AttrId.Atk, 4],
  [AttrId.Def, 4],
  [AttrId.speed, 2],
  [AttrId.SkillHurtRat, 60],
  ...[CRITICAL_CHANCE, TOUGHNESS, HIT, DODGE].map((id) => [id, 60] as const),
  [AttrId.Power, 1],
]);
/** Effects that hold all the time, as the tables' texts name them. */
const NAMED: Readonly<Record<string, number>> = {
  气血: 212,
  攻击: 213,
  防御: 214,
  速度: AttrId.speed,
  暴击: CRITICAL_CHANCE,
  抗性: TOUGHNESS,
  命中: HIT,
  闪避: DODGE,
};

/** Reads "203_28,208_3". */
export const pairsOf = (text = ''): Pairs =>
  text
    .split(',')
    .filter(Boolean)
    .map((part) => {
      const [id = 0, value = 0] = part.split('_').map(Number);
      return [id, value];
    });

/** Reads "气血提高8%" and "气血提高8%，且不可被击退". What only helps at times has the given worth. */
export function effectIn(text = '', worth = 0): Pairs {
  const plain = text.replace(/<[^>]*>/g, '');
  const [, name = '', value, unit] = /^(?:全队)?(..)提高([\d.]+)([%点])/.exec(plain) ?? [];
  const attribute = name === '速度' && unit === '%' ? SPEED_SHARE : NAMED[name];
  return attribute ? [[attribute, Number(value)]] : [[AttrId.Power, worth]];
}

export function sumOf(...parts: readonly Pairs[]): Map<number, number> {
  const sum = new Map<number, number>();
  for (const [id, value] of parts.flat()) sum.set(id, (sum.get(id) ?? 0) + value);
  return sum;
}

/** The attributes with all shares added to what they raise. */
export function wholeOf(sum: ReadonlyMap<number, number>): Map<number, number> {
  const whole = new Map(sum);
  for (const [share, raised] of SHARES) {
    whole.set(raised, Math.round((sum.get(raised) ?? 0) * (1 + (sum.get(share) ?? 0) / 100)));
    whole.delete(share);
  }
  return whole;
}

/** The power of somebody with such attributes; heroes, enemies and recommendations are measured alike. */
export function powerIn(attributes: Iterable<readonly [number, number]>): number {
  let power = 0;
  for (const [id, value] of attributes) power += value * (WORTH.get(id) ?? 0);
  return Math.round(power);
}
