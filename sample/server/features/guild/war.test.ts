/*
 * Plays the guild war through clients that send the same numbered messages as real ones, on a
 * server whose clock is moved by fake timers. Each test puts one or two players on the field,
 * walks them to goods or to each other, lets time pass and reads the last messages received. The
 * helpers share one habit: positions and goods come from the latest 5051 answer, so somebody has
 * to ask again before a fresh state can be read.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { isFieldFree } from '../../../art/src/wars/battleground';
import { LocalClient } from '../../core/LocalClient';
import { guildOf, guildsOf } from '../../state/people/guilds';
import { testServer } from '../../testServer';
import { joinGuild } from './guildWorld';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const CELL = 26;
const REACH = 130;
const CRACKER = 4;
const MIDDLE = '1600_1400';

/** Walks there as a client does, and waits until he has come. */
function walk(client: LocalClient, rid: string, to: { x: number; y: number }): void {
  // The route begins where the server says he is now, not where an earlier step left him.
  const { posX, posY } = meOn(client, rid);
  client.send(5054, { route: `${posX}_${posY},${to.x}_${to.y}` });
  // At 240 a second, a way of 480 takes 2000 ms; the 50 ms on top let him arrive for certain and
  // make time pass even on a way of length 0.
  vi.advanceTimersByTime((Math.hypot(to.x - posX, to.y - posY) / 240) * 1000 + 50);
  client.send(5055, { posX: to.x, posY: to.y, stop: true });
}

/**
 * Asking for 5051 also enters the field, and begins a war if there is none, so the first call is
 * what brings a player in.
 */
function meOn(client: LocalClient, rid: string) {
  client.send(5051, {});
  return client.last(5051)!.players.find((one) => one.rid === rid)!;
}

it('grain that a player carries home counts for him and his guild, and everybody hears his place at the end', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { rid } = server.players.get('achi')!;
  const me = meOn(client, rid);
  const { resources, armys } = client.last(5051)!;
  expect(resources.every(({ posX, posY }) => isFieldFree(posX, posY))).toBe(true);
  const near = (one: { posX: number; posY: number }) => Math.hypot(one.posX - me.posX, one.posY - me.posY);
  const grain = resources.filter(({ id }) => id === 1).sort((a, b) => near(a) - near(b))[0]!;
  // He stands one cell beside the heap, which is well within reach for gathering.
  walk(client, rid, { x: grain.posX, y: grain.posY - CELL });
  client.send(5057, { uid: grain.uid, step: 0 });
  vi.advanceTimersByTime(1000);
  client.send(5057, { uid: grain.uid, step: 1 });
  // One second is too short, so his shoulder is still empty. The failed end also forgets the
  // beginning, which is why step 0 is sent again.
  expect(meOn(client, rid).resourceId).toBe(0);
  client.send(5057, { uid: grain.uid, step: 0 });
  vi.advanceTimersByTime(3000);
  client.send(5057, { uid: grain.uid, step: 1 });
  // This reads the answer to the question before the second attempt, so it tells whether the heap
  // still lay there at that time.
  const others = client.last(5051)!.resources.some(({ uid }) => uid === grain.uid);
  // Somebody else may have been faster; then another heap does.
  if (others) expect(meOn(client, rid).resourceId).toBe(1);
  const [x = 0, y = 0] = (
    server.row('guildwar_site', armys.find(({ armyId }) => armyId === me.armyId)!.pos)?.goodsScope ?? ''
  )
    .split('_')
    .map(Number);
  walk(client, rid, { x, y });
  client.send(5064, {});
  // A heap of grain is worth 10 points, and handing it in leaves nothing on his shoulder.
  expect(meOn(client, rid)).toMatchObject({ resourceId: 0, score: 10 });
  expect(client.last(5067)?.task).toMatchObject({ id: 1, progress: 1 });
  // Five minutes are the whole length of a war, so the end and its places must have been sent by
  // now.
  vi.advanceTimersByTime(5 * 60_000);
  expect(client.last(5063)).toMatchObject({ myArmyRank: expect.any(Number), myPlayerRank: expect.any(Number) });
});

it('only other guilds take the grain from a player who stands there', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { rid } = server.players.get('achi')!;
  const me = meOn(client, rid);
  const near = (one: { posX: number; posY: number }) => Math.hypot(one.posX - me.posX, one.posY - me.posY);
  const grain = client.last(5051)!.resources.filter(({ id }) => id === 1);
  const { uid, posX, posY } = grain.sort((a, b) => near(a) - near(b))[0]!;
  walk(client, rid, { x: posX, y: posY - CELL });
  // Messages are cleared before every quarter of a second, so that after the loop only those
  // around the taking of this heap are left to search.
  while (!client.all(5059).some((gone) => gone.uid === uid)) {
    client.clear();
    vi.advanceTimersByTime(250);
  }
  const updates = client.all(5052).flatMap((message) => message.updates);
  const taker = updates.find((one) => one.resourceId === 1 && Math.hypot(one.posX - posX, one.posY - posY) < REACH)!;
  expect(taker.armyId).not.toBe(me.armyId);
});

/** A newcomer of another guild on the same field, who loses every fight. */
function withNewcomer() {
  const server = testServer();
  const strong = LocalClient.enter(server, 'achi');
  const weak = LocalClient.enter(server, 'neu', '新来的');
  const [{ rid }, { rid: other }] = [server.players.get('achi')!, server.players.get('neu')!];
  const own = guildOf(server, rid);
  // He needs a guild other than the strong player's, because members of one guild can't fight each
  // other.
  joinGuild(server, guildsOf(server).find((guild) => guild !== own)!, other);
  for (const [client, who] of [
    [strong, rid],
    [weak, other],
  ] as const)
    meOn(client, who);
  const goThere = () => {
    const { posX: x, posY: y } = meOn(strong, other);
    walk(strong, rid, { x, y });
  };
  /** Answers whether it came to a fight. */
  const strike = () => {
    // Old messages go first, so a 1801 found afterwards can only come from this attempt.
    strong.clear();
    strong.send(5060, { targetRid: other, npcUid: 0 });
    return strong.last(1801) !== undefined;
  };
  return { server, strong, weak, rid, other, goThere, strike };
}

it('whom a player beats hears who it was, is left alone when he stands up, and is paid like all who have fought', () => {
  const { server, strong, weak, rid, other, goThere, strike } = withNewcomer();
  const cracker = strong.last(5051)!.resources.find(({ id }) => id === CRACKER)!;
  walk(strong, rid, { x: cracker.posX, y: cracker.posY });
  strong.send(5057, { uid: cracker.uid, step: 0 });
  vi.advanceTimersByTime(4000);
  strong.send(5057, { uid: cracker.uid, step: 1 });
  // The target's position is asked anew before each attempt, as a strike may be refused at first.
  do goThere();
  while (!strike());
  expect(weak.last(5066)).toMatchObject({ atkWin: true, atkRid: rid });
  const { liveTime } = meOn(weak, other);
  goThere();
  const secondsUntil = (time: number) => time - server.seconds();
  // Waits for the later of two times: when the beaten one stands up and when the winner may fight
  // again. Otherwise a refusal could have another cause than the shield.
  vi.advanceTimersByTime(Math.max(0, secondsUntil(Math.max(liveTime, meOn(strong, rid).cdTime))) * 1000);
  // The shield round him lasts five seconds.
  expect([secondsUntil(liveTime) > -5, strike()]).toEqual([true, false]);
  expect(strong.last(1005)).toBeDefined();
  strong.clear();
  strong.send(5065, { targetRid: other, buffId: CRACKER });
  // The cracker is refused as well: a notice comes, but no 5065 to confirm a throw.
  expect([strong.last(1005) !== undefined, strong.last(5065)]).toEqual([true, undefined]);
  vi.advanceTimersByTime(5 * 60_000);
  expect(weak.last(5063)?.isUnpaid).toBe(false);
  // He lost, yet a fight counts as taking part, so he has a place.
  expect(weak.last(5063)?.myPlayerRank).toBeGreaterThan(0);
});

it('who walks by is met also by somebody who sees him late', () => {
  const { weak, other, goThere, strike } = withNewcomer();
  goThere();
  const { posX, posY } = meOn(weak, other);
  weak.send(5054, { route: `${posX}_${posY},${MIDDLE}` });
  // He has gone on for 1.5 seconds, about 360 at a speed of 240, while the attacker stays where he
  // was.
  vi.advanceTimersByTime(1500);
  expect(strike()).toBe(true);
});

it('who loses his line takes his figure along, which finds its points again, but no flag', () => {
  const { server, strong, weak, rid, other, goThere, strike } = withNewcomer();
  goThere();
  weak.close();
  const shown = strong.all(5052).flatMap(({ updates }) => updates);
  // Whoever has left is shown as lying down until the war ends, which is more than a minute away
  // here.
  expect(shown.findLast((one) => one.rid === other)?.liveTime).toBeGreaterThan(server.seconds() + 60);
  expect(strike()).toBe(false);

  const { armyId } = meOn(strong, rid);
  const flags = () => strong.last(5051)!.resources.filter(({ id }) => id === 3);
  const { uid, posX: x, posY: y } = flags().find((flag) => flag.armyId !== armyId)!;
  walk(strong, rid, { x, y });
  strong.send(5057, { uid, step: 0 });
  vi.advanceTimersByTime(4000);
  strong.send(5057, { uid, step: 1 });
  expect(meOn(strong, rid).resourceId).toBe(3);
  const { score } = meOn(strong, rid);
  // Counted after the answer in which he carries the flag, so that flag is missing from the number
  // and must be added again once he leaves.
  const left = flags().length;
  strong.close();
  const back = LocalClient.enter(server, 'achi');
  expect(meOn(back, rid)).toMatchObject({ resourceId: 0, score });
  expect(back.last(5051)!.resources.filter(({ id }) => id === 3)).toHaveLength(left + 1);
});
