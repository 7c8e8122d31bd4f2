/*
 * Plays the rules for a guild's cities and offices through client messages, on a server made anew
 * in each test. Cities change hands through changeCity, time passes through turnClock, and results
 * are read from the answers or from the player's attributes and bag. 2588 only shows what is
 * waiting while 2589 collects it, so tests that need an exact number of hours send 2589 first and
 * get rid of the nine hours with which everybody starts. HOUR is in milliseconds here, but in
 * seconds in manor.ts.
 */
import { expect, test, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { LocalClient } from '../../core/LocalClient';
import { changeCity, citiesOf } from '../../kits/cities/jianghu';
import { helpOfOffices } from '../../kits/cities/offices';
import { playerTroop } from '../../kits/wars/troops';
import { itemsOf } from '../../state/bag';
import { parseThings } from '../../state/items';
import { guildOf, guildsOf, leaderOf, memberOf, Position } from '../../state/people/guilds';
import { testServer } from '../../testServer';

/**
 * Rows of table `guanzhibiao`, sent as `pos` with 2593.
 */
const [SECOND, PURSE] = [11, 12];
const [DRUM, STABLE, NIGHT] = [14, 16, 18];
const TOKENS = 100;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

test('offices of a guild help in its wars, and its leader strengthens everybody while it holds a sect', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  const own = guildOf(server, player.rid)!;
  const attack = () => playerTroop(player, helpOfOffices(player, true)).side.fighters[0]!.attack;
  const before = [attack(), player.get(AttrId.Power)];
  // The leader can't take a second office, so only the others are candidates.
  const free = own.members.filter(({ rid }) => rid !== leaderOf(own)?.rid);
  for (const [index, pos] of [SECOND, PURSE].entries()) client.send(2593, { rid: free[index]!.rid, pos });
  expect(attack()).toBeGreaterThan(before[0]! * 1.02);
  expect(helpOfOffices(player, false)).toEqual([]);
  // The earlier answers have to go, because a refused appointment sends no 2593 at all: free[0]
  // already holds SECOND and gets no DRUM on top of it.
  client.clear();
  client.send(2593, { rid: free[0]!.rid, pos: DRUM });
  expect(client.last(2593)).toBeUndefined();
  // Without cities the leader's office falls, and what it gave to everybody falls with it.
  for (const { id, holder } of citiesOf(server).values())
    if (holder === own) changeCity(server, id, { holder: undefined });
  expect(attack()).toBeLessThan(before[0]! * 1.01);
  expect(player.get(AttrId.Power)).toBeLessThan(before[1]!);
});

test('purse, drum, stable and night watch bring copper, save a token and time, and tell earlier who comes', () => {
  // Timers are faked before the server exists, so that the eight minutes in `war` also move
  // whatever the server has scheduled.
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const own = guildOf(server, player.rid)!;
  memberOf(own, player.rid)!.position = Position.leader;
  const sects = server.idsOf('lingdi').filter((id) => server.row('lingdi', id)?.type === '2');
  // Two sects are set aside as targets for the two wars. Up to five of the rest go to the guild,
  // and nobody holds what remains.
  const [first = 0, second = 0, ...held] = sects;
  // The largest guild may hold six of them.
  own.level = 10;
  for (const id of held.slice(0, 5)) changeCity(server, id, { holder: own });
  for (const id of [first, second, ...held.slice(5)]) changeCity(server, id, { holder: undefined });
  // Each city begins with its first hour.
  client.send(2589, {});
  const evening = 8 * HOUR;
  server.turnClock(evening);

  const copper = () => {
    client.send(2588, {});
    return parseThings(client.last(2588)!.rewards).find(({ type }) => type === AttrId.TongBi)!.num;
  };
  /** Tokens for help, seconds until one may join again, and seconds from a warning to the attack. */
  const war = (cityId: number) => {
    const place = { openId: SysId.JIANGHU_MENPAIZHAN, cityId };
    // The purse of tokens is filled up again for each war, so that `paid` is the price of this one
    // alone.
    player.set([AttrId.YuanJunLing, TOKENS]);
    client.send(1521, { cityId });
    client.send(1821, { ...place, type: 0 });
    const paid = TOKENS - player.get(AttrId.YuanJunLing);
    client.send(1820, { ...place, isAtk: true });
    client.send(1822, place);
    vi.advanceTimersByTime(8 * MINUTE);
    // The largest difference belongs to the attack that is furthest ahead. Cities whose time has
    // passed give negative numbers and don't disturb it.
    const threats = [...citiesOf(server).values()].map(({ comesAt }) => comesAt - server.seconds());
    return [paid, client.last(1527)?.cd, Math.max(...threats)];
  };
  expect(war(first)).toEqual([10, 30, 60]);
  const before = copper();
  const free = own.members.filter(({ rid }) => rid !== player.rid);
  for (const [index, pos] of [PURSE, DRUM, STABLE, NIGHT].entries()) client.send(2593, { rid: free[index]!.rid, pos });
  // No full hour ends between the two readings, so the purse alone makes the difference. It counts
  // for hours that have passed already, too, as long as they haven't been collected.
  expect(copper()).toBe(Math.floor(before * 1.05));
  server.turnClock(24 * HOUR);
  // Against the first war this is one token of ten less, three seconds of thirty less, and a
  // warning 960 - 60 = 900 seconds earlier.
  expect(war(second)).toEqual([9, 27, 16 * 60]);
  vi.useRealTimers();
});

test('who collects every hour gets as much as who comes once a day, and the first season pays what its table says', () => {
  const goods = (account: string, times: number) => {
    const server = testServer();
    const client = LocalClient.enter(server, account);
    const player = server.players.get(account)!;
    // Takes away the first hours, so that just the 24 hours of the loop are counted.
    client.send(2589, {});
    const held = () => [player.get(AttrId.TongBi), itemsOf(player).reduce((sum, { num }) => sum + num, 0)];
    const before = held();
    for (let time = 0; time < times; time++) {
      // One step of 24 hours, or 24 steps of one hour.
      server.turnClock((24 / times) * HOUR);
      client.send(2589, {});
    }
    return held().map((num, index) => num - before[index]!);
  };
  // Two sects and three halls, at 1300 and 600 an hour, and something of each city.
  expect([goods('achi', 1), goods('achi', 24)]).toEqual([
    [24 * (2 * 1300 + 3 * 600), 5],
    [24 * (2 * 1300 + 3 * 600), 5],
  ]);
});

test('what a city has brought stays when it is lost, and another one begins with its first hour', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const own = guildOf(server, server.players.get('achi')!.rid)!;
  const copper = () => {
    client.send(2588, {});
    return parseThings(client.last(2588)!.rewards).find(({ type }) => type === AttrId.TongBi)?.num ?? 0;
  };
  const held = [...citiesOf(server).values()].filter(({ holder }) => holder === own);
  // The nine hours that a player finds at the first look; nothing is collected in this test.
  const before = copper();
  for (const { id } of held) changeCity(server, id, { holder: undefined });
  // Losing the cities moves those nine hours into the kept goods, so the sum stays as it was.
  expect([before > 0, copper()]).toEqual([true, before]);
  server.turnClock(5 * HOUR);
  expect(copper()).toBe(before);
  // The five hours without cities must not be paid afterwards: the count of hours begins anew when
  // the income changes.
  for (const { id } of held) changeCity(server, id, { holder: own });
  expect(copper()).toBe(before);
  server.turnClock(HOUR);
  expect(copper()).toBeGreaterThan(before);
});

test('who is away when a city changes hands finds what it has brought as long as it was his, and no more than a day of it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const own = guildOf(server, server.players.get('achi')!.rid)!;
  const held = [...citiesOf(server).values()].filter(({ holder }) => holder === own);
  // Gives all the cities that the guild had at first to one holder, or to nobody.
  const hand = (holder: typeof own | undefined) => {
    for (const { id } of held) changeCity(server, id, { holder });
  };
  // The hours are lengths of time between changes of hands: held during the first, lost during the
  // second, held again during the third. The player collects, leaves before the clock turns, and
  // looks again at the end.
  const copperAfter = (hours: readonly number[]) => {
    const here = LocalClient.enter(server, 'achi');
    here.send(2589, {});
    here.close();
    for (const [index, time] of hours.entries()) {
      server.turnClock(time * HOUR);
      hand(index % 2 === 0 ? undefined : own);
    }
    // The next call has to start with the cities in the guild's hands, whatever the number of
    // changes was.
    hand(own);
    const again = LocalClient.enter(server, 'achi');
    again.send(2588, {});
    return parseThings(again.last(2588)!.rewards).find(({ type }) => type === AttrId.TongBi)?.num ?? 0;
  };
  client.close();
  const anHour = copperAfter([1]);
  expect(anHour).toBeGreaterThan(0);
  // For [3, 20] only the first three hours count. For [20, 1, 20] the cities were held for 40
  // hours: 20 are kept at the loss, and the last stretch may add just 24 - 20 = 4.
  expect([copperAfter([3, 20]), copperAfter([20, 1, 20])]).toEqual([3 * anHour, 24 * anHour]);
});

test('when a leader gives a city up, the others of his guild hear it, also who is away', () => {
  const server = testServer();
  const [leader, here, away] = ['甲', '乙', '丙'].map((name) => LocalClient.enter(server, name, name));
  const own = guildsOf(server)[0]!;
  for (const name of ['甲', '乙', '丙']) {
    // All three get the leader's position, which lets the first one give the city up.
    own.members.push({ rid: server.players.get(name)!.rid, position: Position.leader, activity: 0 });
  }
  const cityId = 5;
  changeCity(server, cityId, { holder: own });
  // He has to be gone before the news, so that it can reach him only by letter.
  away!.close();
  leader!.send(1525, { cityId });
  const news = `甲把${server.row('lingdi', cityId)?.name}让出去了。`;
  expect(here!.last(1005)?.content).toBe(news);
  const again = LocalClient.enter(server, '丙');
  again.send(1301, { page: 1 });
  expect(again.last(1301)?.mailList[0]?.params).toEqual([own.name, expect.stringContaining(news)]);
});
