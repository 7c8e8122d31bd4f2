/*
 * Declares an eight-day event that joins its own tree and quiz with kit parts for seats, a wheel,
 * packs, a shop and a ranking. All of them are set up over one state. The wheel is told to keep
 * its free draws in `freeCnt` and its gauge in `blessValue`, which is full at 200 and then gives a
 * fixed item.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop, wheel } from '../../../kits/events/kinds';
import { seats } from '../../../kits/events/kindsDays';
import { ranking } from '../../../kits/events/kindsRanks';
import { roofQuiz } from './quiz';
import { tree } from './tree';

/** Soup on the roof, one bowl more than there are guests. */
export const moon = sampleEvent({
  name: 'Act230912',
  system: SysId.ACT_GUO_QING,
  days: 8,
  ask: 5881,
  dayIn: ['activityDay'],
  state: {
    activityDay: 1,
    blessValue: 0,
    giftList: [],
    shopInfo: [],
    tqstate: 0,
    axeInfos: [],
    buLinCnt: 0,
    cutCnt: 0,
    feedbackType: 0,
    feedbackClaimedDay: 0,
    freeCnt: 1,
  },
  parts: [
    tree,
    roofQuiz,
    seats({ table: 'gq_feedback', prices: ['gq_const', 4], buy: 5892, claim: 5893 }),
    wheel({
      table: 'gq_lottery',
      draw: 5882,
      cost: '111_3008750_1',
      rare: 'ifrare',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      // The ids are spread into a new array for the message, and both wheel fields travel with the
      // rewards.
      answer: (ids, rewards, { freeCnt, blessValue }) => ({ ids: [...ids], rewards, freeCnt, blessValue }),
    }),
    packs({ table: 'gq_pack', list: 'giftList', claim: 5884, tells: 5883, isDaily: true }),
    shop({ table: 'gq_shop', list: 'shopInfo', buy: 5885, limit: 'num', bought: 'cnt' }),
    ranking({ ask: 5886, prizes: 'gq_rank', places: 10, least: 10 }),
  ],
});
