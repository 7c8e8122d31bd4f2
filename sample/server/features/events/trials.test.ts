/*
 * Plays the seven days of trials against a local server: a chat message finishes a task, the clock
 * jumps, and the mail box is searched for the letter.
 */
import { expect, test } from 'vitest';
import { DAY } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

const LEFT = 194;

test.each([
  ['comes by letter, once', 12, 1],
  ['is not owed to who has never seen them', 11, 0],
])('what was done in the seven days and not fetched %s', (_, level, count) => {
  const server = testServer();
  const client = LocalClient.enter(server);
  client.send(1, { gmStr: `lv ${level}` });
  const tasks = () => client.last(5131)!.periods[0]!.missions.filter(({ finish }) => finish);
  client.send(1401, { channel: 2, msg: '灯亮着', msgType: 0 });
  client.send(5131, {});
  expect(tasks().length).toBeGreaterThan(0);
  // Eight days lie beyond the end of the seven wherever in the first day the clock stood.
  server.turnClock(8 * DAY * 1000);
  const letters = () => {
    const again = LocalClient.enter(server);
    again.send(1301, { page: 1 });
    return again.last(1301)!.mailList.filter(({ mailSysId, params }) => mailSysId === LEFT && params[0] === '试炼');
  };
  expect(letters()).toHaveLength(count);
  // Logging in again must not post a second letter.
  expect(letters()).toHaveLength(count);
});
