/*
 * Turns the configuration tables of one survival game into the data that its rules, pictures and
 * upgrade cards work with. The prefix selects a family of tables with equal columns, so several
 * games can share this code. `dataOf` gathers numbers, waves and upgrades at once for a level, but
 * hands out skills through a function that reads them on request. The cards and icons come from
 * the same skill tables. No results are kept here, so a repeated call reads the tables again.
 */
import { type ColumnOf, idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import type { SurvivalGame } from './games';
import type { Kind, Numbers, SkillLevel, SurvivalData, Upgrade, Wave } from './rules/data';

type Prefix = SurvivalGame['tables'];

/**
 * Value of column `type` in the `_skill` table that marks an upgrade as a skill with levels of its
 * own.
 */
const SKILL = 2;

/**
 * Splits two numbers joined by an underscore: `3_5` gives [3, 5], and `3` alone gives [3, 0].
 * Further parts are dropped. The defaults replace only absent parts, so a part that isn't a number
 * stays NaN.
 */
const pair = (text: string): [number, number] => {
  const [first = 0, second = 0] = text.split('_').map(Number);
  return [first, second];
};

/**
 * The row numbers are the only link between a field and its setting, so a renumbered table changes
 * the rules without any type error. `corners` and `edges` hold two values each and go through
 * `pair`, because `Number` would turn such a text into NaN.
 */
function numbersOf(prefix: Prefix): Numbers {
  const text = (row: number) => setting(`${prefix}_cout`, row);
  const number = (row: number) => Number(text(row));
  return {
    hp: number(2),
    reach: number(8),
    ballExp: number(10),
    ballChance: number(13),
    speed: number(24),
    hitNpc: number(28),
    hitBoss: number(29),
    attackEvery: number(30),
    ballSpeed: number(33),
    ballPull: number(34),
    corners: pair(text(37)),
    edges: pair(text(38)),
    expGrowth: number(45),
    fireStep: number(46),
    circleRadius: number(48),
    swordReach: number(49),
    bounceLength: number(50),
    bounceWidth: number(51),
    shotReach: number(53),
    shotRange: number(54),
  };
}

/** How fast the numbers of damage rise, and how far over whom. */
export interface Rises {
  readonly speed: number;
  readonly npc: number;
  readonly boss: number;
  readonly hero: number;
}

export function risesOf(prefix: Prefix): Rises {
  const number = (row: number) => Number(setting(`${prefix}_cout`, row));
  return { speed: number(39), npc: number(40), boss: number(41), hero: number(42) };
}

/** What the pictures need beside the rules: the hero's scale, and the radii at which aura and fire have their own size. */
export interface Sizes {
  readonly hero: number;
  readonly aura: number;
  readonly fire: number;
}

export function sizesOf(prefix: Prefix): Sizes {
  // A setting of 0, or one that isn't a number, counts as 1, so no size comes out as 0 or NaN; 0.8
  // stays 0.8.
  const number = (row: number) => Number(setting(`${prefix}_cout`, row)) || 1;
  return { hero: number(55), aura: number(43), fire: number(44) };
}

function kindOf(prefix: Prefix, id: number): Kind {
  const all = rows(`${prefix}_mtype`);
  const number = (column: ColumnOf<typeof all>) => numberOf(all, id, column);
  return {
    name: textOf(all, id, 'name'),
    model: number('model'),
    scale: number('scale'),
    hp: number('hp'),
    blow: number('atk'),
    speed: number('speed'),
    reach: number('atk_range'),
    every: number('atk_sp'),
    shoots: number('Far') > 0,
  };
}

/**
 * Each level's row lists its waves as line numbers joined by underscores. With `3_4` under `npc`
 * and `9` under `boss` the result is waves 3, 4 and 9, and only the last has `isBoss`. Empty parts
 * are filtered out, so a level without a boss gets no wave for a row 0. The order is that of the
 * columns and not of the starting times in `first`.
 */
function wavesOf(prefix: Prefix, level: number): Wave[] {
  const all = rows(`${prefix}_line`);
  return (['npc', 'boss'] as const).flatMap((column) =>
    textOf(rows(`${prefix}_level`), level, column)
      .split('_')
      .filter(Boolean)
      .map((line) => {
        const number = (name: ColumnOf<typeof all>) => numberOf(all, Number(line), name);
        return {
          kind: kindOf(prefix, number('Mid')),
          count: number('num'),
          batches: number('bo'),
          pause: number('btime'),
          first: number('time'),
          side: number('place'),
          warns: number('warning') !== 0,
          isBoss: column === 'boss',
        };
      }),
  );
}

/**
 * Takes in each row of the table, also those whose `from` lies above the present level; choosing
 * among them is left to the caller.
 */
function upgradesOf(prefix: Prefix): Upgrade[] {
  const all = rows(`${prefix}_skill`);
  return idsOf(all).map((id) => ({
    id,
    isSkill: numberOf(all, id, 'type') === SKILL,
    amount: numberOf(all, id, 'num'),
    from: numberOf(all, id, 'level_open'),
    weight: numberOf(all, id, 'weight'),
    lessens: numberOf(all, id, 'd_weight'),
  }));
}

/** The rows of a skill's levels. */
const levelRows = (prefix: Prefix, skill: number): number[] => {
  // In this table `type` holds the id of the skill to which the row belongs, while in `_skill` it
  // tells the sort of upgrade. The result holds row ids, not levels, and is empty for an upgrade
  // without levels.
  const all = rows(`${prefix}_skill2`);
  return idsOf(all).filter((id) => numberOf(all, id, 'type') === skill);
};

/**
 * Nothing here sorts by level: the list keeps the order of the table's ids, so look a level up by
 * its `level` field and not by its index.
 */
function skillOf(prefix: Prefix, skill: number): SkillLevel[] {
  const all = rows(`${prefix}_skill2`);
  return levelRows(prefix, skill).map((id) => {
    const number = (column: ColumnOf<typeof all>) => numberOf(all, id, column);
    return {
      level: number('level'),
      count: number('at_num'),
      damage: number('damage'),
      range: number('range'),
      speed: number('bullet_sp'),
      every: number('atk_sp'),
      lasts: number('sk_time'),
      cooldown: number('cd'),
      heals: number('hp_re'),
      well: pair(textOf(all, id, 's_hpre')),
      hurt: pair(textOf(all, id, 's_hurt')),
    };
  });
}

/**
 * Only the waves depend on `level`.
 */
export const dataOf = (prefix: Prefix, level: number): SurvivalData => ({
  numbers: numbersOf(prefix),
  waves: wavesOf(prefix, level),
  upgrades: upgradesOf(prefix),
  skill: (id) => skillOf(prefix, id),
});

export interface Card {
  readonly id: number;
  readonly icon: string;
  readonly name: string;
  readonly text: string;
}

const iconOf = (prefix: Prefix, id: number) => `res/sgame/ydgame/${textOf(rows(`${prefix}_skill`), id, 'icon')}.png`;

/** The pictures of all upgrades, so that they are there when the player chooses. */
export const iconsOf = (prefix: Prefix): string[] => idsOf(rows(`${prefix}_skill`)).map((id) => iconOf(prefix, id));

/** What the player reads about an upgrade that would be his `level`th. */
export function cardOf(prefix: Prefix, id: number, level: number): Card {
  const upgrades = rows(`${prefix}_skill`);
  const levels = rows(`${prefix}_skill2`);
  // Undefined when the upgrade has no row for this level. The card then has an empty text and
  // takes its name from `des`, as upgrades that aren't skills do in any case.
  const row = levelRows(prefix, id).find((one) => numberOf(levels, one, 'level') === level);
  const isSkill = numberOf(upgrades, id, 'type') === SKILL;
  return {
    id,
    icon: iconOf(prefix, id),
    name: isSkill && row !== undefined ? textOf(levels, row, 'name') : textOf(upgrades, id, 'des'),
    text: row === undefined ? '' : textOf(levels, row, 'desc'),
  };
}
