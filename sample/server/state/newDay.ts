import { tomorrow } from '../core/days';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { worldLevel } from './worldLevel';

const renewals = new WeakMap<GameServer, ((player: Player) => void)[]>();

/** Runs for everybody who is there when a new day begins. */
export function atDawn(server: GameServer, run: (player: Player) => void): void {
  renewals.set(server, [...(renewals.get(server) ?? []), run]);
}

/** At midnight everybody who is there hears of the new day, and asks for what begins anew with it. */
export function newDay(server: GameServer): void {
  const wait = () => void server.at(tomorrow(server), begin);
  const begin = () => {
    wait();
    for (const player of server.online) {
      player.send(1021, { worldLv: worldLevel(server) });
      for (const run of renewals.get(server) ?? []) run(player);
    }
  };
  server.atReset(wait);
}
