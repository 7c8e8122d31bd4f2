/*
 * Builds a seven-day event from a starting state and a list of parts that work on this state by
 * field name. The charm kit returns several parts at once, hence the spread, while the daily reset
 * and the gift packs are one part each.
 */
import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { packs } from '../../kits/events/kinds';
import { charm, POOL } from '../../kits/events/kindsCharm';
import { eachDay } from '../../kits/events/kindsDays';

/**
 * First day of pool level 2: day 3 still gives 1, day 4 gives 2.
 */
const LATER = 4;

/** Knots among peonies. */
export const heart = sampleEvent({
  name: 'Act230520',
  system: SysId.ACT_HEATR,
  days: 7,
  ask: 5241,
  state: { freeCnt: 0, poolVal: POOL, statues: [], charmCnt: 0, poolLv: 1, giftRecRed: 0, giftList: [] },
  parts: [
    eachDay((day) => ({ freeCnt: 1, poolLv: day < LATER ? 1 : 2 }), '111_3008637_5'),
    ...charm({
      prefix: 'xd',
      flower: { type: 111, id: 3008637, num: 1 },
      best: 360,
      draw: 5242,
      ranks: 5243,
      steps: { claim: 5245 },
      flowers: {
        friends: 5247,
        log: 5244,
        give: 5246,
        news: 5248,
        effect: 5249,
        answer: ({ charmCnt }, playerId, playerCharm) => ({ charmCnt, playerId, playerCharm }),
      },
    }),
    packs({ table: 'xd_mllb', list: 'giftList', claim: 5250, tells: 5250, as: 'gift' }),
  ],
});
