/*
 * Declares an event of five days from three parts, a tower of draws, tasks and packs, which work
 * on the one state that request 4701 answers with.
 */
import { SysId } from '../../../src/defs/SysId';
import { sampleEvent } from './frame';
import { packs, tasks } from './kinds';
import { tower } from './kindsDraws';

const PLAYS = 3;

/** Seven brothers, one boat, and never enough oars. */
export const dragonboat = sampleEvent({
  name: 'Act230622',
  system: SysId.ACT_DUANWU,
  days: 5,
  ask: 4701,
  state: { num: PLAYS, tier: 1, mission: [], gift: [] },
  parts: [
    tower({
      draw: 4703,
      countField: 'times',
      cost: '111_3008710_1',
      layers: ({ server }) => server.row('duanwureward', 1)?.Reward ?? '',
      // `won` is spread into pairs, so [2, 5] becomes { tier: 2, index: 5 }; the inner `tier`
      // hides the state's.
      answer: (won, rew, { tier }) => ({ tier, smoke: [...won].map(([tier, index]) => ({ tier, index })), rew }),
    }),
    tasks({ table: 'duanwutask', list: 'mission', claim: 4704, push: 4704, answersTask: true, hasMarks: true }),
    packs({ table: 'duanwupackage', list: 'gift', claim: 4705, tells: 4705, fields: ['buy', 'obtain'] }),
  ],
});
