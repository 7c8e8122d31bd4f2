/*
 * Plays one robbery through two clients while the victim is offline, then checks that his dot,
 * both records and both scores agree about it after he is back.
 */
import { expect, test } from 'vitest';
import { SysId } from '../../../../../src/defs/SysId';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

test('whose points were taken while he was away hears of it, and both have the same record', () => {
  const server = testServer();
  const [robber, victim] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server)];
  const { rid } = server.players.get('guest')!;
  for (const client of [robber, victim]) client.send(3911, {});
  // His blow earns at least 100 points, so there is something to take.
  victim.send(3917, {});
  const scoreOf = (client: LocalClient) => {
    client.send(3919, {});
    return client.last(3919)!.myScore;
  };
  // Read after the victim's blow and before the robbery, so the difference later is the robbery
  // alone.
  const before = [robber, victim].map(scoreOf);
  victim.close();
  robber.send(3916, { targetRid: rid });

  const back = LocalClient.enter(server);
  const record = SysId.FACTION_BOSS_ROB_RECORD;
  const calls = () => back.all(1010).flatMap(({ updateIcon }) => updateIcon.filter(({ id }) => id === record));
  expect(calls().at(-1)?.cnt).toBe(1);
  for (const client of [robber, back]) client.send(3918, {});
  const [theirs, his] = [robber, back].map((client) => client.last(3918)!.records.at(-1)!);
  const name = (account: string) => server.players.get(account)!.name;
  expect([theirs, his]).toMatchObject([
    { isRob: true, name: name('guest') },
    { isRob: false, name: name('achi') },
  ]);
  const moved = [robber, back].map((client, index) => scoreOf(client) - before[index]!);
  // The same amount is a gain on one side and a loss on the other.
  expect(moved).toEqual([theirs!.scoreDiff, -his!.scoreDiff]);
  expect(calls().at(-1)?.cnt).toBe(0);
});
