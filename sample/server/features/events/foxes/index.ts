/*
 * Describes a seven-day event as one starting state and a list of parts that meet in its fields.
 * The runs and the first chests share point; the wheel counts its draws in drawNum, which opens
 * the second chests. A field name given to a part has to match a key of the state, or the parts no
 * longer work on the same value.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop, wheel } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { runs } from '../../../kits/events/kindsGames';
import { fires } from './pages';

/** The foxes lend fire to whoever tells them a story. */
export const foxes = sampleEvent({
  name: 'Act231007',
  system: SysId.ACT_QING_QIU,
  days: 7,
  ask: 5921,
  dayIn: ['actDay', 'actOpenDay'],
  state: {
    point: 0,
    num: 0,
    gameRew: [],
    gift: [],
    shop: [],
    drawNum: 0,
    drawRew: [],
    blessValue: 0,
    loginRew: false,
    dayCharge: [],
    specRew: false,
    seasonId: 1,
    actOpenDay: 1,
    actDay: 1,
    jiangChi: 1,
  },
  parts: [
    runs('fq', { report: 5922, scoreField: 'point', times: 'num', score: 'point' }),
    chests({ table: 'fqreward', claim: 5923, taken: 'gameRew', point: 'ljjf', rewards: 'jl', value: 'point' }),
    fires,
    wheel({
      table: 'fqlottery',
      draw: 5924,
      cost: '111_3008803_1',
      price: '105_0_20',
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      draws: 'drawNum',
      // Picks the gauge and the number of draws out of the state, so that nothing else of it goes
      // out with the prizes.
      answer: (rewardId, rew, { blessValue, drawNum }) => ({ rewardId: [...rewardId], rew, blessValue, drawNum }),
    }),
    chests({
      table: 'fqtime',
      claim: 5927,
      taken: 'drawRew',
      point: 'time',
      value: 'drawNum',
      // Answers with the whole list of opened chests, not just with the one claimed.
      answer: ({ drawRew }) => ({ drawRew }),
    }),
    packs({ table: 'fqgift', list: 'gift', claim: 5925, tells: 5925, fields: ['buy', 'obtain'], isDaily: true }),
    shop({ table: 'fqshop', list: 'shop', buy: 5926, price: 'score' }),
  ],
});
