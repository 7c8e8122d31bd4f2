/*
 * Plays survival rounds in a plain loop, with a strategy in the place of a person. The tables are
 * loaded first; then a round advances the clock by fixed steps, asks the player for a direction at
 * the player's own interval, and answers each offer of cards from within the game's callbacks. The
 * loop keeps a map of the monsters in reach, which the player reads to foresee blows. A seeded
 * generator feeds both the game and the player.
 */
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { TableMng } from '../src/core/data/TableMng';
import { loader } from '../src/engine';
import type { SurvivalGame } from '../src/features/games/survival/games';
import { Gain, Skill } from '../src/features/games/survival/rules/data';
import { bearing, distance, type Place, towards } from '../src/features/games/survival/rules/geometry';
import type { Hero } from '../src/features/games/survival/rules/Hero';
import type { Monster } from '../src/features/games/survival/rules/Monster';
import { Survival } from '../src/features/games/survival/rules/Survival';
import { dataOf } from '../src/features/games/survival/tables';
import { GameClock, STEP } from '../src/kits/games/play/GameClock';
import { packTables, readTables } from './assets/tables';

const LONGEST = 6 * 60 * 1000;
const BOUNDS = { left: 20, right: 2025, top: 240, bottom: 1580 };
const SCREEN = 900;

/** Who plays: where he goes, and what he takes of that what is offered. */
export interface SurvivalPlayer {
  /** Milliseconds between two decisions. */
  readonly thinks: number;
  /**
   * Gives an angle to walk, or null to stand. `near` holds, for a monster in reach, when it came
   * in or when its latest full interval between blows ended.
   */
  way(round: Survival, near: ReadonlyMap<Monster, number>): number | null;
  pick(offered: readonly number[], round: Survival, chance: () => number): number;
}

export interface Played {
  readonly isWon: boolean;
  readonly seconds: number;
  readonly picks: number;
  readonly most: number;
  /** Who plays on takes him along. */
  readonly hero: Hero;
}

/** The tables of the sample world, for rounds without a client. */
export function loadSampleTables(folder = join(import.meta.dirname, 'tables')): void {
  const tables = gunzipSync(packTables(readTables(folder))).toString();
  // The replacement answers whatever is asked with the same text, so it may stay only while the
  // tables load.
  const get = loader.get;
  loader.get = (() => tables) as typeof loader.get;
  TableMng.loadAllData();
  loader.get = get;
}

/**
 * Equal seeds give equal sequences in the range from 0 up to but not including 1. Seed 1 first
 * gives 1015568748 / 4294967296, about 0.236. The product stays below 2^53, so no digits are lost.
 */
function chanceOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1664525 + 1013904223) % 4294967296;
    return state / 4294967296;
  };
}

const STRUCK = 0.3;

/** He stands and fights, fetches a ball when nobody is near, and mostly takes the card in the middle. */
export const beginner: SurvivalPlayer = {
  thinks: 500,
  way: toBall,
  // With three cards the middle one comes up in about 80% of picks: 70% directly and a third of
  // the other 30%. A single card gives index 0.
  pick: (offered, _round, chance) =>
    offered[chance() < STRUCK ? Math.floor(chance() * offered.length) : Math.min(1, offered.length - 1)]!,
};

/**
 * The order is the ranking: the first entry on offer is taken.
 */
const BEST = [
  Skill.volley,
  Skill.aura,
  Skill.blades,
  Skill.circle,
  Skill.fire,
  Skill.well,
  Gain.blow,
  Skill.bounce,
  Skill.guard,
  Gain.life,
  Gain.speed,
  Gain.reach,
  Gain.heal,
  Gain.pull,
] as const;
/** How long before a blow he steps back. */
const CARE = 500;
const QUIET = 260;
/**
 * How far ahead a direction is probed, not how far he then walks.
 */
const STEP_BACK = 160;
const WAYS = [0, 45, 90, 135, 180, 225, 270, 315];

interface Sight {
  readonly place: Place;
  readonly hero: { readonly angle: number };
  readonly here: readonly Monster[];
}

/** He steps back before blows, gathers balls and knows what is good. */
export const practised: SurvivalPlayer = {
  thinks: 100,
  // A monster that strikes every 2000 ms becomes a threat once more than 1500 ms have passed since
  // its entry in `near`.
  way(round, near) {
    const { place } = round;
    const threats = round.targets().filter((monster) => {
      const since = near.get(monster);
      return since !== undefined && round.now - since > monster.kind.every - CARE;
    });
    if (threats.length > 0) return awayFrom({ place, hero: round.hero, here: round.targets() });
    return toBall(round);
  },
  pick: (offered, round) => {
    const { hp, maxHp } = round.hero;
    if (hp < maxHp / 2 && offered.includes(Gain.heal)) return Gain.heal;
    return BEST.find((id) => offered.includes(id)) ?? offered[0]!;
  },
};

/** To the nearest ball, unless there is somebody to strike. */
function toBall(round: Survival): number | null {
  const { place } = round;
  if (round.targets().some((monster) => distance(monster.place, place) <= QUIET)) return null;
  const balls = [...round.marks].filter(({ kind }) => kind === 'ball');
  const nearest = balls.sort((a, b) => distance(a, place) - distance(b, place))[0];
  return nearest ? bearing(place, nearest) : null;
}

/** The way on which fewest stand, and not into a corner. */
function awayFrom({ place, hero, here }: Sight): number {
  // A monster on the probed spot adds 1/2500, one farther off less; the 50 prevents a division by
  // zero. Leaving the bounds adds 1, which outweighs over two thousand monsters.
  const crowd = (angle: number) => {
    const way = towards(angle);
    const x = place.x + way.x * STEP_BACK;
    const y = place.y + way.y * STEP_BACK;
    const isOut = x < BOUNDS.left || x > BOUNDS.right || y < BOUNDS.top || y > BOUNDS.bottom;
    return here.reduce((sum, monster) => sum + 1 / (50 + distance(monster.place, { x, y })) ** 2, isOut ? 1 : 0);
  };
  // Starts from the present heading, which therefore wins a tie.
  return WAYS.reduce((best, angle) => (crowd(angle) < crowd(best) ? angle : best), hero.angle);
}

/** One round from its beginning to its end; `before` is the hero of the round before it. */
export function playSurvival(
  tables: SurvivalGame['tables'],
  level: number,
  player: SurvivalPlayer,
  seed: number,
  before?: Hero,
): Played {
  const time = new GameClock();
  const chance = chanceOf(seed);
  const played = { isWon: false, picks: 0, most: 0 };
  let isOver = false;
  // `round` is assigned further down, so this may run only after the constructor has returned.
  const pick = () => {
    const offered = round.offer();
    if (offered.length === 0) return;
    played.picks += 1;
    round.choose(player.pick(offered, round, chance));
  };
  const nothing = () => {};
  const round: Survival = new Survival(
    level,
    dataOf(tables, level),
    {
      bounds: BOUNDS,
      height: 1600,
      // Centred on the hero but kept within 0 and 2025: at x 1000 it spans 550 to 1450, at x 2000
      // it stops at 1125 to 2025.
      screen: () => {
        const left = Math.min(BOUNDS.right - SCREEN, Math.max(0, round.place.x - SCREEN / 2));
        return { ...BOUNDS, left, right: left + SCREEN };
      },
    },
    time,
    {
      hit: nothing,
      cut: nothing,
      hurt: nothing,
      shot: nothing,
      healed: nothing,
      ball: nothing,
      attack: nothing,
      boss: nothing,
      levelUp: pick,
      warning: () => time.after(2000, pick),
      over: (won) => {
        isOver = true;
        played.isWon = won;
      },
    },
    chance,
    before,
  );
  const near = new Map<Monster, number>();
  let thinksAt = 0;
  // A round that reaches the time limit counts as not won.
  while (!isOver && time.now < LONGEST) {
    time.advance(STEP, () => round.step());
    for (const monster of round.monsters) {
      if (distance(monster.place, round.place) >= monster.kind.reach) near.delete(monster);
      else if (!near.has(monster)) near.set(monster, time.now);
      else if (time.now - near.get(monster)! >= monster.kind.every) near.set(monster, time.now);
    }
    played.most = Math.max(played.most, round.monsters.length);
    // The game goes on stepping between two decisions, and the hero keeps his last course.
    if (time.now < thinksAt) continue;
    thinksAt = time.now + player.thinks;
    const way = player.way(round, near);
    if (way !== null || round.hero.moves) round.steer(way);
  }
  return { ...played, seconds: time.now / 1000, hero: round.hero };
}
