/*
 * Checks the limits of shops and daily tasks through a client that talks to a test server. Each
 * test enters as one player, sets up the event by text commands and then sends the same requests a
 * page would. A refusal shows in that no answer of the request's number has come.
 */
import { expect, test, vi } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { itemsOf } from '../bag';
import { LocalClient } from '../LocalClient';
import { testServer } from '../testServer';

const DAY = 86_400_000;
/** What coming to the archers' event brings. */
const TOKEN = 3_008_642;

/**
 * Sends each line as a command before the test goes on, so the event runs and the items are there
 * when it begins.
 */
function enter(...lines: string[]) {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (const gmStr of lines) client.send(1, { gmStr });
  return { server, client, player: server.players.get('achi')! };
}

test('goods that come on a later day, or ask for a level, are not for sale before', () => {
  const { server, client, player } = enter('event Act230710 day 1', 'item 111_3008652_99');
  const buyLate = () => client.send(5728, { id: 9, num: 1 });
  buyLate();
  expect(client.last(5728)).toBeUndefined();
  server.turnClock(DAY);
  buyLate();
  expect(client.last(5728)).toBeDefined();

  client.send(1, { gmStr: 'event Act230912 day 1' });
  client.send(1, { gmStr: 'item 111_3008751_99' });
  const buyHeavy = () => client.send(5885, { id: 9, num: 1 });
  // 29 is just below the level asked for and 30 just reaches it, so both sides of the limit are
  // tried.
  player.set([AttrId.Lv, 29]);
  buyHeavy();
  expect(client.last(5885)).toBeUndefined();
  player.set([AttrId.Lv, 30]);
  buyHeavy();
  expect(client.last(5885)).toBeDefined();
});

test('a task of each day can be done each day, also by who has not fetched what the last one brought', () => {
  // Only `Date` is faked; timers keep running for real.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { server, client, player } = enter('event Act230710 day 6');
  const tokens = () => itemsOf(player).reduce((sum, { id, num }) => sum + (id === TOKEN ? num : 0), 0);
  const before = tokens();
  server.turnClock(DAY);
  client.send(5726, { id: 1 });
  expect(tokens() - before).toBe(1);
  server.turnClock(DAY);
  // The second token is not claimed by 5726 but fetched by 1303, which brings the sum to 2.
  client.send(1303, { mailId: '0' });
  expect(tokens() - before).toBe(2);
  vi.useRealTimers();
});
