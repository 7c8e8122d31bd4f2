/*
 * Declares an event of seven days and builds one of its parts, `fires`, right here. `sampleEvent`
 * hands the parts one state per player, and request 5921 answers with it after the preparations
 * have run. A payment lights a night by adding its row to `dayCharge`, and once enough nights are
 * lit, request 5929 gives a single reward. The greeting is kept apart from that state, in a record
 * for the day.
 */
import { SysId } from '../../../src/defs/SysId';
import { give } from '../bag';
import { perDay } from '../days';
import { parseThings } from '../items';
import { onPaid } from '../paid';
import { type Part, sampleEvent } from './frame';
import { column, packs, shop, wheel } from './kinds';
import { chests } from './kindsDays';
import { runs } from './kindsGames';

const NIGHTS = 3;
const WELCOME = '105_0_20,111_3008803_1';

/** Each night has its picture, which incense money lights. */
const fires: Part = ({ server, stateOf, day, prepare }) => {
  const today = perDay(() => ({ greeted: false }));
  // Request 5928 marks the greeting in the day's record alone, so the flag has to be copied into
  // the state before the event is told.
  prepare((player, state) => {
    state.loginRew = today(player).greeted;
  });
  server.on(5928, (player) => {
    // A second request on the same day ends here, with neither a gift nor an answer.
    if (today(player).greeted) return;
    today(player).greeted = true;
    give(player, parseThings(WELCOME));
    player.send(5928, { loginRew: true });
  });
  onPaid(server, (player, product) => {
    const lit = stateOf(player).dayCharge as number[];
    // Tonight is compared by `recharge`, an earlier night by `recharge1`: on day 3, row 3 uses the
    // first column and rows 1 and 2 the second.
    const product0 = (night: number) =>
      Number(column(server, 'fqcollect', night, night === day() ? 'recharge' : 'recharge1'));
    // One payment lights one night at most, the first that has come, is still dark and has this
    // price.
    const night = server
      .idsOf('fqcollect')
      .find((row) => row <= day() && !lit.includes(row) && product0(row) === product);
    if (!night) return;
    // `lit` is the list in the player's state itself, so pushing is enough to keep the night.
    lit.push(night);
    give(player, parseThings(column(server, 'fqcollect', night, 'shard')));
    player.send(5930, { dayCharge: lit });
  });
  server.on(5929, (player) => {
    const state = stateOf(player);
    // Counting the list is enough, since a night that is lit is not picked again and no row stands
    // in it twice.
    if (state.specRew || (state.dayCharge as number[]).length < NIGHTS) return;
    state.specRew = true;
    give(player, parseThings(column(server, 'fqcont', 18, 'args')));
    player.send(5929, { specRew: true });
  });
};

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
    chests({
      table: 'fqreward',
      claim: 5923,
      taken: 'gameRew',
      point: 'ljjf',
      rewards: 'jl',
      value: ({ point }) => Number(point),
    }),
    fires,
    wheel({
      table: 'fqlottery',
      draw: 5924,
      cost: '111_3008803_1',
      price: '105_0_20',
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      draws: 'drawNum',
      answer: (rewardId, rew, { blessValue, drawNum }) => ({ rewardId: [...rewardId], rew, blessValue, drawNum }),
    }),
    chests({
      table: 'fqtime',
      claim: 5927,
      taken: 'drawRew',
      point: 'time',
      value: ({ drawNum }) => Number(drawNum),
      answer: ({ drawRew }) => ({ drawRew }),
    }),
    packs({ table: 'fqgift', list: 'gift', claim: 5925, tells: 5925, fields: ['buy', 'obtain'] }),
    shop({ table: 'fqshop', list: 'shop', buy: 5926, price: 'score' }),
  ],
});
