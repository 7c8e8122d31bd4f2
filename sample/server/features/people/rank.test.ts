/*
 * Plays requests against a test server and judges the leaderboards by the messages that come back.
 * A gm command sets the level, and entering again lets the login send marks that fit it. Awards
 * are listed with 3303 and claimed with 3304, while marks arrive as 1010.
 */
import { expect, test } from 'vitest';
import { SysId } from '../../../../src/defs/SysId';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

test('the leaderboards are marked as long as an award waits on one of them', () => {
  const server = testServer();
  LocalClient.enter(server).send(1, { gmStr: 'lv 68' });
  const client = LocalClient.enter(server);
  const mark = () => {
    // Marks pile up over the session, so the last icon for RANK is the one that holds.
    const icons = client.all(1010).flatMap(({ updateIcon }) => updateIcon);
    return icons.findLast(({ id }) => id === SysId.RANK)?.cnt;
  };
  client.send(3303, { type: -1 });
  const waiting = client.last(3303)!.rewardList.filter(({ state }) => state === 1);
  expect(waiting.length).toBeGreaterThan(1);
  expect(mark()).toBe(waiting.length);
  for (const { id } of waiting) client.send(3304, { id });
  expect(mark()).toBe(0);
});

test('boards that are not open yet mark nothing', () => {
  const server = testServer();
  LocalClient.enter(server).send(1, { gmStr: 'lv 12' });
  const client = LocalClient.enter(server);
  // A later mark for the same id replaces an earlier one in the map.
  const marks = new Map(client.all(1010).flatMap(({ updateIcon }) => updateIcon.map(({ id, cnt }) => [id, cnt])));
  const open = [SysId.RANK_LV, SysId.RANK_POWER, SysId.RANK_TRUNK, SysId.RANK_JIANWEN];
  expect(marks.get(SysId.RANK)).toBe(open.reduce((sum, id) => sum + (marks.get(id) ?? 0), 0));
});

test('who was the first to reach a target is named for good, whoever leads later', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const firsts = () => {
    client.send(3303, { type: 1 });
    return client.last(3303)!.rewardList.map(({ playerName }) => playerName);
  };
  const [forty, sixty, eighty] = firsts();
  expect(eighty).toBe('');
  // At level 90 the player leads, but only the third target is still without a name to take.
  client.send(1, { gmStr: 'lv 90' });
  expect(firsts()).toEqual([forty, sixty, server.players.get('achi')!.name]);
});
