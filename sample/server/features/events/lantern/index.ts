/*
 * Declares the seven-day lantern event from two parts of its own and two from the kit. They share
 * one state: the lamps raise `score`, and the shop sends the same field back with its answer. The
 * riddles keep their place in `guessId`, where 0 stands for no riddle.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop } from '../../../kits/events/kinds';
import { lamps, riddles } from './pages';

/** Lanterns to light, and riddles on them. */
export const lantern = sampleEvent({
  name: 'Act230102',
  system: SysId.ACT_YUANXIAO23,
  days: 7,
  ask: 2620,
  state: { score: 0, guessId: 0, giftList: [], exchangeList: [] },
  parts: [
    lamps,
    riddles,
    packs({
      table: 'lanternre',
      list: 'giftList',
      claim: 2623,
      tells: 2620,
      whole: true,
      answersClaim: true,
      columns: { limit: 'limit', product: 'RechargeID' },
    }),
    shop({
      table: 'lanternshop',
      list: 'exchangeList',
      buy: 2624,
      price: 'payID',
      bought: 'buyCnt',
      answer: ({ score }, id, num) => ({ id, num, score }),
    }),
  ],
});
