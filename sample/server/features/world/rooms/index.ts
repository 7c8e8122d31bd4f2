/*
 * Runs the seats of the event cities. Players page through numbered rooms, sit down on a free one
 * or fight its holder for it, and a timer lets people of the road challenge players who are
 * online. What changes hands goes through `sit`, which pays off whoever leaves before the map of
 * seats changes. The seats belong to the calendar's current event, while tries and the rival last
 * looked at are kept per player. Handlers change state first and build their answers afterwards,
 * so that the client sees the outcome.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { JHSJRoom } from '../../../../../src/proto/gen/types';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { enemySide, fight, fightOut, ownSide, type Side } from '../../../kits/battle/fight';
import { sideOf } from '../../../kits/battle/sideOf';
import { onCityChange, onMap } from '../../../kits/cities/jianghu';
import { take } from '../../../state/bag';
import { guildOf } from '../../../state/people/guilds';
import { everybody, type Person, personOfPlayer } from '../../../state/people/people';
import { type Calendar, calendarOf } from './Calendar';
import { firstFree, pageWith, roomsFrom, seatOf, startOfPage } from './CityEvent';
import { earned, lookHome, newSeat, payOff, stateFor } from './earnings';

/**
 * In seconds, like `server.seconds()`; the timer below needs milliseconds and multiplies by 1000.
 */
const MINUTE = 60;
const RULES = { warType: 100, stage: 0, map: FIELDS.market, rewards: [] };
const GUARD_LINE_UP = 491005;
/** How strong guards are beside those who come: who has come far himself has better ones. */
const GUARDS = { least: 0.5, perLevel: 0.004 };
const TRY_BACK = 20 * MINUTE;
/** Rows of table `jianghuconst`. */
const Row = { tries: 54, price: 56 };
/** A seat is left alone for a while; then somebody of the road may want it each minute. */
const SAFE = 10 * MINUTE;
/**
 * A chance per seat and check: at 0.05 a minute, a seat past its quiet time waits about twenty
 * minutes on average.
 */
const CHALLENGED = 0.05;
const RIVALS = 5;

/** What goes on in the event cities: guests hold seats and earn by the minute. */
export function cityEvents(server: GameServer): void {
  const calendar = calendarOf(server);
  server.atReset(() => calendar.clear());
  onMap(server, (player) => ({ jhsjState: stateFor(player, calendar.current) }));
  // No argument, 0 or anything that isn't a number reaches `begin` as undefined.
  developerCommand(server, 'cityevent', (_player, type) =>
    calendar.announce(calendar.begin(Number(type) || undefined)),
  );
  onCityChange(server, () => {
    if (calendar.running) lookHome(server, calendar.running);
  });
  // `unref` keeps this timer from holding the Node process open on its own.
  setInterval(() => challengeSeats(server, calendar), MINUTE * 1000).unref();
  pages(server, calendar);
  seats(server, calendar);
}

// ---- tries ----

const constant = (server: GameServer, row: number) => server.number('jianghuconst', row, 'args');
/**
 * `backAt` may start at 0 because it counts only while tries are missing, and `pay` sets it when
 * the first one goes.
 */
const triesOf = perPlayer(({ server }) => ({ left: constant(server, Row.tries), backAt: 0 }));

/**
 * Tries come back when somebody asks, not by a timer, so whoever reads `left` has to call this
 * first. With 3 of 5 left, `backAt` 1000 and the clock at 2500, one returns for 1000 and one for
 * 2200; then he is full and `recoverTime` is 0.
 */
function tries(player: Player) {
  const { server } = player;
  const own = triesOf(player);
  const most = constant(server, Row.tries);
  while (own.left < most && own.backAt <= server.seconds()) {
    own.left++;
    // Counts on from the time that was due, not from now, so that waiting beyond it isn't lost.
    own.backAt += TRY_BACK;
  }
  return { occupyCnt: own.left, recoverTime: own.left < most ? own.backAt : 0 };
}

/** Uses a try, or buys one; false when the player can't. */
function pay(player: Player): boolean {
  const { server } = player;
  // Brings the count up to date; otherwise he might pay for a try that has already come back.
  tries(player);
  const own = triesOf(player);
  if (own.left <= 0) return take(player, [{ type: AttrId.YuanBao, id: 0, num: constant(server, Row.price) }]);
  // The wait begins only when a full count is broken into, hence before the decrement. Later tries
  // leave a running wait as it is.
  if (own.left === constant(server, Row.tries)) own.backAt = server.seconds() + TRY_BACK;
  own.left--;
  return true;
}

// ---- the pages ----

/** Those who defend a seat: a player with his heroes, people of the road with their guards. */
const defenders = ({ server }: Player, holder: Person, own: Side): Side =>
  holder.player
    ? sideOf(server, holder, own)
    : enemySide(server, GUARD_LINE_UP, own, GUARDS.least + GUARDS.perLevel * holder.level);

/** Who is named beside the power of the defenders. */
const keeperOf = ({ player, name }: Person): string => (player ? name : `${name}的伙计`);

/**
 * The room as this player sees it. A free one has an empty `rid` and zeros, and earnings are
 * worked out for his own seat only. The power of guards is built against the viewer's side: a
 * holder of level 50 gives the factor 0.5 + 0.004 * 50 = 0.7.
 */
function roomOf(player: Player, { current }: Calendar, roomId: number): JHSJRoom {
  const { server } = player;
  const seat = current.seats.get(roomId);
  const isMe = seat?.holder.rid === player.rid;
  const things = seat && isMe ? earned(server, current, roomId, seat) : [];
  return {
    roomId,
    occupyTs: seat?.since ?? 0,
    rid: seat?.holder.rid ?? '',
    zhanl: seat ? defenders(player, seat.holder, ownSide(player)).info.zl : '0',
    playerName: seat ? keeperOf(seat.holder) : '',
    playerQuality: seat?.holder.quality ?? 0,
    armyName: seat ? (guildOf(server, seat.holder.rid)?.name ?? '') : '',
    isMe,
    myReward: things.map(({ type, id, num }) => `${type}_${id}_${num}`).join(','),
    xiakeId: seat?.holder.model ?? 0,
  };
}

function showPage(player: Player, calendar: Calendar, first: number, reqType = 3): void {
  const { current } = calendar;
  // The 0 before the spread seat numbers matters when nobody sits: `Math.max` without arguments is
  // -Infinity.
  const { seats, endTs, type } = current;
  player.send(5352, {
    endTs,
    type,
    roomInfos: roomsFrom(first).map((roomId) => roomOf(player, calendar, roomId)),
    myRoomId: seatOf(current, player.rid)?.[0] ?? 0,
    maxOccupyRoomId: Math.max(0, ...seats.keys()),
    occupyRoomCnt: seats.size,
    reqType,
    ...tries(player),
  });
}

function pages(server: GameServer, calendar: Calendar): void {
  server.on(5352, (player, { page, reqType }) => {
    const { current } = calendar;
    // 1 asks for the page with his own seat, or with room 1 if he has none; 2 for the first free
    // room; anything else goes by page number.
    const first =
      reqType === 1
        ? pageWith(seatOf(current, player.rid)?.[0] ?? 1)
        : reqType === 2
          ? pageWith(firstFree(current))
          : startOfPage(page);
    showPage(player, calendar, first, reqType);
  });
  server.on(5355, (player) => player.send(5355, {}));
  server.on(5357, (player, { roomId }) => {
    const roomInfo = roomOf(player, calendar, roomId);
    // A free room is remembered too, with an empty `rid`, so that a challenge is stopped if
    // somebody has sat down there since.
    Object.assign(rivalSeenBy(player), { roomId, rid: roomInfo.rid });
    player.send(5357, { roomInfo });
  });
}

// ---- seats ----

/** Whom somebody has looked at before he takes a seat from him, and where. */
const rivalSeenBy = perPlayer(() => ({ roomId: 0, rid: '' }));

/** Somebody sits down. His old seat is free, and who sat here has to go. */
function sit(server: GameServer, calendar: Calendar, holder: Person, roomId: number): void {
  // Doesn't check whether the room may be taken; callers do that. One person holds one seat at
  // most, because the old one goes before the new one is set.
  const { current } = calendar;
  const { seats } = current;
  const [oldRoom = 0, old] = seatOf(current, holder.rid) ?? [];
  if (old) payOff(server, current, oldRoom, old);
  if (old) seats.delete(oldRoom);
  const before = seats.get(roomId);
  if (before) payOff(server, current, roomId, before, holder);
  seats.set(roomId, newSeat(server, current, holder));
  const loser = before?.holder.player;
  // A seat that was free, or held by somebody of the road, leaves no player to tell.
  if (!loser) return;
  tell(loser, `${escapeHtml(holder.name)}占了你的座位，挣下的归你。`);
  // He may look at another page, which stays.
  loser.send(5356, { myRoomId: 0 });
  loser.send(5354, { roomInfo: roomOf(loser, calendar, roomId) });
}

/** Somebody has held his seat. */
function tellHeld({ player }: Person, rival: Person): void {
  if (player) tell(player, `${escapeHtml(rival.name)}想占你的座位，没占成。`);
}

function seats(server: GameServer, calendar: Calendar): void {
  server.on(5353, (player, { roomId }) => {
    // Settled before `sit`, since the room is taken afterwards and the answer still needs to know.
    const isFree = roomId > 0 && !calendar.current.seats.has(roomId);
    if (isFree) sit(server, calendar, personOfPlayer(player), roomId);
    else tell(player, '这个位子刚有人坐下。');
    player.send(5353, { succ: isFree, roomInfo: roomOf(player, calendar, roomId) });
    showPage(player, calendar, pageWith(roomId));
  });

  server.on(5354, (player, { roomId }) => {
    const { current } = calendar;
    const seat = current.seats.get(roomId);
    // Who has lost it meanwhile has been paid then.
    if (seat?.holder.rid === player.rid) payOff(server, current, roomId, seat);
    player.send(5354, { roomInfo: roomOf(player, calendar, roomId) });
  });

  server.on(5356, (player, { roomId }) => {
    const seat = calendar.current.seats.get(roomId);
    const seen = rivalSeenBy(player);
    // Applies only if this is the room he looked at last; a challenge without a look goes on.
    if (seen.roomId === roomId && seen.rid !== (seat?.holder.rid ?? '')) {
      tell(player, '那个位子刚换了样，再看一眼。');
      showPage(player, calendar, pageWith(roomId));
      return;
    }
    // `pay` stands last so that a free seat, or his own, costs no try. Once paid, the try is gone
    // even if he loses.
    if (!seat || seat.holder.rid === player.rid || !pay(player)) return;
    const own = ownSide(player);
    const { record, won } = fight(player, own, defenders(player, seat.holder, own), RULES);
    player.send(1801, record);
    if (won) sit(server, calendar, personOfPlayer(player), roomId);
    else tellHeld(seat.holder, personOfPlayer(player));
    player.send(5356, { myRoomId: seatOf(calendar.current, player.rid)?.[0] ?? 0 });
    player.send(5358, tries(player));
    showPage(player, calendar, pageWith(roomId));
  });
}

/** Somebody of the road who is free, and about as strong. */
function rivalOf(player: Player, { current }: Calendar): Person | undefined {
  const { server } = player;
  // Who has a seat already is left out, as `sit` would take him away from it.
  const seated = new Set([...current.seats.values()].map(({ holder }) => holder.rid));
  const distance = ({ power }: Person) => Math.abs(Number(power) - player.get(AttrId.Power));
  const rivals = everybody(server)
    .filter((person) => !person.player && person.awaySince === 0 && !seated.has(person.rid))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, RIVALS);
  return server.oneOf(rivals);
}

/** People of the road want the players' seats, too. */
function challengeSeats(server: GameServer, calendar: Calendar): void {
  // `sit` sets a key that is already there, so the loop doesn't come to the new holder as a
  // further entry.
  for (const [roomId, { holder, since }] of calendar.running?.seats ?? []) {
    const { player } = holder;
    if (!player?.connection || server.seconds() - since < SAFE || server.random() > CHALLENGED) continue;
    const rival = rivalOf(player, calendar);
    if (!rival) continue;
    const own = ownSide(player);
    // The holder is the own side here, so `won` means that he keeps his seat, the reverse of a
    // player's challenge.
    const { won } = fightOut(server, own, sideOf(server, rival, own));
    if (won) tellHeld(holder, rival);
    else sit(server, calendar, rival, roomId);
  }
}
