/*
 * Checks the fishing store, the rewards by rank and the rows of the log against small tables and
 * texts made here. The tables and stubs are set once, while `beforeEach` clears the store and
 * gives it a net with three fish of kind 1. Messages are played by calling the store's handlers
 * directly.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { create } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { FishHelp } from './FishHelp';
import { getInfoList } from './FishLootLog';

// Makes 'me' the player's own id, which decides whose net message 3331 changes.
stub(PBrole, { isSelf: (rid: string) => rid === 'me' });
// The first string names the columns and the others are rows. In `fishrank`, `2_3` is a range, so
// rank 3 earns 'b' as rank 2 does.
fillTables({ fishrank: ['id rank reward', '1 1_1 a', '2 2_3 b'], item: ['id name quality', '7 鲫鱼 1'] });
fillLang({ fish: ['qzn={0}成功抢走了你的{1}！', 'nqz=你成功抢走了{0}的{1}！'] });

const net = () => PBfish.msg_GC_3321?.fishList.map(({ id, num }) => [id, num]);

beforeEach(() => {
  PBfish.clear();
  PBfish.msg_GC_3321 = create('GC_3321', { fishList: [{ id: 1, num: 3 }], bcd: 5 });
});

describe('the net', () => {
  it('takes each catch, known or new, and is emptied by kind or at once', () => {
    PBfish.NDGC_3326({ id: 1, fishStartTime: 9 });
    PBfish.NDGC_3326({ id: 2, fishStartTime: 9 });
    expect(net()).toEqual([
      [1, 4],
      [2, 1],
    ]);
    // An emptied kind stays in the list with 0, while id 0 further down empties all kinds at once.
    PBfish.NDGC_3323({ id: 1 });
    expect(net()).toEqual([
      [1, 0],
      [2, 1],
    ]);
    PBfish.NDGC_3323({ id: 0 });
    expect(net()).toEqual([
      [1, 0],
      [2, 0],
    ]);
  });

  it('changes where it belongs: the own one, or that of somebody on the list', () => {
    PBfish.NDGC_3324(create('GC_3324', { targetList: [{ rid: 'other' }] }));
    PBfish.NDGC_3331({ rid: 'other', fishList: [{ id: 2, num: 2 }] });
    // Nobody on the list has this id, so neither the own net nor the other one may change.
    PBfish.NDGC_3331({ rid: 'stranger', fishList: [{ id: 9, num: 9 }] });
    expect(net()).toEqual([[1, 3]]);
    expect(PBfish.msg_GC_3324?.targetList[0]?.fishList).toEqual([{ id: 2, num: 2 }]);
    PBfish.NDGC_3331({ rid: 'me', fishList: [] });
    expect(net()).toEqual([]);
  });
});

it('keeps the time of the last comment when a message brings none', () => {
  PBfish.NDGC_3332({ msg: '', bcd: 0 });
  expect(PBfish.msg_GC_3321?.bcd).toBe(5);
});

// Rank 0 and rank 4 lie outside the table's ranges and earn an empty string.
it.each([
  [0, ''],
  [1, 'a'],
  [3, 'b'],
  [4, ''],
])('place %i is worth "%s"', (rank, reward) => expect(FishHelp.getRewardGR(rank)).toBe(reward));

it('the log begins with the newest, names each day once, and takes names as text', () => {
  // Months count from 0, so 4 is May. The date is built in local time and divided by 1000, as
  // records hold seconds.
  const at = (day: number, hour: number) => new Date(2026, 4, day, hour, 5).getTime() / 1000;
  const record = (type: number, time: number) => create('FishGrabRecord', { type, time, name: '<b>', fishId: 7 });
  // The records go in with the oldest first, so the expected order proves the sort.
  const log = getInfoList([record(1, at(7, 9)), record(2, at(8, 3)), record(1, at(8, 4))]);
  expect(log.map(({ date, timesec }) => [date, timesec])).toEqual([
    ['2026-5-8', '04:05'],
    ['', '03:05'],
    ['2026-5-7', '09:05'],
  ]);
  // After the sort, index 1 is the record of type 2 from 03:05, the one worded as a loss.
  expect(log[1]?.content).toMatch(/&lt;b&gt;.*成功抢走了你的.*鲫鱼/);
});
