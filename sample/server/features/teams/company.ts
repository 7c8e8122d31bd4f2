/*
 * Turns people into line-ups, either as plain ids and levels or as one side for a shared fight.
 * Both ways work for players and for people without one behind them.
 */
import type { GameServer } from '../../core/GameServer';
import { again, type Side, sidePower } from '../../kits/battle/fight';
import { companionsOf, sideOf } from '../../kits/battle/sideOf';
import { formOf } from '../../state/forms';
import { companyOf } from '../../state/heroes';
import type { Person } from '../../state/people/people';

/** The heroes of somebody's line-up with their levels, six slots. */
export function lineUpOf(server: GameServer, person: Person): { ids: number[]; levels: number[] } {
  const { player, level } = person;
  if (!player) {
    const ids = companionsOf(server, person);
    return { ids, levels: ids.map(() => level) };
  }
  const { heroes, formation } = companyOf(player);
  // An empty slot, or a hero no longer in the company, stays in the list and becomes 0, so the
  // index remains the position.
  const placed = formation.map((id) => heroes.find((hero) => hero.id === id));
  return {
    ids: placed.map((hero) => (hero ? formOf(player.server, hero) : 0)),
    levels: placed.map((hero) => hero?.lv ?? 0),
  };
}

/**
 * Measures a fighter as a side of one, so that heroes can be compared.
 */
const powerOf = (one: Side['fighters'][number]): number => sidePower({ fighters: [one] });

/** Everybody's strongest heroes in one line-up, under the head of the first. */
export function unite(server: GameServer, people: readonly Person[], measure: Side, each: number): Side {
  const sides = people.map((person) => sideOf(server, person, measure));
  const chosen = sides.flatMap((side, index) =>
    [...again(side, `m${index}_`, true).fighters].sort((a, b) => powerOf(b) - powerOf(a)).slice(0, each),
  );
  // Chosen fighters bring positions from their own sides, which could clash. They are numbered
  // anew in the order of the people: with two each, the first person's stand at 1 and 2, the next
  // one's at 3 and 4.
  const fighters = chosen.map((one, index) => ({ ...one, unit: { ...one.unit, pos: index + 1 } }));
  return { fighters, info: sides[0]?.info ?? measure.info };
}
