/*
 * Turns what somebody brings to a duel into a side for the battle kit. An entry comes either from
 * a player's own choice or, for people of the road, from a seed made of the person's id. sideFor
 * builds the fighters from one common measure, then passes each through fit, which applies job,
 * worth, form and manuals.
 */
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { again, heroSide, type Side } from '../../../kits/battle/fight';
import { type Fighter, strengthened } from '../../../kits/battle/fighter';
import { effectsOf } from '../../../state/attributes';
import { type Person, personOfPlayer } from '../../../state/people/people';
import { duellistOf, GROUP_SLOTS, Pool, poolOf, SLOTS } from './duellist';

/**
 * The form factor runs from 0.8 to 1.2.
 */
const FORM = 0.2;
/** By job: how tough, how sharp. */
const JOBS: Readonly<Record<string, readonly [hp: number, attack: number]>> = {
  1: [0.97, 1.05],
  2: [1.1, 0.94],
  3: [1.04, 1],
  4: [1.02, 1.02],
  5: [1, 1.04],
};

/**
 * Heroes whose skills do less in so short a fight, as shields and cures, are that much stronger, and the others weaker:
 * any line-up with somebody tough in front wins about every second duel.
 */
const WORTH: Readonly<Record<number, number>> = {
  31002: 0.89,
  31003: 1.04,
  31004: 0.95,
  31005: 0.96,
  31006: 0.93,
  31007: 0.92,
  31009: 1.14,
  31010: 0.87,
  31011: 1.19,
  31012: 0.91,
  31013: 1.09,
  31014: 1.08,
  31015: 0.94,
  31016: 1.05,
  31018: 0.95,
};

/** Whom somebody brings to a duel. */
export interface Entry {
  readonly person: Person;
  readonly heroes: readonly number[];
  /**
   * Takes the zero-based slot in `heroes`, counting empty slots.
   */
  manualsOf(slot: number): readonly number[];
}

export function playerEntry(player: Player): Entry {
  const { heroes, groups, uses } = duellistOf(player);
  // `uses` holds one-based group numbers: a slot without one takes group 1, and a group that
  // doesn't exist gives no manuals.
  const manualsOf = (slot: number) => groups[(uses[slot] ?? 1) - 1]?.manuals ?? [];
  return { person: personOfPlayer(player), heroes, manualsOf };
}

export function roadEntry(server: GameServer, person: Person): Entry {
  const pool = poolOf(server, Pool.heroes);
  const seed = Number(person.rid);
  // The same person gets the same heroes as long as the pool stays the same. With seed 3 and a
  // pool of 20, slot 0 takes index 15 and slot 1 index 22 % 20 = 2.
  const heroes = Array.from({ length: SLOTS }, (_, index) => pool[(seed * 5 + index * 7) % pool.length]!);
  // An even seed takes indexes 0, 2, 4 and so on, an odd one 1, 3, 5, so at most GROUP_SLOTS
  // manuals, shared by all slots.
  const manuals = poolOf(server, Pool.manuals).filter((_, index) => index % 2 === seed % 2 && index < GROUP_SLOTS * 2);
  return { person, heroes, manualsOf: () => manuals };
}

/** Everybody's heroes are alike but for their jobs, their manuals and the form of the day. */
export function sideFor(server: GameServer, entry: Entry, measure: Side, prefix: string): Side {
  const { person, heroes, manualsOf } = entry;
  // Empty slots drop out, but each hero keeps his slot number: [0, 31002] leaves one hero with
  // slot 1.
  const placed = heroes.flatMap((hero, slot) => (hero > 0 ? { hero, slot } : []));
  const kinds = placed.map(({ hero }) => Number(server.row('battleinside', hero)?.npctx));
  const { name, level: lv, quality: pinzi, head: headId, frame: headframe, model: id, power: zl } = person;
  const info = { name, lv, pinzi, headId, headframe, id, zl };
  const side = again(heroSide(server, kinds, measure, 1, info), prefix, true);
  // Drawn once, so the whole side shares its good or bad day.
  const form = 1 - FORM + server.random() * 2 * FORM;
  const fighters = side.fighters.map((one, index) => {
    // Relies on the fighters coming in the order of `kinds`, which is that of `placed`.
    const { hero, slot } = placed[index]!;
    return fit(server, one, { hero, slot, manuals: manualsOf(slot), form });
  });
  return { ...side, fighters };
}

interface Fitted {
  readonly hero: number;
  readonly slot: number;
  readonly manuals: readonly number[];
  readonly form: number;
}

function fit(server: GameServer, one: Fighter, { hero, slot, manuals, form }: Fitted): Fighter {
  const [tough, sharp] = JOBS[server.row('battleinside', hero)?.forcetype ?? ''] ?? [1, 1];
  // With job 2, worth 0.89 and form 1, hp is multiplied by 1.1 * 0.89 = 0.979 and attack by 0.94 *
  // 0.89 = 0.8366.
  const strength = (WORTH[hero] ?? 1) * form;
  const plain = { ...one, hpMax: one.hpMax * tough * strength, attack: one.attack * sharp * strength };
  // Zeros among the manuals are empty places.
  const gifts = manuals.filter(Boolean).flatMap((manual) => effectsOf(server, server.row('xkgongfa', manual)?.xs));
  const fitted = strengthened(plain, gifts);
  const { hpMax, unit } = fitted;
  // Manuals may have raised hpMax, so current hp is set from the final value, in the fighter and
  // in the unit alike. Positions count from 1.
  return { ...fitted, hp: hpMax, unit: { ...unit, pos: slot + 1, hp: String(hpMax) } };
}
