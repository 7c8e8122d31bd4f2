import { chance } from '../../../../art/src/canvas';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { again, DUEL_BLOWS, fight, fightOut, type Side } from '../../../kits/battle/fight';
import { inForm, sideOf } from '../../../kits/battle/sideOf';
import type { Person } from '../../../state/people/people';

const LIVES = 3;
/** Nobody is the same each day. */
const FORM = 0.2;
const FIGHT = 100;

export interface Entrant {
  readonly person: Person;
  /** How he came to the tournament; his fights are all fought with it. */
  readonly side: () => Side;
  points: number;
  lives: number;
  streak: number;
}

export interface Duel {
  readonly one: Entrant;
  readonly two: Entrant;
  /** The same number gives the same fight. */
  readonly seed: number;
}

/** Runs with a chance of its own, which is the same again for the same seed. */
export function withSeed<T>(server: GameServer, seed: number, run: () => T): T {
  const usual = server.random;
  server.random = chance(seed);
  try {
    return run();
  } finally {
    server.random = usual;
  }
}

export function entrantsOf(server: GameServer, people: readonly Person[], measure: Side): Entrant[] {
  return people.map((person) => {
    let side: Side | undefined;
    const made = () => {
      side ??= sideOf(server, person, measure);
      return side;
    };
    return { person, side: made, points: 0, lives: LIVES, streak: 0 };
  });
}

function sidesOf(server: GameServer, { one, two }: Duel): [Side, Side] {
  const form = () => 1 - FORM + 2 * FORM * server.random();
  return [again(inForm(one.side(), form()), 'a', true), again(inForm(two.side(), form()), 'd', true)];
}

export const hasOneWon = (server: GameServer, duel: Duel): boolean =>
  withSeed(server, duel.seed, () => fightOut(server, ...sidesOf(server, duel), DUEL_BLOWS).won);

/** Shows a duel to somebody who wasn't there. */
export function replay(player: Player, duel: Duel): void {
  const { server } = player;
  const rules = { warType: FIGHT, stage: 0, map: FIELDS.arena, rewards: [], force: DUEL_BLOWS };
  const { record } = withSeed(server, duel.seed, () => fight(player, ...sidesOf(server, duel), rules));
  player.send(1801, { ...record, atkRid: duel.one.person.rid, defRid: duel.two.person.rid });
}
