import { today } from './days';
import type { GameServer } from './GameServer';
import { worldLevel } from './worldLevel';

const LOOK_EVERY = 5000;

/** At midnight everybody who is there hears of the new day, and asks for what begins anew with it. */
export function newDay(server: GameServer): void {
  let day = 0;
  server.atReset(() => {
    day = today(server);
  });
  const look = () => {
    if (today(server) === day) return;
    day = today(server);
    for (const player of server.online) player.send(1021, { worldLv: worldLevel(server) });
  };
  setInterval(look, LOOK_EVERY).unref();
}
