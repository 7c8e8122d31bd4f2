/*
 * Supplies the two parts of the lantern event that the kit doesn't have. One sells lanterns in
 * bulk and counts them as score, the other leads through the riddles of the day.
 */
import type { Part } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { eachDay } from '../../../kits/events/kindsDays';
import { give, times } from '../../../state/bag';
import { parseThings, type Thing, textOf } from '../../../state/items';

/**
 * Most lanterns in one request, which also bounds the list of finds built for it.
 */
const MOST = 50;

/** What lies below every lantern, and what lies there now and then. */
const COIN: Thing = { type: 111, id: 3008626, num: 2 };
const FINDS = ['106_0_3000', '111_3001101_1', '105_0_5', '111_3000020_1'];
const RIGHT = '105_0_5,111_3008622_1';
const WRONG = '106_0_20000';

export const lamps: Part = ({ server, stateOf, did }) => {
  server.on(2621, (player, { type }) => {
    const state = stateOf(player);
    // The range is written as a negation so that NaN is refused too. It is checked before `pay`,
    // so a bad number costs nothing. Ten lanterns cost ten times the price and bring 10 score, 20
    // coins and ten finds, each drawn on its own.
    if (
      !(type >= 1 && type <= MOST) ||
      !pay(player, times(parseThings(column(server, 'lanterncont', 1, 'args')), type))
    )
      return;
    state.score = Number(state.score) + type;
    const finds = Array.from({ length: type }, () => server.oneOf(FINDS)!);
    const rewards = [{ ...COIN, num: COIN.num * type }, ...parseThings(finds.join(','))];
    give(player, rewards);
    player.send(2621, { rewards: rewards.map(textOf).join(','), score: Number(state.score) });
    did(player, 'draw', type);
  });
};

/** The riddles of a day, one after the other. */
export const riddles: Part = (event) => {
  const { server, stateOf, day } = event;
  const ofDay = () =>
    server.idsOf('lanternguess').filter((id) => Number(column(server, 'lanternguess', id, 'day')) === day());
  eachDay(() => ({ guessId: ofDay()[0] ?? 0 }))(event);
  server.on(2622, (player, { answer }) => {
    const state = stateOf(player);
    const id = Number(state.guessId);
    if (id === 0) return;
    // A wrong answer brings the smaller reward and moves on as well, so no riddle can be tried
    // twice.
    const reward = Number(column(server, 'lanternguess', id, 'right')) === answer ? RIGHT : WRONG;
    const today = ofDay();
    // After the last riddle the index runs past the list and `guessId` becomes 0, which stops
    // further answers until another day sets it.
    state.guessId = today[today.indexOf(id) + 1] ?? 0;
    give(player, parseThings(reward), null);
    player.send(2622, { guessId: Number(state.guessId), reward });
  });
};
