import { dayFrom, perDay, tomorrow } from './days';
import { developerCommand } from './developer';
import { atEnd } from './ends';
import type { GameServer } from './GameServer';
import { type Player, perPlayer, perServer } from './Player';

const HOUR = 60 * 60 * 1000;
/** The clocks of the game, wherever its server runs. */
const ZONE = 8 * HOUR;
const DAY = 24 * 60 * 60;
/** How long a season lasts, and its extension. */
const DAYS = 60;
const MORE_DAYS = 15;
/** The day of the seasons when the server starts. */
const BEGUN = 8;
/** Who has reached this level joins the first season with his next login. */
const LEVEL = 40;
const FIRST = 1;
const LAST = 2;
/** One of the ready roles is a season ahead, to show it. */
const AHEAD = '1-achi';

/** A season, which all who live in it share. */
interface Season {
  readonly id: number;
  readonly start: number;
}

const NONE: Season = { id: 0, start: 0 };
const livesIn = perPlayer((player) => ({ season: firstFor(player) }));
const endings = new WeakMap<GameServer, ((players: readonly Player[]) => void)[]>();
/** The seasons that run, by their number. */
const running = perServer((server) => new Map([FIRST, LAST].map((id) => [id, begin(server, id, BEGUN)])));

function begin(server: GameServer, id: number, day: number): Season {
  const season = { id, start: tomorrow(server) - day * DAY };
  const players = () => [...server.players.values()].filter((player) => livesIn(player).season === season);
  atEnd(server, season.start + DAYS * DAY, () => {
    for (const settle of endings.get(server) ?? []) settle(players());
  });
  // The next one follows, and takes everybody along.
  server.at(season.start + (DAYS + MORE_DAYS) * DAY, () => {
    const next = begin(server, Math.min(id + 1, LAST), 1);
    if (running(server).get(id) === season) running(server).set(id, begin(server, id, 1));
    for (const player of players()) enter(player, next);
  });
  return season;
}

function firstFor({ server, account, level }: Player): Season {
  return (level >= LEVEL && running(server).get(account === AHEAD ? LAST : FIRST)) || NONE;
}

/** The role comes back into it. */
function enter(player: Player, season: Season): void {
  livesIn(player).season = season;
  player.connection?.close();
}

/** Settles what a season has brought, when its main phase ends, with everybody who lives in it. */
export function atSeasonEnd(server: GameServer, settle: (players: readonly Player[]) => void): void {
  endings.set(server, [...(endings.get(server) ?? []), settle]);
}

/** State that begins anew with each season; `make` is for the first one that a role is seen in. */
export const perSeason = <T>(make: (player: Player) => T, renew: (player: Player) => T = make) =>
  perDay(make, { period: (_, player) => seasonStart(player) + seasonOf(player), renew });

/** 0 for none. */
export const seasonOf = (player: Player): number => livesIn(player).season.id;
export const seasonStart = (player: Player): number => livesIn(player).season.start;
/** When the main phase ends; its rankings are settled then. */
export const seasonEnd = (player: Player): number => seasonStart(player) + DAYS * DAY;

/** The day of the season, from 1. */
export const seasonDay = (player: Player): number => dayFrom(player.server, seasonStart(player));

export function seasonPhase(player: Player): 'none' | 'main' | 'extension' | 'over' {
  if (seasonOf(player) === 0) return 'none';
  const day = seasonDay(player);
  if (day <= DAYS) return 'main';
  return day <= DAYS + MORE_DAYS ? 'extension' : 'over';
}

/** The season in which a role plays. */
export function season(server: GameServer): void {
  server.atReset(() => void running(server));

  server.atLogin((player) => {
    if (seasonOf(player) === 0) livesIn(player).season = firstFor(player);
    const seasonId = seasonOf(player);
    if (seasonId === 0) return {};
    const startTime = seasonStart(player);
    const endTime = seasonEnd(player);
    return {
      seasonInfo: { seasonId, startTime, endTime, extEndTime: endTime + MORE_DAYS * DAY },
      mergeServerTime: startTime,
    };
  });

  // "season 2 day 30"; the role comes back into it.
  developerCommand(server, 'season', (player, id, _day, day = String(BEGUN)) => {
    enter(player, Number(id) ? begin(server, Number(id), Number(day) || BEGUN) : NONE);
  });

  // "hour 20": the same day at eight in the evening.
  developerCommand(server, 'hour', (player, hour) => {
    const now = new Date(server.now() + ZONE);
    server.turnClock((Number(hour) - now.getUTCHours()) * HOUR);
    player.connection?.close();
  });
}
