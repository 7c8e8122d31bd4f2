/*
 * Plays the war for the capital from the outside: players enter a test server, send messages by
 * number, and the tests read what came back. The clock is faked, so ten minutes of war pass in one
 * call, and nothing on the field moves until time is advanced. The first message 1260 starts the
 * war, so that step comes before any look at the field. Commands and direct writes to the
 * capital's holder set up what would take long to play.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SysId } from '../../../../../src/defs/SysId';
import { LocalClient } from '../../../core/LocalClient';
import { capital } from '../../../kits/cities/capital';
import { guildsOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

// Comes before each server is made, so that its timers run on the fake clock from the start.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('the guilds fight to the end, and everybody hears who holds the city', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
  // Half of the war's ten minutes. The second half below has a second more, so that the end is
  // surely past.
  vi.advanceTimersByTime(5 * 60_000);
  const guilds = client.last(5504)!.bsRankInfos;
  // The player doesn't strike a blow here, so these points come from people of the road.
  expect(guilds.reduce((sum, { score }) => sum + Number(score), 0)).toBeGreaterThan(0);
  vi.advanceTimersByTime(5 * 60_000 + 1000);
  const { armyName, isUnpaid } = client.last(5510)!;
  // He has only looked on.
  expect([armyName !== '', isUnpaid]).toEqual([true, true]);
  expect(client.last(5502)).toMatchObject({ armyName });
  client.send(2716, {});
  expect(client.last(2716)).toMatchObject({ armyName });
});

it.each(['here', 'away'])('the guild that has lost the city hears of it at home: its member is %s', (where) => {
  const server = testServer();
  const [client, loser] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-anna', '跳槽人')];
  for (const gmStr of ['lv 60', 'additem 105_0_10000']) loser.send(1, { gmStr });
  loser.send(2554, { armyName: '新开的门' });
  // The guild gets the city directly, so that it has one to lose. Its member stays off the field,
  // since those who are on it get no such news.
  capital(server).holder = guildsOf(server).find(({ name }) => name === '新开的门')!.id;
  if (where === 'away') loser.close();
  client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
  // Moves the end of the war into the past; the second that follows lets the war notice it.
  client.send(1, { gmStr: 'war big end' });
  vi.advanceTimersByTime(1000);
  const { armyName } = client.last(5510)!;
  const back = where === 'away' ? LocalClient.enter(server, '1-anna') : loser;
  back.send(1301, { page: 1 });
  // The same sentence comes by two ways: as a letter for somebody who was away, and as a message
  // for somebody who is online.
  const heard = where === 'away' ? back.last(1301)!.mailList[0]!.params.join() : back.last(1005)!.content;
  expect(heard).toContain(`澄京丢了，城头插着「${armyName}」的旗。`);
});

it('a player who stands among his foes is attacked and hears of it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { rid } = server.players.get('achi')!;
  client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
  const me = client.last(1260)!.players.find((one) => one.rid === rid)!;
  // A route starts where the player stands. After that he does nothing, so a fight can only come
  // from somebody else.
  client.send(1262, { route: `${me.posX}_${me.posY},1600_1560` });
  vi.advanceTimersByTime(4 * 60_000);
  const { atkRid, defResults } = client.last(5515)!;
  expect(atkRid).not.toBe(rid);
  expect(defResults.length).toBeGreaterThan(0);
});

it('who goes home before the end is paid for what he has done', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { rid } = server.players.get('achi')!;
  const enter = () => {
    // Clearing first makes sure that `last` finds only this round's messages. Otherwise an old win
    // would be counted again below.
    client.clear();
    client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
    return client.last(1260)!.players.find((one) => one.rid === rid)!;
  };
  // A guard falls at the second blow.
  for (let wins = 0, tries = 0; wins < 4 && tries < 30; tries++) {
    const { posX, posY } = enter();
    const far = (guard: { posX: number; posY: number }) => Math.hypot(guard.posX - posX, guard.posY - posY);
    // The nearest guard is worth the shortest walk. Beyond 200 he walks and strikes in a later
    // round.
    const [guard] = client.last(5503)!.bsNpcInfo.sort((a, b) => far(a) - far(b));
    if (guard && far(guard) > 200) client.send(1262, { route: `${posX}_${posY},${guard.posX}_${guard.posY}` });
    else if (guard) client.send(5509, { npcUId: guard.uId });
    wins += client.last(1801)?.result?.win ?? 0;
    // Time enough to walk a stretch or to rest after a blow. The 30 tries above keep a losing
    // player from looping for ever.
    vi.advanceTimersByTime(16_000);
  }
  // What is said of the guards' power is how strong they are beside the player.
  const { atkInfo, defInfo } = client.last(1801)!.initdata!;
  expect(Number(defInfo?.zl) / Number(atkInfo?.zl)).toBeGreaterThan(0.7);
  // He leaves while the war still goes on, and the 11 minutes carry the clock past its end.
  client.send(1264, {});
  vi.advanceTimersByTime(11 * 60_000);
  client.send(1301, { page: 1 });
  expect(client.last(1301)?.mailList[0]?.mailSysId).toBe(192);
});

it('guilds with three cities are on the list, and each place on the field has its prize', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-anna', '跳槽人');
  const gm = (gmStr: string) => client.send(1, { gmStr });
  gm('lv 60');
  gm('additem 105_0_10000');
  client.send(2554, { armyName: '新开的门' });
  // A new guild holds no city yet, so it may not take part.
  expect(client.last(5505)).toMatchObject({ canPartIn: false, occupyCnt: 0 });
  for (const city of [2, 3, 4]) gm(`city ${city}`);
  expect(client.last(5505)).toMatchObject({ canPartIn: true, occupyCnt: 3 });
  client.send(5501, {});
  const listed = client.last(5501)!.partInArmyInfos;
  // The list is as long as the table of prizes, however few guilds have enough cities.
  expect(listed).toHaveLength(server.idsOf('qinglufjiangli').length);
  expect(listed.find(({ armyName }) => armyName === '新开的门')?.landCnt).toBe(3);
  client.send(2559, {});
  expect(client.last(5505)).toMatchObject({ canPartIn: false });
});

it('the whole guild hears who has got an office in its city', () => {
  const server = testServer();
  const leader = LocalClient.enter(server, '1-achi');
  const member = LocalClient.enter(server, '1-anna', '跳槽人');
  const [own] = guildsOf(server);
  member.send(1, { gmStr: 'lv 60' });
  // Joining takes two steps: the member asks, and the leader lets him in with message 2561.
  member.send(2553, { armyId: own!.id, operation: 1 });
  vi.advanceTimersByTime(3000);
  const { rid } = server.players.get('1-anna')!;
  leader.send(2561, { operation: 1, rid });
  capital(server).holder = own!.id;
  // Reads the offices from what the member himself was told last, which shows that the news
  // reaches him.
  const offices = () =>
    member
      .last(5512)
      ?.bsPosts.filter(({ roleId }) => roleId === rid)
      .map(({ post }) => post);
  leader.send(5514, { roleId: rid, post: 4 });
  expect(offices()).toEqual([4]);
  // He isn't the leader, so this changes nothing. The leader's next order replaces post 4 with 3,
  // and one office remains.
  member.send(5514, { roleId: rid, post: 2 });
  leader.send(5514, { roleId: rid, post: 3 });
  expect(offices()).toEqual([3]);
});

it('who is beaten by another player and goes home stays away, and is paid by letter', () => {
  const server = testServer();
  const [strong, weak] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-anna', '跳槽人')];
  const { rid } = server.players.get('1-anna')!;
  for (const gmStr of ['lv 60', 'additem 105_0_10000']) weak.send(1, { gmStr });
  weak.send(2554, { armyName: '新开的门' });
  for (const city of [2, 3, 4]) weak.send(1, { gmStr: `city ${city}` });
  const enter = (client: LocalClient) => {
    client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
    return client.last(1260)!.players;
  };
  enter(weak);
  // Each round enters again to learn where both stand now, walks towards the other and strikes. It
  // ends with the first fight.
  while (!strong.last(1801)) {
    const [me, foe] = [server.players.get('achi')!.rid, rid].map(
      (who) => enter(strong).find((one) => one.rid === who)!,
    );
    strong.send(1262, { route: `${me!.posX}_${me!.posY},${foe!.posX}_${foe!.posY}` });
    vi.advanceTimersByTime(15_000);
    strong.send(5509, { roleId: rid });
  }
  expect(weak.last(5515)).toMatchObject({ atkWin: true });
  // From here on only news after the defeat counts.
  strong.clear();
  weak.send(1264, {});
  vi.advanceTimersByTime(60_000);
  // A minute later he would have stood up in his camp. As he has gone home, nobody may be told of
  // him.
  expect(strong.all(1261).some(({ updates }) => updates.some((one) => one.rid === rid))).toBe(false);
  expect(enter(strong).some((one) => one.rid === rid)).toBe(false);
  vi.advanceTimersByTime(10 * 60_000);
  weak.send(1301, { page: 1 });
  // The letter still names the guild he fought for, though he left long before the end.
  expect(weak.last(1301)?.mailList[0]).toMatchObject({ mailSysId: 192, params: expect.arrayContaining(['新开的门']) });
});
