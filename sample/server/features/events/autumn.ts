/*
 * Declares a seven-day event made wholly of general parts, which differ from those of other events
 * by their tables, message numbers and field names. The game part and the chests are both pointed
 * at `gameHighScore`, so the chests hang on the score from the game. The names given to the parts
 * must match those in `state`.
 */
import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { packs, shop, tasks, wheel } from '../../kits/events/kinds';
import { chests } from '../../kits/events/kindsDays';
import { runs } from '../../kits/events/kindsGames';

/** Climbing with letters for the geese. */
export const autumn = sampleEvent({
  name: 'Act230907',
  system: SysId.ACT_JINQIU,
  days: 7,
  ask: 5871,
  dayIn: ['openSerDay'],
  state: {
    gameTimes: 0,
    gameHighScore: 0,
    gameClaimedIds: [],
    blessValue: 0,
    giftList: [],
    tasks: [],
    shopItems: [],
    openSerDay: 1,
  },
  parts: [
    runs('jq', { report: 5872, scoreField: 'score', times: 'gameTimes', score: 'gameHighScore' }),
    chests({
      table: 'jqreward',
      point: 'ljjf',
      rewards: 'jl',
      claim: 5879,
      taken: 'gameClaimedIds',
      value: 'gameHighScore',
      // The answer to a claim carries just the list of taken chests, not the whole state.
      answer: ({ gameClaimedIds }) => ({ gameClaimedIds }),
    }),
    wheel({
      table: 'jqlottery',
      draw: 5873,
      cost: '111_3008745_1',
      price: '105_0_20',
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      // No free draws are counted here, so the gauge is the one counter that goes back.
      answer: (ids, rewards, { blessValue }) => ({ ids: [...ids], rewards, blessValue }),
    }),
    packs({ table: 'jqgift', list: 'giftList', claim: 5875, tells: 5874, isDaily: true }),
    tasks({ table: 'jqtask', list: 'tasks', claim: 5877, push: 5876 }),
    shop({ table: 'jqshop', list: 'shopItems', buy: 5878, price: 'score' }),
  ],
});
