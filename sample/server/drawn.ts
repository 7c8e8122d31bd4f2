import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** Where players try their luck: the cards of the inn, the shelves of the library. */
export type DrawPlace = 'inn' | 'library';
type Drawn = (player: Player, place: DrawPlace, count: number) => void;

const listeners = new WeakMap<GameServer, Drawn[]>();

/** Runs whenever a player has drawn. */
export function onDrawn(server: GameServer, drawn: Drawn): void {
  listeners.set(server, [...(listeners.get(server) ?? []), drawn]);
}

export function tellDrawn(player: Player, place: DrawPlace, count: number): void {
  for (const drawn of listeners.get(player.server) ?? []) drawn(player, place, count);
}
