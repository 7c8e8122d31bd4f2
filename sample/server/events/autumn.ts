import { SysId } from '../../../src/defs/SysId';
import { sampleEvent } from './frame';
import { packs, shop, tasks } from './kinds';

/** Climbing with letters for the geese. */
export const autumn = sampleEvent({
  name: 'Act230907',
  system: SysId.ACT_JINQIU,
  days: 7,
  ask: 5871,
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
    packs({ table: 'jqgift', list: 'giftList', claim: 5875, tells: 5874 }),
    tasks({ table: 'jqtask', list: 'tasks', claim: 5877, push: 5876 }),
    shop({ table: 'jqshop', list: 'shopItems', buy: 5878, price: 'score' }),
  ],
});
