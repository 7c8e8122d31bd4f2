/*
 * Checks the order of the day tasks from end to end: a small table and one server message go in,
 * and orderOf has to sort the ids.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { orderOf } from './dayTasks';
import { PBkaifushilian } from './PBkaifushilian';

beforeAll(() => {
  fillTables({ jianghusl: ['id gsqs ts Recharge', '101 1 1 9', '102 1 1 0', '103 1 1 0', '104 1 1 9', '105 1 1 0'] });
});

it('shows what can be claimed first, then what is for sale, then what is to do', () => {
  const missions = [
    { id: 101, finish: true },
    { id: 102, finish: true },
    { id: 103 },
    { id: 104 },
    { id: 105, finish: true, receive: true },
  ].map((mission) => create('SLDayMission', mission));
  // The ids go in backwards, so 101 before 102 proves that orderOf also tells two claimable tasks
  // apart.
  PBkaifushilian.NDGC_5136(create('GC_5136', { missions }));
  expect([105, 104, 103, 102, 101].sort((a, b) => orderOf(a) - orderOf(b))).toEqual([101, 102, 104, 103, 105]);
});
