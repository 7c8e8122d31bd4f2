import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { tasks } from '../../../kits/events/kinds';
import { boxes, packs, targets } from './pages';

/** Books that turn their own pages in the sun. */
export const manuals = sampleEvent({
  name: 'ShenGong',
  system: SysId.SHEN_GONG_XIAN_SHI,
  days: 7,
  daily: true,
  ask: 1650,
  state: { list: [], allItems: '', tasks: [], gifts: [{ id: 1, buyCnt: 0, canGet: true }], targets: [] },
  parts: [boxes, packs, targets, tasks({ table: 'skillactivitytask', list: 'tasks', claim: 1653, tells: 1650 })],
});
