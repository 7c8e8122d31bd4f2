import { beforeEach, expect, it } from 'vitest';
import { fillTables, stub } from '../../../core/data/testing';
import { create } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { PBxiakezl } from './PBxiakezl';
import { XiakezlHelp } from './XiakezlHelp';

let points = 0;
stub(PBbag, { getResouceNum: () => points });
fillTables({
  xiakezhilu: ['id zhujian biaoqiandl renwuwz', ...['1 1 1 1', '2 2 1 1', '3 3 1 1', '4 4 1 2', '5 5 1 3', '6 6 2 1']],
  xiakezhilujl: ['id zhujian jifen', '1 1 30', '2 2 80', '3 3 180'],
});

const [open, ready, claimed] = ['00', '10', '11'];
function tasks(...states: (string | undefined)[]): void {
  const missions = states.map((state, i) =>
    create('MissionVo', { id: i + 1, finish: Number(state?.[0]), receive: Number(state?.[1]) }),
  );
  PBxiakezl.NDGC_4151({ missions, ponitRew: [] });
}

beforeEach(() => {
  points = 0;
});

it.each([
  { what: 'the first task that can be claimed', states: [claimed, ready, ready], shown: 2 },
  { what: 'else the one in progress', states: [claimed, open, open], shown: 2 },
  { what: 'else the last', states: [claimed, claimed, claimed], shown: 3 },
])('a slot shows $what', ({ states, shown }) => {
  tasks(...states);
  expect(XiakezlHelp.filtrRwLx([1, 2, 3]).confId).toBe(shown);
});

it('cards that can be claimed stand first, those that are done last', () => {
  tasks(claimed, claimed, claimed, open, ready, open);
  expect(XiakezlHelp.getPageTaskData(1).map(({ confId }) => confId)).toEqual([5, 4, 3]);
});

it.each([
  { own: 0, width: 0 },
  { own: 15, width: 47.5 },
  { own: 30, width: 95 },
  { own: 55, width: 164 },
  { own: 80, width: 233 },
  { own: 180, width: 622 },
])('$own points fill $width of the track', ({ own, width }) => {
  points = own;
  expect(XiakezlHelp.getProgressPer()).toBeCloseTo(width);
});

it('counts a waiting award, but nothing before the first answer', () => {
  tasks(open);
  expect(XiakezlHelp.getAllRed()).toBe(0);
  points = 30;
  expect(XiakezlHelp.getAllRed()).toBe(1);
  PBxiakezl.clear();
  expect(XiakezlHelp.getAllRed()).toBe(0);
});
