/*
 * Plays wars for cities through LocalClient against a test server, sending messages by number and
 * checking the last answers, the server's own state, or both. The usual path is 1521 to look at a
 * city, 1820 to join a side, 1821 to call for help, and then time that is moved on by hand until
 * 1522 tells the result. Some tests reach into guilds, cities or the queue of a war to set up a
 * case that would take long to play. Timers are faked before a test builds its server, so minutes
 * of war pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { hourOf } from '../../../core/days';
import { LocalClient } from '../../../core/LocalClient';
import { changeCity, citiesHeldBy, citiesOf } from '../../../kits/cities/jianghu';
import { warsOf } from '../../../kits/wars/listWars';
import { parseThings } from '../../../state/items';
import { guildOf, guildsOf, memberOf, Position } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

const PLACE = { openId: 10087, cityId: 12 };

// Must come before testServer, or the server would set real timers that advanceTimersByTime cannot
// move.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Lets the war go on until it is decided. */
function fightOut(client: LocalClient): void {
  // Stops at the first 1522 and gives up after 15 minutes without failing, so the caller has to
  // check the result. A client that already holds a 1522 from an earlier war would end the loop at
  // once.
  for (let minute = 0; minute < 15 && !client.last(1522); minute++) vi.advanceTimersByTime(60_000);
}

it('a guild wins a city with help, holds it after a new login, and its player has earned war score', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const own = guildOf(server, player.rid)!;
  client.send(1102, { cityId: PLACE.cityId });
  client.send(1521, { cityId: PLACE.cityId });
  // The number of guards on the city's card, which the scene of 1521 must repeat before anybody
  // has attacked.
  const defNum = client.last(1102)?.cityInfo?.npcNum;
  expect(client.last(1521)).toMatchObject({ ownerId: '0', countdown: 0, scene: { atkNum: 0, defNum } });
  client.send(1820, { ...PLACE, isAtk: true });
  // The first to join starts a countdown of 20 seconds. Other tests move on by 19 or 21 seconds to
  // stand just before or just after the start.
  expect(client.last(1521)).toMatchObject({ countdown: 20, inFight: true });
  player.set([AttrId.YuanJunLing, 40]);
  for (let i = 0; i < 4; i++) client.send(1821, { ...PLACE, type: 0 });
  fightOut(client);
  expect(client.last(1522)).toMatchObject({ ownerId: own.id, oldOwnerId: '0', defLastNum: 0 });
  // A second login gets a client with no earlier messages, so the owner seen in 1101 comes from
  // the server and not from what the first client had heard.
  const again = LocalClient.enter(server, 'achi');
  again.send(1101, {});
  const city = again.last(1101)?.cityList.find(({ cityId }) => cityId === PLACE.cityId);
  expect(city).toMatchObject({ ownerId: own.id, inFight: false });
  expect(player.get(AttrId.DayZhanGong)).toBeGreaterThanOrEqual(100);
  again.send(1106, { id: -1 });
  expect(again.last(1106)?.ids).toContain(2);
});

it('who comes back during a war sees that it goes on, and that his people stand there', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  // Closes without 1822 or 1825, so the player has not left the war by himself when he logs in
  // again.
  client.close();
  const icons = LocalClient.enter(server, 'achi')
    .all(1010)
    .flatMap(({ updateIcon }) => updateIcon);
  for (const id of [SysId.JIANGHU_Hot, SysId.JIANGHU_Team]) {
    // Several updates can name the same icon, and the last one is what the player ends up seeing.
    expect(icons.findLast((icon) => icon.id === id)).toMatchObject({ cnt: 1 });
  }
});

it('a guild that ends while its people fight holds no city, and threatens none', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  player.set([AttrId.YuanBao, 100_000], [AttrId.YuanJunLing, 120]);
  // 2559 is sent twice: here the player leaves his guild so that he can found one with 2554, and
  // later he leaves that one, which ends it because he was alone in it.
  client.send(2559, {});
  client.send(2554, { armyName: '一人帮' });
  client.send(1523, { cityId: PLACE.cityId });
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  for (let i = 0; i < 8; i++) client.send(1821, { ...PLACE, type: 0 });
  client.send(2559, {});
  const city = () => {
    client.send(1102, { cityId: PLACE.cityId });
    return client.last(1102)?.cityInfo;
  };
  // The war outlives the guild, but the city no longer names anybody who has declared war on it.
  expect(city()).toMatchObject({ inFight: true, xuanzhanSectId: '0' });
  fightOut(client);
  // The defenders are beaten to the last, and still the city stays without an owner, since the
  // guild that would have won it is gone.
  expect(client.last(1522)).toMatchObject({ defLastNum: 0, ownerId: '0' });
  expect(city()).toMatchObject({ inFight: false, ownerId: '0' });
});

it('nobody stands in two queues, whoever calls him', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(4808, { cityId: PLACE.cityId });
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, openId: 10220, isAtk: true });
  client.send(1823, { ...PLACE, openId: 10220 });
  // One second before the countdown of 20 ends, so nobody has been beaten out of the queue yet.
  vi.advanceTimersByTime(19_000);
  const names = client.last(1803)?.atkList.map(({ name }) => name) ?? [];
  expect(names.length).toBe(8);
  // A set drops repeated names, so the sizes agree only if no name stands there twice. The check
  // for 8 before it keeps an empty list from passing.
  expect(new Set(names).size).toBe(names.length);
});

it('heads show what helps: the wall of a city, the drum of who calls for help, and fights won in a row', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  client.send(1821, { ...PLACE, type: 0 });
  const helps = () => {
    const { atkInfo, defInfo } = client.last(1801)?.initdata ?? {};
    // The attacker's head comes first. Ids are sorted because their order on a head does not
    // matter.
    return [atkInfo, defInfo].map((info) => info?.headBuff.map(({ id }) => id).sort());
  };
  vi.advanceTimersByTime(21_000);
  // The attacker, who has called for help, shows 3 for the drum, and the defender shows 2 for the
  // wall.
  expect(helps()).toEqual([[3], [2]]);
  vi.advanceTimersByTime(180_000);
  // Three minutes later somebody has won fights in a row and shows 1. Either side may be the one,
  // so both lists are joined.
  expect(helps().flat()).toContain(1);
});

it('the spoils that a war tells of are in the purse', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  client.send(1521, { cityId: PLACE.cityId });
  // Read before the player joins, so that the difference at the end holds what the war has
  // brought.
  const before = player.get(AttrId.TongBi);
  client.send(1820, { ...PLACE, isAtk: true });
  fightOut(client);
  const told = client.all(1805).flatMap(({ itemStr }) => parseThings(itemStr));
  const coins = told.filter(({ type }) => type === AttrId.TongBi).reduce((sum, { num }) => sum + num, 0);
  // Without this a war that told of no coins and paid none would pass as well.
  expect(coins).toBeGreaterThan(0);
  expect(player.get(AttrId.TongBi) - before).toBe(coins);
});

it('who frees a city from which the guilds are called is paid by letter, also when it was his own guild’s', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  const guild = guildsOf(server)[0]!;
  // Copies the record of a member under the player's own rid, which puts him into the guild
  // without asking to join.
  guild.members.push({ ...guild.members[0]!, rid: player.rid });
  // A city that is on the list of 1111 and is held by the very guild the player has just entered,
  // which is the case the title ends with.
  const cityId = client.last(1111)!.haolingCitys.find((id) => citiesOf(server).get(id)?.holder === guild)!;
  player.set([AttrId.YuanJunLing, 120]);
  client.send(1521, { cityId });
  client.send(1820, { openId: 10087, cityId, isAtk: true });
  for (let i = 0; i < 12; i++) client.send(1821, { openId: 10087, cityId, type: 0 });
  // Leaves three defenders, so that the war is won before fightOut gives up.
  warsOf(server)[0]!.queue.defenders.splice(3);
  fightOut(client);
  expect(client.last(1111)?.haolingCitys).not.toContain(cityId);
  client.send(1301, { page: 1 });
  expect(client.last(1301)?.mailList.map(({ mailSysId }) => mailSysId)).toContain(188);
});

it('there are as many prizes as enemies before a city from which the guilds are called, and none for those', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1, { gmStr: 'season 0' });
  // A new login after the change of season; the rest of the test uses this client, whose 1111
  // belongs to the new season.
  const again = LocalClient.enter(server, 'achi');
  const [cityId = 0] = again.last(1111)!.haolingCitys;
  const place = { openId: 10087, cityId };
  again.send(1521, { cityId });
  again.send(1820, { ...place, isAtk: true });
  again.send(1823, place);
  // The names are taken at the start, while the defenders still stand in the queue, to be looked
  // for in the ranking later.
  const enemies = again.last(1803)!.defList.map(({ name }) => name);
  expect(server.idsOf('haolingrank').length).toBeLessThanOrEqual(enemies.length);
  // Does the work of fightOut but also asks for the ranking after each minute, so that the lists
  // seen on the way are checked along with the last one.
  for (let minute = 0; minute < 15 && !again.last(1522); minute++) {
    vi.advanceTimersByTime(60_000);
    again.send(1524, { cityId });
  }
  const ranked = again.all(1524).flatMap(({ roleRanks }) => roleRanks.map(({ name }) => name));
  // The first value shows that somebody was ranked at all; an empty ranking would hold no enemies
  // either.
  expect([ranked.length > 0, ranked.filter((name) => enemies.includes(name))]).toEqual([true, []]);
});

it('all guilds fight side by side for a city from which they are called, and for no other', () => {
  const server = testServer();
  const clients = ['甲', '乙'].map((name, index) => {
    const client = LocalClient.enter(server, name, name);
    const guild = guildsOf(server)[index]!;
    guild.members.push({ ...guild.members[0]!, rid: server.players.get(name)!.rid });
    return client;
  });
  const attackers = (cityId: number) => {
    for (const client of clients) {
      // Forgets earlier answers, so the 1820 counted below can only be about this city and not
      // about the one tried before.
      client.clear();
      client.send(1521, { cityId });
      client.send(1820, { openId: 10087, cityId, isAtk: true });
    }
    return clients.filter((client) => client.last(1820)?.isAtk).length;
  };
  const [called = 0] = clients[0]!.last(1111)!.haolingCitys;
  // A city without a holder, so that neither guild is kept out because the city is its own.
  const free = [...citiesOf(server).values()].find(({ id, holder }) => id < called && !holder)!;
  // Both guilds get into the war for the called city, while for the other one a single guild is
  // let in.
  expect([attackers(called), attackers(free.id)]).toEqual([2, 1]);
});

it('who has fought beside another guild and gone hears how it has ended', () => {
  const server = testServer();
  const clients = ['甲', '乙'].map((name, index) => {
    const client = LocalClient.enter(server, name, name);
    const { rid } = server.players.get(name)!;
    guildsOf(server)[index]!.members.push({ rid, position: Position.member, activity: 0 });
    return client;
  });
  const [cityId = 0] = clients[0]!.last(1111)!.haolingCitys;
  changeCity(server, cityId, { holder: undefined });
  for (const client of clients) {
    client.send(1521, { cityId });
    client.send(1820, { ...PLACE, cityId, isAtk: true });
    // Both leave the scene before the end, so what they hear comes by 1005 and not from watching.
    client.send(1825, { ...PLACE, cityId });
  }
  // With no defender left the war is decided within the next minute. The guild of the first client
  // takes the city, and the second client is told that guild's name.
  warsOf(server)[0]!.queue.defenders.splice(0);
  vi.advanceTimersByTime(60_000);
  const ends = clients.map((client) => client.last(1005)?.content);
  expect(ends).toEqual([
    expect.stringMatching(/打下来了，旗子插好了/),
    expect.stringContaining(`打下来了，城头插着「${guildsOf(server)[0]!.name}」的旗`),
  ]);
});

it('somebody who comes later gets the fight under way, and who leaves the queue comes back later', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  client.send(1822, PLACE);
  // Leaving the queue brings a rest of 30 seconds, told in 1527.
  expect([client.last(1822)?.cityId, client.last(1527)?.cd]).toEqual([12, 30]);
  client.send(1820, { ...PLACE, isAtk: true });
  // The countdown of 20 seconds is over by now, so the second player walks in on a running fight
  // and must be given the same beginTime as the first.
  vi.advanceTimersByTime(25_000);
  const other = LocalClient.enter(server, 'guest');
  other.send(1521, { cityId: PLACE.cityId });
  expect(other.last(1801)?.beginTime).toBe(client.last(1801)?.beginTime);
});

it('who has been beaten hears that he stands there no more, and comes back after a rest', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  // Goes by single seconds to stop close to the defeat. With steps of a minute the rest of 30
  // seconds could already be over when the test looks.
  for (let second = 0; second < 600 && !client.last(1822); second++) vi.advanceTimersByTime(1000);
  expect(client.last(1822)).toMatchObject(PLACE);
  client.send(1521, { cityId: PLACE.cityId });
  // The inFight of 1521 follows the player himself: it falls when he is beaten and is true again
  // once he has joined after his rest.
  expect(client.last(1521)?.inFight).toBe(false);
  vi.advanceTimersByTime(30_000);
  client.send(1820, { ...PLACE, isAtk: true });
  client.send(1521, { cityId: PLACE.cityId });
  expect(client.last(1521)?.inFight).toBe(true);
});

it('help is told to all who watch, in markup that a name is no part of', () => {
  const server = testServer();
  const [client, other] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, 'guest')];
  // 1521 makes both of them watchers of the city; the second one does nothing else and still has
  // to hear of the help.
  for (const one of [client, other]) one.send(1521, { cityId: PLACE.cityId });
  const player = server.players.get('achi')!;
  player.set([AttrId.YuanJunLing, 40]);
  player.name = '<b>';
  client.send(1821, { ...PLACE, type: 0 });
  // The colour tag stays markup, while the brackets of the name arrive escaped, so a name cannot
  // bring in tags of its own.
  expect(other.last(1827)?.content).toMatch(/^<font color='#\w+'>&lt;b&gt;<\/font>召来/);
});

it('raiders at the gate of a city keep half its guards busy', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(4801, {});
  const { cityId = 0 } = client.last(4801)!.cityList.find(({ showNpc }) => showNpc === 1) ?? {};
  vi.advanceTimersByTime(21 * 60_000);
  client.send(1521, { cityId });
  expect(client.last(1521)?.scene).toMatchObject({ defNum: 5 });
});

it('on the map of the powers the sects are better guarded than the towns, as their cards tell', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(4801, {});
  const guards = (...types: readonly string[]) => {
    const cities = client
      .last(4801)!
      .cityList.filter(({ cityId }) => types.includes(server.row('s2lingdi', cityId)?.type ?? ''));
    // A set leaves one number per group only if the cities of that group agree, so [8] and [7]
    // speak for whole groups and not for one sample.
    return [...new Set(cities.map(({ npcNum }) => npcNum))];
  };
  expect([guards('2', '3'), guards('1')]).toEqual([[8], [7]]);
});

it('in the season of powers who joins defends the cities of his power, and help alone wins others for it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(4801, {});
  // Turned into text because the powerId of a city in the list is text, and the comparison below
  // is strict.
  const power = String(client.last(1001)?.powerInfo?.myPowerId);
  const cities = client.last(4801)!.cityList;
  const [own, foe] = [cities.find(({ powerId }) => powerId === power)!, cities.find(({ powerId }) => powerId === '2')!];
  client.send(1521, { cityId: own.cityId });
  client.send(1820, { openId: 10220, cityId: own.cityId, isAtk: false });
  expect(client.last(1820)?.isAtk).toBe(false);
  client.send(1521, { cityId: foe.cityId });
  expect(client.last(1521)?.ownerId).toBe('2');
  server.players.get('1-achi')!.set([AttrId.YuanJunLing, 400]);
  // No 1820 is sent for this city, so the player himself never joins and those he has called must
  // win it.
  for (let i = 0; i < 12; i++) client.send(1821, { openId: 10220, cityId: foe.cityId, type: 0 });
  fightOut(client);
  expect(client.last(1522)).toMatchObject({ ownerId: power, oldOwnerId: '2' });
  client.send(4804, { cityId: foe.cityId });
  expect(client.last(4804)?.cityInfo?.powerId).toBe(power);
});

it('a sect has held its city when the hour for wars is over', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi').send(1, { gmStr: 'hour 21' });
  const client = LocalClient.enter(server, 'achi');
  client.send(1521, { cityId: 16 });
  const { endTime, ownerId } = client.last(1521)!;
  expect(endTime).toBeGreaterThan(server.seconds());
  // Stops 30 seconds before the end. With a countdown of 20 the fight gets about 10 seconds, and
  // the two minutes after the attack run past the end.
  vi.advanceTimersByTime((endTime - server.seconds() - 30) * 1000);
  client.send(1820, { openId: 10220, cityId: 16, isAtk: true });
  vi.advanceTimersByTime(2 * 60_000);
  expect(client.last(1522)).toMatchObject({ ownerId, oldOwnerId: ownerId, atkDieNum: expect.any(Number) });
  // Defenders are left, so the sect has kept the city because time ran out and not by beating
  // everybody.
  expect(client.last(1522)?.defLastNum).toBeGreaterThan(0);
});

it('a city pays who has fought for it and gone, not who looks on', () => {
  const server = testServer();
  const [client, onlooker] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  const [player, other] = [server.players.get('achi')!, server.players.get('1-achi')!];
  for (const one of [client, onlooker]) one.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  player.set([AttrId.YuanJunLing, 40]);
  for (let i = 0; i < 4; i++) client.send(1821, { ...PLACE, type: 0 });
  client.send(1825, PLACE);
  // Follows the onlooker's client, which is still at the city to hear the result, while the
  // fighter has left with 1825.
  fightOut(onlooker);
  expect(player.get(AttrId.DayZhanGong)).toBeGreaterThanOrEqual(100);
  expect(other.get(AttrId.DayZhanGong)).toBe(0);
});

it('a declared war belongs to who was first, can be awaited, is begun by the people of the guild, and ends it', () => {
  const server = testServer();
  const [client, other] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, 'guest')];
  const [own, rival] = [guildOf(server, server.players.get('achi')!.rid)!, guildsOf(server)[0]!];
  memberOf(own, server.players.get('achi')!.rid)!.position = Position.leader;
  rival.members.push({ ...rival.members[0]!, rid: server.players.get('guest')!.rid, position: Position.leader });
  const told = (one: LocalClient) => {
    one.send(1110, {});
    return one.last(1110)!.warList.find(({ cityId }) => cityId === PLACE.cityId);
  };
  // Turns the clock to the hour of 15: from 10 it goes 5 hours forward, which is 18,000,000 ms.
  server.turnClock((15 - hourOf(server)) * 3_600_000);
  client.send(1523, { cityId: PLACE.cityId });
  other.send(1523, { cityId: PLACE.cityId });
  expect(other.last(1005)?.content).toContain('先宣了战');
  expect(told(client)).toMatchObject({ type: 1, time: server.seconds() + 180 });
  // One second more than the 180 that a declared war waits. Nobody has sent 1820, so the people of
  // the guild must have begun it.
  vi.advanceTimersByTime(181_000);
  const city = citiesOf(server).get(PLACE.cityId)!;
  expect([city.inFight, told(client)?.time]).toEqual([true, server.seconds()]);
  vi.advanceTimersByTime(15 * 60_000);
  // The city is the server's own object, fetched once, so the same variable shows first the
  // running war and now its end.
  expect([city.inFight, city.declaredBy]).toEqual([false, undefined]);
});

it('what was built in a city helps the players who defend it, and a guild holds no more cities than its level allows', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const own = guildOf(server, player.rid)!;
  const city = citiesHeldBy(server, player.rid)[0]!.id;
  const defence = () => {
    client.send(1521, { cityId: city });
    client.send(1820, { ...PLACE, cityId: city, isAtk: false });
    const troop = warsOf(server)
      .find(({ place }) => place === city)!
      .queue.defenders.find(({ rid }) => rid === player.rid)!;
    // Leaves the queue again, so that the second call can join afresh with what has been built in
    // the meantime. The troop is still at hand for its hpMax.
    client.send(1822, { ...PLACE, cityId: city });
    return troop.side.fighters[0]!.hpMax;
  };
  const before = defence();
  player.set([AttrId.YuanBao, 100_000]);
  for (let gift = 0; gift < 40; gift++) client.send(4532, { cityId: city, id: 1, type: 0, num: 1 });
  expect(defence()).toBeGreaterThan(before * 1.05);
  // The guild already holds at least the city defended above, so at level 1 the attack on a
  // further one is not accepted.
  own.level = 1;
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  expect(client.last(1521)?.inFight).toBe(false);
});

it('a machine is kept while nobody waits whom it could hit', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1521, { cityId: PLACE.cityId });
  client.send(1820, { ...PLACE, isAtk: true });
  vi.advanceTimersByTime(21_000);
  const { queue } = warsOf(server)[0]!;
  // Keeps the first defender, who is in the fight, and takes away those who wait behind him.
  const waiting = queue.defenders.splice(1);
  const isSpent = () => {
    client.send(1826, { ...PLACE, type: 1 });
    return client.last(1826) !== undefined;
  };
  // The try in vain has to come first: once a 1826 has arrived, last finds it again and isSpent
  // would stay true.
  const inVain = isSpent();
  queue.defenders.push(...waiting);
  expect([inVain, isSpent()]).toEqual([false, true]);
});

it('who holds a city hears who wants it, who challenges him, and that it is lost; who is away finds a letter', () => {
  const server = testServer();
  const [attacker, owner, absent] = ['甲', '乙', '丙'].map((name) => LocalClient.enter(server, name, name));
  const [own, enemy] = guildsOf(server);
  for (const [name, guild] of [
    ['甲', enemy!],
    ['乙', own!],
    ['丙', own!],
  ] as const) {
    guild.members.push({ rid: server.players.get(name)!.rid, position: Position.leader, activity: 0 });
  }
  const place = { openId: PLACE.openId, cityId: 5 };
  changeCity(server, place.cityId, { holder: own });
  // Has to be away before war is declared and the city is lost, so that the news goes into a
  // letter.
  absent!.close();
  const heardBy = (client?: LocalClient) =>
    client!
      .all(1005)
      .map(({ content }) => content)
      .join();
  attacker!.send(1523, { cityId: place.cityId });
  expect(heardBy(owner)).toContain(`「${enemy!.name}」向`);
  vi.advanceTimersByTime(181_000);
  owner!.send(1110, {});
  expect(owner!.last(1110)!.warList.filter(({ cityId }) => cityId === place.cityId)).toMatchObject([
    { type: 2, sectName: enemy!.name },
  ]);

  owner!.send(1521, { cityId: place.cityId });
  owner!.send(1820, { ...place, isAtk: false });
  const { queue } = warsOf(server)[0]!;
  // Leaves just the last in the queue. The owner has joined a moment ago and stands at the end, so
  // the challenge must meet him.
  queue.defenders.splice(0, queue.defenders.length - 1);
  attacker!.send(1804, place);
  expect(owner!.last(1827)?.content).toMatch(/^甲来单挑，.*队伍。$/);
  owner!.send(1825, place);
  // The owner has left the scene and the queue is emptied, so the city falls without a further
  // fight.
  queue.defenders.splice(0);
  vi.advanceTimersByTime(5 * 60_000);
  expect([heardBy(owner), heardBy(attacker)]).toEqual([
    expect.stringContaining('丢了'),
    expect.stringContaining('打下来了'),
  ]);
  // He comes back without a word before.
  server.players.get('乙')!.set([AttrId.YuanBao, 1000]);
  owner!.send(1521, { cityId: place.cityId });
  // The former owner attacks without declaring war with 1523, and the new holder is told that he
  // has come.
  owner!.send(1820, { ...place, isAtk: true });
  expect(heardBy(attacker)).toContain(`「${own!.name}」到了`);
  const again = LocalClient.enter(server, '丙');
  again.send(1301, { page: 1 });
  expect(again.last(1301)!.mailList[0]).toMatchObject({
    mailSysId: 21,
    params: [own!.name, expect.stringContaining(`丢了，城头插着「${enemy!.name}」的旗`)],
  });
});

it('who comes before his time, or before others who have said that they come, is announced', () => {
  const server = testServer();
  const [attacker, owner, late] = ['甲', '乙', '丙'].map((name, index) => {
    const client = LocalClient.enter(server, name, name);
    const player = server.players.get(name)!;
    guildsOf(server)[index]!.members.push({ rid: player.rid, position: Position.leader, activity: 0 });
    player.set([AttrId.YuanBao, 1000]);
    return client;
  });
  const [enemy, own] = guildsOf(server);
  // In the first round the attacker comes to city 5, for which another guild has declared war; in
  // the second to city 2, before the 180 seconds of his own declaration are over.
  for (const client of [late, attacker]) {
    const place = { ...PLACE, cityId: client === late ? 5 : 2 };
    changeCity(server, place.cityId, { holder: own });
    client!.send(1523, { cityId: place.cityId });
    // Drops the news of the declaration, so that the last 1005 can only be about the arrival.
    owner!.clear();
    attacker!.send(1521, { cityId: place.cityId });
    attacker!.send(1820, { ...place, isAtk: true });
    expect(owner!.last(1005)?.content).toContain(`「${enemy!.name}」到了`);
  }
  expect(late!.last(1005)?.content).toContain(`「${enemy!.name}」先到了`);
});

it('who has stood guard before a sect all evening goes home, and the next day it can be attacked again', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi').send(1, { gmStr: 'hour 21' });
  const guard = LocalClient.enter(server, 'achi');
  const place = { ...PLACE, cityId: 16 };
  const own = guildOf(server, server.players.get('achi')!.rid)!;
  changeCity(server, place.cityId, { holder: own });
  guard.send(1521, { cityId: place.cityId });
  guard.send(1820, { ...place, isAtk: false });
  guard.send(1825, place);
  // 1825 leaves the scene but not the queue: the city is still on the list of places where he
  // fights.
  expect(guard.last(1105)?.myFightCity).toEqual([place.cityId]);
  vi.advanceTimersByTime(61 * 60_000);
  expect([guard.last(1105)?.myFightCity, guard.last(1822)?.cityId]).toEqual([[], place.cityId]);
  // Ends about noon on the next day: 21 + 1 + 14 = 36, and 36 - 24 = 12.
  server.turnClock(14 * 3_600_000);
  // The guild gives the city up first, since the player is to attack what his own people held.
  changeCity(server, place.cityId, { holder: undefined });
  guard.send(1521, { cityId: place.cityId });
  guard.send(1820, { ...place, isAtk: true });
  expect(guard.last(1820)?.isAtk).toBe(true);
});
