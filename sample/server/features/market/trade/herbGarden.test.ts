/*
 * Drives the herb garden through clients of a test server: send passes a message in, and last
 * reads the newest answer of its kind. Fake timers replace the seconds of gathering and the
 * minutes of growing, so the tests can jump ahead.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { countOf } from '../../../state/bag';
import { testServer } from '../../../testServer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('everybody in the garden sees who comes, walks, gathers and leaves', () => {
  const server = testServer();
  const [first, second] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  const { rid } = server.players.get('1-achi')!;
  first.send(1237, { id: 1, pos: '100_1400' });
  second.send(1237, { id: 1, pos: '200_1400' });
  expect(first.last(1242)?.addPlayer).toMatchObject({ rid, pos: '200_1400' });
  expect(second.last(1237)?.players.map(({ pos }) => pos)).toContain('100_1400');
  second.send(1241, { route: '300_1400,400_1400' });
  expect(first.last(1241)).toMatchObject({ targetRid: rid, route: '300_1400,400_1400' });
  second.send(1238, {});
  expect(first.last(1238)).toMatchObject({ targetRid: rid });
});

test('a garden without herbs grows new ones', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  client.send(1237, { id: 1, pos: '100_1400' });
  const { areas } = client.last(1237)!;
  const herb = Number(areas[0]!.item.split('_')[1]);
  const before = countOf(player, AttrId.Tool, herb);
  // Sends one request more than each field holds: the extra one finds the field empty and must do
  // no harm. Herbs leave the field at once but reach the bag three seconds later, hence the jump
  // in time below.
  for (const { index, leftNum } of areas) for (let i = 0; i <= leftNum; i++) client.send(1239, { index });
  vi.advanceTimersByTime(3000);
  expect(countOf(player, AttrId.Tool, herb)).toBeGreaterThan(before);
  const empty = client.last(1237)!;
  expect([client.last(1240)?.info?.status, empty.areas.some(({ leftNum }) => leftNum > 0)]).toEqual([0, false]);
  // Goes on to the second in which the herbs are ripe. Fields are sown by a fixed formula, so the
  // areas must equal the first ones.
  vi.advanceTimersByTime(empty.collectTime * 1000 - server.now());
  client.send(1237, { id: 1 });
  expect([client.last(1240)?.info?.status, client.last(1237)?.areas]).toEqual([1, areas]);
});
