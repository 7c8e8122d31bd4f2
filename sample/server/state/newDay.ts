import { Added } from '../core/Added';
import { tomorrow } from '../core/days';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { worldLevel } from './worldLevel';

const renewals = new Added<(player: Player) => void>();

/** Runs for everybody who is there when a new day begins. */
export function atDawn(server: GameServer, run: (player: Player) => void): void {
  renewals.add(server, run);
}

/** At midnight everybody who is there hears of the new day, and asks for what begins anew with it. */
export function newDay(server: GameServer): void {
  const wait = () => void server.at(tomorrow(server), begin);
  const begin = () => {
    wait();
    for (const player of server.online) {
      player.send(1021, { worldLv: worldLevel(server) });
      for (const run of renewals.of(server)) run(player);
    }
  };
  server.atReset(wait);
}
