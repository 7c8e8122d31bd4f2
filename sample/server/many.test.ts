/*
 * Lets several clients share one server and checks what each of them learns of the others' doings.
 * A test enters accounts, sends numbered requests and reads with last() what a client was told,
 * often without having asked for it. Time passes by turning the server's clock, or by fake timers
 * where news comes at intervals. Many tests start from three(), whose order matters: the first two
 * are ready roles in the same guild, the third is new and in none.
 */
import { expect, test, vi } from 'vitest';
import { AttrId, ChatChannel } from '../../src/defs/GameEnum';
import { ageOf } from './core/days';
import { LocalClient } from './core/LocalClient';
import type { Player } from './core/Player';
import { apply, leaveGuild } from './features/guild/guildWorld';
import { citiesOf } from './kits/cities/jianghu';
import { powerOfGuild } from './kits/cities/powers';
import { earnScore } from './kits/wars/warScore';
import { circleOf } from './state/people/circle';
import { guildOf, guildsOf, Log } from './state/people/guilds';
import { looksOf } from './state/role';
import { testServer } from './testServer';

/**
 * In milliseconds, as turnClock() takes them: 24 of these make a day.
 */
const HOUR = 3_600_000;

test('two players hold different places in one ring, and meet', () => {
  const server = testServer();
  const one = LocalClient.enter(server, 'achi');
  const two = LocalClient.enter(server, '1-achi');
  one.send(3701, {});
  two.send(3701, {});
  const [mine, his] = [one.last(3701)!.mySort, two.last(3701)!.mySort];
  expect(his).not.toBe(mine);
  one.send(3709, {});
  expect(one.last(3709)!.rankList.filter(({ roleName }) => roleName.endsWith('阿迟'))).toHaveLength(2);
  // Whoever has the larger place number is low and attacks the smaller one. Should they stand at
  // 12 and 7, low asks for 7 six times; however the fights end, the two places must differ.
  const [low, high] = mine > his ? [one, two] : [two, one];
  for (let i = 0; i < 6; i++) low.send(3704, { sort: Math.min(mine, his) });
  high.send(3707, {});
  low.send(3701, {});
  high.send(3701, {});
  expect(new Set([low.last(3701)!.mySort, high.last(3701)!.mySort]).size).toBe(2);
});

test('nobody of the ring fights somebody else than he has seen', () => {
  const server = testServer();
  const [one, two] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  for (const client of [one, two]) client.send(3701, {});
  const sort = one.last(3701)!.fightList.at(-1)!.sort;
  // A fight may be lost, so the second player tries up to ten times to take the place that the
  // first has on his list.
  for (let tries = 0; tries < 10 && two.last(3704)?.mysort !== sort; tries++) two.send(3704, { sort });
  // The first player's list is out of date by now. His request brings a 3705 instead of a fight,
  // and only the same request sent again is fought.
  one.send(3704, { sort });
  expect(one.last(3704)).toBeUndefined();
  expect(one.last(3705)).toBeDefined();
  one.send(3704, { sort });
  expect(one.last(3704)).toBeDefined();
});

test('a room is gone on the day after its players have left', () => {
  const server = testServer();
  const [one, two] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  one.send(4624, { scoreIndex: 0, isKey: false, key: '' });
  // Asked by the other player, who finds the room by its owner's name. Closing the owner's line
  // must not remove it; the turn of the day must.
  const isThere = () => {
    two.send(4621, {});
    return two.last(4621)!.actTeam.some(({ name }) => name === server.players.get('achi')!.name);
  };
  one.close();
  expect(isThere()).toBe(true);
  server.turnClock(24 * HOUR);
  expect(isThere()).toBe(false);
});

test('a new account finds a place too', () => {
  const server = testServer();
  const places = ['a', 'b', 'c'].map((name) => {
    const client = LocalClient.enter(server, name, `新人${name}`);
    client.send(3701, {});
    return client.last(3701)!.mySort;
  });
  // Newcomers line up one behind the other in the order in which they first ask, so no two share a
  // place.
  expect(places).toEqual([386, 387, 388]);
});

test('war scores: two players get the letters of their places', () => {
  const server = testServer();
  const accounts = ['achi', '1-achi'];
  for (const [index, account] of accounts.entries()) {
    const client = LocalClient.enter(server, account);
    earnScore(server.players.get(account)!, 2000 - index * 100);
    // Both are away when the day turns. With 2000 and 1900 points, their letters must be waiting
    // when they come back.
    client.close();
  }
  server.turnClock(86_400_000);
  const places = accounts.map((account) => {
    const client = LocalClient.enter(server, account);
    client.send(1301, { page: 1 });
    return client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === 190)?.params;
  });
  expect(places).toEqual([['第1名'], ['第2名']]);
});

test('the server grows older, and what is locked by its age opens', () => {
  const server = testServer();
  const isLocked = () => {
    const client = LocalClient.enter(server, 'achi');
    return [client.last(1001)!.openserverTime, ageOf(server)];
  };
  const [first, age] = isLocked();
  server.turnClock(4 * 86_400_000);
  // The opening time sent to the client stays the same, while the age grows by the four days
  // turned.
  expect(isLocked()).toEqual([first, age! + 4]);
});

/** Three people who are here at once; the third one has just begun. */
function three() {
  const server = testServer();
  const accounts = ['achi', '1-achi', 'neu'];
  // The name counts only for the third account, since the other two have their roles from the
  // start. The cast fixes the length at three, so that tests can pick clients without checking for
  // undefined.
  const clients = accounts.map((account) => LocalClient.enter(server, account, '新来的')) as [
    LocalClient,
    LocalClient,
    LocalClient,
  ];
  const players = accounts.map((account) => server.players.get(account)!) as [Player, Player, Player];
  return { server, clients, players };
}

test('three who fish see each other in one ranking, and who is robbed hears of it', () => {
  const { server, clients, players } = three();
  const [one, two, other] = clients;
  for (const client of clients) client.send(3321, {});
  server.turnClock(HOUR);
  for (const client of clients) client.send(3326, {});
  // Name and score are joined to one text, so the comparison covers the order of the ranking as
  // well as its values.
  const lists = clients.map((client) =>
    client.last(3327)!.personalRankList.map(({ name, score }) => `${name}${score}`),
  );
  expect(lists[1]).toEqual(lists[0]);
  expect(lists[2]).toEqual(lists[0]);
  one.send(3324, {});
  const target = one.last(3324)!.targetList.find(({ rid }) => rid === players[1].rid)!;
  const caught = target.fishList.find(({ num }) => num > 0)!;
  one.send(3325, { rid: target.rid, id: caught.id });
  // The number in `caught` was read before the robbery: if it was 3, the robbed player must now be
  // told 2.
  expect(two.last(3331)!.fishList.find(({ id }) => id === caught.id)?.num).toBe(caught.num - 1);
  two.send(3329, {});
  expect(two.last(3329)!.recordList.at(-1)?.name).toBe(players[0].name);
  one.send(3332, { msg: '让一让' });
  // The third player had no part in the robbery, and still the message reaches him.
  expect(other.last(3332)?.msg).toBe('让一让');
});

test('in the city one sees who comes, who has changed and who goes', () => {
  const { server, clients, players } = three();
  expect(clients[0].last(1025)?.add?.rid).toBe(players[2].rid);
  // Picks a title that he owns but doesn't wear, so that 1029 really changes something for others
  // to see.
  const title = looksOf(players[1]).titles.find(({ id }) => id !== looksOf(players[1]).title)!.id;
  clients[1].send(1029, { titleId: title, change: true });
  expect(clients[0].last(1025)?.add).toMatchObject({ rid: players[1].rid, title });
  clients[2].close();
  expect(clients[0].last(1025)?.removeRid).toBe(players[2].rid);
  LocalClient.enter(server, 'neu');
  expect(clients[0].last(1025)?.add?.rid).toBe(players[2].rid);
});

test('who comes back while his old line still seems to live has left where he was', () => {
  const { server, clients, players } = three();
  const [one, two, other] = clients;
  for (const client of clients) client.send(5101, {});
  // The old line is not closed first. The login itself must end it and take him out of the place
  // he was in, which the other two hear as a 5106.
  LocalClient.enter(server, 'neu');
  expect([one, two].map((client) => client.last(5106)?.rid)).toEqual([players[2].rid, players[2].rid]);
  expect(other.closed).toBe(true);
});

test('a guild, a power and who is on the black list are heard by those whom they concern', () => {
  const { server, clients, players } = three();
  const [one, two, other] = clients;
  // Tells for each client, in the order of three(), whether he heard the message. All are cleared
  // before, so an older message can't count.
  const say = (client: LocalClient, channel: number, msg: string) => {
    for (const each of clients) each.clear();
    client.send(1401, { channel, msg, msgType: 1 });
    return clients.map((each) => each.last(1401)?.msgData?.msg === msg);
  };
  expect(say(one, ChatChannel.world, '早')).toEqual([true, true, true]);
  expect(say(one, ChatChannel.sect, '开饭')).toEqual([true, true, false]);
  // Only one of them lives in the season of powers.
  expect(say(two, ChatChannel.s2shili, '今晚动手')).toEqual([false, true, false]);
  // A voice message is announced with an id, and the sound is fetched by it with 1406. The guild
  // mate gets it, while the outsider gets no answer even though he knows the id.
  one.send(1401, { channel: ChatChannel.sect, msgType: 2, voiceData: new Uint8Array([1, 2]), voiceLength: 1 });
  const voiceId = two.last(1401)!.msgData!.voiceId;
  for (const client of [two, other]) client.send(1406, { voiceId });
  expect([two.last(1406)?.voiceId, other.last(1406)]).toEqual([voiceId, undefined]);
  // The list works for its owner alone: the first player no longer hears the third, but the second
  // does, and so does the speaker himself.
  circleOf(players[0]).blacks.add(players[2].rid);
  expect(say(other, ChatChannel.world, '买灯吗')).toEqual([false, true, true]);
  expect(server.online).toHaveLength(3);
});

test('a guild sees at once who would like to join, and who has founded one himself asks nobody any more', () => {
  const { server, clients, players } = three();
  const own = guildOf(server, players[0].rid)!;
  apply(server, own, players[2].rid);
  // Sends no request, so the list of applicants must have come unasked, both when somebody applies
  // and when he drops out.
  const names = () => clients[1].last(2560)?.applys.map(({ rid }) => rid) ?? [];
  expect(names()).toContain(players[2].rid);
  // A new role begins with only 300 of these, so the purse is filled before the guild is founded.
  players[2].set([AttrId.YuanBao, 100_000]);
  clients[2].send(2554, { armyName: '自家灶' });
  expect(names()).not.toContain(players[2].rid);
});

test('who is refused by a guild or expelled from it reads so, whether he is there or not', () => {
  const { server, clients, players } = three();
  const { rid } = players[2];
  const own = guildOf(server, players[0].rid)!;
  // Takes the first mail of the first page, so the news must lie on top of the box.
  const news = (client: LocalClient) => {
    client.send(1301, { page: 1 });
    return client.last(1301)!.mailList[0]!;
  };
  apply(server, own, rid);
  // Operation 2 refuses the applicant and operation 1, used below, takes him in. He must apply
  // again in between.
  clients[1].send(2561, { operation: 2, rid });
  expect(news(clients[2])).toMatchObject({ mailSysId: 199, params: [own.name] });
  apply(server, own, rid);
  clients[1].send(2561, { operation: 1, rid });
  // He is away when he is expelled, so he can learn of it only from the letter he finds on coming
  // back.
  clients[2].close();
  clients[1].send(2564, { targetRid: rid });
  expect(news(LocalClient.enter(server, 'neu'))).toMatchObject({ mailSysId: 198, params: [own.name] });
});

test('powers and the big city keep to a guild though another one ends', () => {
  const { server } = three();
  const guilds = [...guildsOf(server)];
  const before = guilds.slice(2).map((guild) => powerOfGuild(server, guild));
  const ends = guilds[1]!;
  // Walks over a copy, because leaving may shorten the list of members during the loop.
  for (const { rid } of [...ends.members]) leaveGuild(server, ends, rid, Log.left);
  expect(guilds.slice(2).map((guild) => powerOfGuild(server, guild))).toEqual(before);
  // No city may still name the ended guild as its holder.
  expect([...citiesOf(server).values()].some(({ holder }) => holder === ends)).toBe(false);
});

test('friends set out though their captain has lost his line', () => {
  const { server, clients, players } = three();
  clients[0].send(4624, { scoreIndex: 0, isKey: false, key: '' });
  clients[0].send(4628, { targetId: players[1].rid });
  // The room's id comes from the captain's own answer, so the friend joins that very room before
  // the captain's line is closed.
  clients[1].send(4631, { teamId: clients[0].last(4624)!.myTeam!.teamId, key: '' });
  clients[0].close();
  clients[1].send(4640, {});
  expect(clients[1].last(4640)?.inFight).toBe(true);
  // The captain missed the start, and must be sent the 4641 on his return without a request for it
  // in this test.
  expect(LocalClient.enter(server, 'achi').last(4641)).toBeDefined();
});

test('who has lost his line at a war or a contest and comes back at home hears no more of it', () => {
  // Set before the server is built, so that timers started from then on follow the advance below.
  vi.useFakeTimers();
  const { server, clients } = three();
  const [one, two] = clients;
  one.send(1, { gmStr: 'tournament 10' });
  for (const client of [one, two]) {
    client.send(3881, {});
    client.send(1670, {});
    client.send(1521, { cityId: 12 });
  }
  one.send(1820, { openId: 10087, cityId: 12, isAtk: true });
  one.close();
  const back = LocalClient.enter(server, 'achi');
  // Both start empty, so only what is sent during the 70 seconds counts.
  for (const client of [back, two]) client.clear();
  vi.advanceTimersByTime(70_000);
  const news = (client: LocalClient) => ([3885, 1676, 1801] as const).map((command) => Boolean(client.last(command)));
  // The one who stayed serves as the control: he gets all three kinds of news, which shows that
  // they were sent and that the silence of the other means something.
  expect([news(back), news(two)]).toEqual([Array(3).fill(false), Array(3).fill(true)]);
  vi.useRealTimers();
});

test('the hall of the auction is never empty for who looks on', () => {
  const { server, clients } = three();
  clients[0].send(3215, {});
  const { length } = clients[0].last(3215)!.auctionList;
  server.turnClock(3 * HOUR);
  clients[1].send(3211, { tab: 1 });
  // The first player only looks on and never sends a 3211. He must get the new list when the
  // second asks, as long as before though three hours have passed.
  expect(clients[0].last(3211)?.auctionList).toHaveLength(length);
  expect(clients[0].last(3211)?.auctionList).toEqual(clients[1].last(3211)?.auctionList);
});
