/*
 * Plays bounties through a local client: tests send numbered requests and read the last reply of a
 * given number. Two clocks matter. Vitest's fake timers drive the setTimeout delays that follow a
 * login, so they are switched on before anybody enters; turnClock moves the server's own time,
 * against which a bounty's end is measured. Guild tests wait for the handout, read armyTaskId from
 * 4178, and use that id to join, look or catch.
 */
import { expect, it, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';
import { callsOf } from './wanted';

/**
 * As long as a guild bounty runs (1800 seconds), so turning the clock this far brings it to its
 * end.
 */
const HALF_AN_HOUR = 30 * 60 * 1000;
/**
 * Just reaches the guild's handout 30 seconds after login, but not the call for help at 90
 * seconds.
 */
const HALF_A_MINUTE = 30_000;
const A_DAY = 24 * 60 * 60 * 1000;

it('a bounty leads from the board to the purse, by a fight or a surrender', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const board = (who = client) => {
    who.send(4161, {});
    return who.last(4161)!.ownXuanShang;
  };
  // Takes the first offer that is not yet in finish, so repeated calls move on to fresh ones.
  const take = () => {
    const { refreshIds, finish } = board();
    client.send(4164, { id: refreshIds.find(({ onlyId }) => !finish.includes(onlyId))!.onlyId });
  };
  const player = server.players.get('achi')!;
  const rewards = () => client.last(1005)?.rewards?.length ?? 0;

  take();
  expect(client.last(4178)?.ownTaskId).toBe(board().nowDoId);
  // A fight can be lost, so it is repeated until won. Before the first request there is no reply,
  // hence at least one is sent.
  while (client.last(4166)?.isWin !== 1) client.send(4166, {});
  expect(board()).toMatchObject({ offerNum: 2, nowDoId: '0' });
  // Without clearing, last(1005) could still show an older message and the second claim would seem
  // to pay.
  client.clear();
  client.send(4167, {});
  expect(rewards()).toBeGreaterThan(0);
  client.clear();
  client.send(4167, {});
  expect(rewards()).toBe(0);

  // Two lie about it, the third keeps his word.
  take();
  const answers = [1, 2, 3].map(() => {
    client.send(4180, { type: 0, isSuc: 2 });
    return client.last(4180)?.can;
  });
  expect(answers).toEqual([0, 0, 1]);

  take();
  expect(client.last(4178)?.ownTaskId).not.toBe('0');
  server.turnClock(HALF_AN_HOUR);
  expect(board()).toMatchObject({ offerNum: 1, nowDoId: '0' });

  // Read before the request, so that the difference is its price: 50 YuanBao lift offerNum from 1
  // to 2.
  const purse = player.get(AttrId.YuanBao);
  client.send(4179, {});
  expect([board().offerNum, purse - player.get(AttrId.YuanBao)]).toEqual([2, 50]);
});

// No timer is advanced here: the guild's handout is still 30 seconds away, so 4171 finds no bounty
// led by this player.
it.each([
  [4166, {}],
  [4171, {}],
  [4180, { type: 0, isSuc: 2 }],
  [4180, { type: 1, isSuc: 2 }],
] as const)('who comes too late hears that he has gone: request %i %o', (command, fields) => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(command, fields);
  expect(client.last(1005)?.content).toContain('走远');
});

it('who has helped his guild to catch somebody is paid by letter when he has lost his line', () => {
  vi.useFakeTimers();
  const server = testServer();
  const [leader, helper] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const { armyTaskId: id = '' } = leader.last(4178)!;
  helper.send(4173, { id });
  // He leaves while holding the helper's seat. The leader's win settles the call and pays whoever
  // sits there.
  helper.close();
  while (leader.last(4171)?.isWin !== 1) leader.send(4171, {});
  const again = LocalClient.enter(server, '1-achi');
  again.send(1301, { page: 1 });
  expect(again.last(1301)?.mailList[0]).toMatchObject({ mailSysId: 194, params: ['悬赏'] });
  vi.useRealTimers();
});

it('who waits to help hears when the time is over', () => {
  vi.useFakeTimers();
  const server = testServer();
  const [leader, helper] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const { armyTaskId: id = '' } = leader.last(4178)!;
  helper.send(4173, { id });
  // Drops the replies to his joining, so the message found below comes from the bounty running
  // out.
  helper.clear();
  server.turnClock(HALF_AN_HOUR);
  expect(helper.last(1005)?.content).toContain(server.players.get('achi')!.name);
  expect(callsOf(server).has(id)).toBe(false);
  vi.useRealTimers();
});

it('the guild hands out a bounty each day, also to who stays over midnight', () => {
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const first = client.last(4178)?.armyTaskId;
  server.turnClock(A_DAY);
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const next = client.last(4178)?.armyTaskId;
  expect([first, next]).not.toContain('0');
  expect(next).not.toBe(first);
  vi.useRealTimers();
});

it('whose bounty has gone while he was away has another one that day, until he has caught one', () => {
  vi.useFakeTimers();
  const server = testServer();
  // The clock moves before the login, so the handout judges the earlier bounty by the new time.
  const comeBack = (after: number) => {
    server.turnClock(after);
    const client = LocalClient.enter(server, 'achi');
    vi.advanceTimersByTime(HALF_A_MINUTE);
    const id = client.last(4178)?.armyTaskId ?? '0';
    return { client, id };
  };
  const morning = comeBack(0);
  morning.client.close();
  // 900 seconds in, the first bounty still runs and is kept. At 2700 it is over and uncaught, so
  // another is handed out.
  const soon = comeBack(HALF_AN_HOUR / 2);
  soon.client.close();
  const later = comeBack(HALF_AN_HOUR);
  expect(soon.id).toBe(morning.id);
  expect(['0', morning.id]).not.toContain(later.id);
  while (later.client.last(4171)?.isWin !== 1) later.client.send(4171, {});
  later.client.close();
  // This one is over as well, but it was caught, which ends the handouts for the day.
  expect(comeBack(HALF_AN_HOUR).id).toBe('0');
  vi.useRealTimers();
});

it('who lives on the map of the season is told of a city there, though his guild hunts on the other one', () => {
  vi.useFakeTimers();
  const server = testServer();
  const onlyClassic = 33;
  const enter = (account: string, gmStr: string) => {
    LocalClient.enter(server, account).send(1, { gmStr });
    return LocalClient.enter(server, account);
  };
  const [leader, friend] = [enter('achi', 'season 0'), enter('1-achi', 'season 2 day 30')];
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const id = leader.last(4178)?.armyTaskId ?? '';
  // Changes the live call, so the result does not hang on the city picked at the handout. The
  // leader shares the call's map and sees this city; the friend gets one derived from the bounty's
  // row.
  Object.assign(callsOf(server).get(id)!, { city: onlyClassic });
  const cities = [leader, friend].map((client) => {
    client.send(4176, { id });
    return client.last(4176)!.one!.cityId;
  });
  expect(cities[0]).toBe(onlyClassic);
  expect(server.row('s2lingdi', cities[1]!)).toBeDefined();
  vi.useRealTimers();
});

it("people of the road leave the helper's seat to players for a while, and who is sent home hears of it", () => {
  vi.useFakeTimers();
  const server = testServer();
  const [leader, friend] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  vi.advanceTimersByTime(HALF_A_MINUTE);
  const [id = '', own = ''] = [leader, friend].map((client) => client.last(4178)!.armyTaskId);
  // Looking at the bounty signs him up for its later changes.
  friend.send(4176, { id });
  leader.send(4169, {});
  // With two players of the guild online the road waits 25 seconds; after 15 the seat is still
  // free.
  vi.advanceTimersByTime(HALF_A_MINUTE / 2);
  friend.send(4173, { id });
  expect(leader.last(4174)?.update?.two?.name).toBe(server.players.get('1-achi')!.name);
  friend.clear();
  leader.send(4170, {});
  expect(friend.last(1005)?.content).toContain('先回去');
  // He still looks at it, and sees who comes in his place.
  leader.send(4169, {});
  // Thirty seconds outlast the 25, so somebody of the road has taken the seat by now.
  vi.advanceTimersByTime(HALF_A_MINUTE);
  expect(friend.last(4174)?.update?.two).toBeDefined();
  // Who looks at another one keeps it in sight.
  leader.send(4170, {});
  friend.send(4173, { id });
  // His own bounty replaces the leader's as the one he looks at. Being sent home then reaches him
  // as a message, without an update of the window.
  friend.send(4176, { id: own });
  friend.clear();
  leader.send(4170, {});
  expect(friend.last(1005)?.content).toContain('先回去');
  expect([friend.last(4170), friend.last(4174)]).toEqual([undefined, undefined]);
  vi.useRealTimers();
});
