import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { effectsOf, type Pairs, pairsOf } from '../../state/attributes';
import { take } from '../../state/bag';
import { gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { seasonOf } from '../../state/season';

/** The level of a role that is there from the start. */
const VETERAN = 2;
const SEASON = 2;
/** The part of a text that says what the help has learnt. */
const EFFECT = /[^，]{2}提高\d+%/;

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
  return 1 + percent / 100;
}

/** What it has learnt, as its texts say. */
export function aidSkills(player: Player): Pairs {
  const { server } = player;
  const skills = server.row('yuanjunpy', trainingOf(player).level)?.miaoshuxs?.split('_').filter(Boolean) ?? [];
  return skills.flatMap((id) => {
    const text = server.row('yuanjunms', id)?.miaoshu ?? '';
    return effectsOf(server, EFFECT.exec(text)?.[0] ?? text);
  });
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
