/*
 * Runs one city event at a time, in which people hold numbered seats and earn things for each full
 * minute. `current` hands out the running event and begins one if there is none; at its end all
 * seats are paid and the next follows, at once if somebody is online. Whoever takes a seat, by
 * request, by fight or as a challenger from the road, goes through `sit`, which pays those who
 * leave before it changes the seats. What is owed counts from a seat's `paid`, so that must move
 * on with each payment.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import type { GC_5351, JHSJRoom } from '../../src/proto/gen/types';
import { take } from './bag';
import { FIELDS } from './battlefields';
import { developerCommand } from './developer';
import { enemySide, fight, fightOut, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { parseThings, type Thing } from './items';
import { citiesHeldBy, isEventCity, onMap } from './jianghu';
import { holdsCity } from './lands/onSeasonMap';
import { bring } from './mail';
import { type Player, perPlayer } from './Player';
import { everybody, type Person, personOf, personOfPlayer, tell, travellersOf } from './people';
import { seasonOf } from './season';
import { sideOf } from './sideOf';

const SEASON = 2;
/** Column `type` of table `s2lingdi`. */
const GARDEN = '5';
/**
 * Times here are in seconds, so an event lasts 3600; only the challengers' timer needs
 * milliseconds.
 */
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
/**
 * Chances in the table are parts of ten thousand: 2500 is a quarter. A row that names none counts
 * as certain.
 */
const CERTAIN = 10000;
/** A seat is left alone for a while; then somebody of the road may want it each minute. */
const SAFE = 10 * MINUTE;
const CHALLENGED = 0.05;
const RIVALS = 5;
/** What the holders of the city beside an event get there. */
const AT_HOME = 1.2;

interface Seat {
  readonly holder: Person;
  /**
   * When he sat down. Payments don't move it, so it serves for display and for the time a seat is
   * left alone.
   */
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
  // Counts the events since the last reset and so picks both kind and city. After seven events,
  // with 3 kinds and 5 cities, the next takes index 1 of the kinds and 2 of the cities.
  let begun = 0;
  let callOff = () => {};

  const triesOf = perPlayer(() => ({ left: Number(constOf(Row.tries)), backAt: 0 }));

  /** One event follows the other, each in the next city. */
  const begin = (type?: number): Event => {
    // An event can be replaced before its time, as the developer command does. Its planned end
    // must go then, or it would end the new event.
    callOff();
    if (event) settle(event);
    const kinds = server.idsOf('jhshijian');
    const cities = server.idsOf('lingdi').filter((id) => isEventCity(server, id));
    const now = server.seconds();
    const seats = new Map<number, Seat>();
    for (const [index, { rid }] of travellersOf(server).slice(0, FIRST_GUESTS).entries()) {
      const holder = personOf(server, rid);
      // The first eight guests get seats 1 to 8, the others 11 to 22, so 9 and 10 are left free
      // for players.
      const id = index < 8 ? index + 1 : index + 3;
      // They seem to have sat for 6 to 63 minutes already, but as `paid` is now, nothing is owed
      // for that time.
      if (holder) seats.set(id, { holder, since: now - (index + 2) * 3 * MINUTE, paid: now });
    }
    event = {
      type: type ?? kinds[begun % kinds.length] ?? 1,
      cityId: cities[begun % cities.length] ?? 0,
      endTs: now + LASTS,
      seats,
    };
    begun++;
    callOff = server.at(event.endTs, end);
    return event;
  };

  /** The next one waits until somebody looks at the map. */
  const end = (): void => {
    // With nobody online the event is settled and dropped, and `current` begins another when it is
    // next asked.
    if (server.online.length > 0) {
      announce(begin());
      return;
    }
    if (event) settle(event);
    event = undefined;
  };
  const current = (): Event => event ?? begin();

  const gardens = () => server.idsOf('s2lingdi').filter((id) => server.row('s2lingdi', id)?.type === GARDEN);
  /** The season's map has places of its own for it. */
  const stateOf = (player: Player, { type, cityId, endTs }: Event): GC_5351 => {
    // With 3 gardens, city 7 is shown at index 1. Without gardens the index is NaN, which finds
    // nothing, and the city's own id stays.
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
    // Without a usable number the kind whose turn it is begins.
    announce(begin(Number(type) || undefined));
  });

  // Gives the seat's number together with the seat. Nobody has two, since `sit` frees the old one
  // first.
  const seatOf = ({ rid }: Player) => [...current().seats].find(([, { holder }]) => holder.rid === rid);

  /** His guild, or his power, holds the city beside the event. */
  const isAtHome = ({ holder: { player } }: Seat, now: Event): boolean => {
    if (!player) return false;
    const { cityId } = stateOf(player, now);
    if (seasonOf(player) === SEASON) return holdsCity(player, Number(server.row('s2lingdi', cityId)?.linkId));
    // Takes the second field of the first group: `1,205;1,206` gives 205. Without a link the
    // result is NaN, which equals no city's id.
    const beside = Number(server.row('lingdi', cityId)?.linkId?.split(';')[0]?.split(',')[1]);
    return citiesHeldBy(server, player.rid).some(({ id }) => id === beside);
  };

  // The event is passed in when an old one is settled, so that its own kind and end count.
  const earned = (seat: Seat, roomId: number, now = current()): Thing[] => {
    const { type, endTs } = now;
    const row = server.row('jhshijian', type);
    const home = isAtHome(seat, now) ? AT_HOME : 1;
    // Only full minutes count, and none after the event's end, however late the payment comes.
    const minutes = Math.floor((Math.min(endTs, server.seconds()) - seat.paid) / MINUTE);
    const bands = constOf(Row.bands)
      .split(',')
      .map((band) => band.split('_').map(Number));
    // Each band reads first_last_bonus: `1_8_50` gives seats 1 to 8 half as much again. A seat
    // outside all bands gets no bonus.
    const [, , bonus = 0] = bands.find(([first = 0, last = 0]) => first <= roomId && roomId <= last) ?? [];
    // 10 a minute for 30 minutes, with a bonus of 50 and at home, make 10 × 30 × 1.5 × 1.2 = 540.
    const sure = parseThings(row?.shijlx ?? '').map((thing) => ({
      ...thing,
      num: Math.round(thing.num * minutes * (1 + bonus / 100) * home),
    }));
    const chance = Number(row?.suijjl?.split('_')[3] ?? CERTAIN) / CERTAIN;
    // The chance is averaged, not rolled, so the reward shown is the one paid out. 1 a minute at a
    // quarter gives 7 after 30 minutes. Neither bonus nor home counts here.
    const lucky = parseThings(row?.suijjl ?? '').map((thing) => ({
      ...thing,
      num: Math.floor(thing.num * minutes * chance),
    }));
    return [...sure, ...lucky].filter(({ num }) => num > 0);
  };

  /** Whoever leaves a seat takes along what he has earned; who isn't there gets it by letter. */
  const payOff = (seat: Seat, roomId: number, now: Event): void => {
    const { player } = seat.holder;
    const things = player ? earned(seat, roomId, now) : [];
    // If nothing has been earned yet, `paid` stays, and the seconds so far still count towards the
    // first minute. After a payment the count starts anew: 150 seconds bring two minutes' worth.
    if (!player || things.length === 0) return;
    seat.paid = server.seconds();
    bring(player, server.row('jhshijian', now.type)?.mingc ?? '', things);
  };
  const settle = (over: Event) => {
    for (const [roomId, seat] of over.seats) payOff(seat, roomId, over);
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
    // Tries come back only when somebody asks. `backAt` moves on in steps instead of starting from
    // now, so a long absence is made up for: with 1 left and 45 minutes overdue, three are added
    // and the next is due in 15 minutes, if the limit allows it.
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

  // The first seat of the page that holds this one: 9 gives 1, 10 gives 10, 22 gives 19.
  const pageWith = (roomId: number) => Math.floor((roomId - 1) / ON_PAGE) * ON_PAGE + 1;

  const firstFree = () => {
    // Seats have no upper limit, so the search always ends, if need be just behind the last one
    // taken.
    let id = 1;
    while (current().seats.has(id)) id++;
    return id;
  };

  const payOut = (player: Player) => {
    const [roomId = 0, seat] = seatOf(player) ?? [];
    // Pays what is due so far but leaves the player in his seat.
    if (seat) payOff(seat, roomId, current());
  };

  /** Somebody sits down. His old seat is free, and who sat here has to go. */
  const sit = (holder: Person, roomId: number) => {
    const { seats } = current();
    const old = [...seats].find(([, seat]) => seat.holder.rid === holder.rid);
    // Paid before it is deleted, as a seat's number decides its bonus and the seat is gone
    // afterwards.
    if (old) payOff(old[1], old[0], current());
    if (old) seats.delete(old[0]);
    // Read only after the old seat is freed, so that somebody who sits down where he already sits
    // isn't told that he lost the place.
    const before = seats.get(roomId);
    if (before) payOff(before, roomId, current());
    const now = server.seconds();
    seats.set(roomId, { holder, since: now, paid: now });
    const loser = before?.holder.player;
    // A traveller who loses his seat needs neither message nor page.
    if (!loser) return;
    tell(loser, `${escapeHtml(holder.name)}占了你的座位，挣下的归你。`);
    showPage(loser, pageWith(roomId), 3);
  };

  /** Somebody of the road who is free, and about as strong. */
  const rivalOf = (player: Player): Person | undefined => {
    const seated = new Set([...current().seats.values()].map(({ holder }) => holder.rid));
    const distance = ({ power }: Person) => Math.abs(Number(power) - player.get(AttrId.Power));
    const rivals = everybody(server)
      .filter((person) => !person.player && person.awaySince === 0 && !seated.has(person.rid))
      .sort((a, b) => distance(a) - distance(b))
      .slice(0, RIVALS);
    // One of the five nearest in power, by chance; undefined if nobody is free.
    return rivals[Math.floor(server.random() * rivals.length)];
  };

  /** People of the road want the players' seats, too. */
  const challengeSeats = (): void => {
    // Looks at `event` itself, since `current` would begin one from a mere timer.
    for (const [roomId, { holder, since }] of event?.seats ?? []) {
      const { player } = holder;
      // Only players who are connected are challenged, ten minutes after sitting down at the
      // earliest, and then with a chance of 5% each minute.
      if (!player?.connection || server.seconds() - since < SAFE || server.random() > CHALLENGED) continue;
      const rival = rivalOf(player);
      if (!rival) continue;
      const own = ownSide(player);
      // The holder is the own side here, so winning means that he keeps his seat.
      const { won } = fightOut(server, own, sideOf(server, rival, own));
      if (won) tell(player, `${escapeHtml(rival.name)}想占你的座位，没占成。`);
      else sit(rival, roomId);
    }
  };
  setInterval(challengeSeats, MINUTE * 1000).unref();

  server.on(5352, (player, { page, reqType }) => {
    // 1 asks for the page with the player's own seat, or the first page if he has none; 2 asks for
    // the first free seat; otherwise `page` counts, from 1 on, so page 3 starts at seat 19.
    if (reqType === 1) showPage(player, pageWith(seatOf(player)?.[0] ?? 1), reqType);
    else if (reqType === 2) showPage(player, pageWith(firstFree()), reqType);
    else showPage(player, (Math.max(1, page) - 1) * ON_PAGE + 1, reqType);
  });

  server.on(5353, (player, { roomId }) => {
    const isFree = roomId > 0 && !current().seats.has(roomId);
    if (isFree) sit(personOfPlayer(player), roomId);
    // Answered even if the seat is taken, so that the client sees who has it.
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
    // Brings back the tries that are due before they are counted; otherwise a player could be
    // charged although one has come back.
    tries(player);
    const own = triesOf(player);
    if (own.left > 0) {
      // The clock starts with the first try spent from a full set. Later ones must not touch it,
      // or each fight would put off the next return.
      if (own.left === Number(constOf(Row.tries))) own.backAt = server.seconds() + TRY_BACK;
      own.left--;
    } else if (!take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(constOf(Row.price)) }])) return;
    const side = ownSide(player);
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.market, rewards: [] };
    // A player defends with his own line-up, while any traveller in a seat is stood in for by the
    // same guards.
    const enemies = seat.holder.player
      ? sideOf(server, seat.holder, side)
      : enemySide(server, GUARD_LINE_UP, side, 0.7);
    const { record, won } = fight(player, side, enemies, rules);
    player.send(1801, record);
    if (won) sit(personOfPlayer(player), roomId);
    player.send(5356, { myRoomId: seatOf(player)?.[0] ?? 0 });
    // Sent after victory and defeat alike, as the fight has cost a try or its price either way.
    player.send(5358, tries(player));
    showPage(player, pageWith(roomId), 3);
  });

  server.on(5357, (player, { roomId }) => player.send(5357, { roomInfo: roomOf(roomId, player) }));
}
