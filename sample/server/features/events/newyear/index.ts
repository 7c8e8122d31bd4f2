/*
 * Sets up a seven-day event from a starting state and four parts that work on it by field name:
 * breaking eggs raises point, which the shop takes as its points, while giftBuy is the list of the
 * packs.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop } from '../../../kits/events/kinds';
import { bag, eggs } from './pages';

/** Snow in the south, and a ladder that slips. */
export const newyear = sampleEvent({
  name: 'YuanDan',
  system: SysId.ACTIVITY_YD_SYS,
  days: 7,
  ask: 4471,
  dayIn: ['actDay'],
  state: { stage: 0, layer: 1, eggList: [], giftBuy: [], point: 0, shop: [], actDay: 1 },
  parts: [
    bag,
    eggs,
    shop({
      table: 'yuandsd',
      list: 'shop',
      buy: 4477,
      price: 'payID',
      limit: 'num',
      points: 'point',
      more: ({ point }) => ({ point }),
    }),
    packs({ table: 'yuandlibao', list: 'giftBuy', claim: 4476, tells: 4476, as: 'oneGift', fields: ['buy', 'obtain'] }),
  ],
});
