/*
 * Plays puzzles through a local client: one test wins the puzzle of a region twice in a row, the
 * other compares stars and times in the ranking.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const SEA = 1;

test('who comes again finds another puzzle, which is won by its own differences', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // Sends each entry of `xy` as a move; the result comes when the last one is found.
  const solve = (game: number): boolean => {
    for (const change of server.row('travel_game', game)!.xy!.split(',')) client.send(3948, { action: change });
    return client.last(3950)?.succ ?? false;
  };
  client.send(3947, { id: SEA });
  expect(client.last(3947)!.data).toBe('');
  expect(solve(1)).toBe(true);

  client.send(3947, { id: SEA });
  // This kind of puzzle has no data of its own, so only the number and the colon remain.
  const game = Number(/^(\d+):$/.exec(client.last(3947)!.data!)?.[1]);
  expect(game).not.toBe(1);
  // Otherwise solve could read the result of the first round.
  client.clear();
  expect(solve(game)).toBe(true);
});

test('the people of the ranking have the stars that their times bring', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3945, { id: SEA });
  const { rankInfos = [] } = client.last(3945) ?? {};
  expect(rankInfos.filter(({ star }) => star === 3).length).toBeGreaterThan(0);
  // The game promises three of them within half a minute.
  for (const { star, time } of rankInfos) expect([time, star === 3]).toEqual([time, time <= 30]);
});
