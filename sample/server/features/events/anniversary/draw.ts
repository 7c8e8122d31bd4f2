/*
 * Turns deeds into points, points into a ticket and tickets into prizes. A player who reaches 100
 * points before the evening gets a six-digit number; at the set time `drawLater` and `drawNext`
 * call each other in turn until each prize has its number, and then `payOut` serves all ticket
 * holders at once. The draw is one shared object that `drawOf` renews when the day changes, while
 * points, claims and tickets lie in each player's own state. `inside` only decides who sees the
 * draw live and who gets his prize by letter.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { WinData, WinPeople } from '../../../../../src/proto/gen/types';
import { atEachHour } from '../../../core/ends';
import type { Player } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { hasSystem } from '../../../state/offerDots';
import { post } from '../../../state/people/mail';
import { personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';

const [WAITING, DRAWING, , OVER] = [0, 1, 2, 3];
/** Row of table `mail`. */
const DRAWN = 200;
const FULL = 100;
const A_DEED = 10;
const DIGITS = 6;
/** The prize that only one wins. */
const GRAND = 1;
/** The draw begins at two minutes past nine in the evening. */
const BEGINS = (21 * 60 + 2) * 60;
/** Seconds between two prizes. */
const PAUSE = 14;

interface Draw {
  /**
   * The event day these results belong to; a different day makes them stale.
   */
  day: number;
  crossDraw: number;
  /**
   * In the order of drawing, so its length also tells which prize comes next.
   */
  winData: WinData[];
  nextTime: number;
  /**
   * Set only with the last prize: the first of its winners.
   */
  info?: WinPeople;
}

/** By day points for all that players do, in the evening prizes for the last digits of their tickets. */
export const numberDraw: Part = ({ server, stateOf, isOn, day, prepare, eachDay, leaves, shared, onDeed, title }) => {
  // Filled by 5990 and emptied by 5993. A lost connection does not remove anybody, so `here`
  // filters those out.
  const inside = new Set<Player>();
  server.atReset(() => inside.clear());
  const latest = shared((): Draw => ({ day: 0, crossDraw: WAITING, winData: [], nextTime: 0 }));
  /** What has been drawn today. */
  const drawOf = (): Draw => {
    const draw = latest();
    // The renewal happens on the first access of a new day, so read the draw through this
    // function. `info` is named although undefined, as otherwise yesterday's winner would stay in
    // the object.
    if (draw.day !== day()) {
      Object.assign(draw, { day: day(), crossDraw: WAITING, winData: [], nextTime: 0, info: undefined });
    }
    return draw;
  };
  eachDay((state) => Object.assign(state, { activePoint: 0, activePointRew: [], isJoin: 0, number: 0 }));
  prepare((_, state) => {
    const { crossDraw, winData, nextTime, info } = drawOf();
    Object.assign(state, { crossDraw, winData, nextTime, info });
  });

  const here = () => [...inside].filter(({ connection }) => connection);
  /** What somebody did before the event opened to him counts from then on. */
  const hasTicket = (player: Player) => Number(stateOf(player).isJoin) > 0 && hasSystem(player, SysId.ACT_ZHOU_NIAN);
  const ticketOf = (state: State) => String(state.number).padStart(DIGITS, '0');
  const tell = (player: Player) => {
    const { number, isJoin } = stateOf(player);
    const { crossDraw, winData, nextTime: time, info } = drawOf();
    player.send(5984, {
      crossDraw,
      winData,
      time,
      number: Number(number),
      isJoin: Number(isJoin),
      ...(info && { info }),
    });
  };

  onDeed((player) => {
    const state = stateOf(player);
    const points = Number(state.activePoint);
    // Also keeps the ticket to one a day: only the deed that lifts 90 to 100 gets past both
    // checks, and later ones stop here.
    if (points >= FULL) return;
    state.activePoint = points + A_DEED;
    player.send(5983, { activePoint: points + A_DEED, activePointRew: state.activePointRew as number[] });
    // Who comes to it after the draw has begun finds no tickets left; there are others tomorrow.
    if (points + A_DEED < FULL || drawOf().crossDraw !== WAITING) return;
    // 100000 plus 0 to 899999 gives 100000 to 999999, so a ticket has six digits without a leading
    // zero.
    const first = 10 ** (DIGITS - 1);
    Object.assign(state, { isJoin: 1, number: first + Math.floor(server.random() * 9 * first) });
    tell(player);
  });

  const reachedBy = (state: State) =>
    server
      .idsOf('zn_active')
      .filter(
        (id) =>
          !(state.activePointRew as number[]).includes(id) &&
          Number(column(server, 'zn_active', id, 'active')) <= Number(state.activePoint),
      );
  const stepsOf = (ids: readonly number[]) =>
    ids.flatMap((id) => parseThings(column(server, 'zn_active', id, 'reward')));
  // The steps that were reached but not claimed, worked out just as for a claim.
  leaves((_, state) => stepsOf(reachedBy(state)));
  server.on(5983, (player) => {
    const state = stateOf(player);
    const claimed = state.activePointRew as number[];
    const reached = reachedBy(state);
    if (reached.length === 0) return;
    // `claimed` is the array in the state itself, so the push marks the steps as taken and a
    // second request finds nothing.
    claimed.push(...reached);
    give(player, stepsOf(reached));
    player.send(5983, { activePoint: Number(state.activePoint), activePointRew: claimed });
  });

  const digitsOf = (id: number) => Number(column(server, 'zn_lottery', id, 'length'));
  // Leading zeros count: number 7 with length 2 is `07`, which fits a ticket ending in 07 but not
  // one ending in 17.
  const numberOf = ({ id, number }: WinData) => String(number).padStart(digitsOf(id), '0');

  /** Who holds a ticket that ends so, and people of the road. */
  const winnersOf = (win: WinData): WinPeople[] => {
    const players = [...server.players.values()]
      .filter((player) => hasTicket(player) && ticketOf(stateOf(player)).endsWith(numberOf(win)))
      .map((player) => {
        const { name, head, frame, quality } = personOfPlayer(player);
        return { name, head, headBox: frame, quality, number: Number(stateOf(player).number) };
      });
    // The slice depends on the prize: id 1 takes one traveller, id 2 takes places 2 to 5, id 3
    // takes places 3 to 8.
    const others = travellersOf(server)
      .slice(win.id, win.id === GRAND ? GRAND + 1 : win.id * 3)
      .map(({ name, modelId, zizhi }) => ({ name, head: modelId, headBox: 0, quality: zizhi, number: win.number }));
    // A real holder of the grand number takes the traveller's place; with the other prizes both
    // are listed.
    return win.id === GRAND && players.length > 0 ? players : [...players, ...others];
  };

  const payOut = () => {
    const { winData } = drawOf();
    // Runs over all players the server holds, not just those watching. A ticket without a matching
    // number gets the last row of the table.
    for (const player of server.players.values()) {
      if (!hasTicket(player)) continue;
      const ticket = ticketOf(stateOf(player));
      const win = winData.find((one) => ticket.endsWith(numberOf(one)));
      const prize = win?.id ?? server.idsOf('zn_lottery').at(-1)!;
      const things = parseThings(column(server, 'zn_lottery', prize, 'reward'));
      if (here().includes(player)) give(player, things);
      else post(player, DRAWN, [title], things);
    }
  };

  /** Each prize ends with a digit of its own: a ticket counts once, and the first prize drawn is the smallest. */
  const newNumber = (id: number): number => {
    const taken = drawOf().winData.map(({ number }) => number % 10);
    // There must be a digit left, so this scheme serves ten prizes at most.
    const free = Array.from({ length: 10 }, (_, digit) => digit).filter((digit) => !taken.includes(digit));
    const last = free[Math.floor(server.random() * free.length)]!;
    // With length 3 the front part is 0 to 99: 5 and last digit 3 make 53, written `053` when
    // compared.
    return 10 * Math.floor(server.random() * 10 ** (digitsOf(id) - 1)) + last;
  };

  const drawNext = () => {
    // An event that has closed between two prizes stops the chain here, as nothing schedules the
    // next one.
    if (!isOn()) return;
    const draw = drawOf();
    const prizes = server.idsOf('zn_lottery').filter((id) => digitsOf(id) > 0);
    // Counts from the end of the table: of prizes 1, 2 and 3 the first call takes 3, then 2, then
    // 1.
    const id = prizes.at(-1 - draw.winData.length)!;
    const win = { id, number: newNumber(id) };
    draw.winData.push(win);
    const isLast = draw.winData.length === prizes.length;
    // Either branch updates `draw` before the messages go out, so players get the new state and
    // the time of the next prize.
    if (isLast) Object.assign(draw, { crossDraw: OVER, info: winnersOf(win)[0] });
    else drawLater();
    for (const player of here()) {
      const { crossDraw, nextTime: time, info } = draw;
      const number = Number(stateOf(player).number);
      player.send(5992, { number, winData: win, time, crossDraw, ...(info && { bigRew: info }) });
    }
    if (isLast) payOut();
  };
  const drawLater = () => {
    const draw = drawOf();
    // Leaving WAITING also closes the giving of tickets, 14 seconds before the first number is
    // known.
    Object.assign(draw, { crossDraw: DRAWING, nextTime: server.seconds() + PAUSE });
    server.at(draw.nextTime, drawNext);
  };
  atEachHour(server, BEGINS, () => {
    if (!isOn() || day() < 1) return;
    drawLater();
    for (const player of here()) tell(player);
  });

  server.on(5990, (player) => {
    inside.add(player);
    tell(player);
  });
  server.on(5993, (player) => {
    inside.delete(player);
  });
  server.on(5991, (player, { id }) => {
    // A prize not drawn yet today has no entry, and the answer is an empty list.
    const win = drawOf().winData.find((one) => one.id === id);
    player.send(5991, { people: win ? winnersOf(win) : [] });
  });
};
