/*
 * Sets up a seven-day event whose parts share one state and find their fields by the names given
 * here. Flowers raise charmCnt and the ranking sorts by it, while the wheel uses freeCnt and
 * blessValue. A name in a part therefore has to match a field of the starting state.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, tasks, wheel } from '../../../kits/events/kinds';
import { charmSteps } from '../../../kits/events/kindsCharm';
import { flowers } from '../../../kits/events/kindsFlowers';
import { ranking } from '../../../kits/events/kindsRanks';
import { emptyBeds, FLOWER, garden } from './pages';

/** Flowers below the bridge of magpies. */
export const qixi = sampleEvent({
  name: 'Act230822',
  system: SysId.ACT_QIXI,
  days: 7,
  ask: 5771,
  state: {
    fieldInfos: emptyBeds(),
    tasks: [],
    freeCnt: 1,
    blessValue: 0,
    statues: [],
    charmCnt: 0,
    giftRecRed: 0,
    giftList: [],
  },
  parts: [
    garden,
    charmSteps({ table: 'qx_xbjl', claim: 5779 }),
    tasks({ table: 'qx_renwu', list: 'tasks', claim: 5775, push: 5774 }),
    wheel({
      table: 'qx_lottery',
      draw: 5776,
      cost: '111_3008731_1',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      // Sends the free draws and the gauge with the prizes, so the window is right after a draw.
      answer: (ids, rewards, { freeCnt, blessValue }) => ({ ids: [...ids], rewards, freeCnt, blessValue }),
    }),
    packs({ table: 'qx_mllb', list: 'giftList', claim: 5785, tells: 5784, isDaily: true }),
    ranking({
      ask: 5777,
      prizes: 'qx_rank',
      forHeroines: 'reward2',
      places: 10,
      least: 'tiaojian',
      // The ranking has no count of its own: whatever changes charmCnt moves a player's place.
      score: ({ charmCnt }) => Number(charmCnt),
    }),
    flowers({
      item: FLOWER,
      friends: 5781,
      log: 5778,
      give: 5780,
      news: 5782,
      effect: 5783,
      charm: 'charmCnt',
      red: 'giftRecRed',
      // Carries two sums, the player's own charm from the state and that of the player named by
      // playerId.
      answer: ({ charmCnt }, playerId, playerCharm) => ({ charmCnt, playerId, playerCharm }),
    }),
  ],
});
