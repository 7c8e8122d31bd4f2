import { today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { type Deed, onDeed } from '../../kits/events/deeds';
import { perSeason, seasonOf } from '../../state/season';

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
