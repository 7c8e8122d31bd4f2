import { pairsOf } from '../attributes';
import { take } from '../bag';
import type { GameServer } from '../GameServer';
import { gives, grown } from '../heroes';
import { parseThings } from '../items';
import { type Player, perPlayer } from '../Player';
import { seasonOf } from '../season';

/** The level of a role that is there from the start. */
const VETERAN = 2;
const SEASON = 2;

const trainingOf = perPlayer((player) => ({ level: player.isVeteran && seasonOf(player) === SEASON ? VETERAN : 0 }));

/** How far a player has trained his reinforcement. */
export const aidLevel = (player: Player): number => trainingOf(player).level;

/** How much stronger the help is that somebody calls to a war. */
export function aidForm(player: Player): number {
  const { server } = player;
  const { level } = trainingOf(player);
  const percent = server
    .idsOf('yuanjunpy')
    .filter((id) => id <= level)
    .reduce((sum, id) => sum + Number(server.row('yuanjunpy', id)?.yuanjunjcxs), 0);
  const skills = (server.row('yuanjunpy', level)?.miaoshuxs ?? '').split('_').filter(Boolean);
  const bySkills = skills.map((id) => Number(/(\d+)%/.exec(server.row('yuanjunms', id)?.miaoshu ?? '')?.[1] ?? 0));
  // Each skill raises one of the three values that make a fighter.
  return 1 + (percent + bySkills.reduce((sum, one) => sum + one, 0) / 3) / 100;
}

/** The reinforcement that a role trains in the season of powers. */
export function reinforcement(server: GameServer): void {
  server.atLogin((player) => ({ yuanjunLv: trainingOf(player).level }));

  gives(server, (player) => {
    const levels = server.idsOf('yuanjunpy').filter((id) => id <= trainingOf(player).level);
    return levels.flatMap((id) => pairsOf(server.row('yuanjunpy', id)?.xiakejc));
  });

  server.on(2717, (player) => {
    const own = trainingOf(player);
    const next = server.row('yuanjunpy', own.level + 1);
    if (!next || player.level < Number(next.level) || !take(player, parseThings(next.xiaohao ?? ''))) return;
    own.level++;
    grown(player);
    player.send(2717, { lv: own.level });
  });
}
