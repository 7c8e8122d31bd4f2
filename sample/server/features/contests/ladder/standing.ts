/*
 * Keeps each player's tries, claimed rewards, opponents and reports for the ladder, and the points
 * of everybody for the season. Tries come back with time, but no timer runs for them: `recovered`
 * adds what is due when it is called, and should come before `left` is read or a try is used.
 * Points live in one map for each server, by role id, so people without a player can have them
 * too. Places and ranks are worked out from that map on demand.
 */
import type { Fields } from '../../../../../src/proto';
import type { YDReplay } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import { sendDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perServer } from '../../../core/Player';
import { type Place, placeOf, placesBy } from '../../../kits/places';
import { everybody } from '../../../state/people/people';
import type { Opponent } from './opponents';

/** The ladder's own number. */
export const LADDER = 162;
const REPORTS = 20;
const RETURNS = 1_800;
/** Row of table `const`. */
const TRIES = 180;

interface Ladder {
  /**
   * Challenges ever made, which `reachedBy` compares with the rewards. The daily renewal leaves it
   * alone and sets only `bought` back to 0.
   */
  made: number;
  left: number;
  /** When the next try comes back; 0 when all are there. */
  returns: number;
  bought: number;
  claimed: number[];
  opponents: Opponent[];
  reports: Fields<YDReplay>[];
}

const mostTries = (server: GameServer) => Number(server.setting(TRIES));

export function newLadder({ server }: Player): Ladder {
  const counts = { made: 0, left: mostTries(server), returns: 0, bought: 0 };
  return { ...counts, claimed: [], opponents: [], reports: [] };
}

/** Prices begin anew each day. */
export const ladderOf = perDay(newLadder, { renew: (_, before) => ({ ...before, bought: 0 }) });

// ---- tries ----

/** What is left, with the tries that have come back since. */
export function recovered(player: Player): Ladder {
  const { server } = player;
  const state = ladderOf(player);
  // Catches up on several tries at once, each counted from the time of the one before, so no
  // waiting time is lost. With 7 of 10 left, `returns` at 1000 and the clock at 5000, tries come
  // back at 1000, 2800 and 4600; then all are there and `returns` is 0.
  while (state.returns > 0 && state.returns <= server.seconds()) {
    state.left++;
    state.returns = state.left < mostTries(server) ? state.returns + RETURNS : 0;
  }
  return state;
}

/**
 * Does not check that a try is left; that is up to the caller.
 */
export function useTry(player: Player): void {
  const { server } = player;
  const state = ladderOf(player);
  // Must come before the count goes down. Only the first try used from a full count starts the
  // clock; later ones leave it running, or each challenge would put off the next return.
  if (state.left === mostTries(server)) state.returns = server.seconds() + RETURNS;
  state.left--;
  state.made++;
}

// ---- points ----

/** Points by role id; people of the road have had their fights already. */
const roadScores = (server: GameServer) =>
  new Map(everybody(server).flatMap(({ rid, level, player }) => (player ? [] : [[rid, level * 6] as const])));
const season = perServer((server) => ({ scores: roadScores(server) }));

export function beginSeason(server: GameServer): void {
  // Replaces the whole map, so players have no entry and stand at 0 again, while a traveller of
  // level 30 begins with 180.
  season(server).scores = roadScores(server);
}

export const scoreOf = (server: GameServer, rid: string): number => season(server).scores.get(rid) ?? 0;

export function addScore(server: GameServer, rid: string, points: number): void {
  // Points never fall below 0: who has 4 and loses 6 ends with 0.
  season(server).scores.set(rid, Math.max(0, scoreOf(server, rid) + points));
}

export const placesIn = (server: GameServer): Place[] => placesBy(server, ({ rid }) => scoreOf(server, rid));
/**
 * Rank 0 means that the player has no place.
 */
export const rankOf = (player: Player): number => placeOf(placesIn(player.server), player.rid)?.rank ?? 0;

// ---- rewards and reports ----

/** Rewards for challenges that wait. */
export function reachedBy(player: Player): number[] {
  const { server } = player;
  const { made, claimed } = ladderOf(player);
  const reached = (id: number) => Number(server.row('display_challenge', id)?.challenge) <= made;
  return server.idsOf('display_challenge').filter((id) => reached(id) && !claimed.includes(id));
}

export const showWaiting = (player: Player): void => sendDot(player, LADDER, reachedBy(player).length);

export function keepReport(player: Player, entry: Fields<YDReplay>): void {
  const { reports } = ladderOf(player);
  reports.unshift(entry);
  // The newest report is in front, so the oldest falls off the end. The minimum matters while
  // there are fewer than 20: a plain 20 would stretch the array with empty slots.
  reports.length = Math.min(reports.length, REPORTS);
}
