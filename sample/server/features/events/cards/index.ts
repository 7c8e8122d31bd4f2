/*
 * Sets up a five-day event from two parts of its own and two general ones. Its starting state is a
 * function because the tasks and packs in it come from the server's tables. `PACKS` serves both
 * that state and the part that sells the packs, so the two read the same columns.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { statusPacks, statusPacksAtFirst, tasks } from '../../../kits/events/kinds';
import { draws, rewards } from './pages';

const PACKS = {
  table: 'zm_libao',
  bought: 'buyCount',
  columns: { rewards: 'reward1', limit: 'xg', product: 'recharge' },
} as const;

/** Herbs on a hill: nine cards, and a doctor who scolds. */
export const cards = sampleEvent({
  name: 'Act230316',
  system: SysId.ACT_ZHOUMO,
  days: 5,
  ask: 2640,
  dayIn: ['day'],
  state: ({ server }) => ({
    day: 1,
    qishu: 1,
    cards: [],
    extrRewardIds: [],
    tasks: server.idsOf('zm_renwu').map((id) => ({ id, progress: 0, status: 0 })),
    gifts: statusPacksAtFirst(server, PACKS),
    superReward: '',
  }),
  parts: [
    draws,
    rewards,
    tasks({ table: 'zm_renwu', list: 'tasks', claim: 2643, tells: 2640, goal: 'jd', rewards: 'reward1' }),
    statusPacks({ ...PACKS, list: 'gifts', claim: 2644, tells: 2640 }),
  ],
});
