/*
 * Plays the tournament through a local client by turning the server's clock. The first test
 * follows one hour through its stages, with a bet and a greeting on the way; the second checks the
 * announced end after jumps across hours.
 */
import { expect, test, vi } from 'vitest';
import { winner } from '../../../../../src/features/contests/tournament/bracket';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

/**
 * In milliseconds here, unlike the MINUTE of the schedule.
 */
const MINUTE = 60_000;

test('an hour leads from points through the tree to a champion, and a bet that was right is paid', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  expect(client.last(1001)!.theOneTime?.state).toBe(0);
  client.send(3881, {});
  expect(client.last(3881)).toBeUndefined();

  server.turnClock(6 * MINUTE);
  client.send(3881, {});
  const [home] = client.last(3881)!.pointData!.pointData;
  expect(home).toMatchObject({ id: 0, myRank: { name: server.players.get('achi')!.name } });
  // Minute 6 is 180 seconds into the points stage, with a duel every 6 seconds.
  expect(home!.repeatList).toHaveLength(30);
  client.send(3904, { path: home!.repeatList[0]!.path });
  expect(client.last(1801)!.result?.win).toBe(1);

  server.turnClock(8 * MINUTE);
  client.send(3887, { lvId: 3 });
  const { nowBets, time } = client.last(3887)!;
  expect(nowBets).toHaveLength(16);
  // A slow machine may have taken some seconds for the fights.
  expect(Math.abs(120 - (time - server.seconds()))).toBeLessThan(20);
  // Who pays the least is the likeliest.
  const sure = [...nowBets].sort((a, b) => Math.min(a.leftOdds, a.rightOdds) - Math.min(b.leftOdds, b.rightOdds))[0]!;
  const pledge = sure.leftOdds < sure.rightOdds ? 1 : 2;
  client.send(3888, { onlyId: sure.onlyId, pledge, num: 1000, lvId: 3 });
  // The same bet again must not count, which is why only one bet is found later.
  client.send(3888, { onlyId: sure.onlyId, pledge, num: 1000, lvId: 3 });
  expect(client.last(3888)).toMatchObject({ update: { pledge, stake: 1000 }, add: { state: -1 } });

  // Now minute 39, one minute into the last stage; all that was due since minute 14 is fought at
  // the next request.
  server.turnClock(25 * MINUTE);
  client.send(3887, { lvId: 3 });
  const [bet, ...others] = client.last(3887)!.myBets;
  expect([bet?.state, others]).toEqual([1, []]);
  expect(bet!.obtain).toBeGreaterThanOrEqual(1050);

  client.send(3881, {});
  const { chartList, type } = client.last(3881)!;
  expect(type).toBe(9);
  for (const { charts } of chartList!.chartList) {
    // 16 + 8 + 4 + 2 + 1 matches.
    expect(charts).toHaveLength(31);
    expect(charts.every((match) => winner(match) !== null)).toBe(true);
  }
  client.send(3905, {});
  client.send(3905, {});
  expect(client.last(3905)).toMatchObject({ worship: 1 });
});

test('after a leap of the clock everybody hears when this tournament ends', () => {
  // Set before the server is made, so that its tick runs on the fake timers.
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // From the announcement into the tree of the next hour.
  for (const minutes of [90, 60]) {
    // The first leap lands at minute 30 of the next hour, the second at minute 30 of the one
    // after, so the end differs each time and is told again.
    server.turnClock(minutes * MINUTE);
    // Exactly one tick.
    vi.advanceTimersByTime(1000);
    const left = client.last(3901)!.time - server.seconds();
    expect([left > 0, left <= 3600]).toEqual([true, true]);
  }
  vi.useRealTimers();
});
