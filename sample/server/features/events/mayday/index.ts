/*
 * Declares the seven-day harvest event from kit parts and the parts in its own pages.
 * `harvestTimes` joins two of them: `fields` writes the number of cut fields there, and the chests
 * are given it as their value. The shop and `layers` share `highestLayer`, so the layer told after
 * a purchase and the one prepared in the state follow the same rule.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { missions, packs, shop } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { plays } from '../../../kits/events/kindsGames';
import { ears, fields, goldenCard, highestLayer, layers, mostEars } from './pages';

/**
 * Serves both as the starting `gameTime` and as the daily number of plays, so the first day is
 * like the others.
 */
const PLAYS = 3;

/** The harvest at the iron sickle. */
export const mayday = sampleEvent({
  name: 'Act230501',
  system: SysId.ACT_WUYI,
  days: 7,
  ask: 5551,
  dayIn: ['activityDay', 'openSerDay'],
  state: {
    card: false,
    cardTodayReward: false,
    harvestTimes: 0,
    havedharvest: [],
    harvestRewardSet: [],
    tasks: [],
    gift: [],
    shop: [],
    gameTime: PLAYS,
    activityDay: 1,
    openSerDay: 1,
    nowLayor: 0,
  },
  parts: [
    layers,
    plays({ report: 5558, left: 'gameTime', daily: PLAYS, most: mostEars, worth: ears }),
    goldenCard,
    fields,
    chests({ table: 'maypoint', claim: 5554, idField: 'rewardId', taken: 'harvestRewardSet', value: 'harvestTimes' }),
    missions('maytask', 5555, 5559),
    packs({
      table: 'maypackage',
      list: 'gift',
      claim: 5556,
      idField: 'rewardId',
      answersClaim: true,
      tells: 5551,
      whole: true,
    }),
    shop({
      table: 'mayshop',
      list: 'shop',
      buy: 5557,
      price: 'payID',
      limit: 'num',
      layer: 'layer',
      more: highestLayer,
    }),
  ],
});
