import { today } from './days';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { worldLevel } from './worldLevel';

const LOOK_EVERY = 5000;
const renewals = new WeakMap<GameServer, ((player: Player) => void)[]>();

/** Runs for everybody who is there when a new day begins. */
export function atDawn(server: GameServer, run: (player: Player) => void): void {
  renewals.set(server, [...(renewals.get(server) ?? []), run]);
}

/** At midnight everybody who is there hears of the new day, and asks for what begins anew with it. */
export function newDay(server: GameServer): void {
  let day = 0;
  server.atReset(() => {
    day = today(server);
  });
  const look = () => {
    if (today(server) === day) return;
    day = today(server);
    for (const player of server.online) {
      player.send(1021, { worldLv: worldLevel(server) });
      for (const run of renewals.get(server) ?? []) run(player);
    }
  };
  setInterval(look, LOOK_EVERY).unref();
}
