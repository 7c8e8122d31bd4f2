/*
 * Plays the dungeon and the tomb from end to end, with local clients that send numbered messages
 * to a test server and then look at the last answer of a given number. Most tests start from
 * friends(), seat a company by invitation or hire, and let the clock run. Time is faked, so
 * minutes of riding pass at once and only when a test advances them. Where a test expects silence
 * after earlier answers, it first clears the client.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { companyOf } from '../../state/heroes';
import { testServer } from '../../testServer';

// Has to come before a test makes its server, so that the timers started there obey the test's
// clock.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** A task of the season's pass. */
const RIDES = 113;

/** Two players in the first of the ready role's rooms. */
function friends() {
  const server = testServer();
  const captain = LocalClient.enter(server, 'achi');
  const friend = LocalClient.enter(server, '1-achi');
  const rid = server.players.get('1-achi')!.rid;
  return { server, captain, friend, rid };
}

it('three go through a dungeon to its reward, though the captain loses his connection', () => {
  const { server, captain, friend, rid } = friends();
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  captain.send(5433, { rid, isJx: false });
  friend.send(5434, {});
  const [invitation] = friend.last(5434)?.invites ?? [];
  friend.send(5435, { teamId: invitation!.teamId, isAccept: true });
  // Tab 3 offers companions for hire. Unlike the friend, the hired one is seated without an answer
  // of his own.
  captain.send(5432, { type: 3 });
  captain.send(5433, { rid: captain.last(5432)!.invitePlayers[0]!.rid, isJx: true });
  expect(captain.last(5425)?.players.map(({ isJx }) => isJx)).toEqual([false, false, true]);
  // This first try must fail, as the friend hasn't said that he is ready. Operation 6 changes
  // that, and the same message then sets out.
  captain.send(5436, {});
  expect(captain.last(5436)).toBeUndefined();
  friend.send(5430, { operation: 6, operationContent: '' });
  captain.send(5436, {});
  expect([captain, friend].map((one) => one.last(5436)?.isLeader)).toEqual([true, false]);

  // The friend rides along but doesn't lead, so his challenge starts no fight.
  friend.send(5438, { eventId: 11 });
  expect(friend.last(1801)).toBeUndefined();
  captain.send(5438, { eventId: 11 });
  expect(friend.last(1801)?.initdata?.attack).toHaveLength(6);
  captain.close();
  // The captain is gone, yet the fight runs on and the friend gets the result.
  vi.advanceTimersByTime(9 * 60_000);
  expect(friend.last(5443)).toMatchObject({ isSucc: true });
  friend.send(5431, {});
  expect(friend.last(5431)?.curState).toBe(2);
  // The ride counts for all who have arrived.
  friend.send(4601, {});
  expect(friend.last(4601)?.mission.find(({ id }) => id === RIDES)?.progress).toBe('1');

  const again = LocalClient.enter(server, 'achi');
  again.send(5421, {});
  // One of three rides is used up and chapter 1 is passed, although the captain was away when the
  // ride ended.
  expect(again.last(5421)).toMatchObject({ cnt: 2, passIds: [1] });
});

it('a captain who loses his line in the room leaves it to his friend', () => {
  const { server, captain, friend, rid } = friends();
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  captain.send(5433, { rid, isJx: false });
  friend.send(5434, {});
  friend.send(5435, { teamId: friend.last(5434)!.invites[0]!.teamId, isAccept: true });
  captain.close();
  // He comes back before the check, which shows that returning doesn't give him the lead again.
  LocalClient.enter(server, 'achi');
  expect(friend.last(5425)?.players.find(({ isLeader }) => isLeader)?.rid).toBe(rid);
});

// Each row holds the end of the test's name, a function that makes the captain's 5430 message, and
// the words the friend should hear. Operation 5 sends one member away and 1 dissolves the room.
it.each([
  ['is sent out of a room', (rid: string) => ({ operation: 5, operationContent: rid }), '队长把你请出来了'],
  ['has lost his room', () => ({ operation: 1, operationContent: '' }), '队长把这支队散了'],
])('who %s hears why, also when he comes back', (_, deed, words) => {
  const { server, captain, friend, rid } = friends();
  const ride = () => {
    captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
    captain.send(5433, { rid, isJx: false });
    friend.send(5434, {});
    // The steps run twice in this test, so the newest invitation is taken from the end of the
    // list.
    friend.send(5435, { teamId: friend.last(5434)!.invites.at(-1)!.teamId, isAccept: true });
    // Forgets what the captain has heard so far, so that the check for undefined below concerns
    // only his own deed.
    captain.clear();
  };
  ride();
  captain.send(5430, deed(rid));
  expect([friend.last(1005)?.content, captain.last(1005)]).toEqual([words, undefined]);
  ride();
  // In the second round the friend is offline when it happens, so the words have to wait for his
  // login.
  friend.close();
  captain.send(5430, deed(rid));
  const back = () => LocalClient.enter(server, '1-achi').last(1005)?.content;
  // The first login brings the words and the second brings nothing: they are told once.
  expect([back(), back()]).toEqual([words, undefined]);
});

it('who changes his line-up in a room shows it to the others', () => {
  const { server, captain, friend, rid } = friends();
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  captain.send(5433, { rid, isJx: false });
  friend.send(5434, {});
  friend.send(5435, { teamId: friend.last(5434)!.invites[0]!.teamId, isAccept: true });
  // Sends the hero who already stands in the sixth place, which takes him out and leaves 0 there.
  friend.send(1172, { id: companyOf(server.players.get('1-achi')!).formation[5] });
  expect(captain.last(5425)?.players.find((one) => one.rid === rid)?.gIds[5]).toBe(0);
});

it('people of the road ride along twice, then they go home', () => {
  const server = testServer();
  const captain = LocalClient.enter(server, 'achi');
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  captain.send(5432, { type: 0 });
  // Tab 0 lists players as well, so the people of the road are picked out by their high ids.
  const strangers = captain.last(5432)!.invitePlayers.filter(({ rid }) => Number(rid) > 900_000);
  for (const { rid } of strangers.slice(0, 2)) captain.send(5433, { rid, isJx: false });
  // Strangers are invited and not hired; this gives them time to come along.
  vi.advanceTimersByTime(4_000);
  const events = server.idsOf('fubenshij').filter((id) => server.row('fubenshij', id)?.fubengs === '1');
  const left = [1, 2].map(() => {
    captain.send(5436, {});
    for (const eventId of events) {
      captain.send(5438, { eventId });
      // Lets each fight end before the next one is challenged.
      vi.advanceTimersByTime(30_000);
    }
    captain.send(5425, {});
    return captain.last(5425)!.players.map(({ cnt }) => cnt);
  });
  // After the first ride the captain has 3 - 1 = 2 left and each stranger 2 - 1 = 1. After the
  // second the captain has 1, and the strangers have used up theirs and are gone from the room.
  expect(left).toEqual([[2, 1, 1], [1]]);
});

it('nobody is asked along to whom the ride is not open yet', () => {
  const { server, captain, rid } = friends();
  LocalClient.enter(server, '1-neu', '新来的');
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  captain.send(5432, { type: 0 });
  const offered = captain.last(5432)!.invitePlayers.map((person) => person.rid);
  // The friend shows that the list isn't simply empty when the newcomer is missing from it.
  expect(offered).toContain(rid);
  expect(offered).not.toContain(server.players.get('1-neu')!.rid);
});

it('a ride ends with its time and costs nothing', () => {
  const { captain } = friends();
  captain.send(5424, { fbId: 1, requiredZhanLi: '0' });
  for (const _ of [1, 2]) {
    captain.send(5432, { type: 3 });
    captain.send(5433, { rid: captain.last(5432)!.invitePlayers[0]!.rid, isJx: true });
  }
  // Hired companions needn't say that they are ready, so the room can set out at once.
  captain.send(5436, {});
  vi.advanceTimersByTime(11 * 60_000);
  captain.send(5431, {});
  captain.send(5421, {});
  // Nobody was challenged before the time ran out: the captain is back in his room, state 2, with
  // all three rides.
  expect([captain.last(5431)?.curState, captain.last(5421)?.cnt]).toEqual([2, 3]);
});

it('two watch the same war in the tomb, one stops, and both have its spoils', () => {
  const { captain, friend, rid } = friends();
  captain.send(4624, { scoreIndex: -1, isKey: true, key: '1234' });
  friend.send(4621, {});
  const teamId = captain.last(4624)!.myTeam!.teamId;
  // A wrong key gets no answer and no seat.
  friend.send(4631, { teamId, key: '4321' });
  expect(friend.last(4631)).toBeUndefined();
  // An invited friend comes in with an empty key, although the room has one.
  const come = () => {
    captain.send(4628, { targetId: rid, sid: 1 });
    friend.send(4631, { teamId, key: '' });
  };
  captain.send(4628, { targetId: rid, sid: 1 });
  friend.send(4630, { teamId });
  expect(captain.last(1005)?.content).toContain('这回不去');
  come();
  // Without an answer the captain couldn't send him out again.
  captain.send(4634, { targetId: rid });
  expect(captain.last(4634)?.targetId).toBe(rid);
  come();
  captain.send(4640, {});
  vi.advanceTimersByTime(5_000);
  expect(friend.last(1801)?.initdata?.attack).toEqual(captain.last(1801)?.initdata?.attack);
  friend.send(4644, {});
  friend.clear();
  vi.advanceTimersByTime(20 * 60_000);
  // Having stopped watching, the friend gets no more fights, but the end still reaches him,
  // because it is sent to the room's players and not to the watchers.
  expect(friend.last(1801)).toBeUndefined();
  const end = friend.last(4640)!;
  expect(end).toEqual(captain.last(4640));
  expect(friend.last(4641)).toMatchObject({ bo: end.now });
  // Two companies come some seventeen waves far.
  expect(end.now).toBeGreaterThan(11);

  captain.send(4623, {});
  expect(captain.last(4623)?.rew).toContain(5);
  captain.send(4640, {});
  // The next run starts five waves below the best: after a best of 17 it would skip to 12.
  expect(captain.last(4645)).toMatchObject({ skipNow: 0, skipTo: end.now - 5 });
});
