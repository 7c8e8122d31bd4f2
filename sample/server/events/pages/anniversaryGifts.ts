/*
 * Builds two parts of an event: a daily pick among three bowls, and gifts that payments unlock.
 * Both write their result into the player's event state and then send the changed fields.
 */
import { give } from '../../bag';
import { parseThings } from '../../items';
import { perPlayer } from '../../Player';
import { onPaid } from '../../paid';
import type { Part } from '../frame';
import { column } from '../kinds';

const PLACES = 3;

/** Three bowls upside down, of which one is turned each day. */
export const bowls: Part = ({ server, stateOf, day, prepare }) => {
  // Day 0 lies before the event's first, so a new player can turn a bowl at once.
  const turned = perPlayer(() => ({ day: 0 }));
  prepare((player, state) => {
    // Clears the last pick until today's bowl is turned; after that the days are equal and the
    // pick stays visible.
    if (turned(player).day < day()) Object.assign(state, { loginRew: '', site: -1 });
  });
  server.on(5982, (player, { site }) => {
    const own = turned(player);
    if (own.day >= day() || site < 0 || site >= PLACES) return;
    own.day = day();
    // A copy, because `splice` takes each drawn row out so that no two bowls hold the same one.
    const rest = [...server.idsOf('zn_flop')];
    const rows = Array.from({ length: PLACES }, () => rest.splice(Math.floor(server.random() * rest.length), 1)[0]!);
    const answer = { loginRew: rows.join('_'), site };
    Object.assign(stateOf(player), answer);
    give(player, parseThings(column(server, 'zn_flop', rows[site]!, 'reward')), null);
    player.send(5982, answer);
  });
};

/** Three gifts, one by one or all together. */
export const bundle: Part = ({ server, stateOf, isOn }) => {
  onPaid(server, (player, product) => {
    if (!isOn()) return;
    const state = stateOf(player);
    const bought = state.feedBackBuy as number[];
    const all = server.idsOf('zn_gift');
    const isAll = product === Number(column(server, 'zn_const', 1, 'args'));
    const wanted = all.filter((id) => isAll || Number(column(server, 'zn_gift', id, 'chongzhi')) === product);
    if (wanted.length === 0) return;
    // Only new ids join the list, while the goods below are given for all of `wanted`.
    bought.push(...wanted.filter((id) => !bought.includes(id)));
    if (isAll) state.isPack = true;
    give(
      player,
      wanted.flatMap((id) => parseThings(column(server, 'zn_gift', id, 'reward'))),
    );
    player.send(5985, { feedBackBuy: bought, isPack: Boolean(state.isPack) });
  });
};
