import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { orderOf } from './dayTasks';
import { nextStage, passedOf } from './heroLadder';
import { PBkaifushilian } from './PBkaifushilian';

const STAGES = Array.from({ length: 10 }, (_, index) => index + 11);

it.each([
  { progress: 5, passed: 0, next: 11 },
  { progress: 12, passed: 12, next: 13 },
  { progress: 20, passed: 20, next: 20 },
  { progress: 34, passed: 20, next: 20 },
])('after stage $progress of a ladder from 11 to 20 comes $next', ({ progress, passed, next }) => {
  expect([passedOf(STAGES, progress), nextStage(STAGES, progress)]).toEqual([passed, next]);
});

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
  PBkaifushilian.NDGC_5136(create('GC_5136', { missions }));
  expect([105, 104, 103, 102, 101].sort((a, b) => orderOf(a) - orderOf(b))).toEqual([101, 102, 104, 103, 105]);
});
