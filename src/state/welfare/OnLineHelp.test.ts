/*
 * Checks which box OnLineHelp offers, its countdown and the daily reset, with real logic on a
 * stubbed store, tables and clock. Each case first writes a record into the shared store through
 * `online`, because nothing clears the store between cases.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { ServerTime } from '../../core/time/ServerTime';
import { create, type GC_1036 } from '../../proto';
import { OnLineHelp } from './OnLineHelp';

const NOW = 1_800_000_000;
const store: { onlineReward: GC_1036 | null } = { onlineReward: null };
provide('PBroleSys', store as never);
// The server opened one day before NOW, below the 7 of row 750, so OnLineZero renews the record
// instead of dropping it.
stub(PBrole, { getKaifuTime: () => NOW - 86400 });
fillTables({
  onlinejl: ['id onlinetime', '1 60', '2 300', '3 120'],
  const: ['id args', '750 7'],
});
fillLang({ common: ['receive=可领取', 'timedes5={0}分{1}秒'] });
vi.spyOn(console, 'log').mockImplementation(() => {});

const online = (todayOnlineTimes: number, getIds: number[] = [], endTime = -1) => {
  store.onlineReward = create('GC_1036', { todayOnlineTimes, getIds, endTime });
};
/**
 * Counts from NOW, not from the previous call: later(4) and then later(10) are six seconds apart.
 * SetServerTime takes milliseconds.
 */
const later = (seconds: number) => ServerTime.SetServerTime((NOW + seconds) * 1000);

// A lastTime of 0 would make mainBtnTime skip the elapsed seconds.
beforeEach(() => {
  later(0);
  OnLineHelp.lastTime = NOW;
});

// With 130 seconds and box 1 taken, box 2 still needs 300 but box 3 only 120, so 3 comes first.
it.each([
  { what: 'the first box at the beginning', seconds: 0, taken: [], box: 1 },
  { what: 'the first one that is ready, in the order of the table', seconds: 130, taken: [1], box: 3 },
  { what: 'else the one after the last claim', seconds: 0, taken: [1], box: 2 },
  { what: 'none when all are claimed', seconds: 900, taken: [1, 2, 3], box: 0 },
  { what: 'none after the end', seconds: 0, taken: [], end: NOW, box: 0 },
])('shows $what', ({ seconds, taken, end, box }) => {
  online(seconds, taken, end);
  expect(OnLineHelp.getId()).toBe(box);
});

describe('the countdown', () => {
  const icon = { lb_time: { text: '' }, img_red: { visible: false } };

  // 50 seconds plus 4 make 54 of the 60 that box 1 needs, so 6 remain. At second 10 the sum
  // reaches 60, and the repeated call must leave the result as it is.
  it('runs on the client, and the present is ready at its end', () => {
    online(50);
    later(4);
    OnLineHelp.showOnLineView(icon);
    expect([icon.lb_time.text, icon.img_red.visible]).toEqual(['0分6秒', false]);
    later(10);
    OnLineHelp.showOnLineView(icon);
    OnLineHelp.showOnLineView(icon);
    expect([icon.lb_time.text, icon.img_red.visible]).toEqual(['可领取', true]);
  });
});

it('a new day brings the presents again', () => {
  online(400, [1, 2]);
  OnLineHelp.OnLineZero();
  expect(store.onlineReward).toMatchObject({ getIds: [], todayOnlineTimes: 0 });
  expect(OnLineHelp.getId()).toBe(1);
});
