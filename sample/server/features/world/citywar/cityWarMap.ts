/*
 * Connects the wars over cities with the server: it creates the one `CityWars` and hands it to
 * three functions. `course` starts what happens without a player's request, such as threats and
 * the end of day or season. `map` answers requests to watch a war, declare one or see troops and
 * ranks, and `hotPlaces` puts together the list of places where something goes on. They keep no
 * state of their own but read it from the wars and the cities at each request.
 */
import { tomorrow } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import type { PushFields } from '../../../core/wire';
import { holds, isPowerWar } from '../../../kits/cities/citySides';
import { changeCity, citiesHeldBy, citiesOf, onMap, partsOfMap } from '../../../kits/cities/jianghu';
import { FIRST_WAR, firstWarOf } from '../../../kits/wars/firstWar';
import { PlaceWar } from '../../../kits/wars/listWars';
import { type Guild, guildOf, mayUse } from '../../../state/people/guilds';
import { atSeasonOver } from '../../../state/season';
import { raidOf } from '../raids';
import { calendarOf } from '../rooms/Calendar';
import { CityWars } from './CityWars';
import { ranksIn } from './warRewards';

/** How often another guild comes. */
const THREAT_EVERY = 8 * 60_000;
/** What an officer needs to declare war: a number of column `quanxian`. */
const MAY_DECLARE = 10;
/** Kinds of news in the list of hot places. */
const News = { declared: 1, threatened: 2, raid: 3, war: 4, event: 5 } as const;

/** Wars over the cities of the world map. */
export function cityWars(server: GameServer): void {
  const wars = new CityWars(server);
  server.afterLogin((player) => wars.showIcons(player));
  course(server, wars);
  map(server, wars);
  hotPlaces(server, wars);
}

/** What happens by itself. */
function course(server: GameServer, wars: CityWars): void {
  const threaten = () => {
    // Each round looks at one player only, the first one online who holds a city. If he has a
    // truce, nobody is threatened until the next round.
    const holder = server.online.find(({ rid }) => citiesHeldBy(server, rid).length > 0);
    if (holder && !wars.isTruce(holder)) wars.threaten(holder);
  };
  setInterval(threaten, THREAT_EVERY).unref();

  /** A declaration of war is for its day. */
  atEachEnd(server, tomorrow, () => {
    for (const { id, declaredBy, inFight } of citiesOf(server).values()) {
      // A city in a fight keeps its declaration, which `settle` clears. Elsewhere the timers still
      // waiting find no declaration of theirs and do nothing.
      if (declaredBy && !inFight) changeCity(server, id, { declaredBy: undefined, comesAt: 0 });
    }
  });

  /** Nobody fights on for a city of the map of powers when the next season brings another map. */
  atSeasonOver(server, (players) => {
    // A war doesn't say itself which map it is on; the players of the map of powers who fight or
    // watch there show it.
    const isOver = ({ company, watchers }: PlaceWar) =>
      players.some((player) => isPowerWar(player) && (company.has(player) || watchers.has(player)));
    for (const war of wars.all.filter(isOver)) {
      war.end();
      // The holder isn't named, so this leaves him as he is.
      changeCity(server, war.place, { inFight: false, declaredBy: undefined });
    }
  });

  /** `war city 1102`: the player's guild holds it, and another one attacks. */
  developerCommand(server, 'war city', (player, id) => {
    const own = guildOf(server, player.rid);
    if (own && citiesOf(server).has(Number(id))) changeCity(server, Number(id), { holder: own });
    // Without a usable number 0 is passed, which means any quiet city. The warning of 0 sends the
    // enemy off without delay.
    wars.threaten(player, Number(id) || 0, 0);
  });
}

function map(server: GameServer, wars: CityWars): void {
  onMap(server, (player) => ({ myFightCity: wars.citiesWith(player) }));

  server.on(1521, (player, { cityId }) => {
    const kind = cityId === FIRST_WAR ? firstWarOf(player) : wars.kind;
    // The first war has a kind of its own and needs no city in the list. For the others an unknown
    // id is ignored, so no war starts over a place that doesn't exist.
    if (kind !== wars.kind || citiesOf(server).has(cityId)) PlaceWar.over(player, kind, cityId).watch(player);
  });

  server.on(1523, (player, { cityId }) => {
    const own = guildOf(server, player.rid);
    const city = citiesOf(server).get(cityId);
    if (!own || !city || holds(player, cityId)) return;
    // Whoever is called against raiders may call his guild there.
    const isRaided = !isPowerWar(player) && raidOf(player)?.cityIds.includes(cityId);
    // A call against raiders stands in for the office, but only off the map of powers.
    if (!isRaided && !mayUse(player, own, MAY_DECLARE)) return;
    player.excuse = wars.declare(player, own, city);
  });

  server.on(1108, (player) => {
    // Looks through both lines of each war, so one player can have several entries for the same
    // city.
    const armyList = wars.all.flatMap(({ place: cityId, queue }) => {
      const { atkList, defList } = queue.list();
      return [...atkList, ...defList]
        .filter(({ rid }) => rid === player.rid)
        .map(({ status, isShadow }) => ({ cityId, status, isShadow, number: 1 }));
    });
    player.send(1108, { armyList });
  });

  server.on(1524, (player, { cityId }) => {
    // `ownRanks` is a function and can't be sent; it is taken out and asked for this player's
    // ranks. Without a war the lists are empty.
    const { ownRanks, ...ranks } = ranksIn(
      server,
      wars.all.find(({ place }) => place === cityId),
    );
    player.send(1524, { ...ranks, ...ownRanks(player) });
  });
}

/** The list of places where something goes on. */
function hotPlaces(server: GameServer, wars: CityWars): void {
  // `time` is the present unless the caller overwrites it, as declarations, events and raids do.
  const entry = (type: number, cityId: number, guild?: Guild) => {
    return { type, cityId, time: server.seconds(), sectName: guild?.name ?? '', joinCnt: 0 };
  };

  /** What the player's guild attacks or will attack, and what others want of it. */
  const declarations = (player: Player) => {
    const own = guildOf(server, player.rid);
    return [...citiesOf(server).values()].flatMap(({ id, declaredBy, comesAt, holder, inFight }) => {
      const time = inFight ? server.seconds() : comesAt;
      if (!declaredBy || !own) return [];
      // The player's own attack is looked at first; only then is it asked whether his guild is the
      // one threatened.
      if (declaredBy === own) return { ...entry(News.declared, id, own), time };
      return holder === own ? { ...entry(News.threatened, id, declaredBy), time } : [];
    });
  };

  const events = (player: Player) => {
    const { jhsjState }: PushFields<1101> = partsOfMap(server, player);
    if (!jhsjState) return [];
    const joinCnt = calendarOf(server).current.seats.size;
    return [{ ...entry(News.event, jhsjState.cityId ?? 0), time: jhsjState.endTs ?? 0, joinCnt }];
  };

  const raids = (player: Player) => {
    const { beginTs = 0, cityIds = [], yugaoCityIds = [] } = raidOf(player) ?? {};
    return [...cityIds, ...yugaoCityIds].map((id) => ({ ...entry(News.raid, id), time: beginTs }));
  };

  const fights = () =>
    wars.all
      .filter(({ queue }) => queue.attackers.length > 0)
      .map((war) => entry(News.war, war.place, wars.attackerIn(war)));

  server.on(1110, (player) => {
    const own = declarations(player);
    // A fight that concerns the player's guild is already in `own`, so it is dropped here and each
    // such city has one entry for its war.
    const others = fights().filter(({ cityId }) => own.every((war) => war.cityId !== cityId));
    player.send(1110, { warList: [...own, ...events(player), ...raids(player), ...others] });
  });
}
