import type { GC_1115 } from '../../../../src/proto/gen/types';
import { midnight, secondsOf } from '../../core/days';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { bannerOf, holds, isPowerWar } from '../../kits/cities/citySides';
import { isInReach, mayHoldMore, openCities } from '../../kits/cities/jianghu';
import { frontOf } from '../../kits/cities/lands';
import { powerOf } from '../../kits/cities/powers';
import type { Guild } from '../../state/people/guilds';
import { perSeason } from '../../state/season';

const MINUTE = 60;
/** Raiders are told of so long before they come. */
const AHEAD = 20 * MINUTE;
/** So long they stay when somebody has called them. */
const STAYS = 25 * MINUTE;
const CITIES = 3;
/** The last of the cities that are open from the server's first day. */
const LAST_CITY = 45;
/** Row of table `jianghuconst`: the hours for wars. */
const HOURS = 8;
const GONE: GC_1115 = { beginTs: 0, cityIds: [], yugaoCityIds: [], del: true };

interface Stay {
  readonly begin: number;
  readonly end: number;
}

const called = new WeakMap<GameServer, Stay>();

/** Nobody can drive them away outside the hours for wars, so that is when they come. */
function staysOf(server: GameServer): Stay[] {
  const hours = (server.row('jianghuconst', HOURS)?.args ?? '').split(',').map((entry) => {
    const [begin = 0, end = 0] = entry.split('_').map((time) => midnight(server) + secondsOf(time));
    return { begin, end };
  });
  return [called.get(server) ?? [], ...hours].flat();
}

/** Whoever stands behind his own walls meets nobody, so they come to cities that the player's guild can attack. */
function stormedBy(player: Player, own: Guild): number[] {
  const isOpen = (id: number) =>
    id <= LAST_CITY && !holds(player, id) && mayHoldMore(player, own, id) && isInReach(player, id);
  if (!isPowerWar(player)) return openCities(player).filter(isOpen);
  const power = powerOf(player);
  return power ? frontOf(player.server, power) : [];
}

function choose(cities: readonly number[], begin: number): number[] {
  const first = Math.floor(begin / (60 * MINUTE));
  const apart = Math.max(1, Math.floor(cities.length / CITIES));
  const count = Math.min(CITIES, cities.length);
  return Array.from({ length: count }, (_, i) => cities[(first + i * apart) % cities.length] ?? 0);
}

/** They stay where they are, whoever takes a city meanwhile. Another season has another map. */
const lastRaid = perSeason(() => ({ begin: 0, cities: [] as number[] }));

/** The raid that is on or that is told of. */
export function raidOf(player: Player): GC_1115 | undefined {
  const { server } = player;
  const now = server.seconds();
  const stay = staysOf(server).find(({ begin, end }) => now >= begin - AHEAD && now < end);
  // Cities are fought for in somebody's name: who has none can't drive anybody away.
  const own = bannerOf(player);
  if (!stay || !own) return undefined;
  const { begin } = stay;
  const raid = lastRaid(player);
  if (raid.begin !== begin) Object.assign(raid, { begin, cities: choose(stormedBy(player, own), begin) });
  const { cities } = raid;
  if (cities.length === 0) return undefined;
  const areThere = now >= begin;
  return { beginTs: begin, cityIds: areThere ? cities : [], yugaoCityIds: areThere ? [] : cities, del: false };
}

/** Raiders have been beaten before a city: they go from there. Answers whether there were any. */
export function driveOff(player: Player, cityId: number): boolean {
  if (!raidOf(player)?.cityIds.includes(cityId)) return false;
  const raid = lastRaid(player);
  raid.cities = raid.cities.filter((id) => id !== cityId);
  player.send(1115, raidOf(player) ?? GONE);
  return true;
}

/** Raiders come to some cities now and then. */
export function raids(server: GameServer): void {
  const told = perPlayer(() => ({ news: '' }));

  const tell = (player: Player, isNew = false) => {
    const raid = raidOf(player);
    const news = raid ? JSON.stringify(raid) : '';
    const before = told(player).news;
    if (news === before && !isNew) return;
    told(player).news = news;
    if (raid || before) player.send(1115, raid ?? GONE);
  };
  // Whoever goes there at the stroke of the hour may declare war at once.
  setInterval(() => {
    for (const player of server.online) tell(player);
  }, 1000).unref();

  server.atReset(() => called.delete(server));
  server.afterLogin((player) => tell(player, true));

  // "raid": they are there now.
  developerCommand(server, 'raid', () => {
    const begin = server.seconds();
    called.set(server, { begin, end: begin + STAYS });
    for (const player of server.online) tell(player);
  });
}
