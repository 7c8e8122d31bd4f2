import { AttrId } from '../../src/defs/GameEnum';
import type { GC_5351, JHSJRoom } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { developerCommand } from './developer';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { parseThings, type Thing } from './items';
import { citiesHeldBy, isEventCity, onMap } from './jianghu';
import { holdsCity } from './lands/onSeasonMap';
import { type Player, perPlayer } from './Player';
import { type Person, personOf, personOfPlayer, travellersOf } from './people';
import { seasonOf } from './season';

const SEASON = 2;
/** Column `type` of table `s2lingdi`. */
const GARDEN = '5';
const MINUTE = 60;
const LASTS = 60 * MINUTE;
const ON_PAGE = 9;
/** So many seats are taken when an event begins. */
const FIRST_GUESTS = 20;
const FIGHT = 100;
const GUARD_LINE_UP = 491005;
const TRY_BACK = 20 * MINUTE;
/** Rows of table `jianghuconst`. */
const Row = { bands: 44, tries: 54, price: 56 };
const CERTAIN = 10000;
/** What the holders of the city beside an event get there. */
const AT_HOME = 1.2;

interface Seat {
  readonly holder: Person;
  since: number;
  /** Up to when its holder has been paid. */
  paid: number;
}

interface Event {
  type: number;
  cityId: number;
  endTs: number;
  seats: Map<number, Seat>;
}

/** What goes on in the event cities: guests hold seats and earn by the minute. */
export function cityEvents(server: GameServer): void {
  const constOf = (row: number) => server.row('jianghuconst', row)?.args ?? '';
  let event: Event | undefined;
  let begun = 0;

  const triesOf = perPlayer(() => ({ left: Number(constOf(Row.tries)), backAt: 0 }));

  /** One event follows the other, each in the next city. */
  const begin = (type?: number): Event => {
    if (event) settle(event);
    const kinds = server.idsOf('jhshijian');
    const cities = server.idsOf('lingdi').filter((id) => isEventCity(server, id));
    const now = server.seconds();
    const seats = new Map<number, Seat>();
    for (const [index, { rid }] of travellersOf(server).slice(0, FIRST_GUESTS).entries()) {
      const holder = personOf(server, rid);
      const id = index < 8 ? index + 1 : index + 3;
      if (holder) seats.set(id, { holder, since: now - (index + 2) * 3 * MINUTE, paid: now });
    }
    event = {
      type: type ?? kinds[begun % kinds.length] ?? 1,
      cityId: cities[begun % cities.length] ?? 0,
      endTs: now + LASTS,
      seats,
    };
    begun++;
    return event;
  };

  const current = (): Event => {
    if (event && event.endTs > server.seconds()) return event;
    const isFirst = event === undefined;
    const next = begin();
    if (!isFirst) announce(next);
    return next;
  };
  setInterval(() => event && current(), MINUTE * 1000).unref();

  const gardens = () => server.idsOf('s2lingdi').filter((id) => server.row('s2lingdi', id)?.type === GARDEN);
  /** The season's map has places of its own for it. */
  const stateOf = (player: Player, { type, cityId, endTs }: Event): GC_5351 => {
    const places = seasonOf(player) === SEASON ? gardens() : [];
    return { type, cityId: places[cityId % places.length] ?? cityId, endTs };
  };

  const announce = (next: Event) => {
    for (const player of server.online) player.send(5351, stateOf(player, next));
  };

  server.atReset(() => {
    event = undefined;
    begun = 0;
  });
  onMap(server, (player) => ({ jhsjState: stateOf(player, current()) }));

  developerCommand(server, 'cityevent', (_player, type) => {
    announce(begin(Number(type) || undefined));
  });

  const seatOf = ({ rid }: Player) => [...current().seats].find(([, { holder }]) => holder.rid === rid);

  /** His guild, or his power, holds the city beside the event. */
  const isAtHome = ({ holder: { player } }: Seat, now: Event): boolean => {
    if (!player) return false;
    const { cityId } = stateOf(player, now);
    if (seasonOf(player) === SEASON) return holdsCity(player, Number(server.row('s2lingdi', cityId)?.linkId));
    const beside = Number(server.row('lingdi', cityId)?.linkId?.split(';')[0]?.split(',')[1]);
    return citiesHeldBy(server, player.rid).some(({ id }) => id === beside);
  };

  const earned = (seat: Seat, roomId: number, now = current()): Thing[] => {
    const { type, endTs } = now;
    const row = server.row('jhshijian', type);
    const home = isAtHome(seat, now) ? AT_HOME : 1;
    const minutes = Math.floor((Math.min(endTs, server.seconds()) - seat.paid) / MINUTE);
    const bands = constOf(Row.bands)
      .split(',')
      .map((band) => band.split('_').map(Number));
    const [, , bonus = 0] = bands.find(([first = 0, last = 0]) => first <= roomId && roomId <= last) ?? [];
    const sure = parseThings(row?.shijlx ?? '').map((thing) => ({
      ...thing,
      num: Math.round(thing.num * minutes * (1 + bonus / 100) * home),
    }));
    const chance = Number(row?.suijjl?.split('_')[3] ?? CERTAIN) / CERTAIN;
    const lucky = parseThings(row?.suijjl ?? '').map((thing) => ({
      ...thing,
      num: Math.floor(thing.num * minutes * chance),
    }));
    return [...sure, ...lucky].filter(({ num }) => num > 0);
  };

  /** Whoever sits there to the end takes along what he has earned. */
  const settle = (over: Event) => {
    for (const [roomId, seat] of over.seats) {
      const { player } = seat.holder;
      const things = player ? earned(seat, roomId, over) : [];
      if (player && things.length > 0) give(player, things);
    }
  };

  const roomOf = (roomId: number, player: Player): JHSJRoom => {
    const seat = current().seats.get(roomId);
    const isMe = seat?.holder.rid === player.rid;
    return {
      roomId,
      occupyTs: seat?.since ?? 0,
      rid: seat?.holder.rid ?? '',
      zhanl: seat?.holder.power ?? '0',
      playerName: seat?.holder.name ?? '',
      playerQuality: seat?.holder.quality ?? 0,
      armyName: seat ? (guildOf(server, seat.holder.rid)?.name ?? '') : '',
      isMe,
      myReward:
        seat && isMe
          ? earned(seat, roomId)
              .map(({ type, id, num }) => `${type}_${id}_${num}`)
              .join(',')
          : '',
      xiakeId: seat?.holder.model ?? 0,
    };
  };

  const tries = (player: Player) => {
    const own = triesOf(player);
    const most = Number(constOf(Row.tries));
    while (own.left < most && own.backAt <= server.seconds()) {
      own.left++;
      own.backAt += TRY_BACK;
    }
    return { occupyCnt: own.left, recoverTime: own.left < most ? own.backAt : 0 };
  };

  const showPage = (player: Player, first: number, reqType: number) => {
    const { seats, endTs, type } = current();
    player.send(5352, {
      endTs,
      type,
      roomInfos: Array.from({ length: ON_PAGE }, (_, i) => roomOf(first + i, player)),
      myRoomId: seatOf(player)?.[0] ?? 0,
      maxOccupyRoomId: Math.max(0, ...seats.keys()),
      occupyRoomCnt: seats.size,
      reqType,
      ...tries(player),
    });
  };

  const pageWith = (roomId: number) => Math.floor((roomId - 1) / ON_PAGE) * ON_PAGE + 1;

  const firstFree = () => {
    let id = 1;
    while (current().seats.has(id)) id++;
    return id;
  };

  const payOut = (player: Player) => {
    const [roomId = 0, seat] = seatOf(player) ?? [];
    if (!seat) return;
    const things = earned(seat, roomId);
    if (things.length === 0) return;
    seat.paid = server.seconds();
    give(player, things);
  };

  /** The player moves; what his old seat has earned comes with him. */
  const sit = (player: Player, roomId: number) => {
    payOut(player);
    const [old] = seatOf(player) ?? [];
    if (old) current().seats.delete(old);
    const now = server.seconds();
    current().seats.set(roomId, { holder: personOfPlayer(player), since: now, paid: now });
  };

  server.on(5352, (player, { page, reqType }) => {
    if (reqType === 1) showPage(player, pageWith(seatOf(player)?.[0] ?? 1), reqType);
    else if (reqType === 2) showPage(player, pageWith(firstFree()), reqType);
    else showPage(player, (Math.max(1, page) - 1) * ON_PAGE + 1, reqType);
  });

  server.on(5353, (player, { roomId }) => {
    const isFree = roomId > 0 && !current().seats.has(roomId);
    if (isFree) sit(player, roomId);
    player.send(5353, { succ: isFree, roomInfo: roomOf(roomId, player) });
    showPage(player, pageWith(roomId), 3);
  });

  server.on(5354, (player, { roomId }) => {
    if (seatOf(player)?.[0] !== roomId) return;
    payOut(player);
    player.send(5354, { roomInfo: roomOf(roomId, player) });
  });

  server.on(5355, (player) => player.send(5355, {}));

  server.on(5356, (player, { roomId }) => {
    const seat = current().seats.get(roomId);
    if (!seat || seat.holder.rid === player.rid) return;
    tries(player);
    const own = triesOf(player);
    if (own.left > 0) {
      if (own.left === Number(constOf(Row.tries))) own.backAt = server.seconds() + TRY_BACK;
      own.left--;
    } else if (!take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(constOf(Row.price)) }])) return;
    const side = ownSide(player);
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.market, rewards: [] };
    const { record, won } = fight(player, side, enemySide(server, GUARD_LINE_UP, side, 0.7), rules);
    player.send(1801, record);
    if (won) sit(player, roomId);
    player.send(5356, { myRoomId: seatOf(player)?.[0] ?? 0 });
    player.send(5358, tries(player));
    showPage(player, pageWith(roomId), 3);
  });

  server.on(5357, (player, { roomId }) => player.send(5357, { roomInfo: roomOf(roomId, player) }));
}
