import { AttrId } from '../../../src/defs/GameEnum';
import type { GameServer } from '../core/GameServer';

/** What something adds to a hero: attributes and effects in fights by their ids. */
export type Pairs = readonly (readonly [attribute: number, value: number])[];

/** What fights ask for besides the main attributes, in percent. The first ones have names on a hero's page. */
export enum Effect {
  /** Every blow does more. */
  harm = 205,
  critical = 208,
  toughness = 209,
  hit = 210,
  dodge = 211,
  /** Every blow takes less. */
  guard = 301,
  /** Cures bring more. */
  cure = 302,
  /** Comes back before each turn, as a part of the whole health; so is the shield at the start. */
  rest = 303,
  shield = 304,
  /** This part of a blow comes back to who strikes. */
  thorns = 306,
  /** Chances: to rise once after falling, a great skill in the first turn, and what a blow leaves behind. */
  rise = 305,
  rage = 307,
  sleep = 308,
  silence = 309,
  poison = 310,
}

/** Everybody strikes so often a critical blow, in percent. Power doesn't count what everybody has. */
export const USUAL_CRITICAL = 15;
/** Shares of the whole, in percent. No table names one of the speed; only texts do. */
export enum Share {
  health = 212,
  attack = 213,
  defence = 214,
  speed = -217,
}
/** What they raise. */
const SHARES: ReadonlyMap<number, number> = new Map([
  [Share.health, AttrId.Hp],
  [Share.attack, AttrId.Atk],
  [Share.defence, AttrId.Def],
  [Share.speed, AttrId.speed],
]);
/** How much a point of each attribute counts in a hero's power. */
const WORTH: ReadonlyMap<number, number> = new Map([
  [AttrId.Hp, 1],
  [AttrId.Atk, 4],
  [AttrId.Def, 4],
  [AttrId.speed, 2],
]);
/**
 * By how many percent a point of each effect raises the power: a little less than it helps in fights, for many opponents
 * are as strong as the player's power says. `npx tsx tools/balance.ts worth` measures it.
 */
const HELP: ReadonlyMap<number, number> = new Map<number, number>([
  [Effect.harm, 0.27],
  [Effect.critical, 0.17],
  [Effect.toughness, 0.1],
  [Effect.hit, 0.2],
  [Effect.dodge, 0.45],
  [Effect.guard, 0.45],
  [Effect.cure, 0.004],
  [Effect.rest, 0.12],
  [Effect.shield, 0.24],
  [Effect.rise, 0.22],
  [Effect.thorns, 0.11],
  [Effect.rage, 0.03],
  [Effect.sleep, 0.19],
  [Effect.silence, 0.04],
  [Effect.poison, 0.004],
  [AttrId.speed, 0.12],
]);
/** Everybody is about as fast as this. */
const USUAL_SPEED = 110;
/** All that manuals, weapons, insights and skills can do, in the words of the tables; `n` stands for the amount. */
const SENTENCES: Readonly<Record<string, number>> = {
  '气血提高n%': Share.health,
  '攻击提高n%': Share.attack,
  '防御提高n%': Share.defence,
  '速度提高n%': Share.speed,
  速度提高n点: AttrId.speed,
  '伤害提高n%': Effect.harm,
  '受伤降低n%': Effect.guard,
  '暴击提高n%': Effect.critical,
  '抗暴提高n%': Effect.toughness,
  '命中提高n%': Effect.hit,
  '闪避提高n%': Effect.dodge,
  '治疗量提高n%': Effect.cure,
  '每回合回复n%气血': Effect.rest,
  '开战时获得n%气血的护盾': Effect.shield,
  '首次倒下时有n%机会站起': Effect.rise,
  '反弹n%伤害': Effect.thorns,
  '开战时有n%机会怒气全满': Effect.rage,
  '出手时有n%机会使敌人昏睡': Effect.sleep,
  '出手时有n%机会使敌人沉默': Effect.silence,
  '出手时有n%机会使敌人中毒': Effect.poison,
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

const AMOUNT = /[\d.]+/;

function read(text: string): Pairs | undefined {
  const parts = text.replace(/<[^>]*>|^..：|全队/g, '').split('，');
  const pairs = parts.map(
    (part) => [SENTENCES[part.replace(AMOUNT, 'n')] ?? 0, Number(AMOUNT.exec(part)?.[0])] as const,
  );
  return pairs.every(([kind]) => kind !== 0) ? pairs : undefined;
}

/** Heroes are counted again and again; each text is read once. */
const known = new Map<string, Pairs | undefined>();

function meaningOf(text: string): Pairs | undefined {
  if (!known.has(text)) known.set(text, read(text));
  return known.get(text);
}

/** Whether a text promises only what happens. */
export const isEffect = (text: string): boolean => meaningOf(text) !== undefined;

/** Reads "气血提高8%" and "全队攻击提高8%，速度提高10点". Nothing may promise what no fight does. */
export function effectIn(text = ''): Pairs {
  const pairs = text === '' ? [] : meaningOf(text);
  if (!pairs) throw new Error(`Nothing does what this text says: ${text}`);
  return pairs;
}

/** The same on a server, whose own tables may hold other texts: such a one counts for nothing. */
export function effectsOf(server: Pick<GameServer, 'complain'>, text = ''): Pairs {
  if (text === '' || isEffect(text)) return effectIn(text);
  server.complain(`Nothing does what this text says: ${text}`);
  return [];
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
  let [power, help] = [0, 100];
  for (const [id, value] of attributes) {
    power += value * (WORTH.get(id) ?? 0);
    help += (id === AttrId.speed ? value - USUAL_SPEED : value) * (HELP.get(id) ?? 0);
  }
  return Math.round((power * help) / 100);
}
