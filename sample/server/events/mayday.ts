/*
 * Declares an event of seven days whose parts work on one state for each player, told by request
 * 5551. Before that answer goes out, the day is written into `activityDay` and `openSerDay`, and
 * then the preparations run in the order of the parts. `eachDay` stands first, so its reset comes
 * before whatever later parts prepare.
 */
import { SysId } from '../../../src/defs/SysId';
import { mostPoints } from '../runnerScore';
import { sampleEvent } from './frame';
import { packs, shop, tasks } from './kinds';
import { chests, eachDay } from './kindsDays';
import { plays } from './kindsGames';
import { ears, fields, goldenCard, highestLayer, layers } from './pages/mayday';

/**
 * Used for the first state and for the daily reset, so the first day starts with as many plays as
 * the others.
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
    eachDay(() => ({ cardTodayReward: false, gameTime: PLAYS })),
    layers,
    plays({ report: 5558, left: 'gameTime', most: (server) => mostPoints(server, 'may'), worth: ears }),
    goldenCard,
    fields,
    chests({
      table: 'maypoint',
      claim: 5554,
      idField: 'rewardId',
      taken: 'harvestRewardSet',
      value: ({ harvestTimes }) => Number(harvestTimes),
    }),
    tasks({
      table: 'maytask',
      list: 'tasks',
      claim: 5555,
      idField: 'missionId',
      push: 5559,
      pushAs: 'updateTask',
      opens: 'open',
    }),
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
      // The layer is worked out from the `shop` list each time instead of being counted apart.
      more: (state, { server }) => ({ nowLayor: highestLayer(server, state.shop as { id: number; num: number }[]) }),
    }),
  ],
});
