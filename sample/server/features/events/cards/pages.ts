/*
 * Lets players draw cards, then cash in copies, finished sets and one great prize. Draws fill
 * `cards` in the state, and the rewards part reads that same list. A card stays in it with a
 * number of 0 once its copies are cashed in, so holding a card means being listed, whatever the
 * number. What waits at the end is reckoned by the same helpers that serve the claims.
 */
import type { WeekendCard } from '../../../../../src/proto/gen/types';
import { type Player, tell } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { drawCards } from '../../../kits/events/kindsDraws';
import { countOf, give, times } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const COUNTS = [1, 5];
/**
 * These stand where a claim otherwise names a row of `zm_extra`. The 0 is also stored in
 * `extrRewardIds` once the great prize is taken.
 */
const [BIG, COPIES] = [0, -1];
const INGOTS = 105;
const cardsOf = (state: State) => state.cards as WeekendCard[];
const isHeld = (state: State, card: number) => cardsOf(state).some(({ id }) => id === card);

/** Nine cards by chance; tokens that are missing are paid with ingots. */
export const draws: Part = ({ server, stateOf, own, did }) => {
  const past = own(() => ({ draws: 0 }));
  const payFor = (player: Player, count: number): boolean => {
    const [token] = parseThings(column(server, 'zm_cl', 1, 'args'));
    // Tokens go first: five draws with three tokens held cost those three and twice the ingots of
    // one draw.
    const held = Math.min(count, countOf(player, token!.type, token!.id));
    const ingots = (count - held) * Number(column(server, 'zm_cl', 2, 'args'));
    const price = [...times([token!], held), { type: INGOTS, id: 0, num: ingots }];
    return pay(
      player,
      price.filter(({ num }) => num > 0),
    );
  };
  server.on(2641, (player, { type }) => {
    if (!COUNTS.includes(type) || !payFor(player, type)) return;
    const state = stateOf(player);
    const cards = cardsOf(state);
    // The number of earlier draws goes in as it was before this one, so it's raised only
    // afterwards.
    const ids = drawCards(server, server.idsOf('zm_pintu'), (id) => isHeld(state, id), {
      before: past(player).draws,
      count: type,
    });
    past(player).draws += type;
    for (const id of ids) {
      const card = cards.find((other) => other.id === id);
      if (card) card.num++;
      else cards.push({ id, num: 1 });
    }
    player.send(2641, { ids });
    did(player, 'draw', type);
  });
};

/** What waits on the cards, what their rows and columns bring, and the great prize. */
export const rewards: Part = ({ server, stateOf, leaves }) => {
  const copies = (state: State) =>
    cardsOf(state)
      .filter(({ num }) => num > 0)
      .flatMap(({ id, num }) => times(parseThings(column(server, 'zm_pintu', id, 'reward')), num));
  // `qishu` picks the column: 1 reads `reward1`, whose choices are parted by semicolons.
  const offered = (state: State) =>
    server.idsOf('zm_dj').flatMap((id) => column(server, 'zm_dj', id, `reward${state.qishu}`).split(';'));
  const cardsFor = (id: number) =>
    id === BIG ? server.idsOf('zm_pintu') : column(server, 'zm_extra', id, 'jqpt').split('_').map(Number);
  // The great prize needs all cards of `zm_pintu`, any other reward just those its own row names.
  const isWaiting = (state: State, id: number) =>
    !(state.extrRewardIds as number[]).includes(id) && cardsFor(id).every((card) => isHeld(state, card));
  const rewardOf = (state: State, id: number) =>
    id === BIG ? String(state.superReward) : column(server, 'zm_extra', id, 'extrarew');
  leaves((_, state) => {
    const lines = server.idsOf('zm_extra').filter((id) => isWaiting(state, id));
    // Whoever hasn't chosen gets the first on offer.
    const great = isWaiting(state, BIG) ? rewardOf(state, BIG) || offered(state)[0]! : '';
    return [...copies(state), ...lines.flatMap((id) => parseThings(rewardOf(state, id))), ...parseThings(great)];
  });
  server.on(2642, (player, { id }) => {
    const state = stateOf(player);
    if (id === COPIES) {
      give(player, copies(state));
      // Cards are emptied, not removed: sets and the great prize still need them. A second claim
      // finds no copies to give.
      for (const card of cardsOf(state)) card.num = 0;
    } else {
      const reward = rewardOf(state, id);
      // `superReward` is empty until something is chosen, so the great prize can't be claimed
      // before that.
      if (!reward || !isWaiting(state, id)) return;
      (state.extrRewardIds as number[]).push(id);
      give(player, parseThings(reward));
    }
    player.send(2642, { id });
    player.send(2640, state as never);
  });
  server.on(2645, (player, { selectReward }) => {
    const state = stateOf(player);
    // The choice may be changed until the great prize is taken, and only to something on offer.
    if (!offered(state).includes(selectReward) || (state.extrRewardIds as number[]).includes(BIG)) {
      tell(player, '这一份已经定下了');
      return;
    }
    state.superReward = selectReward;
    player.send(2645, { selectReward });
  });
};
