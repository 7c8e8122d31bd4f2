/*
 * Supplies the harvest event with its fields, its golden card, the ears paid for a score and the
 * shop's layers. The golden card gives daily rations and keeps the last day fetched apart from the
 * state, while the layer is worked out from the purchases.
 */
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, count, listOf, pay } from '../../../kits/events/kinds';
import { allOf, paidOnce } from '../../../kits/events/kindsDays';
import { mostPoints } from '../../../kits/runnerScore';
import { give } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';

const FIELDS = 12;

/** One tool cuts one field. */
export const fields: Part = ({ server, stateOf }) => {
  server.on(5553, (player, { site }) => {
    const state = stateOf(player);
    const cut = state.havedharvest as number[];
    // A field is cut once, and the tool is paid only after the site has passed, so a repeated or
    // odd site costs nothing.
    const isRipe = Number.isInteger(site) && site >= 1 && site <= FIELDS && !cut.includes(site);
    if (!isRipe || !pay(player, parseThings(column(server, 'maycont', 1, 'args')))) return;
    cut.push(site);
    state.harvestTimes = cut.length;
    player.send(5553, { site, harvestTimes: cut.length });
  });
};

export const goldenCard: Part = (event) => {
  const { server, stateOf, day, eachDay, own, leaves } = event;
  const product = () => Number(column(server, 'maycont', 13, 'args'));
  eachDay((state) => Object.assign(state, { cardTodayReward: false }));
  /** The last day whose ration he has had. Who buys the card late pays as much, so he gets the earlier ones, too. */
  const fed = own(() => ({ day: 0 }));
  // Gives the rations of all days after the last fetched one up to today. A card bought on day 4
  // with nothing fetched brings days 1 to 4 at once; without the card there are none.
  const rations = (player: Player, state: State) =>
    server
      .idsOf('maygoldencard')
      .filter((id) => state.card && id > fed(player).day && id <= day())
      .flatMap((id) => parseThings(column(server, 'maygoldencard', id, 'displayreward')));
  // The same rule names what is left over, so unfetched rations of past days aren't lost.
  leaves(rations);
  paidOnce({
    product,
    field: 'card',
    brings: () => allOf(server, 'maygoldencard', 'displayreward'),
    tells: 5551,
    answer: (state) => state,
  })(event);
  server.on(5552, (player) => {
    const state = stateOf(player);
    if (!state.card || state.cardTodayReward) {
      tell(player, state.card ? '今天的口粮领过了' : '还没有请牌');
      return;
    }
    state.cardTodayReward = true;
    give(player, rations(player, state));
    // Has to come after `rations` was read; set earlier, it would leave no day to give.
    fed(player).day = day();
    player.send(5552, { reward: true });
  });
};

/** Ears for a score, by bands; each has its price. */
export function ears(server: GameServer, score: number): Thing {
  // Each band pays for the part of the score inside it, rounded up, and a band above the score
  // gives 0. With bands 0_100 at 10 and 100_300 at 20, a score of 150 brings 10 + 3 = 13 ears.
  const num = server.idsOf('mayrun').reduce((sum, id) => {
    const [low = 0, high = 0] = column(server, 'mayrun', id, 'range').split('_').map(Number);
    return sum + Math.max(0, Math.ceil((Math.min(score, high) - low) / Number(column(server, 'mayrun', id, 'bili'))));
  }, 0);
  return { type: 111, id: 3008704, num };
}

export const mostEars = (server: GameServer): number => mostPoints(server, 'may');

/** The highest layer in which something was bought. */
export function highestLayer(state: State, { server }: Player): { nowLayor: number } {
  const bought = listOf(state, 'shop').filter((item) => count(item, 'num') > 0);
  // The leading 0 is the answer when nothing was bought; Math.max of an empty list would be
  // -Infinity.
  return { nowLayor: Math.max(0, ...bought.map(({ id }) => Number(column(server, 'mayshop', id, 'layer')))) };
}

export const layers: Part = ({ prepare }) =>
  prepare((player, state) => {
    // Worked out anew from the shop entries at each preparation, so it can't drift from them.
    Object.assign(state, highestLayer(state, player));
  });
