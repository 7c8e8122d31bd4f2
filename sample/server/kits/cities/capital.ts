import type { GameServer } from '../../core/GameServer';
import { perServer } from '../../core/Player';
import { type Guild, guildsOf } from '../../state/people/guilds';

/** The city in the middle of the world, in table `lingdi`. Guilds fight a war of its own over it. */
export const CAPITAL = 61;
/** The id of the guild that has won it. */
export const capital = perServer(() => ({ holder: '' }));

export const holderOfCapital = (server: GameServer): Guild | undefined =>
  guildsOf(server).find(({ id }) => id === capital(server).holder);
