import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, perServer, tell } from '../../../core/Player';
import type { Guild } from '../../../state/people/guilds';
import type { Wanted } from './hunt';

/** A bounty that somebody has taken for his guild. */
export interface Call extends Wanted {
  readonly guild: Guild;
  /** Whose map its city is on. */
  readonly isOnSeasonMap: boolean;
  readonly leader: string;
  helper?: string;
  /** The guild has been asked for a helper. */
  isAsked: boolean;
  /** Its leader has him. */
  isCaught: boolean;
}

const huntsOf = perPlayer((): { current?: Wanted | undefined } => ({}));

/** Whom the player is after for himself. */
export function huntOf(player: Player): Wanted | undefined {
  const hunt = huntsOf(player).current;
  return hunt && hunt.end > player.server.seconds() ? hunt : undefined;
}

export function setHunt(player: Player, hunt: Wanted | undefined): void {
  huntsOf(player).current = hunt;
}

/** What the guilds are after, by its only id. */
export const callsOf = perServer(() => new Map<string, Call>());

export const runningCalls = (server: GameServer): Call[] =>
  [...callsOf(server).values()].filter(({ end }) => end > server.seconds());

export const callLedBy = (server: GameServer, rid: string): Call | undefined =>
  runningCalls(server).find(({ leader }) => leader === rid);

/** Who stands on the map for this player. */
export function showWanted(player: Player): void {
  const hunt = huntOf(player);
  const call = callLedBy(player.server, player.rid);
  player.send(4178, {
    ownTaskId: hunt?.onlyId ?? '0',
    ownTid: hunt?.row ?? 0,
    ownCity: hunt?.city ?? 0,
    ownTime: hunt?.end ?? 0,
    ownNpc: hunt?.npc ?? 0,
    ownIsDefeat: Number(hunt?.hasTalked ?? false),
    armyTaskId: call?.onlyId ?? '0',
    armyTid: call?.row ?? 0,
    armyCity: call?.city ?? 0,
    armyTime: call?.end ?? 0,
    armyNpc: call?.npc ?? 0,
    armyIsDefeat: Number(call?.hasTalked ?? false),
  });
}

/** The player has come too late, and sees it on the map. */
export function tellGone(player: Player): void {
  tell(player, '人已经走远了，回去看看榜。');
  showWanted(player);
}

/** He goes away at his end, and the map shows it. */
export function showUntilGone(player: Player, seconds: number): void {
  showWanted(player);
  setTimeout(() => showWanted(player), seconds * 1000).unref();
}
