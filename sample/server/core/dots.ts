import { Added } from './Added';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

/** Marks a system as long as something waits there. */
export function sendDot(player: Player, system: number, count: number): void {
  player.send(1010, { updateIcon: [{ id: system, cnt: count, leftTime: 0 }] });
}

/** A mark for what has happened to somebody, who may be away: it waits until he has looked. */
export function newsDot(server: GameServer, system: number): (player: Player, isNew: boolean) => void {
  const marked = new WeakSet<Player>();
  server.afterLogin((player) => {
    if (marked.has(player)) sendDot(player, system, 1);
  });
  return (player, isNew) => {
    if (isNew) marked.add(player);
    else marked.delete(player);
    sendDot(player, system, Number(isNew));
  };
}

const looks = new Added<(player: Player) => void>();
/** Shows at once what calls a player after something has happened to him that he hasn't asked for just now. */
export function lookAgain(player: Player): void {
  for (const look of looks.of(player.server)) look(player);
}

/** The same as long as there is something, kept up by itself. Who has looked hears of it again when there is more than before. */
export function keepDot(server: GameServer, system: number, countOf: (player: Player) => number): void {
  const told = perPlayer(() => ({ count: 0 }));
  const look = (player: Player): void => {
    const before = told(player).count;
    const count = countOf(player);
    told(player).count = count;
    if (count > before || (count === 0 && before > 0)) sendDot(player, system, count);
  };
  looks.add(server, look);
  server.afterLogin((player) => {
    told(player).count = 0;
    look(player);
  });
  // What was refused has changed nothing.
  server.afterSuccess(look);
}
