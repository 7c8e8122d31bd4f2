import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { itemsOf } from '../../../state/bag';
import { testServer } from '../../../testServer';
import { finish, running } from './stories';

const DAY = 24 * 3_600_000;

test('an encounter brings its present twice as long as the window says so, and once afterwards', () => {
  const presents = (days: number) => {
    const server = testServer();
    LocalClient.enter(server, 'achi');
    server.turnClock(days * DAY);
    const player = server.players.get('achi')!;
    const held = () => itemsOf(player).reduce((sum, { num }) => sum + num, 0);
    const before = held();
    finish(player, running(player)[0]!);
    return held() - before;
  };
  expect(presents(1)).toBe(2 * presents(4));
});

test('somebody waits for a player as soon as he has the level for it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'neu', '柳半盏');
  const player = server.players.get('neu')!;
  const waiting = () => running(player).map(({ id }) => id);
  const before = waiting();
  client.send(1, { gmStr: 'lv 5' });
  expect([before, waiting()]).toEqual([[], [1]]);
});

test('who only looks at a team sees who comes, hears that it is full, and that it has broken up', () => {
  const server = testServer();
  const leader = LocalClient.enter(server, 'achi');
  leader.send(1, { gmStr: 'encounter 7' });
  const { npcId = 0 } = leader.last(5203)?.showNpc.find(({ adventureId }) => adventureId === 7) ?? {};
  leader.send(5205, { adventureId: 7, npcId, operation: '0_1' });
  const { teamId = 0 } = leader.last(5206) ?? {};
  const [guest, ...others] = ['a', 'b', 'c'].map((name) => LocalClient.enter(server, name, name));
  guest!.send(5206, { teamId });
  for (const other of others) other.send(5207, { teamId, operation: 1 });
  expect(guest!.last(5206)?.playerInfos).toHaveLength(3);
  guest!.send(5207, { teamId, operation: 1 });
  expect(guest!.last(1005)?.content).toContain('满');
  leader.send(5210, {});
  expect(guest!.last(5206)?.isFinish).toBe(true);
});
