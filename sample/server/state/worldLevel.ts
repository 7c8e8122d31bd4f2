import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { everybodyOnRoad, strengthOf } from './people/travellers';

/** So many of the highest levels make the world's. */
const LEADERS = 10;
/** Row of table `const`: how far behind one must be for which bonus. It begins above a level. */
const BONUS = 1107;
const FROM_LEVEL = 30;

/** The level at which the best of the world are; whoever is behind learns faster. */
export function worldLevel(server: GameServer): number {
  const ofPlayers = [...server.players.values()].map(({ level }) => level);
  const levels = [...ofPlayers, ...[...everybodyOnRoad(server).keys()].map((rid) => strengthOf(rid).lv)];
  const best = levels.sort((a, b) => b - a).slice(0, LEADERS);
  return Math.round(best.reduce((sum, level) => sum + level, 0) / Math.max(1, best.length));
}

/** The row of table `menpnpc`: masters who are met, and rewards that grow with the world. */
export function worldRow(server: GameServer) {
  const last = server.idsOf('menpnpc').at(-1) ?? 1;
  return server.row('menpnpc', Math.min(last, Math.max(1, worldLevel(server))));
}

/** An amount of experience with what the player gets for being behind the world. */
export function withWorldBonus({ server, level }: Player, experience: number): number {
  if (level <= FROM_LEVEL) return experience;
  const behind = worldLevel(server) - level;
  const ranges = server
    .setting(BONUS)
    .split(',')
    .map((range) => range.split('_').map(Number));
  const percent = ranges.find(([low = 0, high = 0]) => behind >= low && behind <= high)?.[2] ?? 0;
  return Math.floor((experience * (100 + percent)) / 100);
}
