/*
 * Runs an event's number draw, from the points that earn a ticket to the prizes. Deeds raise
 * `activePoint` in the player's state until a ticket number is drawn, while the course of the
 * evening lies in `draw`, which all players share. The first ticket holder to come in starts a
 * chain of timers: `goOn` waits, `drawNext` draws one prize and calls `goOn` again, until the last
 * prize is drawn and `payOut` rewards the holders. A reset stops the chain and starts with an
 * empty draw.
 */
import type { WinData, WinPeople } from '../../../../src/proto/gen/types';
import { give } from '../../bag';
import { parseThings } from '../../items';
import type { Player } from '../../Player';
import { personOfPlayer, travellersOf } from '../../people';
import { onDeed } from '../deeds';
import type { Part, State } from '../frame';
import { column } from '../kinds';

const [WAITING, DRAWING, , OVER] = [0, 1, 2, 3];
const FULL = 100;
const A_DEED = 10;
const DIGITS = 6;
/** The evening begins as soon as somebody with a ticket is there: nobody has to wait for it. */
const SECONDS = { first: 12, between: 14 };

/** By day points for all that players do, in the evening prizes for the last digits of their tickets. */
export const numberDraw: Part = ({ server, stateOf, isOn, prepare }) => {
  const inside = new Set<Player>();
  let timer: NodeJS.Timeout | undefined;
  let draw = {
    crossDraw: WAITING as number,
    winData: [] as WinData[],
    nextTime: 0,
    info: undefined as WinPeople | undefined,
  };

  // The waiting timer has to go together with the old draw, or `drawNext` would carry on with the
  // new, empty one.
  server.atReset(() => {
    clearTimeout(timer);
    timer = undefined;
    inside.clear();
    draw = { crossDraw: WAITING, winData: [], nextTime: 0, info: undefined };
  });
  // Copies the shared draw into the player's state, so that the answer which opens the event shows
  // how far the evening has come.
  prepare((_, state) => {
    Object.assign(state, draw);
  });

  // Who lost the connection stays in `inside` and is just passed over here.
  const here = () => [...inside].filter(({ connection }) => connection);
  const has = (state: State) => Number(state.isJoin) > 0;
  // Zeros in front keep every ticket at six digits: 307 becomes 000307, which can then be compared
  // by its ending.
  const ticketOf = (state: State) => String(state.number).padStart(DIGITS, '0');
  const tell = (player: Player) => {
    const { number, isJoin } = stateOf(player);
    // The message calls `nextTime` by the name `time`, and `info` is left out until there is a
    // main winner.
    const { nextTime: time, info, ...rest } = draw;
    player.send(5984, { ...rest, time, number: Number(number), isJoin: Number(isJoin), ...(info && { info }) });
  };

  onDeed(server, (player) => {
    const state = stateOf(player);
    const points = Number(state.activePoint);
    // Ten deeds of 10 points fill the 100. The tenth goes on to draw the ticket, and later deeds
    // end here, so a full player isn't given a second number.
    if (!isOn() || points >= FULL) return;
    state.activePoint = points + A_DEED;
    player.send(5983, { activePoint: points + A_DEED, activePointRew: state.activePointRew as number[] });
    if (points + A_DEED < FULL) return;
    Object.assign(state, { isJoin: 1, number: Math.floor(server.random() * 10 ** DIGITS) });
    tell(player);
  });

  server.on(5983, (player) => {
    const state = stateOf(player);
    const claimed = state.activePointRew as number[];
    // One request claims every step that has been reached and not yet fetched; it names none
    // itself.
    const reached = server
      .idsOf('zn_active')
      .filter(
        (id) => !claimed.includes(id) && Number(column(server, 'zn_active', id, 'active')) <= Number(state.activePoint),
      );
    if (reached.length === 0) return;
    claimed.push(...reached);
    give(
      player,
      reached.flatMap((id) => parseThings(column(server, 'zn_active', id, 'reward'))),
    );
    player.send(5983, { activePoint: Number(state.activePoint), activePointRew: claimed });
  });

  const digitsOf = (id: number) => Number(column(server, 'zn_lottery', id, 'length'));
  // A prize with two digits and the number 7 reads 07, so ticket 000307 wins it and 000317 does
  // not.
  const numberOf = ({ id, number }: WinData) => String(number).padStart(digitsOf(id), '0');

  /** Who holds a ticket that ends so, and people of the road. */
  const winnersOf = (win: WinData): WinPeople[] => {
    const players = [...server.players.values()]
      .filter((player) => has(stateOf(player)) && ticketOf(stateOf(player)).endsWith(numberOf(win)))
      .map((player) => {
        const { name, head, frame, quality } = personOfPlayer(player);
        return { name, head, headBox: frame, quality, number: Number(stateOf(player).number) };
      });
    // The slice moves and grows with the id: prize 2 takes the travellers at 2 to 5, prize 3 those
    // at 3 to 8.
    const others = travellersOf(server)
      .slice(win.id, win.id * 3)
      .map(({ name, modelId, zizhi }) => ({ name, head: modelId, headBox: 0, quality: zizhi, number: win.number }));
    // For prize 1 the road is named only if no player has won it.
    return win.id === 1 && players.length > 0 ? players : [...players, ...others];
  };

  // Goes through all players of the server, also those who have left the page; what counts is the
  // ticket.
  const payOut = () => {
    for (const player of server.players.values()) {
      if (!has(stateOf(player))) continue;
      const win = draw.winData.find((one) => ticketOf(stateOf(player)).endsWith(numberOf(one)));
      // A ticket without any hit gets the reward of the table's last row.
      const prize = win?.id ?? server.idsOf('zn_lottery').at(-1)!;
      give(player, parseThings(column(server, 'zn_lottery', prize, 'reward')));
    }
  };

  const drawNext = () => {
    // The number of prizes drawn is also the position of the next one, counted from the end: with
    // prizes 1, 2 and 3, the order is 3, 2, 1.
    const drawn = draw.winData.length;
    const prizes = server.idsOf('zn_lottery').filter((id) => digitsOf(id) > 0);
    const id = prizes.at(-1 - drawn)!;
    const win = { id, number: Math.floor(server.random() * 10 ** digitsOf(id)) };
    const isLast = drawn + 1 === prizes.length;
    draw.winData.push(win);
    // `goOn` sets this too, but runs only after the messages below, which already need the time.
    draw.nextTime = server.seconds() + SECONDS.between;
    if (isLast) Object.assign(draw, { crossDraw: OVER, info: winnersOf(win)[0] });
    for (const player of here()) {
      const { crossDraw, nextTime: time, info } = draw;
      const number = Number(stateOf(player).number);
      player.send(5992, { number, winData: win, time, crossDraw, ...(info && { bigRew: info }) });
    }
    if (isLast) payOut();
    else goOn(SECONDS.between);
  };

  const goOn = (seconds: number) => {
    draw.nextTime = server.seconds() + seconds;
    timer = setTimeout(drawNext, seconds * 1000);
    // A waiting draw alone does not keep the process running.
    timer.unref();
  };

  server.on(5990, (player) => {
    inside.add(player);
    // Only the first holder finds the draw waiting, so no second chain of timers starts. The
    // answer follows afterwards and already carries the start time.
    if (draw.crossDraw === WAITING && has(stateOf(player))) {
      draw.crossDraw = DRAWING;
      goOn(SECONDS.first);
    }
    tell(player);
  });
  server.on(5993, (player) => {
    inside.delete(player);
  });
  // A prize that has not been drawn yet gives an empty list.
  server.on(5991, (player, { id }) => {
    const win = draw.winData.find((one) => one.id === id);
    player.send(5991, { people: win ? winnersOf(win) : [] });
  });
};
