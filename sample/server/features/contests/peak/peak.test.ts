/*
 * Tests the peak duel with local clients and a fake clock, so that waits for an opponent pass at
 * once. Each test gets its own server and lines up heroes through the same messages that a player
 * would send. Covered are meeting another player, meeting somebody of the road, losing the
 * connection before and after a match, and the balance of different line-ups.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { GameServer } from '../../../core/GameServer';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

/** So many that luck doesn't decide. */
const DUELS = 150;

let server: GameServer;

beforeEach(() => {
  // Comes before the server is made, so that timers it sets are fake from the beginning.
  vi.useFakeTimers();
  server = testServer();
});
afterEach(() => {
  vi.useRealTimers();
});

/** With six heroes of the list by their places in it. */
const duellist = (account: string, heroes = [13, 14, 15, 16, 17, 18]) => {
  const client = LocalClient.enter(server, account);
  // Place 13 becomes hero 31013 on slot 1, place 14 hero 31014 on slot 2, and so on.
  for (const [index, hero] of heroes.entries()) client.send(4552, { pos: index + 1, xiaKe: 31_000 + hero });
  return client;
};

test('two who search at the same time meet, and one wins', () => {
  const [first, second] = [duellist('achi'), duellist('1-achi')];
  first.send(4557, {});
  // The clock has not moved, so nobody of the road can have come and he is still waiting.
  expect(first.last(4557)).toBeUndefined();
  second.send(4557, {});
  const results = [first, second].map((client) => client.last(4557));
  expect(results.map((match) => match?.enemy?.name)).toEqual(['檐下阿迟', '桥头阿迟']);
  // Exactly one win between the two shows that both got the same fight from opposite sides.
  expect(results.reduce((wins, match) => wins + (match?.settle?.isWin ?? 0), 0)).toBe(1);
  expect(results.map((match) => match?.hadFight)).toEqual([1, 1]);
});

test('who finds nobody meets somebody of the road, five times a day', () => {
  const client = duellist('achi');
  for (let round = 1; round <= 6; round++) {
    // Without this the sixth round would find the result of the fifth, although its search is
    // refused.
    client.clear();
    client.send(4557, {});
    // The longest wait stays just under 8 s, so somebody has come by then.
    vi.advanceTimersByTime(8_000);
    expect(client.last(4557)?.hadFight).toBe(round <= 5 ? round : undefined);
  }
});

test('who logs out while he searches is not matched, nor when he is back', () => {
  duellist('achi').send(4557, {});
  server.players.get('achi')!.connection?.close();
  const again = LocalClient.enter(server, 'achi');
  duellist('1-achi').send(4557, {});
  // Long enough for the timer from before his logout to fire if it were still running.
  vi.advanceTimersByTime(8_000);
  again.send(4551, {});
  expect([again.last(4557), again.last(4551)?.hadFight]).toEqual([undefined, 0]);
});

test('who loses his line just as he is matched hears when he is back that he has fought', () => {
  const [first, second] = [duellist('achi'), duellist('1-achi')];
  first.send(4557, {});
  second.send(4557, {});
  const end = first.last(4557)?.settle?.isWin ? '你赢了。' : '你输了。';
  first.close();
  const heard = () =>
    LocalClient.enter(server, 'achi')
      .all(1005)
      .map(({ content }) => content);
  expect(heard()).toContain(`线断的时候，台上那场打完了，${end}`);
  // Five seconds are no longer under the limit for missed news, and the earlier news was struck
  // off when it was told.
  vi.advanceTimersByTime(5_000);
  expect(heard().join()).not.toContain(end);
});

test.each([
  ['as the list shows them', [1, 2, 3, 4, 5, 6]],
  ['a bit of everything', [3, 1, 2, 4, 9, 7]],
  ['healers', [3, 1, 2, 9, 10, 14]],
  ['tough ones', [3, 5, 11, 17, 1, 2]],
  ['attackers', [1, 2, 4, 6, 12, 13]],
])('whoever stands there wins about half of the duels: %s', (_, heroes) => {
  const client = duellist('achi', heroes);
  let wins = 0;
  for (let round = 0; round < DUELS; round++) {
    // Puts tier, stars and the day's duels back before each round; otherwise the daily limit would
    // end the series after five, and the tier could drift.
    client.send(1, { gmStr: 'duel 1 0' });
    client.send(4557, {});
    vi.advanceTimersByTime(8_000);
    wins += client.last(4557)?.settle?.isWin ?? 0;
  }
  expect(wins / DUELS).toBeGreaterThan(0.27);
  expect(wins / DUELS).toBeLessThan(0.73);
});
