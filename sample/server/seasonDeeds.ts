import { today } from './days';
import { type Deed, onDeed } from './events/deeds';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { perSeason, seasonOf } from './season';

/** Runs when somebody has done something in a season. Whoever comes into it has come on that day, also for the second time. */
export function onSeasonDeed(server: GameServer, run: (player: Player, deed: Deed, times: number) => void): void {
  const lastCame = perSeason(() => ({ day: 0 }));
  const hear = (player: Player, deed: Deed, times: number) => {
    if (seasonOf(player) === 0) return;
    if (deed === 'login') {
      if (lastCame(player).day === today(server)) return;
      lastCame(player).day = today(server);
    }
    run(player, deed, times);
  };
  onDeed(server, hear);
  server.afterLogin((player) => hear(player, 'login', 1));
}
