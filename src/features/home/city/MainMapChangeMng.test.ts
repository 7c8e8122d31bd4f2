/*
 * Checks which city map is chosen for a moment: by daily hours, by date, by priority and by the
 * fallbacks when no row fits. Small tables written in the test drive the first cases. The last one
 * reads the sample's own table and compares the chosen map with the picture of a room for each
 * hour.
 */
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { readTables } from '../../../../sample/assets/tables';
import { fillTables } from '../../../core/data/testing';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { ServerTime } from '../../../core/time/ServerTime';
import { roomPicture } from '../../../framework/places/rooms';
import { MainMapChangeMng } from './MainMapChangeMng';

const head = 'id priority open_time end_time';

/** A moment in the server's zone. */
const at = (time: string, day = '2024-02-09') => Date.parse(`${day}T${time}:00+08:00`);

it.each([
  ['the daily map', '12:00', '2024-02-08', 'day'],
  ['the evening from its first minute', '18:00', '2024-02-08', 'evening'],
  ['the evening to its last minute, for it ends at midnight', '23:59', '2024-02-08', 'evening'],
  ['the feast from its moment on, before all others', '20:30', '2024-02-09', 'feast'],
  ['the evening again after the feast', '23:01', '2024-02-09', 'evening'],
  ['the map that is shown when none fits', '05:00', '2024-02-08', 'shown'],
])('chooses %s', (_what, time, day, expected) => {
  // The evening's end 1_0_0 is minute 0 and counts as 1440, so 23:59, minute 1439, still fits. At
  // 20:30 on the feast's day priority 9 beats 2. The rows 'day' and 'same' tie, and the earlier
  // one stays.
  fillTables({
    mainscene_control: [
      head,
      'day 1 1_6_0 1_23_0',
      'same 1 1_6_0 1_23_0',
      'evening 2 1_18_0 1_0_0',
      'feast 9 2_2024_2_9_20_30_0 2_2024_2_9_23_0_0',
      'night 5 1_20_0 1_6_0',
    ],
  });
  expect(new MainMapChangeMng().choose(at(time, day), 'shown')).toBe(expected);
});

it('starts with the first map when none fits, and with the one of the review in its build', () => {
  // Both rows end at minute 420 and noon is 720, so neither fits. The fallback then takes the
  // first row and not the one with the higher priority.
  fillTables({ mainscene_control: [head, 'day 1 1_6_0 1_7_0', 'other 9 1_6_0 1_7_0'] });
  const control = new MainMapChangeMng();
  expect(control.choose(at('12:00'), '')).toBe('day');
  const { shangshiCgUI } = VexGlobal;
  // The switch sits on a shared object, so the old function is put back at the end for the tests
  // that follow.
  VexGlobal.shangshiCgUI = () => true;
  expect(control.choose(at('12:00'), 'day')).toBe('2100001');
  VexGlobal.shangshiCgUI = shangshiCgUI;
});

it('the sample city lies under the same sky as its rooms, at each hour', () => {
  const control = readTables(join(import.meta.dirname, '../../../../sample/tables')).find(
    ({ name }) => name === 'mainscene_control',
  );
  fillTables({ mainscene_control: [head, ...(control?.rows ?? []).map((row) => row.join(' '))] });
  const skies = new Map<string, Set<string>>();
  for (let hour = 0; hour < 24; hour++) {
    const now = at(`${String(hour).padStart(2, '0')}:30`);
    // `roomPicture` is given no time, so the server's clock is set to the same moment that
    // `choose` gets.
    ServerTime.SetServerTime(now);
    const map = new MainMapChangeMng().choose(now, '');
    skies.set(map, (skies.get(map) ?? new Set()).add(roomPicture('post', 900, 500)));
  }
  // Three maps take turns over the day, and a size of 1 means that a map met only one room picture
  // in all its hours.
  expect([...skies.values()].map(({ size }) => size)).toEqual([1, 1, 1]);
});
