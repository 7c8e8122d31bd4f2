import type { GameServer } from '../../core/GameServer';
import { perPlayer } from '../../core/Player';
import { pairsOf } from '../../state/attributes';
import { take } from '../../state/bag';
import { gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';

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
