/*
 * Holds two parts that meet in the field point: forging earns it and the shop spends it. A request
 * to forge is paid for first, then luck is rolled, progress is turned into rounds and the new
 * totals are sent. Prices, goals and limits come from tables, while the worth of a blow stands
 * here.
 */
import { tell } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, pay, payPoints } from '../../../kits/events/kinds';
import { give, times } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const MOST = 50;
export const STAGE = 1;
const A_BLOW = { value: 10, points: 2 };

/** Every so many blows hit well, and count so many times. */
const LUCK = { each: 6, times: [2, 3, 5] };

export const forging: Part = ({ server, stateOf, eachDay, offers, did }) => {
  // free counts the tries already used, so setting it to 0 gives them back.
  eachDay((state) => Object.assign(state, { free: 0 }));
  const setting = (name: string) => column(server, 'artifactactivity', STAGE, name);
  const hasFree = (state: State) => Number(state.free) < Number(setting('free'));
  offers((player) => hasFree(stateOf(player)));
  server.on(4452, (player, { type }) => {
    const state = stateOf(player);
    // A free try covers a single blow only; ten blows cost the full price even while a free one is
    // left.
    const isFree = type === 1 && hasFree(state);
    // Checked before paying, because the price is multiplied by type.
    if (type < 1 || type > MOST) {
      tell(player, '残铁用完了');
      return;
    }
    if (!isFree && !pay(player, times(parseThings(setting('consume')), type))) return;
    if (isFree) state.free = Number(state.free) + 1;
    const critical = Array.from({ length: type }, () =>
      Math.floor(server.random() * LUCK.each) === 0 ? server.oneOf(LUCK.times)! : 0,
    );
    // A 0 in critical is a plain blow and counts once. With [0, 3, 0] the sum is 1 + 3 + 1 = 5,
    // which brings 50 progress and 10 points.
    const blows = critical.reduce((sum, luck) => sum + (luck || 1), 0);
    state.progress = Number(state.progress) + blows * A_BLOW.value;
    state.point = Number(state.point) + blows * A_BLOW.points;
    const goals = setting('RoundPoint').split('_').map(Number);
    let big = 0;
    // What exceeds a goal is carried over, so one request can finish several rounds. With goals
    // 100 and 200 and a progress of 350, 250 and then 50 remain, and round 2 sets big. Later
    // rounds repeat the last goal without setting big again. Goals must be above 0 for the loop to
    // end.
    for (;;) {
      const goal = goals[Number(state.round)] ?? goals.at(-1)!;
      if (Number(state.progress) < goal) break;
      state.progress = Number(state.progress) - goal;
      state.round = Number(state.round) + 1;
      if (Number(state.round) === goals.length) big = 1;
    }
    if (big) give(player, parseThings(setting('BigReward')), null);
    const { round, progress, point, free } = state as Record<string, number>;
    player.send(4452, { round: round!, progress: progress!, point: point!, free: free!, critical, type, big });
    did(player, 'draw', type);
  });
};

export const shop: Part = ({ server, stateOf }) => {
  server.on(4455, (player, { id, num }) => {
    const state = stateOf(player);
    const bought = state.goodsBuys as { key: number; value: number }[];
    // A new entry joins the list only after the payment, so a refused purchase leaves no trace in
    // goodsBuys.
    const known = bought.find(({ key }) => key === id) ?? { key: id, value: 0 };
    const limit = Number(column(server, 'artifactactivityshop', id, 'num'));
    // A limit of 0 means no limit. With a limit of 5 and 3 bought, 2 more pass and 3 more do not.
    if (!server.row('artifactactivityshop', id) || num < 1 || (limit > 0 && known.value + num > limit)) return;
    const price = times(parseThings(column(server, 'artifactactivityshop', id, 'payID')), num);
    if (!payPoints(player, state, 'point', price)) return;
    if (!bought.includes(known)) bought.push(known);
    known.value += num;
    give(player, times(parseThings(column(server, 'artifactactivityshop', id, 'reward')), num));
    player.send(4455, { update: known, point: Number(state.point) });
  });
};
