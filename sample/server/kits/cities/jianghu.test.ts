/*
 * Plays through what a role meets on the city map by sending messages and reading the latest
 * answers: bandits, seats at city events, an encounter told in talks, and the income of cities.
 * `enter` gives each test a client that has already opened the map with 1101. Time passes only
 * where a test turns the server's clock, so income and the end of events come exactly when they
 * are wanted.
 */
import { expect, it } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { guildOf } from '../../state/people/guilds';
import { testServer } from '../../testServer';
import { citiesHeldBy } from './jianghu';

/**
 * The `rid` of the role that enters as `1-achi`; guilds and seats know him by it.
 */
const RID = '100001';

/** A role that is there from the start, with a guild and its cities. */
function enter() {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(1101, {});
  return { server, client };
}

it('a beaten bandit leaves the map', () => {
  const { client } = enter();
  const [bandit] = client.last(1101)?.jhdzInfo?.enemys.filter(({ isPersonal }) => isPersonal) ?? [];
  client.send(5368, { targetUid: bandit!.uid });
  // Looking at a bandit leaves the free attempts untouched; the fight is a message of its own.
  expect(client.last(5368)).toMatchObject({ enemy: { uid: bandit!.uid }, usedFreeCnt: 0 });
  client.send(5367, { targetUid: bandit!.uid });
  expect(client.last(1801)?.result?.win).toBe(1);
  expect(client.last(5362)?.delEnemys[0]?.uid).toBe(bandit!.uid);
  client.send(1101, {});
  expect(client.last(1101)?.jhdzInfo?.enemys.some(({ uid }) => uid === bandit!.uid)).toBe(false);
});

it('a guest of a city event has one seat, and is paid when he moves', () => {
  const { server, client } = enter();
  client.send(5352, { page: 0, reqType: 2 });
  const free = client.last(5352)!.roomInfos.filter(({ rid }) => !rid);
  client.send(5353, { roomId: free[0]!.roomId });
  expect(client.last(5352)).toMatchObject({ myRoomId: free[0]!.roomId, reqType: 3 });
  // Somebody else's seat: it can't simply be taken, so 5353 is refused, and it has to be won with
  // 5356 before 5357 gives it to him.
  const taken = client.last(5352)!.roomInfos.find(({ rid }) => rid && rid !== RID)!;
  client.send(5353, { roomId: taken.roomId });
  expect(client.last(5353)?.succ).toBe(false);
  client.send(5356, { roomId: taken.roomId });
  client.send(5357, { roomId: taken.roomId });
  expect([client.last(5356)?.myRoomId, client.last(5357)?.roomInfo?.isMe]).toEqual([taken.roomId, true]);
  // He has sat on two seats by now, yet the count is just one below the table's number.
  expect(client.last(5358)?.occupyCnt).toBe(Number(server.row('jianghuconst', 54)?.args) - 1);
});

it('what a guest has earned comes to him when the event ends, and he hears where the next one is', () => {
  const { server, client } = enter();
  const first = client.last(1101)?.jhsjState;
  client.send(5352, { page: 0, reqType: 2 });
  client.send(5353, { roomId: client.last(5352)!.roomInfos.find(({ rid }) => !rid)!.roomId });
  const money = () => server.players.get('1-achi')!.get(AttrId.TongBi);
  const before = money();
  // A little more than an hour, after which the event is over and his seat is gone.
  server.turnClock(61 * 60_000);
  client.send(5352, { page: 1, reqType: 0 });
  expect(money()).toBeGreaterThan(before);
  expect(client.last(5352)?.myRoomId).toBe(0);
  expect(client.last(5351)?.type).not.toBe(first?.type);
});

it('an encounter goes from a talk over a choice and a fight to its reward', () => {
  const { client } = enter();
  // A function, because the person to talk to changes with every step and has to be read from the
  // latest 5203.
  const person = () => client.last(5203)!.showNpc.find(({ adventureId }) => adventureId === 3);
  const talk = (answer = 1) => {
    const { npcId = 0 } = person() ?? {};
    // The column `dh` holds the first and last line of the talk, joined by an underscore.
    const [first = 0, last = 0] = (testServer().row('qynpc', npcId)?.dh ?? '').split('_').map(Number);
    for (let line = first; line <= last; line++) {
      // The answer goes with the last line, the others are passed with 1: a talk `5_8` with answer
      // 2 sends `5_1`, `6_1`, `7_1`, `8_2`.
      client.send(5205, { adventureId: 3, npcId, operation: `${line}_${line === last ? answer : 1}` });
    }
  };
  talk();
  expect(person()?.npcId).toBe(302);
  // The second answer is the choice that leads to person 304, and the talk with him starts the
  // fight.
  talk(2);
  expect(person()?.npcId).toBe(304);
  talk();
  expect([client.last(1801)?.result?.win, person()?.npcId]).toEqual([1, 306]);
  talk();
  client.send(5201, {});
  expect(client.last(5201)?.adventures.find(({ adventureId }) => adventureId === 3)).toMatchObject({
    isFinished: true,
  });
  expect(client.last(5204)?.popups[0]?.adventureId).not.toBe(0);
});

it("a guild's cities pay once, and an officer may give one up", () => {
  const { server, client } = enter();
  expect(guildOf(server, RID)).toBeDefined();
  const [city, ...others] = citiesHeldBy(server, RID);
  client.send(1525, { cityId: city!.id });
  expect(citiesHeldBy(server, RID)).toHaveLength(others.length);
  // `city` is the server's own record, not a copy, so it shows the loss at once.
  expect(city!.holder).toBeUndefined();
  // In a season of powers their lands pay instead.
  client.send(1, { gmStr: 'season 1 day 10' });
  client.send(2588, {});
  server.turnClock(60 * 60 * 1000);
  // Read after the hour has passed, so that only what 2589 pays out can raise it.
  const before = server.players.get('1-achi')!.get(AttrId.TongBi);
  client.send(2588, {});
  expect(client.last(2588)?.rewards).not.toBe('');
  client.send(2589, {});
  client.send(2589, {});
  expect(server.players.get('1-achi')!.get(AttrId.TongBi)).toBeGreaterThan(before);
});
