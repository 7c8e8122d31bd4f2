/*
 * Puts a seven-day event together from parts that work on one state. The fields under `state` are
 * its starting values, and the general parts are told by name which of them to use: a field
 * renamed here must be renamed in their settings too. Three parts come from the neighbouring
 * files, while the wheel, packs, shop and ranking are general kinds that get their tables and
 * message numbers here.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop, wheel } from '../../../kits/events/kinds';
import { ranking } from '../../../kits/events/kindsRanks';
import { numberDraw } from './draw';
import { bowls, bundle } from './gifts';

/** A year of lanterns, with a bowl of noodles for everybody. */
export const anniversary = sampleEvent({
  name: 'Act231123',
  system: SysId.ACT_ZHOU_NIAN,
  days: 7,
  ask: 5981,
  dayIn: ['actDay'],
  state: {
    actDay: 1,
    blessValue: 0,
    freeCnt: 1,
    loginRew: '',
    activePoint: 0,
    activePointRew: [],
    crossDraw: 0,
    number: 0,
    winData: [],
    feedBackBuy: [],
    isPack: false,
    giftList: [],
    shopInfo: [],
    site: -1,
    nextTime: 0,
    seasonId: 1,
    inSeason: true,
    isJoin: 0,
  },
  parts: [
    bowls,
    numberDraw,
    bundle,
    wheel({
      table: 'zn_turntable',
      draw: 5986,
      cost: '111_3008771_1',
      rare: 'ifrare',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      // The free draws and the gauge go back with what was drawn, as both may have changed by it.
      answer: (ids, rewards, { freeCnt, blessValue }) => ({ ids: [...ids], rewards, freeCnt, blessValue }),
    }),
    packs({ table: 'zn_pack', list: 'giftList', claim: 5987, tells: 5987, isDaily: true }),
    shop({ table: 'zn_shop', list: 'shopInfo', buy: 5988, limit: 'num', bought: 'cnt' }),
    ranking({ ask: 5989, prizes: 'zn_rank', places: 10, least: 'tiaojian' }),
  ],
});
