import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import { effectIn, isEffect, type Pairs, Share } from '../../state/attributes';
import { BuffKind } from './fightBuffs';
import type { Fighter } from './fighter';

/** What a skill gives to somebody. */
export interface Gift {
  /** Percent of his health. */
  readonly shield: number;
  readonly anger: number;
  /** Held for two rounds. */
  readonly effects: Pairs;
}

/** What somebody does in his turn, as the text of his skill says. */
export interface Skill {
  /** He turns to his friends; else to the enemies. */
  readonly isKind: boolean;
  readonly whom: (candidates: readonly Fighter[]) => readonly Fighter[];
  /** How often he strikes each of them, and how hard, in percent of a usual blow. */
  readonly blows: number;
  readonly force: number;
  /** They share what one alone would take. */
  readonly isShared: boolean;
  /** No shield helps against it, and nobody dodges it. */
  readonly isPiercing: boolean;
  readonly isSure: boolean;
  /** What the blow leaves behind, and the anger that it takes. */
  readonly hexes: readonly BuffKind[];
  readonly hexChance: number;
  readonly daunts: number;
  /** A cure in percent, of the healer's attack or of the health of who is cured, and what it lifts. */
  readonly cure: number;
  readonly isByAttack: boolean;
  readonly lifts: readonly BuffKind[];
  readonly toThem: Gift;
  readonly toSelf: Gift;
  /** Once in a fight. */
  readonly callsHelp: boolean;
  readonly revives: boolean;
}

const rowOf = ({ unit }: Fighter) => Math.floor((unit.pos - 1) / 3);
const isInFront = (one: Fighter) => rowOf(one) === 0;
const nearest = (all: readonly Fighter[]) => all.find(isInFront) ?? all[0];
const listed = (...some: readonly (Fighter | undefined)[]) => [...new Set(some)].filter((one) => one !== undefined);
const weakest = (all: readonly Fighter[], count: number) =>
  [...all].sort((a, b) => a.hp / a.hpMax - b.hp / b.hpMax).slice(0, count);
/** The nearest one and all who stand in line with him. */
const inLine = (all: readonly Fighter[], line: (one: Fighter) => number) => {
  const first = nearest(all);
  return all.filter((one) => first && line(one) === line(first));
};

const ENEMIES: Readonly<Record<string, Skill['whom']>> = {
  一名敌人: (all) => listed(nearest(all)),
  后排一名敌人: (all) => listed(all.find((one) => !isInFront(one)) ?? nearest(all)),
  前后各一名敌人: (all) =>
    listed(
      nearest(all),
      all.find((one) => !isInFront(one)),
    ),
  两名敌人: (all) => all.slice(0, 2),
  三名敌人: (all) => all.slice(0, 3),
  气血最低的敌人: (all) => weakest(all, 1),
  前排敌人: (all) => inLine(all, rowOf),
  一列敌人: (all) => inLine(all, ({ unit }) => unit.pos % 3),
  全体敌人: (all) => all,
};
const FRIENDS: Readonly<Record<string, Skill['whom']>> = {
  全队: (all) => all,
  前排同伴: (all) => inLine(all, rowOf),
  气血最低的同伴: (all) => weakest(all, 1),
  气血最低的两名同伴: (all) => weakest(all, 2),
  气血最低的三名同伴: (all) => weakest(all, 3),
};
const [ENEMY, FRIEND] = [ENEMIES, FRIENDS].map((places) => Object.keys(places).join('|'));
const HEXES: Readonly<Record<string, BuffKind>> = {
  昏睡: BuffKind.sleep,
  沉默: BuffKind.silence,
  中毒: BuffKind.poison,
};
const NOTHING: Gift = { shield: 0, anger: 0, effects: [] };
const PLAIN: Skill = {
  isKind: false,
  whom: () => [],
  blows: 0,
  force: 0,
  isShared: false,
  isPiercing: false,
  isSure: false,
  hexes: [],
  hexChance: 0,
  daunts: 0,
  cure: 0,
  isByAttack: false,
  lifts: [],
  toThem: NOTHING,
  toSelf: NOTHING,
  callsHelp: false,
  revives: false,
};
const USUAL: Skill = { ...PLAIN, whom: ENEMIES.一名敌人!, blows: 1, force: 130 };
const SELF = '自身';
const TIMES: Readonly<Record<string, number>> = { 两: 2, 三: 3 };

type Part<Meaning> = readonly [words: RegExp, meaning: (...found: string[]) => Partial<Meaning>];
/** All parts that the text of a skill can have, in the words of the tables. */
const PARTS: readonly Part<Skill>[] = [
  [
    new RegExp(`^对(${ENEMY})造成(至多)?(\\d+)%伤害$`),
    (whom = '', most, force) => ({
      whom: ENEMIES[whom]!,
      blows: 1,
      force: Number(force),
      isShared: most !== undefined,
    }),
  ],
  [
    new RegExp(`^对(${ENEMY})造成(两|三)次(\\d+)%伤害$`),
    (whom = '', times = '', force) => ({ whom: ENEMIES[whom]!, blows: TIMES[times]!, force: Number(force) }),
  ],
  [/^无视其护盾$/, () => ({ isPiercing: true })],
  [/^必定命中$/, () => ({ isSure: true })],
  [
    /^并(?:有(\d+)%机会)?使其((?:昏睡|沉默|中毒|、)+)$/,
    (chance = '100', hexes = '') => ({
      hexes: hexes.split('、').map((hex) => HEXES[hex]!),
      hexChance: Number(chance),
    }),
  ],
  [/^并使其怒气降低(\d)点$/, (anger) => ({ daunts: Number(anger) })],
  [
    new RegExp(`^为(${FRIEND})回复([\\d.]+)%气血$`),
    (whom = '', cure) => ({ isKind: true, whom: FRIENDS[whom]!, cure: Number(cure) }),
  ],
  [
    new RegExp(`^为(${FRIEND})回复相当于攻击(\\d+)%的气血$`),
    (whom = '', cure) => ({ isKind: true, whom: FRIENDS[whom]!, cure: Number(cure), isByAttack: true }),
  ],
  [/^并解毒$/, () => ({ lifts: [BuffKind.poison] })],
  [/^并解除一切减益$/, () => ({ lifts: Object.values(HEXES) })],
  [/^剪出一名纸兵补空位$/, () => ({ callsHelp: true })],
  [/^复活一名倒下的同伴$/, () => ({ revives: true })],
  // They say how long or how often, which is the same for all.
  [/^持续两回合$|^每战一次$/, () => ({})],
];
const GIFTS: readonly Part<Gift>[] = [
  [/^获得([\d.]+)%气血的护盾$/, (shield) => ({ shield: Number(shield) })],
  [/^怒气增加(\d)点$/, (anger) => ({ anger: Number(anger) })],
];
/** Nobody's health or place in the order changes during a fight. */
const FIXED: readonly number[] = [Share.health, Share.speed, AttrId.speed];
/** Who gets what follows: "全队伤害提高30%，受伤降低25%". */
const RECEIVER = new RegExp(`^(${SELF}|${FRIEND})`);

const meaningIn = <Meaning>(parts: readonly Part<Meaning>[], text: string): Partial<Meaning> | undefined => {
  for (const [words, meaning] of parts) {
    const found = words.exec(text);
    if (found) return meaning(...found.slice(1));
  }
  return undefined;
};

function giftIn(text: string, { effects }: Gift): Partial<Gift> | undefined {
  if (!isEffect(text)) return meaningIn(GIFTS, text);
  const more = effectIn(text);
  return more.some(([kind]) => FIXED.includes(kind)) ? undefined : { effects: [...effects, ...more] };
}

/** Nothing, if the text promises what no fight does. */
export function skillIn(text: string): Skill | undefined {
  let skill = PLAIN;
  let receiver: 'toThem' | 'toSelf' = 'toThem';
  for (const part of text.split(/[，；]/)) {
    const who = RECEIVER.exec(part)?.[0] ?? '';
    if (who) receiver = who === SELF ? 'toSelf' : 'toThem';
    if (FRIENDS[who]) skill = { ...skill, isKind: true, whom: FRIENDS[who] };
    const deed = meaningIn(PARTS, part);
    const gift = deed ? {} : giftIn(part.slice(who.length), skill[receiver]);
    if (!gift) return undefined;
    skill = { ...skill, ...deed, [receiver]: { ...skill[receiver], ...gift } };
  }
  return skill.whom === PLAIN.whom ? undefined : skill;
}

const known = new Map<string, Skill | undefined>();

/** What a skill of table `skillsys` does. On a server whose own tables say what no fight does, it is a plain blow. */
export function skillOf(server: GameServer, id: number): Skill {
  const text = server.row('skillsys', id)?.des ?? '';
  if (!known.has(text)) known.set(text, skillIn(text));
  const skill = known.get(text);
  if (!skill) server.complain(`No fight does what skill ${id} says: ${text}`);
  return skill ?? USUAL;
}

/** The great skills of common people: no hero is known for them. */
const COMMON = { first: 225001, last: 225999 };
export const commonSkills = (server: GameServer): number[] =>
  server.idsOf('skillsys').filter((id) => id >= COMMON.first && id <= COMMON.last);
