/*
 * Tests what follows when guilds, their members and their powers change: joining, leaving, new
 * leaders, new names and new seasons. Each test builds fresh servers and works mostly through
 * numbered messages: a client sends one, and the last answer of a kind is read back. Some states
 * are set directly on the guild or by a `gmStr` command. Time passes by `turnClock`, which moves
 * the server's clock in milliseconds.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { DAY, tomorrow } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { powerOfGuild } from '../../kits/cities/powers';
import { did } from '../../kits/events/deeds';
import { READY_ATTRIBUTES } from '../../login/account';
import { guildOf, guildsOf, leaderOf } from '../../state/people/guilds';
import { testServer } from '../../testServer';

/**
 * The first two sit in one guild, which `HEAD` leads; `NEWCOMER` begins without one.
 */
const [HEAD, MEMBER, NEWCOMER] = ['1-achi', 'achi', 'anna'];
const SECT = 15;
const [LEADER, PURSE] = [1, 12];
/** A camp of the first power, and a city that nobody holds when a season begins. */
const [CAMP, FREE_CITY] = [1, 17];
/** Cities that bring the first power nearer to its goals. */
const HALLS = [4, 5, 6, 7];
const CLAIMED = 3;
/** Guilds of the road answer after a moment. */
const ANSWER = 3000;

/**
 * Works only for an account that has entered this server before; otherwise the lookup gives
 * undefined and the test breaks off.
 */
const ridOf = (server: ReturnType<typeof testServer>, account: string) => server.players.get(account)!.rid;

/** Somebody without a guild in a season. */
function enterSeason(season: number) {
  const server = testServer();
  LocalClient.enter(server, NEWCOMER, '跳槽人').close();
  server.players.get(NEWCOMER)!.set(...READY_ATTRIBUTES, [AttrId.YuanBao, 100_000]);
  LocalClient.enter(server, NEWCOMER).send(1, { gmStr: `season ${season} day 30` });
  return { server, client: LocalClient.enter(server, NEWCOMER) };
}

test('whoever goes from guild to guild has something of each box, goal and kind of red packet once', () => {
  // Each call starts its own server, so the three checks below don't disturb each other. The
  // newcomer joins three guilds in turn, waits for the answer, takes what he can and leaves before
  // the next.
  const visit = (season: number, take: (client: LocalClient) => void) => {
    const { server, client } = enterSeason(season);
    for (const { id } of guildsOf(server).slice(1, 4)) {
      client.send(2553, { armyId: id, operation: 1 });
      server.turnClock(ANSWER);
      take(client);
      client.send(2559, {});
    }
  };
  const kinds: number[] = [];
  visit(1, (client) => {
    client.send(2581, {});
    const icons = client.all(1012).map(({ updateIcon }) => updateIcon?.id);
    expect(icons, 'its packets call').toContain(SysId.FACT_REABAD);
    client.send(2582, {});
    // Packets marked unavailable are skipped, so `kinds` holds what was open to him over three
    // guilds. A kind offered again by a later guild would stand in it twice.
    for (const { id, confId, unavailable } of client.last(2582)!.redbags) {
      if (!unavailable) kinds.push(confId);
      client.send(2583, { id });
    }
  });
  expect(kinds.length).toBeGreaterThan(1);
  expect(new Set(kinds).size).toBe(kinds.length);

  const slots: number[] = [];
  visit(1, (client) => {
    // `last` would still find the answer from an earlier guild, so the old messages have to go
    // first.
    client.clear();
    for (let site = 1; site <= 12; site++) client.send(5659, { id: 1, site });
    client.send(5658, {});
    slots.push(client.last(5659) ? 1 : 0);
    expect(client.last(5658)?.treasureInfo[0]?.stateForRole).toBe(2);
  });
  expect(slots).toEqual([1, 0, 0]);

  const claimed: number[] = [];
  visit(2, (client) => {
    client.send(4801, {});
    const first = client.last(5766)!.targetInfos[0]!;
    // A claim that succeeds sends the goals again, so a 5766 after the clearing tells success from
    // refusal.
    client.clear();
    client.send(5767, { id: first.id });
    claimed.push(client.last(5766) ? 1 : 0);
  });
  expect(claimed).toEqual([1, 0, 0]);
});

test('what somebody has had from the goals of one power waits until the next one has reached it, too', () => {
  const { server, client } = enterSeason(2);
  const claimed = guildsOf(server)
    .slice(1, 4)
    .map(({ id }, visit) => {
      client.send(2553, { armyId: id, operation: 1 });
      server.turnClock(ANSWER);
      // Only the first guild gets the cities, so the next two may lag behind in goals whose reward
      // he has already had.
      if (visit === 0) for (const city of HALLS) client.send(1, { gmStr: `city ${city}` });
      client.send(4801, {});
      for (const goal of client.last(5766)!.targetInfos) client.send(5767, { id: goal.id });
      const goals = client.last(5766)!.targetInfos.filter(({ state }) => state === CLAIMED);
      client.send(2559, {});
      // One boolean for each goal shown as claimed: false would mean that it is shown so before
      // its power has reached the number in `forcetask`.
      return goals.map(({ id, progress }) => progress >= Number(server.row('forcetask', id)?.num));
    });
  expect(claimed[0]!.length).toBeGreaterThan(1);
  expect(claimed.flat()).not.toContain(false);
});

test.each([1, 2, 3])(
  'a guild stands with power %i when its founder has chosen it, or chooses it afterwards',
  (powerId) => {
    const found = { armyName: '新灶' };
    for (const isChosen of [true, false]) {
      const { server, client } = enterSeason(2);
      // The choice comes either before the founding or after it, on a server of its own each time;
      // both orders must end in the same power.
      if (isChosen) client.send(4802, { powerId });
      client.send(2554, found);
      client.send(4828, {});
      if (!isChosen) client.send(4802, { powerId });
      expect(powerOfGuild(server, guildOf(server, ridOf(server, NEWCOMER)))).toBe(powerId);
      // Nobody asks him to follow himself.
      expect(client.all(4815).filter(({ follow }) => follow)).toEqual([]);
    }
  },
);

test('whoever has left a guild has no office in it any more, nor in a power that is not his', () => {
  const server = testServer();
  const member = LocalClient.enter(server, MEMBER);
  const head = LocalClient.enter(server, HEAD);
  const offices = () => {
    head.send(2591, {});
    return head.last(2591)!.infos.map(({ pos }) => pos);
  };
  head.send(1, { gmStr: `city ${SECT}` });
  head.send(2593, { rid: ridOf(server, MEMBER), pos: PURSE });
  expect(offices()).toEqual([LEADER, PURSE]);
  member.send(2559, {});
  expect(offices()).toEqual([LEADER]);

  const officers = () => {
    head.send(5801, {});
    return head.last(5801)!.forcePost.flatMap(({ roleId }) => roleId || []);
  };
  const before = officers();
  // He tries to dismiss each officer of the power, but just one of them is gone from the members
  // afterwards. That one must have lost his post, while the others keep theirs.
  for (const targetRid of before) head.send(2564, { targetRid });
  head.send(4823, {});
  const members = head.last(4823)!.memberList.map(({ rid }) => rid);
  expect(before.filter((rid) => !members.includes(rid))).toHaveLength(1);
  expect(officers()).toEqual(before.filter((rid) => members.includes(rid)));
});

test('a guild whose leader has been away for a week is led by whoever asks first', () => {
  const server = testServer();
  const member = LocalClient.enter(server, MEMBER);
  LocalClient.enter(server, HEAD).close();
  const leads = () => {
    // Asking is part of the check: this message hands over the lead once the leader has been away
    // long enough.
    member.send(2577, {});
    return leaderOf(guildOf(server, ridOf(server, MEMBER))!)?.rid === ridOf(server, MEMBER);
  };
  server.turnClock(6 * DAY * 1000);
  expect(leads()).toBe(false);
  server.turnClock(DAY * 1000);
  expect(leads()).toBe(true);
  expect(member.last(2586)).toMatchObject({ position: LEADER });
});

test('a power bears the name of the guild that has taken it over, whatever that is called later', () => {
  const { server, client } = enterSeason(2);
  client.send(4802, { powerId: 1 });
  client.send(2554, { armyName: '新灶' });
  const own = guildOf(server, ridOf(server, NEWCOMER))!;
  own.level = 10;
  for (let others = 0; others < 20; others++) own.members.push({ rid: '', position: 0, activity: 1 });
  client.send(1, { gmStr: 'troubles coup' });
  client.send(4827, { cityId: CAMP });
  // The renaming comes after the takeover: the power must follow the guild's new name and not keep
  // the one it was taken over with.
  client.send(2556, { newName: '老灶' });
  client.send(4803, {});
  client.send(4804, { cityId: CAMP });
  expect([client.last(4803)?.name, client.last(4804)?.cityInfo?.name]).toEqual(['老灶', '老灶']);
});

test('in a new season a guild declares war on the cities that it held in the last one', () => {
  const server = testServer();
  // Day 75 is the last of the season, so the clock need only go on to the next day.
  LocalClient.enter(server, HEAD).send(1, { gmStr: 'season 2 day 75' });
  const client = LocalClient.enter(server, HEAD);
  client.send(1, { gmStr: `city ${FREE_CITY}` });
  client.send(1523, { cityId: FREE_CITY });
  expect(client.last(1523)).toBeUndefined();
  server.turnClock((tomorrow(server) - server.seconds()) * 1000);
  const again = LocalClient.enter(server, HEAD);
  again.send(1523, { cityId: FREE_CITY });
  expect(again.last(1523)?.cityId).toEqual([FREE_CITY]);
});

test('who looks at the list of his guild sees who comes and goes, and what each has done today', () => {
  const server = testServer();
  const member = LocalClient.enter(server, MEMBER);
  const head = LocalClient.enter(server, HEAD);
  const seen = (rid: string) => member.last(2567)!.memInfos.find((one) => one.rid === rid);
  head.send(2561, { rid: '', operation: 1 });
  // Relies on whoever is let in being put at the end of the members.
  const [newcomer] = guildOf(server, ridOf(server, HEAD))!.members.slice(-1);
  // The member hasn't asked for the list in between; it has to come to him by itself when somebody
  // joins or goes.
  expect(seen(newcomer!.rid)).toBeDefined();
  head.send(2564, { targetRid: newcomer!.rid });
  expect(seen(newcomer!.rid)).toBeUndefined();
  const activity = () => {
    member.send(2567, {});
    return seen(ridOf(server, HEAD))!.huoyue;
  };
  head.send(3917, {});
  expect(activity()).toBeGreaterThan(0);
  server.turnClock(DAY * 1000);
  expect(activity()).toBe(0);
});

test('a gift for the guild counts at once for everybody who is there', () => {
  const server = testServer();
  const [giver, other] = [HEAD, MEMBER].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  giver.send(2574, { type: 6 });
  expect(other.last(2581)).toMatchObject({ todayDonate: giver.last(2574)!.todayDonate });
});

test('what a member has done on a day brings his guild a red packet, once each day', () => {
  const server = testServer();
  const member = LocalClient.enter(server, MEMBER);
  const player = server.players.get(MEMBER)!;
  const fishes = () => {
    for (let caught = 0; caught < 50; caught++) did(player, 'fish');
  };
  fishes();
  server.turnClock(24 * 60 * 60_000);
  fishes();
  // Fifty catches on each of two days bring one packet a day; a second one on the same day would
  // make this list longer.
  expect(member.all(2585).map(({ newRedbag }) => newRedbag.confId)).toEqual([10, 10]);
});

test.each([
  ['has invited him', (head: LocalClient, rid: string) => head.send(2569, { targetRid: rid })],
  ['takes everybody', (head: LocalClient) => head.send(2562, { isAuto: true })],
])('who knocks at a guild that %s is in at once, and need not wait', (_, opens) => {
  const server = testServer();
  const newcomer = LocalClient.enter(server, NEWCOMER, '敲门人');
  const head = LocalClient.enter(server, HEAD);
  opens(head, ridOf(server, NEWCOMER));
  const own = guildOf(server, ridOf(server, HEAD))!;
  // Leaves just what the knock brings, so that the check of 1005 below can be exact: one message
  // and no other.
  newcomer.clear();
  newcomer.send(2553, { armyId: own.id, operation: 1 });
  expect(guildOf(server, ridOf(server, NEWCOMER))).toBe(own);
  expect(newcomer.all(1005).map(({ content }) => content)).toEqual([expect.stringContaining('收下你了')]);
});

test('who knocks at a guild whose leader is away is let in by its officers; one who is here decides himself', () => {
  for (const isHere of [false, true]) {
    const server = testServer();
    const head = LocalClient.enter(server, HEAD);
    if (!isHere) head.close();
    const newcomer = LocalClient.enter(server, NEWCOMER, '敲门人');
    const own = guildOf(server, ridOf(server, HEAD))!;
    newcomer.send(2553, { armyId: own.id, operation: 1 });
    server.turnClock(ANSWER);
    // With the leader connected the knock stays open; with him gone it is answered within three
    // seconds.
    expect(guildOf(server, ridOf(server, NEWCOMER))).toBe(isHere ? undefined : own);
    // Nor does he wait for one who goes without an answer.
    head.close();
    // The knock made while the leader was here is still open and is answered after he goes. In the
    // other case this finds the newcomer in already.
    server.turnClock(ANSWER);
    expect(guildOf(server, ridOf(server, NEWCOMER))).toBe(own);
  }
});

test('a guild pays its leader once a day, whoever that is', () => {
  const server = testServer();
  const [head, member] = [HEAD, MEMBER].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  const paidTo = (client: LocalClient, account: string) => {
    const purse = () => server.players.get(account)!.get(AttrId.TongBi);
    const before = purse();
    client.send(2558, {});
    return purse() - before;
  };
  const first = paidTo(head, HEAD);
  const own = guildOf(server, ridOf(server, HEAD))!;
  // The lead is passed on by hand, the old leader being reset first, so that the guild doesn't
  // have two.
  for (const one of own.members) if (one.rid === ridOf(server, HEAD)) one.position = 0;
  own.members.find(({ rid }) => rid === ridOf(server, MEMBER))!.position = LEADER;
  const second = paidTo(member, MEMBER);
  expect(second).toBeGreaterThan(0);
  // The new leader gets something from the same message, but less, for the leader's pay of this
  // day has gone out.
  expect(second).toBeLessThan(first);
});

test('who belongs to a guild hears at once that it has risen', () => {
  const server = testServer();
  const [giver, other] = [HEAD, MEMBER].map((account) => LocalClient.enter(server, account));
  const own = guildOf(server, ridOf(server, HEAD))!;
  // So near to the next level that one gift lifts the guild from 1 to 2.
  Object.assign(own, { level: 1, experience: 999 });
  giver!.send(2574, { type: 6 });
  expect([giver, other].map((client) => client!.last(2586)?.armyLv)).toEqual([2, 2]);
});

test('a new name of a guild stands over its cities on every open map', () => {
  const server = testServer();
  const looker = LocalClient.enter(server, MEMBER);
  const head = LocalClient.enter(server, HEAD);
  // Makes sure that the 1103 read below was sent because of the new name and not at entry.
  looker.clear();
  head.send(2556, { newName: '半盏灯' });
  expect(looker.last(1103)?.cityInfo?.ownerName).toBe('半盏灯');
});
