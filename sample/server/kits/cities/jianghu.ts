import type { CityInfo } from '../../../../src/proto/gen/types';
import { Added } from '../../core/Added';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import type { PushFields } from '../../core/wire';
import { type Guild, guildOf, guildsOf } from '../../state/people/guilds';
import { POWERS_SEASON, seasonOf } from '../../state/season';
import { garrisonOf } from './garrison';

/** Of so many cities one is held by each guild; the others belong to nobody. */
const HELD_OF = 11;
const LAST_CITY = 61;
/** Before the first season the map opens from the south; beyond the orders lies mist. */
const FIRST_ORDERS = [9, 10, 11];
const FIRST_OUT_OF_MIST = 11;
/** Kinds of cities in table `lingdi`. */
const HALL = '1';
const EVENT = '5';

export interface City {
  readonly id: number;
  holder: Guild | undefined;
  declaredBy: Guild | undefined;
  /** Second in which a guild comes that has said so; 0 when nobody knows. */
  comesAt: number;
  inFight: boolean;
}

type MapPart = (player: Player) => PushFields<1101>;

interface Lands {
  cities: Map<number, City>;
  orders: number[];
  outOfMist: number;
}

const lands = new WeakMap<GameServer, Lands>();
const parts = new Added<MapPart>();

/** Adds fields to the message that brings the world map. */
export function onMap(server: GameServer, part: MapPart): void {
  parts.add(server, part);
}

/** What features add to the map of a player. */
export function partsOfMap(server: GameServer, player: Player): PushFields<1101> {
  return Object.assign({}, ...parts.of(server).map((part) => part(player)));
}

export function citiesOf(server: GameServer): ReadonlyMap<number, City> {
  return landsOf(server).cities;
}

export const isEventCity = (server: GameServer, cityId: number): boolean =>
  server.row('lingdi', cityId)?.type === EVENT;

/** Before his first season a player sees only the cities out of the mist. */
const isInMist = (player: Player, cityId: number): boolean =>
  seasonOf(player) === 0 && cityId > landsOf(player.server).outOfMist;

/** Where a player can fight: before his first season neither in the mist nor where the order's troops stand. */
export function openCities(player: Player): number[] {
  const { cities, orders } = landsOf(player.server);
  const isOrdered = (id: number) => seasonOf(player) === 0 && orders.includes(id);
  return [...cities.keys()].filter((id) => !isEventCity(player.server, id) && !isInMist(player, id) && !isOrdered(id));
}

/**
 * Whether a guild is large enough to hold another city of this kind: halls are counted by themselves, and only those that
 * the player can see.
 */
export function mayHoldMore(player: Player, guild: Guild, cityId: number): boolean {
  const { server } = player;
  const isHall = (id: number) => server.row('lingdi', id)?.type === HALL;
  const held = [...citiesOf(server).values()].filter(
    ({ id, holder }) => holder === guild && isHall(id) === isHall(cityId) && !isInMist(player, id),
  );
  return held.length < server.number('jtshengji', guild.level, isHall(cityId) ? 'fenduozhanl' : 'menpzhanl');
}

/** Whether somebody's guild can declare war on a city: who holds cities goes to their neighbours only. */
export function isInReach({ server, rid }: Player, cityId: number): boolean {
  const held = citiesHeldBy(server, rid);
  const [, neighbours = ''] = server.row('lingdi', cityId)?.linkId?.split(',') ?? [];
  return held.length === 0 || neighbours.split('_').some((id) => held.some((city) => city.id === Number(id)));
}

/** The cities that somebody's guild holds, as far as he can see them. */
export function citiesHeldBy(server: GameServer, rid: string): City[] {
  const own = guildOf(server, rid);
  const player = [...server.players.values()].find((one) => one.rid === rid);
  const held = own ? [...citiesOf(server).values()].filter(({ holder }) => holder === own) : [];
  return player ? held.filter(({ id }) => !isInMist(player, id)) : held;
}

type CityChange = Partial<Omit<City, 'id'>>;

/** `before` has held the city until now. */
type CityNews = (cityId: number, change: CityChange, before: Guild | undefined) => void;
const changes = new Added<CityNews>();

/** Runs whenever something has happened to a city. */
export function onCityChange(server: GameServer, run: CityNews): void {
  changes.add(server, run);
}

/** The powers' season has another map. */
const seesCities = (player: Player): boolean => seasonOf(player) !== POWERS_SEASON;

/** Something has happened to a city; all who play on its map see it. */
export function changeCity(server: GameServer, cityId: number, change: CityChange): void {
  const city = citiesOf(server).get(cityId);
  if (!city) return;
  const before = city.holder;
  Object.assign(city, change);
  for (const run of changes.of(server)) run(cityId, change, before);
  for (const player of server.online.filter(seesCities)) {
    player.send(1103, { cityInfo: infoFor(player, city) });
  }
}

/** Whether the order calls all guilds to a city. */
export const isOrdered = (server: GameServer, cityId: number): boolean => landsOf(server).orders.includes(cityId);

/** The troops of the order have been driven away: mist lifts from the next city. Answers whether there was one. */
export function endOrder(server: GameServer, cityId: number): boolean {
  const all = landsOf(server);
  if (!isOrdered(server, cityId)) return false;
  all.outOfMist = Math.min(LAST_CITY, all.outOfMist + 1);
  all.orders = [...all.orders.filter((id) => id !== cityId), all.outOfMist];
  for (const player of server.online) if (seasonOf(player) === 0) player.send(1111, ordersOf(server));
  return true;
}

function ordersOf(server: GameServer) {
  const { orders, outOfMist } = landsOf(server);
  return { haolingCitys: orders, showIcon: orders.length > 0, mistCityId: outOfMist };
}

function landsOf(server: GameServer): Lands {
  const known = lands.get(server);
  if (known) return known;
  const guilds = guildsOf(server);
  const cityOf = (id: number): City => {
    const holder = isEventCity(server, id) ? undefined : guilds[(id * 7) % HELD_OF];
    return { id, holder, declaredBy: undefined, comesAt: 0, inFight: false };
  };
  const cities = new Map(server.idsOf('lingdi').map((id) => [id, cityOf(id)]));
  const made = { cities, orders: [...FIRST_ORDERS], outOfMist: FIRST_OUT_OF_MIST };
  lands.set(server, made);
  return made;
}

function infoOf(server: GameServer, { id, holder, declaredBy, inFight }: City): CityInfo {
  return {
    cityId: id,
    inFight,
    ownerId: holder?.id ?? '0',
    ownerName: holder?.name ?? '',
    xuanzhanSectId: declaredBy?.id ?? '0',
    xuanzhanSectName: declaredBy?.name ?? '',
    ...garrisonOf(server, 'lingdi', id),
  };
}

/** Nobody knows who sits in the mist. */
const infoFor = (player: Player, city: City): CityInfo =>
  infoOf(
    player.server,
    isInMist(player, city.id) ? { ...city, holder: undefined, declaredBy: undefined, inFight: false } : city,
  );

/** The world map: its cities, who holds them and who guards them. */
export function jianghu(server: GameServer): void {
  server.atReset(() => lands.delete(server));

  /** `city 61`: the player's guild, or his power, holds it. */
  developerCommand(server, 'city', (player, id) => {
    const holder = guildOf(server, player.rid);
    if (holder) changeCity(server, Number(id), { holder });
  });

  server.on(1101, (player) => {
    const hasSeason = seasonOf(player) > 0;
    const { orders, outOfMist, cities } = landsOf(server);
    const message: PushFields<1101> = {
      haolingCitys: hasSeason ? [] : orders,
      cityList: [...cities.values()].map((city) => infoFor(player, city)),
      myFightCity: [],
      zhangongRewards: [],
      zhanGongExtra: 0,
      mistCityId: hasSeason ? LAST_CITY : outOfMist,
    };
    player.send(1101, { ...message, ...partsOfMap(server, player) });
  });

  server.afterLogin((player) => {
    if (seasonOf(player) === 0) player.send(1111, ordersOf(server));
  });

  server.on(1102, (player, { cityId }) => {
    const city = citiesOf(server).get(cityId);
    if (city) player.send(1102, { cityInfo: infoFor(player, city) });
  });

  server.on(1109, (player) => {
    const cities = seesCities(player) ? [...citiesOf(server).values()] : [];
    const seen = cities.map((city) => infoFor(player, city));
    const pairs = seen.map(({ cityId, ownerId }) => `${cityId}_${ownerId}`);
    player.send(1109, { cityBelongs: pairs.join(',') });
  });
}
