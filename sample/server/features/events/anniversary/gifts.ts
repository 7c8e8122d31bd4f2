/*
 * Runs two parts of an event over the state that it keeps for a player. The first draws three rows
 * once a player has pointed at a place, stores them in `loginRew` and gives the row at that place;
 * a filled `loginRew` bars a second try until the next day empties it. The second waits for
 * payments, finds the gifts that belong to the product and notes their ids in `feedBackBuy`.
 */
import type { Part } from '../../../kits/events/frame';
import { column } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const PLACES = 3;
/** What the window calls usual, occasional and rare. */
const WEIGHTS: Readonly<Record<string, number>> = { 1: 6, 2: 3, 3: 1 };

/** Three bowls upside down, of which one is turned each day. */
export const bowls: Part = ({ server, stateOf, eachDay, offers }) => {
  eachDay((state) => Object.assign(state, { loginRew: '', site: -1 }));
  offers((player) => !stateOf(player).loginRew);
  server.on(5982, (player, { site }) => {
    if (stateOf(player).loginRew || site < 0 || site >= PLACES) return;
    const rows: number[] = [];
    // Rows already drawn are left out of the next round, so the three differ. A type without a
    // weight counts as 0.
    while (rows.length < PLACES) {
      const rest = server.idsOf('zn_flop').filter((row) => !rows.includes(row));
      rows.push(server.oneByWeight(rest, (row) => WEIGHTS[column(server, 'zn_flop', row, 'type')] ?? 0)!);
    }
    // With rows 4, 2 and 7 and site 1, the player gets row 2, and '4_2_7' goes out so that the
    // other two can be shown as well.
    const answer = { loginRew: rows.join('_'), site };
    Object.assign(stateOf(player), answer);
    give(player, parseThings(column(server, 'zn_flop', rows[site]!, 'reward')), null);
    player.send(5982, answer);
  });
};

/** Three gifts, one by one or all together. */
export const bundle: Part = ({ server, stateOf, isOn }) => {
  onPaid(server, (player, product) => {
    const state = stateOf(player);
    const bought = state.feedBackBuy as number[];
    const all = server.idsOf('zn_gift');
    const isAll = product === Number(column(server, 'zn_const', 1, 'args'));
    const wanted = all.filter((id) => isAll || Number(column(server, 'zn_gift', id, 'chongzhi')) === product);
    if (wanted.length === 0) return;
    const things = wanted.flatMap((id) => parseThings(column(server, 'zn_gift', id, 'reward')));
    // The payment has been made by now, so it still brings its things when the event is off or
    // nothing in it is new; the state then stays as it was.
    if (!isOn() || wanted.every((id) => bought.includes(id))) {
      giveExtra(player, things);
      return;
    }
    // Ids bought before are skipped, so the list holds none twice.
    bought.push(...wanted.filter((id) => !bought.includes(id)));
    if (isAll) state.isPack = true;
    give(player, things);
    player.send(5985, { feedBackBuy: bought, isPack: Boolean(state.isPack) });
  });
};
