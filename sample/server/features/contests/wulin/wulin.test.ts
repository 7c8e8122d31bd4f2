/*
 * Plays the contest through clients that talk to a test server, and judges it by the messages they
 * receive. Time is faked, so a contest of many minutes runs through in one call. `last` looks back
 * over what a client has received, which is why logs are cleared wherever an older answer could
 * pass for a new one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const SYSTEM = 130;

// The clock is replaced before a test builds its server, so the timers the server sets obey
// `advanceTimersByTime`.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a group attacks only beside its own cities, and at the end everybody hears his place and whether it pays', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1670, {});
  const { groupId, cityList, isFirst } = client.last(1670)!;
  const isOwn = (id: number) => cityList.some((city) => city.cityId === id && city.groupId === groupId);
  expect([isFirst, isOwn(groupId)]).toEqual([true, true]);
  const neutral = cityList.filter((city) => city.groupId === 0).map(({ cityId }) => cityId);
  // Every neutral city is tried in turn. The log is emptied before each try, so a 1820 found
  // afterwards belongs to this city; a refused attack leaves none.
  const allowed = neutral.filter((cityId) => {
    client.clear();
    client.send(1677, { cityId });
    client.send(1820, { openId: SYSTEM, cityId, isAtk: true });
    return client.last(1820) !== undefined;
  });
  // Some cities must be open and some closed: zero would mean that no attack works, and all of
  // them that the borders do not count.
  expect(allowed.length).toBeGreaterThan(0);
  expect(allowed.length).toBeLessThan(neutral.length);
  // The team stands where it went last.
  expect(client.last(1672)?.teamCityId ?? allowed.at(-1)).toBe(allowed.at(-1));
  vi.advanceTimersByTime(16 * 60_000);
  expect(client.last(1679)).toMatchObject({ groupRank: expect.any(Number), isUnpaid: false });
  // Only the first contest of a day has prizes.
  client.send(1670, {});
  const cityId = allowed.at(-1)!;
  client.send(1677, { cityId });
  client.send(1820, { openId: SYSTEM, cityId, isAtk: true });
  vi.advanceTimersByTime(16 * 60_000);
  expect(client.last(1679)).toMatchObject({ rank: expect.any(Number), isUnpaid: true });
});

it('help lasts as long as its tokens, and who has left before the end gets his reward by letter', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1670, {});
  const { cityList, tokenNum } = client.last(1670)!;
  const free = cityList.filter((city) => city.groupId === 0);
  // `find` stops at the first city where help is granted, so `place` is that city and one request
  // has already been paid for.
  const place = free
    .map(({ cityId }) => ({ openId: SYSTEM, cityId }))
    .find((one) => {
      client.send(1677, { cityId: one.cityId });
      client.send(1821, { ...one, type: 0 });
      return client.last(1821) !== undefined;
    })!;
  expect(client.last(1674)?.tokenNum).toBeLessThan(tokenNum);
  // More requests than the tokens can pay for: the surplus must neither push `tokenNum` below 0
  // nor bring the attackers above 4.
  for (let i = 0; i < 10; i++) client.send(1821, { ...place, type: 0 });
  expect(client.last(1674)?.tokenNum).toBe(0);
  expect(client.last(1803)?.scene?.atkNum).toBe(4);
  client.send(1825, place);
  // This clears `isOnMap`, so the result is expected as a letter and no 1679 may arrive.
  client.send(1675, {});
  vi.advanceTimersByTime(16 * 60_000);
  expect(client.last(1679)).toBeUndefined();
  client.send(1301, { page: 1 });
  expect(client.last(1301)?.mailList[0]?.mailSysId).toBe(192);
  // The next contest is a first one again.
  client.send(1670, {});
  expect(client.last(1670)).toMatchObject({ isFirst: true, tokenNum });
});

it('who beats nobody has his points, too', () => {
  const client = LocalClient.enter(testServer(), 'neu');
  client.send(1, { gmStr: 'lv 45' });
  client.send(1670, {});
  // One attack is enough: once a 1820 has come it stays in the log, and the remaining cities are
  // only opened.
  for (const { cityId } of client.last(1670)!.cityList) {
    client.send(1677, { cityId });
    if (!client.last(1820)) client.send(1820, { openId: SYSTEM, cityId, isAtk: true });
  }
  vi.advanceTimersByTime(8 * 60_000);
  // Asked after half the time that the other tests wait for the end, so the points must come from
  // the running contest.
  client.send(1673, {});
  expect(client.last(1673)?.myRank?.score).toBeGreaterThan(0);
});

it.each(['here', 'away'])(
  'a team that guards a city fights when another player attacks it, and its owner hears how it went: he is %s',
  (where) => {
    const server = testServer();
    const [strong, weak] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, 'neu')];
    for (const client of [strong, weak]) client.send(1670, {});
    /** Fights over a city to the end; answers who defended it. */
    const attack = (cityId: number) => {
      // Without this the 1678 of an earlier attack would end the waiting loop below at once.
      strong.clear();
      strong.send(1677, { cityId });
      strong.send(1820, { openId: SYSTEM, cityId, isAtk: true });
      strong.send(1823, { openId: SYSTEM, cityId });
      // Read before the help is sent and the clock moves on, so it shows who stood there at the
      // start.
      const { defList } = strong.last(1803)!;
      for (let i = 0; i < 4; i++) strong.send(1821, { openId: SYSTEM, cityId, type: 0 });
      while (!strong.last(1678)) vi.advanceTimersByTime(5000);
      strong.send(1825, { openId: SYSTEM, cityId });
      vi.advanceTimersByTime(30_000);
      return defList.map(({ rid }) => rid);
    };
    // City 6 is fought over first as the step towards 8, since a group attacks only beside its own
    // cities. City 8 belongs to group 2 until the second attack, so the weaker player may guard
    // it.
    const [between, guarded] = [6, 8];
    attack(between);
    weak.send(1681, { cityId: guarded, up: true });
    expect(weak.last(1672)).toMatchObject({ teamCityId: guarded, teamStatus: 1 });
    weak.clear();
    if (where === 'away') weak.close();
    // The guard must be among the defenders in both cases: closing the connection does not take
    // his team out of the city.
    expect(attack(guarded)).toContain(server.players.get('neu')!.rid);
    expect(strong.last(1678)).toMatchObject({ groupId: 1, oldGroupId: 2 });
    if (where === 'away') {
      const back = LocalClient.enter(server, 'neu');
      back.send(1301, { page: 1 });
      expect(back.last(1301)!.mailList[0]!.params.join()).toContain('墨点州');
      return;
    }
    // The lost fight sends the team home, city 0, and `cdStr` names the city it fell in, here
    // `8_`.
    expect(weak.last(1672)).toMatchObject({ teamCityId: 0, cdStr: expect.stringContaining(`${guarded}_`) });
    expect(weak.all(1005).some(({ content }) => content.includes('墨点州'))).toBe(true);
  },
);
