/*
 * Checks the battle at two levels under a fake clock. The first test steps Battle directly with
 * seeded chance to look at balance and at the fallen; the others go through a local client and
 * move time past countdown and battle to see who leads, what is charged and what is paid.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { chance } from '../../../../art/src/canvas';
import { LocalClient } from '../../../core/LocalClient';
import { countOf } from '../../../state/bag';
import { testServer } from '../../../testServer';
import { Battle, PHASES } from './Battle';

const LANTERN = 3000111;
const SECOND = 1000;

// The clock is replaced before a test creates its server, so the battle's interval runs on fake
// time.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('both camps are as strong as each other, and nobody who has fallen acts again', () => {
  const soldiers = [{ id: 3, hp: 100 }];
  const boss = { id: 1, hp: 6000 };
  const owners = { 1: ['a', 'b'], 2: ['c', 'd'] };
  const wins = [0, 0];
  for (let seed = 1; seed <= 60; seed++) {
    const battle = new Battle(chance(seed), { 1: { boss, soldiers }, 2: { boss, soldiers } }, owners);
    const fallen = new Set<number>();
    for (let second = 0; second < 120; second++) {
      const { moves, attacks, dead } = battle.step(PHASES.faster);
      for (const uid of dead) fallen.add(uid);
      // Who falls in this step may still have acted in it, so only the dead of earlier steps are
      // forbidden to appear.
      expect(moves.some(({ uid }) => fallen.has(uid) && !dead.includes(uid))).toBe(false);
      expect(attacks.some(({ atkNpcUid }) => fallen.has(atkNpcUid) && !dead.includes(atkNpcUid))).toBe(false);
    }
    wins[battle.scores[1] > battle.scores[2] ? 0 : 1]!++;
  }
  // Of 60 battles each side must win at least 16; a tie counts for camp 2.
  expect(Math.min(...wins)).toBeGreaterThan(15);
});

test('who comes can lead, calls for help at its price, finds it all after a new login, and is paid once', () => {
  const server = testServer();
  let client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const gold = () => countOf(player, AttrId.YuanBao, 0);
  client.send(1450, {});
  const { myCampId, startTime } = client.last(1450)!;
  // At 30 of the 45 seconds the followers' turns at 6, 16 and 27 are over, so the player has to
  // hold his own against whoever leads.
  vi.advanceTimersByTime(30 * SECOND);
  client.send(1456, {});
  expect(client.last(1456)?.commander?.rid).toBe(player.rid);

  const owned = countOf(player, AttrId.Tool, LANTERN);
  const before = gold();
  // Runs once more than there are lanterns: with two owned, the first two come from the bag and
  // the third costs 20.
  for (let i = 0; i <= owned; i++) client.send(1453, { itemId: LANTERN });
  expect(before - gold()).toBe(20);
  client.send(1453, { itemId: 1 });
  expect(client.last(1453)).toMatchObject({ itemId: LANTERN, useYb: 20 });

  vi.advanceTimersByTime(60 * SECOND);
  client.close();
  client = LocalClient.enter(server, 'achi');
  client.send(1450, {});
  expect(client.last(1450)).toMatchObject({ myCampId, startTime, commander: { rid: player.rid } });

  const paid = gold();
  // That makes 350 seconds in all, beyond the 45 of countdown and 240 of battle.
  vi.advanceTimersByTime(260 * SECOND);
  const { myRank, winCamp } = client.last(1459)!;
  expect(myRank!.rank).toBeGreaterThan(0);
  expect(gold()).toBeGreaterThan(paid);
  expect([1, 2]).toContain(winCamp);
  const after = gold();
  vi.advanceTimersByTime(60 * SECOND);
  expect(gold()).toBe(after);
});

test('who only looks in before it begins keeps the prize of the day for the next battle, which comes once', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const goldOf = (play: () => void) => {
    const before = countOf(player, AttrId.YuanBao, 0);
    play();
    vi.advanceTimersByTime(400 * SECOND);
    client.send(1301, { page: 1 });
    return countOf(player, AttrId.YuanBao, 0) - before;
  };
  const letters = () => client.last(1301)!.mailList.length;
  client.send(1301, { page: 1 });
  const before = letters();
  const looksIn = () => {
    client.send(1450, {});
    client.send(1458, {});
  };
  const fights = () => client.send(1450, {});
  // Order matters: goldOf() asks for the mail list at its end, and letters() then reads that
  // answer.
  expect([goldOf(looksIn), letters()]).toEqual([0, before]);
  expect(goldOf(fights)).toBeGreaterThan(0);
  expect(client.last(1459)?.isUnpaid).toBe(false);
  expect(goldOf(fights)).toBe(0);
  expect(client.last(1459)?.isUnpaid).toBe(true);
});
