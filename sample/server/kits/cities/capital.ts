import { Added } from '../../core/Added';
import type { GameServer } from '../../core/GameServer';
import { perServer } from '../../core/Player';
import { type Guild, guildsOf } from '../../state/people/guilds';

/** The city in the middle of the world, in table `lingdi`. Guilds fight a war of its own over it. */
export const CAPITAL = 61;
/** The id of the guild that has won it. */
export const capital = perServer(() => ({ holder: '' }));

export const holderOfCapital = (server: GameServer): Guild | undefined =>
  guildsOf(server).find(({ id }) => id === capital(server).holder);

type Change = (before: Guild | undefined, now: Guild | undefined) => void;
const changes = new Added<Change>();

/** Runs whenever a war over it has been decided. */
export function onCapitalChange(server: GameServer, run: Change): void {
  changes.add(server, run);
}

export function takeCapital(server: GameServer, winner: string): void {
  const before = holderOfCapital(server);
  capital(server).holder = winner;
  for (const run of changes.of(server)) run(before, holderOfCapital(server));
}
