/*
 * Plays the big war from a client's side: enter a test server, open the war with message 1260, let
 * time pass and read the last message of a kind that came back. No minute is really waited for,
 * because the tests push a fake clock forward.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SysId } from '../../../src/defs/SysId';
import { LocalClient } from '../LocalClient';
import { testServer } from '../testServer';

// The clock is replaced before a test makes its server, since a timer set on the real clock would
// not fire when the fake one is advanced.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('the guilds fight to the end, and everybody hears who holds the city', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
  vi.advanceTimersByTime(5 * 60_000);
  const guilds = client.last(5504)!.bsRankInfos;
  expect(guilds.reduce((sum, { score }) => sum + Number(score), 0)).toBeGreaterThan(0);
  vi.advanceTimersByTime(5 * 60_000 + 1000);
  const { armyName } = client.last(5510)!;
  expect(armyName).not.toBe('');
  expect(client.last(5502)).toMatchObject({ armyName });
});

it('a player who stands among his foes is attacked and hears of it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { rid } = server.players.get('achi')!;
  client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
  const me = client.last(1260)!.players.find((one) => one.rid === rid)!;
  client.send(1262, { route: `${me.posX}_${me.posY},1600_1560` });
  vi.advanceTimersByTime(4 * 60_000);
  const { atkRid, defResults } = client.last(5515)!;
  expect(atkRid).not.toBe(rid);
  expect(defResults.length).toBeGreaterThan(0);
});
