/*
 * Plays the ladder through local clients on a test server, by message number, and checks what each
 * client received last. The first test uses up a player's tries, then claims a reward and buys one
 * more try. The second lets two players on one server beat each other, and follows points, reports
 * and opponents past the end of a season.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import type { Player } from '../../../core/Player';
import { companyOf } from '../../../state/heroes';
import { testServer } from '../../../testServer';

test('a duel costs a try, brings points and counts for the rewards; ten are free', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3841, {});
  const first = client.last(3841)!;
  expect([first.leftCnt, first.playerInfos.length]).toEqual([10, 6]);
  for (let count = 1; count <= 11; count++) {
    // The target is read anew each round from the latest 3841, which arrives after a challenge
    // without being asked for. The eleventh challenge finds no try left and must change nothing.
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

const SEASON = 28 * 86_400_000;

test('who is beaten sees at once what it has cost him, and later still who it was', () => {
  const server = testServer();
  const [one, two] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  const stateOf = (client: LocalClient) => {
    client.send(3841, {});
    return client.last(3841)!;
  };
  /** Until he has won. */
  const beat = (client: LocalClient, rid: string) => {
    // The win is looked up in the client's last 1801, so this works once for each client. Nine
    // tries stay within the ten that are free.
    for (let tries = 0; tries < 9 && !client.last(1801)?.result?.win; tries++) {
      client.send(3849, { targetRid: rid, targetNpcId: 0, targetScore: 0, isBuy: false });
    }
  };
  const [his, mine] = ['achi', '1-achi'].map((account) => server.players.get(account)!) as [Player, Player];
  stateOf(two);
  beat(two, his.rid);
  const { score } = stateOf(two);
  stateOf(one);
  beat(one, mine.rid);
  // He has not asked again, so this 3841 was sent to him because of his defeat. Points stop at 0,
  // so the check needs at least 6 of them beforehand.
  expect(two.last(3841)!.score).toBe(score - 6);

  const reports = () => {
    two.send(3842, {});
    return two.last(3842)!.replays;
  };
  const before = reports();
  expect(before[0]).toMatchObject({ attName: his.name, defName: mine.name, attWin: true });
  server.turnClock(SEASON);
  expect([stateOf(two).score, reports()]).toEqual([0, before]);
  // His heroes stay at home, and he is shown as he is now.
  const shown = () => Number(stateOf(two).playerInfos.find(({ rid }) => rid === his.rid)?.zl);
  // If he were not among the opponents, this would be NaN and the checks below would fail.
  const power = shown();
  for (const { id } of companyOf(his).heroes) one.send(1172, { id });
  expect(shown()).toBe(his.get(AttrId.Power));
  expect(shown()).toBeLessThan(power);
});
