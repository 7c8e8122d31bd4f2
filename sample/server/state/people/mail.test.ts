/*
 * Checks against a moving clock how long letters stay in a mailbox once their attachments are
 * taken or left.
 */
import { expect, test } from 'vitest';
import { DAY } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';
import { post } from './mail';

/** Letters that are kept for a year. */
const [RANKED, LEFT] = [5, 194];

test('a letter goes a week after its things were taken, but not while they are in it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const kinds = (): number[] => {
    client.send(1301, { page: 1 });
    const pages = Array.from({ length: client.last(1301)!.totalPage }, (_, index) => {
      client.send(1301, { page: index + 1 });
      return client.last(1301)!.mailList;
    });
    return pages.flat().map(({ mailSysId }) => mailSysId);
  };
  const things = [{ type: 111, id: 3_000_020, num: 1 }];
  for (const kind of [LEFT, RANKED]) post(server.players.get('wick')!, kind, ['夜市'], things);
  kinds();
  // `post` puts each letter in front, so RANKED, posted last, heads the list as long as everything
  // fits on one page.
  client.send(1303, { mailId: client.last(1301)!.mailList[0]!.id });
  server.turnClock(6 * DAY * 1000);
  expect(kinds()).toEqual(expect.arrayContaining([LEFT, RANKED]));
  // Eight days in all: the emptied letter was cut to seven, the full one keeps its year.
  server.turnClock(2 * DAY * 1000);
  expect(kinds()).toContain(LEFT);
  expect(kinds()).not.toContain(RANKED);
});
