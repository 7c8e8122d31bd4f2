/*
 * Declares a seven day flower event by handing its settings to shared parts. One part sets
 * `freeCnt` to 1 for each day and picks the pool level: day 3 still has level 1, day 4 has 2. The
 * other takes the message numbers for draws, ranks, steps and flowers.
 */
import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { charm, POOL } from '../../kits/events/kindsCharm';
import { eachDay } from '../../kits/events/kindsDays';

/** The pool holds better prizes from this day on. */
const LATER = 4;

/** Flowers that carry a word. */
export const valentine = sampleEvent({
  name: 'Act230214',
  system: SysId.ACT_QINGREN23,
  days: 7,
  ask: 5461,
  state: { freeCnt: 0, poolVal: POOL, statues: [], charmCnt: 0, poolLv: 1, giftRecRed: 0 },
  parts: [
    eachDay((day) => ({ freeCnt: 1, poolLv: day < LATER ? 1 : 2 }), '111_3008627_5'),
    ...charm({
      prefix: 'xh',
      flower: { type: 111, id: 3008627, num: 1 },
      best: 130,
      draw: 5462,
      ranks: 5463,
      steps: { claim: 5466, isQuiet: true, answer: (id) => ({ result: 0, id }) },
      flowers: {
        friends: 5468,
        log: 5464,
        give: 5467,
        news: 5470,
        effect: 5471,
        gained: 5469,
        // The answer is the same whatever was given.
        answer: () => ({ result: 0 }),
      },
    }),
  ],
});
