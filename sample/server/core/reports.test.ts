/*
 * Plays for a score, breaks the line, and tells the same score twice more on a new one: the first
 * must repeat the old answer, the second must pay.
 */
import { expect, test } from 'vitest';
import { countOf } from '../state/bag';
import { testServer } from '../testServer';
import { LocalClient } from './LocalClient';

const TOOL = 111;
const CANDY = 3008707;

test('a score that is told again after a broken line is paid once, and the same score of a later game again', () => {
  const server = testServer();
  let client = LocalClient.enter(server, 'achi');
  client.send(1, { gmStr: 'event Act230601 day 1' });
  const player = server.players.get('achi')!;
  // Both gains are measured from here, so a second payment shows as twice the worth.
  const before = countOf(player, TOOL, CANDY);
  const play = () => {
    client.send(5647, { score: 40 });
    return [client.last(5647)?.gameTime, countOf(player, TOOL, CANDY) - before];
  };
  const [left = 0, worth = 0] = play();
  client.close();
  client = LocalClient.enter(server, 'achi');
  expect(play()).toEqual([left, worth]);
  expect(play()).toEqual([left - 1, 2 * worth]);
});
