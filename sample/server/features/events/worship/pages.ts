/*
 * Two parts of a kite event, both working on the state of the event. One sells draws by weight for
 * material, the other hands out the presents of all login days not yet fetched.
 */
import { tell } from '../../../core/Player';
import type { Part } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { waitForDays } from '../../../kits/events/kindsDays';
import { give, times } from '../../../state/bag';
import { parseThings, textOf } from '../../../state/items';

/**
 * A client may ask for a single draw or fifty, nothing between.
 */
const COUNTS = [1, 50];

/** Each sky asks for its own material, and has prizes with weights. */
export const kites: Part = ({ server, stateOf, did }) => {
  // The fourth field of an entry is its weight and is cut off: 1_2_3_40 is drawn with weight 40
  // and returned as 1_2_3.
  const prize = (pool: number): string => {
    const entries = column(server, 'worship', pool, 'reward').split(',');
    const drawn = server.oneByWeight(entries, (entry) => Number(entry.split('_')[3]));
    return drawn!.split('_').slice(0, 3).join('_');
  };
  server.on(5523, (player, { id, times: count }) => {
    const isOffered = (stateOf(player).poolIds as number[]).includes(id) && COUNTS.includes(count);
    // Paying stands last, so an invalid request costs nothing. The material is multiplied by the
    // number of draws.
    if (!isOffered || !pay(player, times(parseThings(column(server, 'worship', id, 'material')), count))) return;
    const things = Array.from({ length: count }, () => parseThings(prize(id))).flat();
    give(player, things, null);
    player.send(5523, { id, times: count, reward: things.map(textOf).join(',') });
    did(player, 'draw', count);
  });
};

/** All kites that have come down below the tower, up to today. */
export const strayKites: Part = (event) => {
  const { server, stateOf } = event;
  waitForDays(event, { table: 'worshipsign', rewards: 'sign', taken: (_, state) => state.receivedLogin as number[] });
  server.on(5522, (player) => {
    const state = stateOf(player);
    const received = state.receivedLogin as number[];
    // On login day 4 with 1 and 2 received, this gives 3 and 4.
    const days = server.idsOf('worshipsign').filter((day) => day <= Number(state.loginDay) && !received.includes(day));
    if (days.length === 0) {
      tell(player, '今天的纸鸢已经拾走了，明天再来');
      return;
    }
    // Extends the list in the state itself, which the answer then carries.
    received.push(...days);
    give(
      player,
      days.flatMap((day) => parseThings(column(server, 'worshipsign', day, 'sign'))),
    );
    player.send(5522, { receivedLogin: received });
  });
};
