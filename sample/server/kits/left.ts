import type { SysId } from '../../../src/defs/SysId';
import { atEachEnd } from '../core/ends';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import type { Thing } from '../state/items';
import { titleOf } from '../state/offerDots';
import { postLeft } from '../state/people/mail';
import { atSeasonOver } from '../state/season';

/** What somebody has earned or paid for and not taken. */
type Waiting = (player: Player) => Thing[];

/**
 * Whatever begins anew sends what is left by letter: a day, week or month here, a season below, an event with `leaves`.
 * `ends` says when the present one ends, `title` what the letter calls it.
 */
export function leavesWithEach(
  server: GameServer,
  ends: (server: GameServer) => number,
  title: string,
  waiting: Waiting,
): void {
  atEachEnd(server, ends, () => {
    for (const player of server.players.values()) postLeft(player, title, waiting(player));
  });
}

/** The same when the next season begins; `system` names the part of the season. */
export function leavesWithSeason(server: GameServer, system: SysId, waiting: Waiting): void {
  atSeasonOver(server, (players) => {
    for (const player of players) postLeft(player, titleOf(server, system), waiting(player));
  });
}
