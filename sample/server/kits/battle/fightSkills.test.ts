/*
 * Turns each distinct text of the skills in use into one test that holds the fight code to its
 * wording. `prove` first compares whom the skill reaches, then splits the text into clauses and
 * finds a check for each, in DEEDS for what happens in the turn itself or in GIFTS for what
 * somebody carries away. `use` stages the turn that is looked at; many gifts are then measured by
 * one more plain blow, given or taken. All fights share one server whose `random` is replaced by a
 * fixed luck, so whoever changes it must put USUAL back.
 */
import { expect, test } from 'vitest';
import type { AttackData, WarTarget } from '../../../../src/proto/gen/types';
import { testServer } from '../../testServer';
import { BuffKind } from './fightBuffs';
import { type Fighter, FULL_ANGER, newFighter } from './fighter';
import { commonSkills } from './fightSkills';
import { skillsIn, USED_SKILLS } from './fightTexts';
import { helperOf, takeTurn } from './fightTurns';

/**
 * Far more than a usual blow takes, since a loss is cut off at the health left and `harmOf` would
 * then read too little. Even the sixth fighter still has 40,000.
 */
const HEALTH = 100_000;
const ATTACK = 1000;
const DEFENCE = 400;
const ANGER = 3;
const SHIELD = 10;
/** What somebody does who has no anger yet. */
const PLAIN = 210_001;
const PLAIN_FORCE = 130;
/** With this luck blows hit, aren't critical, and what may happen does. */
const USUAL = 0.2;
/** With these they hit whatever happens, would miss, or be critical. */
const STEADY = 0.9;
/**
 * A blow misses from 94 of a hundred on if neither side has an effect on aim: a luck of 0.9 still
 * lands, 0.97 doesn't.
 */
const MISSES = 0.97;
const IS_CRITICAL = 0.1;

const server = testServer();

function newOne(id: string, pos: number): Fighter {
  return newFighter(id, { pos }, { hpMax: HEALTH, attack: ATTACK, defence: DEFENCE, skill: PLAIN });
}

/** Six who are wounded, the last ones most. */
const sixOf = (side: string, state: Partial<Fighter>): Fighter[] =>
  Array.from({ length: 6 }, (_, index) =>
    Object.assign(newOne(`${side}${index + 1}`, index + 1), {
      hp: HEALTH * (0.9 - index * 0.1),
      anger: ANGER,
      ...state,
    }),
  );

/** What has happened when the first of six friends has used a skill. */
interface Seen {
  readonly skill: number;
  readonly step: AttackData;
  readonly user: Fighter;
  readonly friends: readonly Fighter[];
  /**
   * In the order of the step's targets, and as they stand after the turn.
   */
  readonly reached: readonly Fighter[];
}

/**
 * The user himself stays free of hexes, since silence would keep him from his great skill. The
 * others carry two, so that there is something to lift, and their wounds give cures a use.
 */
function use(skill: number, luck = USUAL): Seen {
  server.random = () => luck;
  const friends = sixOf('a', {});
  const [user, ...others] = friends;
  for (const { hexes } of others) hexes.add(BuffKind.poison).add(BuffKind.silence);
  Object.assign(user!, { rage: skill, anger: FULL_ANGER });
  const enemies = sixOf('d', { shield: SHIELD });
  const step = takeTurn(server, user!, 1, enemies, friends, 1);
  const reached = step.targets.map(({ tarUnitId }) => [...friends, ...enemies].find(({ id }) => id === tarUnitId)!);
  server.random = () => USUAL;
  return { skill, step, user: user!, friends, reached };
}

/** How much a blow does, beside one of this force between equals. */
const harmOf = ({ hurt, xishou }: WarTarget, force: number, luck = USUAL): number =>
  (xishou - hurt) / (((ATTACK - DEFENCE / 2) * force * (0.92 + luck * 0.16)) / 100);

/** A plain blow. */
function blow(attacker: Fighter, target: Fighter, luck = USUAL): WarTarget {
  server.random = () => luck;
  // Below full anger `takeTurn` falls back to the plain skill, so a great skill under test isn't
  // used a second time.
  attacker.anger = 0;
  const [hit] = takeTurn(server, attacker, 1, [target], [attacker], 1).targets;
  server.random = () => USUAL;
  return hit!;
}
/**
 * 1 stands for a blow between equals: (1000 - 400 / 2) * 1.3 * (0.92 + 0.9 * 0.16) is about 1107
 * damage.
 */
const strikes = (one: Fighter, luck = STEADY) => harmOf(blow(one, newOne('x', 1), luck), PLAIN_FORCE, luck);
const suffers = (one: Fighter, luck?: number) => {
  one.shield = 0;
  return harmOf(blow(newOne('x', 1), one, luck), PLAIN_FORCE, luck);
};

const HEXES: Readonly<Record<string, BuffKind>> = {
  昏睡: BuffKind.sleep,
  沉默: BuffKind.silence,
  中毒: BuffKind.poison,
};
/**
 * The order counts, as the result is compared with a set spread in the order of adding.
 */
const hexesIn = (words = '') => words.split('、').map((word) => HEXES[word]);

/** What each part of a text does, as it shows in the fight. `one` is who gets what is given. */
const DEEDS: readonly (readonly [RegExp, (seen: Seen, ...words: string[]) => void])[] = [
  [
    /^对.+造成(至多)?(\d+)%伤害$/,
    ({ step: { targets } }, most, force) => {
      // A shared blow is divided by the root of the number of targets: three in a row take 0.58 of
      // the force each, and this multiplies it back.
      const share = most ? Math.sqrt(targets.length) : 1;
      for (const target of targets) expect(harmOf(target, Number(force)) * share).toBeCloseTo(1, 2);
    },
  ],
  [
    /^对.+造成(两|三)次(\d+)%伤害$/,
    ({ step: { targets } }, times, force) => {
      // Several blows at one target are summed up in a single entry, and with a fixed luck they
      // are all alike.
      for (const target of targets) expect(harmOf(target, Number(force))).toBeCloseTo(times === '两' ? 2 : 3, 2);
    },
  ],
  [/^无视其护盾$/, ({ reached }) => expect(reached.map(({ shield }) => shield)).toEqual(reached.map(() => SHIELD))],
  [/^必定命中$/, ({ skill }) => expect(use(skill, MISSES).step.targets.every(({ hurt }) => hurt < 0)).toBe(true)],
  [
    /^并(?:有\d+%机会)?使其(.+[^点])$/,
    ({ reached }, hexes) => {
      for (const one of reached) expect([...one.hexes]).toEqual(hexesIn(hexes));
    },
  ],
  [
    /^并使其怒气降低(\d)点$/,
    ({ reached }, lost) => {
      // A blow that daunts doesn't also give the usual point of anger, so losing 2 leaves exactly
      // 1.
      for (const { anger } of reached) expect(anger).toBe(Math.max(0, ANGER - Number(lost)));
    },
  ],
  [
    /^为.+回复(相当于攻击)?([\d.]+)%的?气血$/,
    ({ step }, byAttack, cure) => {
      // Cures end at full health, so the whole amount shows only while it fits the wound: the
      // first friend lacks 10,000, the sixth 60,000.
      const whole = ((byAttack ? ATTACK : HEALTH) * Number(cure)) / 100;
      for (const { hurt } of step.targets) expect(hurt).toBe(whole);
    },
  ],
  [/^并解毒$/, ({ reached }) => expect(reached.some(({ hexes }) => hexes.has(BuffKind.poison))).toBe(false)],
  [/^并解除一切减益$/, ({ reached }) => expect(reached.flatMap(({ hexes }) => [...hexes])).toEqual([])],
  [
    /^剪出一名纸兵补空位$/,
    ({ skill, user, friends }) => expect(helperOf(server, user, skill, friends.slice(0, 5))?.unit.pos).toBe(6),
  ],
  [
    /^复活一名倒下的同伴$/,
    ({ friends }) => {
      const [, second, third] = friends.map((one) => Object.assign(one, { hp: 1 }));
      const x = newOne('x', 1);
      // Put first, the victim is the nearest in the front row and gets the blow. The friends
      // behind him include the user, whose `rage` is what lets him revive.
      for (const one of [second, third]) takeTurn(server, x, 1, [one!, ...friends], [x], 1);
      // Once in a fight.
      expect([second!.hp > 0, third!.hp]).toEqual([true, 0]);
    },
  ],
  [/^每战一次$|^持续两回合$/, () => undefined],
];

/** What somebody gets by a skill, for a while or at once. */
const GIFTS: readonly (readonly [RegExp, (one: Fighter, amount: number, words: string) => void])[] = [
  [/^获得(.+)%气血的护盾$/, (one, amount) => expect(one.shield).toBe((HEALTH * amount) / 100)],
  [/^怒气增加(.+)点$/, (one, amount) => expect(one.anger % ANGER || ANGER).toBe(amount % ANGER || ANGER)],
  [
    /^攻击提高(.+)%$/,
    (one, amount) => expect(strikes(one)).toBeCloseTo(1 + (ATTACK * amount) / 100 / (ATTACK - DEFENCE / 2), 2),
  ],
  [
    /^防御提高(.+)%$/,
    (one, amount) => expect(suffers(one)).toBeCloseTo(1 - (DEFENCE * amount) / 200 / (ATTACK - DEFENCE / 2), 2),
  ],
  [/^伤害提高(.+)%$/, (one, amount) => expect(strikes(one)).toBeCloseTo(1 + amount / 100, 2)],
  [/^受伤降低(.+)%$/, (one, amount) => expect(suffers(one)).toBeCloseTo(1 - amount / 100, 2)],
  [/^暴击提高(.+)%$/, (one, amount) => expect(strikes(one, 0.14 + amount / 100)).toBeGreaterThan(1.59)],
  [/^抗暴提高(.+)%$/, (one) => expect(suffers(one, IS_CRITICAL)).toBeLessThan(1.01)],
  [/^命中提高(.+)%$/, (one) => expect(strikes(one, MISSES)).toBeGreaterThan(0)],
  [/^闪避提高(.+)%$/, (one, amount) => expect(suffers(one, 0.95 - amount / 100)).toBe(0)],
  [
    /^每回合回复(.+)%气血$/,
    (one, amount) => {
      one.hexes.clear();
      const { hp } = one;
      // He strikes himself, because the cure comes as his own turn begins.
      blow(one, newOne('x', 1));
      expect(one.hp - hp).toBeCloseTo(Math.min(HEALTH - hp, (HEALTH * amount) / 100), 0);
    },
  ],
  [
    /^反弹(.+)%伤害$/,
    (one, amount) => {
      // Thorns answer only what is really taken. A shield that swallowed the whole blow would
      // leave 0 / 0.
      one.shield = 0;
      const { hurt, rebound } = blow(newOne('x', 1), one);
      expect(rebound / hurt).toBeCloseTo(amount / 100, 2);
    },
  ],
  [
    /^首次倒下时有(.+)%机会站起$/,
    (one) => {
      one.hp = 1;
      // `blow` passes him as his whole side, so no friend can revive him. USUAL rolls 20, which
      // the promised chance must exceed.
      blow(newOne('x', 1), one);
      expect(one.hp).toBeGreaterThan(1);
    },
  ],
  [
    /^出手时有(.+)%机会使敌人..$/,
    (one, _amount, words) => {
      const x = newOne('x', 1);
      blow(one, x);
      expect([...x.hexes]).toEqual(hexesIn(words.slice(-2)));
    },
  ],
];

/**
 * Places 1 to 3 are the front row, 1 and 4 stand in one line, and the sixth is the weakest. The
 * order of the ids counts too.
 */
const WHOM: Readonly<Record<string, string>> = {
  一名敌人: 'd1',
  后排一名敌人: 'd4',
  前后各一名敌人: 'd1 d4',
  两名敌人: 'd1 d2',
  三名敌人: 'd1 d2 d3',
  气血最低的敌人: 'd6',
  前排敌人: 'd1 d2 d3',
  一列敌人: 'd1 d4',
  全体敌人: 'd1 d2 d3 d4 d5 d6',
  全队: 'a1 a2 a3 a4 a5 a6',
  前排同伴: 'a1 a2 a3',
  气血最低的同伴: 'a6',
  气血最低的两名同伴: 'a6 a5',
  气血最低的三名同伴: 'a6 a5 a4',
};
const RECEIVER = /^(自身|全队|前排同伴|气血最低的.*?同伴)/;

/** Looks at everything that a text says, part by part, each time in a fight of its own. */
function prove(skill: number, text: string): void {
  const whom = Object.keys(WHOM).filter((words) => new RegExp(`^(对|为)?${words}`).test(text));
  expect(
    use(skill)
      .step.targets.map(({ tarUnitId }) => tarUnitId)
      .join(' '),
  ).toBe(WHOM[whom[0] ?? '']);
  // A receiver holds until another is named: in "全队伤害提高30%，受伤降低25%" both gifts go to the whole
  // side.
  let isOwn = false;
  for (const part of text.split(/[，；]/)) {
    // The checks themselves strike, wound and clear hexes, so no clause may inherit the fighters
    // of the one before.
    const seen = use(skill);
    const [receiver = ''] = RECEIVER.exec(part) ?? [];
    if (receiver) isOwn = receiver === '自身';
    const deed = DEEDS.find(([words]) => words.test(part));
    const words = part.slice(receiver.length);
    const gift = GIFTS.find(([like]) => like.test(words));
    // A clause that no check knows fails here instead of passing unseen.
    expect(deed ?? gift, part).toBeDefined();
    deed?.[1](seen, ...(deed[0].exec(part) ?? []).slice(1));
    const amount = Number(/[\d.]+/.exec(words)?.[0]);
    if (!deed) for (const one of isOwn ? [seen.user] : seen.reached) gift?.[1](one, amount, words);
  }
}

const skills = [...new Set([...skillsIn(server, USED_SKILLS), ...commonSkills(server)])];
/**
 * Skills with the same text are tested once, by the last of their ids.
 */
const texts = new Map(skills.map((skill) => [server.row('skillsys', skill)?.des ?? '', skill]));

test.each([...texts])('%s', (text, skill) => prove(skill, text));
