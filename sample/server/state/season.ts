import { DAY, dayFrom, hourOf, perDay, tomorrow } from '../core/days';
import { developerCommand } from '../core/developer';
import { atEnd } from '../core/ends';
import type { GameServer } from '../core/GameServer';
import { keptWith, type Player, perPlayer, perServer } from '../core/Player';

const HOUR = 60 * 60 * 1000;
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
const WHOLE = (DAYS + MORE_DAYS) * DAY;
const livesIn = perPlayer((player) => ({ season: firstFor(player), staysOut: false }));
type Settle = (players: readonly Player[]) => void;
/** What runs when a season's main phase ends, and when its extension is over, too. */
const endings = keptWith(
  (server: GameServer) => server,
  () => ({ main: [] as Settle[], whole: [] as Settle[] }),
);
/** When the first of all seasons began; they follow each other without a pause. */
const calendar = perServer((server) => ({ start: tomorrow(server) - BEGUN * DAY }));
/** The seasons that somebody lives in, by number and beginning: who plays the same one shares it. */
const running = perServer(() => new Map<string, Season>());
/** The season of powers whose map and powers are there now. It follows its calendar also when nobody lives in it. */
const ofPowers = perServer((server) => ({ season: seasonFrom(server, LAST, calendar(server).start) }));

function seasonFrom(server: GameServer, id: number, start: number): Season {
  const key = `${id}_${start}`;
  const known = running(server).get(key);
  if (known) return known;
  const season = { id, start };
  running(server).set(key, season);
  const players = () => [...server.players.values()].filter((player) => livesIn(player).season === season);
  const settleAt = (end: number, all: readonly Settle[]) => {
    // Who comes in its extension has no share in what the main phase has brought.
    if (end <= server.seconds()) return;
    atEnd(server, end, () => {
      for (const settle of all) settle(players());
    });
  };
  settleAt(start + DAYS * DAY, endings(server).main);
  settleAt(start + WHOLE, endings(server).whole);
  // The next one follows, and takes everybody along.
  server.at(start + WHOLE, () => {
    running(server).delete(key);
    const next = seasonFrom(server, Math.min(id + 1, LAST), start + WHOLE);
    if (ofPowers(server).season === season) ofPowers(server).season = next;
    for (const player of players()) enter(player, next);
  });
  return season;
}

function firstFor({ server, account, level }: Player): Season {
  if (level < LEVEL) return NONE;
  const { start } = calendar(server);
  const over = Math.floor((server.seconds() - start) / WHOLE);
  return seasonFrom(server, account === AHEAD ? LAST : FIRST, start + over * WHOLE);
}

/** The role comes back into it. */
function enter(player: Player, season: Season): void {
  livesIn(player).season = season;
  player.connection?.close();
}

/** Settles what a season has brought, when its main phase ends, with everybody who lives in it. */
export function atSeasonEnd(server: GameServer, settle: Settle): void {
  endings(server).main.push(settle);
}

/** The same in the last moment of its extension, for what goes on until the next season begins. */
export function atSeasonOver(server: GameServer, settle: Settle): void {
  endings(server).whole.push(settle);
}

/**
 * State that begins anew with each season; `make` is for the first one that a role is seen in. `renew` may hand over what
 * has been left in the last one.
 */
export const perSeason = <T>(make: (player: Player) => T, renew: (player: Player, before: T) => T = make) =>
  perDay(make, { period: (_, player) => seasonStart(player) + seasonOf(player), renew });

/** State that all who live in a season share, and that ends with it. */
export const sharedInSeason = <T>(make: () => T) => keptWith((player: Player) => livesIn(player).season, make);

/** State of the map of powers, which everybody shares: it begins anew with each season of powers. */
export const perPowersSeason = <T>(make: (server: GameServer) => T) =>
  keptWith((server: GameServer) => ofPowers(server).season, make);

/** The day of the season of powers, from 1. */
export const dayOfPowers = (server: GameServer): number => dayFrom(server, ofPowers(server).season.start);

/** The season whose map belongs to powers, not to guilds, and has contests of its own. */
export const POWERS_SEASON = 2;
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
  server.atReset(() => void ofPowers(server));

  server.atLogin((player) => {
    const home = livesIn(player);
    if (home.season === NONE && !home.staysOut) home.season = firstFor(player);
    const seasonId = seasonOf(player);
    if (seasonId === 0) return {};
    const startTime = seasonStart(player);
    const endTime = seasonEnd(player);
    return {
      seasonInfo: { seasonId, startTime, endTime, extEndTime: endTime + MORE_DAYS * DAY },
      mergeServerTime: startTime,
    };
  });

  // "season 2 day 30"; the role comes back into it. The map of powers goes along, for all seasons end at the same time.
  // "season 0" keeps the role out of them.
  developerCommand(server, 'season', (player, id, _day, day = String(BEGUN)) => {
    const start = tomorrow(server) - (Number(day) || BEGUN) * DAY;
    const season = Number(id) ? seasonFrom(server, Number(id), start) : NONE;
    if (season !== NONE) ofPowers(server).season = seasonFrom(server, LAST, start);
    livesIn(player).staysOut = season === NONE;
    enter(player, season);
  });

  // "hour 20": the same day at eight in the evening.
  developerCommand(server, 'hour', (player, hour) => {
    server.turnClock((Number(hour) - hourOf(server)) * HOUR);
    player.connection?.close();
  });
}
