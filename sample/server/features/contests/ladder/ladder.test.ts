import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

test('a duel costs a try, brings points and counts for the rewards; ten are free', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3841, {});
  const first = client.last(3841)!;
  expect([first.leftCnt, first.playerInfos.length]).toEqual([10, 6]);
  for (let count = 1; count <= 11; count++) {
    const { rid = '', npcId = 0, score = 0 } = client.last(3841)!.playerInfos[0]!;
    client.send(3849, { targetRid: rid, targetNpcId: npcId, targetScore: score, isBuy: false });
  }
  expect(client.last(3841)).toMatchObject({ leftCnt: 0, challengeCnt: 10 });
  client.send(3842, {});
  expect(client.last(3842)?.replays).toHaveLength(10);
  client.send(3846, { rewardId: 2 });
  expect(client.last(3846)?.rewardId).toBe(2);
  client.send(3844, {});
  expect(client.last(3844)).toMatchObject({ leftCnt: 1, buyCnt: 1 });
});
