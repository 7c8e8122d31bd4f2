import type { SysId } from '../../src/defs/SysId';
import { titleOf } from './events/frame';
import type { GameServer } from './GameServer';
import type { Thing } from './items';
import { postLeft } from './mail';
import type { Player } from './Player';
import { atSeasonOver } from './season';

/**
 * What somebody has earned in a part of the season and not taken comes by letter when the next season begins; `system`
 * names the part.
 */
export function leavesWithSeason(server: GameServer, system: SysId, waiting: (player: Player) => Thing[]): void {
  atSeasonOver(server, (players) => {
    for (const player of players) postLeft(player, titleOf(server, system), waiting(player));
  });
}
