/*
 * Plays a contest of the wulin through a local client, from entering the map to the final places.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocalClient } from '../LocalClient';
import { testServer } from '../testServer';

const SYSTEM = 130;

// The contest runs on timers, so a faked clock lets it end at once.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a group attacks only beside its own cities, and at the end everybody hears his place', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1670, {});
  const { groupId, cityList, isFirst } = client.last(1670)!;
  const isOwn = (id: number) => cityList.some((city) => city.cityId === id && city.groupId === groupId);
  expect([isFirst, isOwn(groupId)]).toEqual([true, true]);
  const neutral = cityList.filter((city) => city.groupId === 0).map(({ cityId }) => cityId);
  const allowed = neutral.filter((cityId) => {
    // Forgets earlier answers, so that a 1820 found below belongs to this city.
    client.clear();
    client.send(1677, { cityId });
    client.send(1820, { openId: SYSTEM, cityId, isAtk: true });
    return client.last(1820) !== undefined;
  });
  expect(allowed.length).toBeGreaterThan(0);
  expect(allowed.length).toBeLessThan(neutral.length);
  // The team stands where it went last.
  expect(client.last(1672)?.teamCityId ?? allowed.at(-1)).toBe(allowed.at(-1));
  // A contest lasts 15 minutes and looks at its end once a minute; the sixteenth leaves room for
  // that.
  vi.advanceTimersByTime(16 * 60_000);
  expect(client.last(1679)).toMatchObject({ groupRank: expect.any(Number) });
});
