/*
 * Plays encounters through local clients against a test server of their own, and checks presents,
 * level, and what leaders, helpers and onlookers of a team are told. Most steps are client
 * messages, and `last` reads the newest answer of a kind. The order of the messages matters, since
 * looking at a team, joining it and closing its window each change who hears of it.
 */
import { expect, test, vi } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { itemsOf } from '../../../state/bag';
import { testServer } from '../../../testServer';
import { finish, running } from './stories';

const DAY = 24 * 3_600_000;
/**
 * As long as the wait between a team's fight and the word to its helpers.
 */
const HALF_A_MINUTE = 30_000;

test('an encounter brings its present twice as long as the window says so, and once afterwards', () => {
  const presents = (days: number) => {
    const server = testServer();
    LocalClient.enter(server, 'achi');
    server.turnClock(days * DAY);
    const player = server.players.get('achi')!;
    const held = () => itemsOf(player).reduce((sum, { num }) => sum + num, 0);
    // Counted after login and the turn of the clock, so that the difference holds only what
    // `finish` gives.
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
  // The level is compared after each request, so this one message both raises it and brings story
  // 1.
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
  // Looking doesn't join: the leader and the two others make three, and the guest still gets the
  // new list because he looks.
  guest!.send(5206, { teamId });
  for (const other of others) other.send(5207, { teamId, operation: 1 });
  expect(guest!.last(5206)?.playerInfos).toHaveLength(3);
  guest!.send(5207, { teamId, operation: 1 });
  expect(guest!.last(1005)?.content).toContain('满');
  leader.send(5210, {});
  // A break-up reaches lookers as well as members.
  expect(guest!.last(5206)?.isFinish).toBe(true);
});

test('a leader who comes back sees the team that still waits for him', () => {
  const server = testServer();
  const leader = LocalClient.enter(server, 'achi');
  leader.send(1, { gmStr: 'encounter 7' });
  const { teamId } = leader.last(5206)!;
  // The team outlives a lost connection for a minute, and he is back well within it.
  leader.close();
  expect(LocalClient.enter(server, 'achi').last(5206)).toMatchObject({ teamId, isFinish: false });
});

test('a helper hears what becomes of his team while he waits elsewhere, and is paid by letter when he has gone', () => {
  // Set before the fight, whose result waits on a timer that the test moves by hand.
  vi.useFakeTimers();
  const server = testServer();
  const [leader, helper] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  const gather = () => {
    leader.send(1, { gmStr: 'encounter 7' });
    const { teamId } = leader.last(5206)!;
    helper.send(5206, { teamId });
    helper.send(5207, { teamId, operation: 1 });
    // Closes only his view. He leads no team, so nothing breaks up and he stays a member.
    helper.send(5210, {});
    helper.clear();
    return teamId;
  };
  const teamId = gather();
  leader.send(5207, { teamId, operation: 3, targetRid: server.players.get('1-achi')!.rid });
  expect(helper.last(1005)?.content).toContain('先回去');
  gather();
  leader.send(5210, {});
  expect(helper.last(1005)?.content).toContain('散了');
  // He may look at other teams meanwhile.
  expect(helper.last(5206)).toBeUndefined();

  gather();
  helper.close();
  leader.send(5208, {});
  expect(leader.last(1801)?.result?.win).toBe(1);
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const back = LocalClient.enter(server, '1-achi');
  back.send(1301, { page: 1 });
  expect(back.last(1301)?.mailList[0]?.params).toEqual(['奇遇']);
  vi.useRealTimers();
});
