import type { GC_5351 } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { citiesHeldBy } from '../../../kits/cities/jianghu';
import { holdsCity } from '../../../kits/cities/onSeasonMap';
import { times } from '../../../state/bag';
import { Gathered } from '../../../state/Gathered';
import { parseThings, type Thing } from '../../../state/items';
import { bring } from '../../../state/people/mail';
import type { Person } from '../../../state/people/people';
import { seasonOf } from '../../../state/season';
import type { CityEvent, Seat } from './CityEvent';

const SEASON = 2;
/** Column `type` of table `s2lingdi`. */
const GARDEN = '5';
const MINUTE = 60;
const CERTAIN = 10000;
/** What the holders of the city beside an event get there. */
const AT_HOME = 1.2;
/** Row of table `jianghuconst`: what the better rooms bring. */
const BANDS = 44;

/** The season's map has places of its own for it. */
export function stateFor(player: Player, { type, cityId, endTs }: CityEvent): GC_5351 {
  const { server } = player;
  const isGarden = (id: number) => server.row('s2lingdi', id)?.type === GARDEN;
  const places = seasonOf(player) === SEASON ? server.idsOf('s2lingdi').filter(isGarden) : [];
  return { type, cityId: places[cityId % places.length] ?? cityId, endTs };
}

function isAtHome({ player }: Person, event: CityEvent): boolean {
  if (!player) return false;
  const { server, rid } = player;
  const { cityId } = stateFor(player, event);
  if (seasonOf(player) === SEASON) return holdsCity(player, Number(server.row('s2lingdi', cityId)?.linkId));
  const beside = Number(server.row('lingdi', cityId)?.linkId?.split(';')[0]?.split(',')[1]);
  return citiesHeldBy(server, rid).some(({ id }) => id === beside);
}

/** In per cent. */
function bonusOf(server: GameServer, roomId: number): number {
  const bands = (server.row('jianghuconst', BANDS)?.args ?? '').split(',').map((band) => band.split('_').map(Number));
  const [, , bonus = 0] = bands.find(([first = 0, last = 0]) => first <= roomId && roomId <= last) ?? [];
  return bonus;
}

/** What a seat has brought since its holder was paid last, in parts, too. */
function yields(server: GameServer, event: CityEvent, roomId: number, seat: Seat): Thing[] {
  const row = server.row('jhshijian', event.type);
  const home = seat.isAtHome ? AT_HOME : 1;
  const minutes = (Math.min(event.endTs, server.seconds()) - seat.paid) / MINUTE;
  const more = 1 + bonusOf(server, roomId) / 100;
  const chance = Number(row?.suijjl?.split('_')[3] ?? CERTAIN) / CERTAIN;
  return [
    ...times(parseThings(row?.shijlx ?? ''), minutes * more * home),
    ...times(parseThings(row?.suijjl ?? ''), minutes * chance),
  ];
}

export function newSeat(server: GameServer, event: CityEvent, holder: Person): Seat {
  const now = server.seconds();
  return { holder, since: now, paid: now, goods: new Gathered(), isAtHome: isAtHome(holder, event) };
}

/** A city has changed hands. What was earned before it stays. */
export function lookHome(server: GameServer, event: CityEvent): void {
  for (const [roomId, seat] of event.seats) {
    const isNow = isAtHome(seat.holder, event);
    if (isNow === seat.isAtHome) continue;
    seat.goods.add(yields(server, event, roomId, seat));
    Object.assign(seat, { paid: Math.min(event.endTs, server.seconds()), isAtHome: isNow });
  }
}

export const earned = (server: GameServer, event: CityEvent, roomId: number, seat: Seat): Thing[] =>
  seat.goods.whole(yields(server, event, roomId, seat));

/** Whoever leaves a seat takes along what he has earned; who isn't there gets it by letter, which names who sits there now. */
export function payOff(server: GameServer, event: CityEvent, roomId: number, seat: Seat, next?: Person): void {
  const { player } = seat.holder;
  const things = player ? seat.goods.take(yields(server, event, roomId, seat)) : [];
  seat.paid = server.seconds();
  const place = next ? `${next.name}占去的座位上` : (server.row('jhshijian', event.type)?.mingc ?? '');
  if (player && things.length > 0) bring(player, place, things);
}
