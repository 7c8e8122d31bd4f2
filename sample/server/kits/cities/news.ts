import type { GameServer } from '../../core/GameServer';
import { inform } from '../../state/people/mail';
import { type Power, playersOf } from './powers';

/** Who leads a power has been fought out: all who are here hear it, and who has led it also when he comes back. */
export function tellPower(server: GameServer, power: Power, chief: string, news: string): void {
  for (const player of playersOf(server, power)) {
    if (player.connection || player.rid === chief) inform(player, power.name, news);
  }
}
