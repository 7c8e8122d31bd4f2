/*
 * Declares a seven-day sale made of a draw, gift packs, a flash sale and a shopping cart. The
 * parts work on one state and find their places in it by the field names they are given, as with
 * `drawCnt` and `shopCarInfo`. Renaming a field therefore means changing it in both the state and
 * the part.
 */
import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { packs } from '../../kits/events/kinds';
import { cart, flashSale, gifts } from '../../kits/events/kindsDraws';

/**
 * Starting value of `drawCnt`, which the draw is given as its field `left`.
 */
const DRAWS = 2;

/** What the last boat brought, spread on lotus leaves. */
export const junesale = sampleEvent({
  name: 'Act230618',
  system: SysId.ACT_JUNESHOPPING,
  days: 7,
  ask: 5701,
  state: {
    drawCnt: DRAWS,
    recharge: 0,
    rewardSet: [],
    sixGiftInfo: [],
    seckillInfo: [],
    sixShopInfo: [],
    shopCarInfo: [],
    endTime: 0,
    nextStartTime: 0,
    nextRound: 1,
    finalReward: false,
  },
  parts: [
    gifts({
      table: 'junefuli',
      draw: 5702,
      best: { claim: 5709, item: '111_3000013_1', taken: 'finalReward' },
      left: 'drawCnt',
      won: 'rewardSet',
    }),
    packs({
      table: 'junelibao',
      list: 'sixGiftInfo',
      claim: 5703,
      idField: 'rewardId',
      tells: 5703,
      as: 'sixGiftInfo',
    }),
    flashSale({ table: 'junemiaosha', list: 'seckillInfo', buy: 5704, as: 'seckillInfo', round: 5711 }),
    cart({
      table: 'juneshangdian',
      goods: 'sixShopInfo',
      cart: 'shopCarInfo',
      put: 5705,
      pay: 5706,
      clear: 5708,
      discount: [100, 10],
    }),
  ],
});
