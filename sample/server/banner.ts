import { pairsOf } from './attributes';
import { take } from './bag';
import type { GameServer } from './GameServer';
import { gives, grown } from './heroes';
import { parseThings } from './items';
import { perPlayer } from './Player';

/** The stars of a role that is there from the start. */
const VETERAN_STARS = 5;

/** The war banner: each star makes all heroes stronger. */
export function banner(server: GameServer): void {
  const bannerOf = perPlayer(({ isVeteran }) => ({ star: isVeteran ? VETERAN_STARS : 0 }));

  gives(server, (player) => pairsOf(server.row('zhanqi', bannerOf(player).star)?.sx));

  server.on(1361, (player) => player.send(1361, { star: bannerOf(player).star }));

  server.on(1362, (player) => {
    const own = bannerOf(player);
    const next = server.row('zhanqi', own.star + 1);
    if (!next || !take(player, parseThings(next.xiaohao ?? ''))) return;
    own.star++;
    grown(player);
    player.send(1362, { star: own.star });
  });
}
