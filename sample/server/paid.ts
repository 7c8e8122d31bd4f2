/*
 * Keeps a list of listeners for each server: onPaid adds to it, and tellPaid calls them in that
 * order with the player and the product.
 */
import type { GameServer } from './GameServer';
import type { Player } from './Player';

type Paid = (player: Player, product: number) => void;

const listeners = new WeakMap<GameServer, Paid[]>();

/** Runs whenever a player has paid for a product. */
export function onPaid(server: GameServer, paid: Paid): void {
  listeners.set(server, [...(listeners.get(server) ?? []), paid]);
}

export function tellPaid(player: Player, product: number): void {
  for (const paid of listeners.get(player.server) ?? []) paid(player, product);
}
