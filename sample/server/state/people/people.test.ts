/*
 * Plays through what people do with each other, from friendship, brotherhood and gifts to guilds,
 * the stage and looks, by sending numbered commands as clients of a test server. Each test gets a
 * new server under fake timers, and reads the outcome from the last message of a kind that a
 * client has received, or straight from the server's state. Answers of people on the road need the
 * clock to be moved on, while two entered clients answer each other at once. In the second half a
 * guild leader and a guest join the first client on the same server.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';
import { countOf, give } from '../bag';
import { companyOf } from '../heroes';
import { addSkin } from '../skins';
import { guildsOf } from './guilds';

let server: GameServer;
let client: LocalClient;

// Fake timers come before the server, so that what it schedules while starting obeys
// `advanceTimersByTime` too.
beforeEach(() => {
  vi.useFakeTimers();
  server = testServer();
  client = LocalClient.enter(server, 'achi');
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Asks anew on each call, since `last` alone would give back an older list.
 */
const friends = () => {
  client.send(2107, {});
  return client.last(2107)?.friend?.map(({ rid }) => rid ?? '') ?? [];
};

test('somebody who is asked becomes a friend, and one who is blocked is none any more', () => {
  client.send(2101, { type: 0 });
  const [stranger] = client.last(2101)?.friend ?? [];
  const rid = stranger?.rid ?? '';
  client.send(2102, { rid, sid: 0 });
  // Asking isn't enough: the stranger answers within the three seconds that follow, and counts as
  // a friend from then on.
  expect(friends()).not.toContain(rid);
  vi.advanceTimersByTime(3_000);
  expect(friends()).toContain(rid);
  client.send(2109, { rid });
  expect(friends()).not.toContain(rid);
});

test('friends on the road give something back', () => {
  const visitor = LocalClient.enter(server, 'newcomer');
  const energy = () => server.players.get('newcomer')!.get(AttrId.Travel);
  visitor.send(2101, { type: 0 });
  const rid = visitor.last(2101)?.friend.at(-1)?.rid ?? '';
  visitor.send(2102, { rid, sid: 0 });
  vi.advanceTimersByTime(3_000);
  visitor.send(2114, {});
  vi.advanceTimersByTime(3_000);
  // Read after both waits, so that the difference of 2 covers just the collecting, from the one
  // friend who gave something.
  const before = energy();
  visitor.send(2117, {});
  expect([visitor.last(2117)?.rids, energy() - before]).toEqual([[rid], 2]);
});

test('what others have done on a day grows over it', () => {
  const bestAt = (hour: number, minute: number) => {
    // Each call builds a server of its own that starts at the given time; the shared one plays no
    // part here.
    const visitor = LocalClient.enter(testServer(Date.UTC(2024, 4, 1, hour, minute)), 'achi');
    visitor.send(1107, {});
    return visitor.last(1107)?.rankList[0]?.zhangong ?? 0;
  };
  // The hours are UTC: at UTC+8, 16:01 is one minute past midnight and 4:00 is noon. That is why
  // the larger hour stands for the earlier part of the day.
  const [afterMidnight, atNoon] = [bestAt(16, 1), bestAt(4, 0)];
  expect([afterMidnight < 5, atNoon > 300]).toEqual([true, true]);
});

test('a group with a guest of honour swears brotherhood, and is bound when the feast is over', () => {
  const group = () => {
    client.send(5395, {});
    return client.last(5395);
  };
  client.send(5402, { titleName: '添灯人' });
  client.send(5391, { level: 0 });
  // With nobody else in the group the ceremony doesn't begin, and the request stays without a
  // reply.
  expect(client.last(5391)).toBeUndefined();
  client.send(5392, { rid: friends()[0] ?? '' });
  vi.advanceTimersByTime(3_000);
  expect([group()?.state, group()?.data?.length]).toEqual([2, 2]);
  client.send(5391, { level: 0 });
  vi.advanceTimersByTime(3_000);
  client.send(5397, {});
  expect(client.last(5397)).toMatchObject({ state: 0 });
  client.send(5404, {});
  expect(client.last(5404)).toMatchObject({ state: 1 });
  // One second more than five minutes, enough for the feast to end; the state then goes from 2,
  // seen above, to 1.
  vi.advanceTimersByTime(301_000);
  expect(group()?.state).toBe(1);
  // From now on their name stands over everybody's head.
  const seen = client.all(1025).flatMap(({ add }) => (add?.jieyiTitle === '添灯人' ? add.rid : []));
  // Sets, because a role may be announced more than once and in another order than the group lists
  // it.
  expect(new Set(seen)).toEqual(new Set(group()?.data?.map(({ rid }) => rid)));
});

test('gifts bring a hero closer and are gone then', () => {
  client.send(5531, {});
  const [hero] = client.last(5531)?.intimacyInfos ?? [];
  client.send(5532, { generalId: hero?.generalId ?? '', index: 3, num: 2 });
  // Two gifts of this kind bring 80, so 40 each.
  expect(client.last(5532)?.intimacyInfo).toMatchObject({ value: (hero?.value ?? 0) + 80 });
  client.send(5532, { generalId: hero?.generalId ?? '', index: 3, num: 1_000 });
  // If the second request gets no reply, `last` still returns the first one. Either way the value
  // must not have risen above 80 more than at the start.
  expect(client.last(5532)?.intimacyInfo).toMatchObject({ value: (hero?.value ?? 0) + 80 });
});

test('who is as close as can be takes no gifts, and nothing calls for them any more', () => {
  const player = server.players.get('achi')!;
  const gift = 3001119;
  // Collects every update of this one icon so far; the last entry is what the client shows now.
  const calls = () =>
    client.all(1010).flatMap(({ updateIcon }) => updateIcon.filter(({ id }) => id === SysId.JIANGHU_GUANXI));
  give(player, [{ type: AttrId.Tool, id: gift, num: 90_000 }]);
  expect(calls().at(-1)?.cnt).toBeGreaterThan(0);
  // The hero who stands for the player himself is left out.
  const others = companyOf(player).heroes.filter(({ sysId }) => sysId !== player.heroId);
  for (const { id } of others) client.send(5532, { generalId: id, index: 4, num: 100 });
  // At 100 for each hero the 90,000 gifts would last for 900 of them, so the 0 comes from their
  // closeness and not from an empty bag.
  expect(calls().at(-1)?.cnt).toBe(0);
  const left = countOf(player, AttrId.Tool, gift);
  client.send(5532, { generalId: others[0]!.id, index: 4, num: 1 });
  // An equal count proves that the gift wasn't used up for nothing.
  expect(countOf(player, AttrId.Tool, gift)).toBe(left);
});

describe('two people', () => {
  /** Leads the first guild. */
  const LEADER = '1-achi';
  let leader: LocalClient;
  let guest: LocalClient;
  const ridOf = (account: string) => server.players.get(account)?.rid ?? '';

  // Runs after the outer `beforeEach`, so the server is there already, with the first client still
  // on it. The guest's name carries a tag on purpose: a later test expects it back unchanged.
  beforeEach(() => {
    leader = LocalClient.enter(server, LEADER);
    guest = LocalClient.enter(server, 'guest', '<a>甲');
    server.players.get('guest')?.set([AttrId.Lv, 30]);
  });

  // No timer is needed between two clients: the leader's acceptance takes effect within the call.
  const befriend = () => {
    guest.send(2102, { rid: ridOf(LEADER), sid: 0 });
    leader.send(2105, { rid: ridOf('guest') });
  };

  test('befriend each other, fight and part', () => {
    guest.send(2102, { rid: ridOf(LEADER), sid: 0 });
    expect(guest.last(2112)).toBeUndefined();
    leader.send(2104, {});
    expect(leader.last(2104)?.friend).toContainEqual(expect.objectContaining({ rid: ridOf('guest') }));
    // An id of -1 accepts those who wait without naming them; the guest is the one checked here.
    leader.send(2105, { rid: '-1' });
    expect(guest.last(2112)?.friend?.rid).toBe(ridOf(LEADER));
    guest.send(2119, { rid: ridOf(LEADER) });
    expect(guest.last(1801)?.initdata?.defense).toContainEqual(expect.objectContaining({ name: '檐下阿迟' }));
    leader.send(2109, { rid: ridOf('guest') });
    expect(guest.last(2108)?.rid).toBe(ridOf(LEADER));
    // Having been blocked by the leader, the guest can still send his message, but it doesn't
    // arrive.
    guest.send(1401, { channel: 4, msg: '在吗', msgType: 1, rid: ridOf(LEADER) });
    expect(leader.last(1401)).toBeUndefined();
  });

  test('ask each other at the same moment, and see at once what the other gives', () => {
    const dot = () => leader.last(1010)?.updateIcon[0]?.cnt;
    guest.send(2102, { rid: ridOf(LEADER), sid: 0 });
    const waiting = dot() ?? 0;
    leader.send(2102, { rid: ridOf('guest'), sid: 0 });
    // Asking somebody who has already asked counts as accepting him: the leader gets his friend,
    // and the dot loses the one request that it had gained.
    expect([leader.last(2102)?.rid, dot()]).toEqual([ridOf('guest'), waiting - 1]);
    guest.send(2113, { rid: ridOf(LEADER) });
    // The leader never asks for his list in this test, so it was sent to him when the gift was
    // made.
    expect(leader.last(2107)?.friend).toContainEqual(expect.objectContaining({ rid: ridOf('guest'), getStatus: 1 }));
  });

  test('swear brotherhood in one ceremony', () => {
    befriend();
    guest.send(5402, { titleName: '半碗汤' });
    guest.send(5392, { rid: ridOf(LEADER) });
    // The order matters: friends first, then a title for the group, the invitation, and the
    // invited person's consent.
    leader.send(5393, { state: 1, rid: ridOf('guest') });
    expect(guest.last(5395)?.data).toHaveLength(2);
    server.players.get('guest')?.set([AttrId.YuanBao, 2_000]);
    guest.send(5391, { level: 0 });
    vi.advanceTimersByTime(3_000);
    expect(leader.last(5409)).toBeDefined();
    guest.send(5397, {});
    leader.send(5397, {});
    expect(guest.last(5400)?.data.filter(({ type }) => type === 1)).toHaveLength(2);
    // Level and experience are compared together, so that a change in either shows, even if a new
    // level starts its experience afresh.
    const grown = () => [AttrId.Lv, AttrId.Exp].map((attribute) => server.players.get(LEADER)!.get(attribute)).join();
    const before = grown();
    guest.send(5399, {});
    expect(grown()).not.toBe(before);
    // Who has missed its beginning and begins again is called to his own feast, and pays once.
    const purse = () => server.players.get('guest')?.get(AttrId.YuanBao);
    // Taken after the first payment: the second start must leave the purse alone and add exactly
    // one call.
    const [held, calls] = [purse(), guest.all(5409).length];
    guest.send(5391, { level: 0 });
    vi.advanceTimersByTime(3_000);
    expect([purse(), guest.all(5409).length]).toEqual([held, calls + 1]);
    // The feast is paid: nobody ends it or leaves it.
    guest.send(5405, {});
    // Neither the guest's attempt nor this one may undo the group; after the five minutes it is
    // sworn and still has its title.
    leader.send(5406, {});
    vi.advanceTimersByTime(301_000);
    leader.send(5395, {});
    expect(leader.last(5395)).toMatchObject({ state: 1, titleName: '半碗汤' });
  });

  test('share a guild: its door, its letters, its talk and its red packets', () => {
    const [own] = guildsOf(server);
    guest.send(2553, { armyId: own!.id, operation: 1 });
    vi.advanceTimersByTime(3_000);
    // The three seconds pass in vain, because this guild's leader is a player and has to answer
    // himself. The fallback covers a guest who has been told nothing yet.
    expect(guest.last(2586)?.armyId ?? '0').toBe('0');
    leader.send(2561, { operation: 1, rid: ridOf('guest') });
    expect(guest.last(2586)?.armyId).toBe(own!.id);
    leader.send(2557, { newNotice: '自己带碗' });
    leader.send(2557, { newNotice: '碗'.repeat(1000) });
    // The notice of a thousand characters is refused, so the guest still has the short one.
    expect(guest.last(2557)?.newNotice).toBe('自己带碗');
    leader.send(2565, { context: '今晚有面' });
    guest.send(1301, { page: 1 });
    expect(guest.last(1301)?.mailList[0]?.params).toEqual(['檐下阿迟', '今晚有面']);
    guest.send(1401, { channel: 3, msg: '我到了', msgType: 1 });
    // Entering again with the same account shows that the guild's talk is kept and handed over at
    // the login.
    expect(LocalClient.enter(server, LEADER).last(1403)?.msgData).toContainEqual(
      expect.objectContaining({ msg: '我到了' }),
    );
    guest.send(2583, { id: 1 });
    // Asked by the first client, to whom the guest's share in the packet must be visible as well.
    client.send(2582, {});
    const packet = client.last(2582)?.redbags.find(({ id }) => id === 1);
    expect(packet).toMatchObject({ leftCnt: 4, unavailable: false });
    expect(packet?.infos.at(-1)?.name).toBe('<a>甲');
    const empty = client.last(2582)!.redbags.filter(({ leftCnt }) => leftCnt === 0);
    const sums = empty.map(({ infos }) => infos.reduce((sum, { cnt }) => sum + cnt, 0));
    expect(sums).toEqual(empty.map(({ total }) => total));
    // Without an emptied packet the comparison above would hold for two empty lists and prove
    // nothing.
    expect(sums).not.toEqual([]);
  });

  test('stand on one stage, and rob each other there', () => {
    leader.send(3911, {});
    guest.send(3911, {});
    expect(leader.last(3913)?.models[0]?.rid).toBe(ridOf('guest'));
    leader.send(3917, {});
    // Only the victor's window tells what a fight has brought.
    expect(leader.last(1801)?.result?.win).toBe(1);
    const score = leader.last(3919)!.myScore;
    guest.send(3916, { targetRid: ridOf(LEADER) });
    // The guest had no points before, so his score is just what he took, and the leader loses the
    // same 120.
    expect(guest.last(3919)?.myScore).toBe(120);
    expect(leader.last(3919)?.myScore).toBe(score - 120);
    // Who is of the same guild isn't robbed.
    guest.send(2553, { armyId: guildsOf(server)[0]!.id, operation: 1 });
    leader.send(2561, { operation: 1, rid: ridOf('guest') });
    vi.advanceTimersByTime(60_000);
    guest.send(3914, {});
    guest.send(3916, { targetRid: ridOf(LEADER) });
    // A guild fellow is missing from the list of targets, and naming him directly changes nothing
    // either.
    expect(guest.last(3914)?.players.some(({ rid }) => rid === ridOf(LEADER))).toBe(false);
    expect(leader.last(3919)?.myScore).toBe(score - 120);
  });

  test('get letters with their prizes when a round on the stage is over', () => {
    leader.send(3911, {});
    leader.send(3917, {});
    // Half an hour and five seconds, which takes the clock past the end of the round.
    vi.advanceTimersByTime(1_805_000);
    expect(leader.last(3920)?.bossId).toBeGreaterThan(0);
    expect(leader.last(3911)?.rankInfo?.myScore).toBe(0);
    leader.send(1301, { page: 1 });
    const letters = leader.last(1301)?.mailList.slice(0, 2) ?? [];
    // The newest letter comes first, so 23 was posted before 24.
    expect(letters.map(({ mailSysId }) => mailSysId)).toEqual([24, 23]);
    expect(letters.every(({ fujian }) => fujian.length > 0)).toBe(true);
  });

  test('can take a guild or a place in it only from those below them', () => {
    const [own] = guildsOf(server);
    // Puts the guest straight into the guild as vice leader, without an application.
    own!.members.push({ rid: ridOf('guest'), position: 2, activity: 0 });
    guest.send(2564, { targetRid: ridOf(LEADER) });
    guest.send(2578, { targetRid: ridOf('guest'), position: 1 });
    // Position 3 is an elder, whom the guest outranks; even so he can't raise him to the leader's
    // place.
    guest.send(2578, { targetRid: own!.members.find(({ position }) => position === 3)!.rid, position: 1 });
    expect(own!.members.find(({ position }) => position === 1)?.rid).toBe(ridOf(LEADER));
    leader.send(2579, { targetRid: ridOf('guest') });
    expect(leader.last(2579)?.position).toBe(0);
  });
});

test('others see a role in the clothes that he wears', () => {
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes.find(({ sysId }) => sysId === player.heroId)!;
  // A skin of the same hero that he isn't wearing yet; with the current one the test would pass
  // without any change.
  const skin = server.idsOf('pifu').find((id) => {
    return Number(server.row('pifu', id)?.gid) === player.heroId && id !== hero.skinId;
  })!;
  addSkin(player, skin);
  for (const command of [1157, 1158] as const) client.send(command, { id: hero.id, skinId: skin });
  // This client enters after the change of clothes, so its first list of people must already show
  // the new model.
  const seen = LocalClient.enter(server, '1-achi')
    .last(1024)!
    .showList.find(({ rid }) => rid === player.rid);
  expect(seen?.modelId).toBe(Number(server.row('pifu', skin)?.pifzsid));
});
