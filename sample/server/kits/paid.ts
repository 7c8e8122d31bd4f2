import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import { type Player, tell } from '../core/Player';
import { give } from '../state/bag';
import type { Thing } from '../state/items';

type Paid = (player: Player, product: number) => void;

const listeners = new Added<Paid>();

/** Runs whenever a player has paid for a product. */
export function onPaid(server: GameServer, paid: Paid): void {
  listeners.add(server, paid);
}

export function tellPaid(player: Player, product: number): void {
  for (const paid of listeners.of(player.server)) paid(player, product);
}

/** A payment may arrive when there is nothing left to buy. Whoever has paid gets his things all the same. */
export function giveExtra(player: Player, things: readonly Thing[]): void {
  give(player, things);
  tell(player, '多付的这一份，掌柜也照样装好了。');
}
