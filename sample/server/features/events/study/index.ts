/*
 * Sets up a seven-day event with a quiz, a library, packs and tasks, which all work on one state.
 * The floors and the packs in that state come from the server's tables, and the parts find their
 * lists by the field names given to them.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { statusPacks, statusPacksAtFirst, tasks } from '../../../kits/events/kinds';
import { floorsOf, lessons, library } from './pages';

/**
 * Shared by the first state and the pack part, so that both use the same table and counter.
 */
const BOXES = { table: 'xhpackage', bought: 'buyCnt' } as const;

/** The headmaster speaks slowly; the canteen doesn't wait. */
export const study = sampleEvent({
  name: 'Act230901',
  system: SysId.ACT_XUEHAI,
  days: 7,
  ask: 4431,
  state: ({ server }) => ({
    todayCnt: 0,
    rightCnt: 0,
    floor: 1,
    floors: floorsOf(server),
    tasks: [],
    gifts: statusPacksAtFirst(server, BOXES),
  }),
  parts: [
    lessons,
    library,
    statusPacks({ ...BOXES, list: 'gifts', claim: 4436, tells: 4431 }),
    tasks({ table: 'xhtask', list: 'tasks', claim: 4435 }),
  ],
});
