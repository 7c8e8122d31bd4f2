/*
 * Declares a seven-day event: one part of its own for the daily presents, and general ones for
 * seats, wheel, packs, shop and ranking. They share one state, whose fields some of them are given
 * by name. `welfareInfos` and `buySenior` belong to the presents, which build the list themselves,
 * so it can start empty.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop, wheel } from '../../../kits/events/kinds';
import { seats } from '../../../kits/events/kindsDays';
import { ranking } from '../../../kits/events/kindsRanks';
import { presents } from './pages';

const FULL = 200;

/** Eight schools, one stage, and lots that are always wrong. */
export const carnival = sampleEvent({
  name: 'Act230725',
  system: SysId.ACT_JIA_NIAN_HUA,
  days: 7,
  ask: 5741,
  dayIn: ['activityDay'],
  state: {
    activityDay: 1,
    buySenior: false,
    welfareInfos: [],
    feedbackType: 0,
    feedbackClaimedDay: 0,
    freeCnt: 1,
    giftList: [],
    shopInfo: [],
    poolLevel: 1,
    blessValue: 0,
  },
  parts: [
    presents,
    seats({ table: 'jnh_feedback', prices: ['jnh_const', 4], buy: 5745, claim: 5746 }),
    wheel({
      table: 'jnh_lottery',
      draw: 5747,
      cost: '111_3008716_1',
      rare: 'ifrare',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: FULL, gives: '111_3000014_1' },
      // Here `rewards` carries the ids of the drawn rows; the things themselves aren't part of
      // this answer.
      answer: (ids, _rewards, { freeCnt, blessValue }) => ({ freeCnt, rewards: [...ids], blessValue }),
    }),
    packs({ table: 'jnh_pack', list: 'giftList', claim: 5748, tells: 5748, isDaily: true }),
    shop({ table: 'jnh_shop', list: 'shopInfo', buy: 5749, limit: 'num', bought: 'cnt' }),
    ranking({ ask: 5750, prizes: 'jnh_rank', places: 10, least: 10 }),
  ],
});
