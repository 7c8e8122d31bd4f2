import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs } from '../../../kits/events/kinds';
import { kites, strayKites } from './pages';

/** Kites over the hills. */
export const worship = sampleEvent({
  name: 'Act230321',
  system: SysId.ACT_QINGMING,
  days: 7,
  ask: 5521,
  dayIn: ['loginDay'],
  state: { loginDay: 1, receivedLogin: [], gifts: [], poolIds: [1, 2, 3] },
  parts: [
    kites,
    strayKites,
    packs({
      table: 'worshipgift',
      list: 'gifts',
      claim: 5525,
      tells: 5524,
      asList: true,
      fields: ['buy', 'receive'],
      columns: { rewards: 'reward', limit: 'limit', product: 'id' },
    }),
  ],
});
