/*
 * Checks that the count on the leaderboards' icon equals the claimable awards, and is zero after
 * all are claimed.
 */
import { expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('the leaderboards are marked as long as an award waits on one of them', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const mark = () => {
    // Updates pile up in the client, so the latest one for this icon counts.
    const icons = client.all(1010).flatMap(({ updateIcon }) => updateIcon);
    return icons.findLast(({ id }) => id === SysId.RANK)?.cnt;
  };
  client.send(3303, { type: -1 });
  const waiting = client.last(3303)!.rewardList.filter(({ state }) => state === 1);
  // With several waiting, a mere flag of 1 can't pass.
  expect(waiting.length).toBeGreaterThan(1);
  expect(mark()).toBe(waiting.length);
  for (const { id } of waiting) client.send(3304, { id });
  expect(mark()).toBe(0);
});
