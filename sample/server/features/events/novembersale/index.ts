import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs } from '../../../kits/events/kinds';
import { gifts } from '../../../kits/events/kindsDraws';
import { cart, hours, preOrder, rebate } from './pages';

/** The granary opens its nine doors. */
export const novembersale = sampleEvent({
  name: 'Act231111',
  system: SysId.ACT_SHUANG11,
  days: 7,
  ask: 3984,
  state: { ids: [], bigReward: false, lotteryCnt: 2, gifts: [], shopItems: [], costNum: 0, costIds: [] },
  parts: [
    hours,
    gifts({
      table: 'shuang11fuli',
      draw: 3985,
      best: { claim: 3991, item: '111_3000013_1', taken: 'bigReward' },
      left: 'lotteryCnt',
      won: 'ids',
    }),
    packs({
      table: 'shuang11libao',
      list: 'gifts',
      claim: 3986,
      answersClaim: true,
      fields: ['buyNum', 'getNum'],
      tells: 3984,
      whole: true,
    }),
    cart,
    rebate,
    preOrder,
  ],
});
