/*
 * Runs three gifts of one event: a daily welcome, nights lit by payments, and a great gift once
 * enough nights are lit. A payment is first matched to the table by its product and then to a
 * night that is still open. The lit nights in dayCharge decide about the great gift, which is
 * claimed by message or handed over when the event ends.
 */
import type { Part, State } from '../../../kits/events/frame';
import { column } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const NIGHTS = 3;
const WELCOME = '105_0_5,111_3008803_2';

/** Each night has its picture, which incense money lights. */
export const fires: Part = ({ server, stateOf, day, eachDay, isOn, leaves, offers }) => {
  eachDay((state) => Object.assign(state, { loginRew: false }));
  offers((player) => !stateOf(player).loginRew);
  server.on(5928, (player) => {
    const state = stateOf(player);
    if (state.loginRew) return;
    state.loginRew = true;
    give(player, parseThings(WELCOME));
    player.send(5928, { loginRew: true });
  });
  onPaid(server, (player, product) => {
    // This is the array of the state itself, so the push below is what records the night.
    const lit = stateOf(player).dayCharge as number[];
    const nights = server.idsOf('fqcollect');
    const costs = (row: number, price: 'recharge' | 'recharge1') =>
      Number(column(server, 'fqcollect', row, price)) === product;
    const any = nights.find((row) => costs(row, 'recharge') || costs(row, 'recharge1'));
    // A product that no row knows belongs to some other offer. The check for 0 matters because an
    // empty price cell also reads as 0.
    if (!any || product <= 0) return;
    const thingsOf = (row: number) => parseThings(column(server, 'fqcollect', row, 'shard'));
    const open = isOn() ? nights.filter((row) => row <= day() && !lit.includes(row)) : [];
    // A night costs something else when it is over, and it may have ended while he paid.
    const night = open.find((row) => costs(row, row === day() ? 'recharge' : 'recharge1')) ?? open[0];
    // With no night left to light, the payment still brings the things of the first row that has
    // this price, and dayCharge stays as it is.
    if (!night) {
      giveExtra(player, thingsOf(any));
      return;
    }
    lit.push(night);
    give(player, thingsOf(night));
    player.send(5930, { dayCharge: lit });
  });
  const isWaiting = (state: State) => !state.specRew && (state.dayCharge as number[]).length >= NIGHTS;
  const great = () => parseThings(column(server, 'fqcont', 18, 'args'));
  // Uses the same test as the claim below, so once specRew is set nothing more is handed over
  // here.
  leaves((_, state) => (isWaiting(state) ? great() : []));
  server.on(5929, (player) => {
    const state = stateOf(player);
    if (!isWaiting(state)) return;
    state.specRew = true;
    give(player, great());
    player.send(5929, { specRew: true });
  });
};
