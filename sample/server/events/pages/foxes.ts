/*
 * Builds the part `fires`, which greets a player once a day, lights nights for payments and gives
 * one reward for enough of them.
 */
import { give } from '../../bag';
import { perDay } from '../../days';
import { parseThings } from '../../items';
import { onPaid } from '../../paid';
import type { Part } from '../frame';
import { column } from '../kinds';

const NIGHTS = 3;
const WELCOME = '105_0_5,111_3008803_2';

/** Each night has its picture, which incense money lights. */
export const fires: Part = ({ server, stateOf, day, prepare }) => {
  const today = perDay(() => ({ greeted: false }));
  // Takes the greeting from the day's record, as the handler of 5928 leaves the state untouched.
  prepare((player, state) => {
    state.loginRew = today(player).greeted;
  });
  server.on(5928, (player) => {
    if (today(player).greeted) return;
    today(player).greeted = true;
    give(player, parseThings(WELCOME));
    player.send(5928, { loginRew: true });
  });
  onPaid(server, (player, product) => {
    const lit = stateOf(player).dayCharge as number[];
    const product0 = (night: number) =>
      Number(column(server, 'fqcollect', night, night === day() ? 'recharge' : 'recharge1'));
    // Nights to come are left out, and the first dark one with a matching price wins, so two
    // nights of equal price need two payments.
    const night = server
      .idsOf('fqcollect')
      .find((row) => row <= day() && !lit.includes(row) && product0(row) === product);
    // A payment that fits no night changes nothing here.
    if (!night) return;
    lit.push(night);
    give(player, parseThings(column(server, 'fqcollect', night, 'shard')));
    player.send(5930, { dayCharge: lit });
  });
  server.on(5929, (player) => {
    const state = stateOf(player);
    // `specRew` stays set in the state, so the reward is given once; fewer than three lit nights
    // get no answer.
    if (state.specRew || (state.dayCharge as number[]).length < NIGHTS) return;
    state.specRew = true;
    give(player, parseThings(column(server, 'fqcont', 18, 'args')));
    player.send(5929, { specRew: true });
  });
};
