import { type Player, perPlayer } from '../core/Player';
import { merge, take } from './bag';
import type { Thing } from './items';

/** What was put into heroes, weapons and manuals, by their own ids. */
const notes = perPlayer(() => new Map<string, Thing[]>());

export function noteSpent(player: Player, on: string, things: readonly Thing[]): void {
  const spent = notes(player);
  spent.set(on, merge([...(spent.get(on) ?? []), ...things]));
}

/** Pays for something that may be given back one day. */
export function spend(player: Player, on: string, price: readonly Thing[]): boolean {
  if (!take(player, price)) return false;
  noteSpent(player, on, price);
  return true;
}

export const spentOn = (player: Player, ids: readonly string[]): Thing[] =>
  merge(ids.flatMap((id) => notes(player).get(id) ?? []));

export function forgetSpent(player: Player, ids: readonly string[]): void {
  for (const id of ids) notes(player).delete(id);
}
