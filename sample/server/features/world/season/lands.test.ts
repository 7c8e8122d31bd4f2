/*
 * Plays the season's map against a test server the way a client does: send passes a numbered
 * message in, and last returns the newest message of that number that came back, or undefined if
 * there was none. Replies are read right after the send, so nothing is awaited. Hours and days
 * pass through turnClock, except in the test of missions, where fake timers drive the server's own
 * intervals. Expected amounts are mostly a rate per hour times the full hours gone by.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { changeCity } from '../../../kits/cities/jianghu';
import { powerOf, powerOfGuild } from '../../../kits/cities/powers';
import { earnScore } from '../../../kits/wars/warScore';
import { companyOf } from '../../../state/heroes';
import { guildsOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

/**
 * In milliseconds, as vi.advanceTimersByTime takes them, whereas missions.ts reckons in seconds.
 */
const HOUR = 3600_000;
const FIELD = 102;
const MINE = 27;

// Runs after a failing test too, so the fake clock can't reach the next one.
afterEach(() => void vi.useRealTimers());

function enter() {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  return { server, client, player };
}

it('a field is won by a fight, yields by full hours, and is still there after a new login', () => {
  const { server, client, player } = enter();
  // A refusal shows as silence here: field 101 gets no 5833 back, so the one checked further down
  // belongs to FIELD.
  client.send(5833, { id: 101 });
  expect(client.last(5833)).toBeUndefined();
  client.send(5833, { id: FIELD });
  expect(client.last(1801)?.result?.win).toBe(1);
  expect(client.last(5833)).toMatchObject({ update: { id: FIELD }, shouzhan: { type: 1, level: 2 } });
  // Two of these hours are full and the half one doesn't pay: 2 times 3 TiLi makes the 6 expected
  // below.
  server.turnClock(2.5 * HOUR);
  // More than comes back by itself.
  const before = 1000;
  player.set([AttrId.TiLi, before]);
  client.send(5837, { chanyeId: 0 });
  // A second harvest at once must add nothing, or the gain would be more than 6.
  client.send(5837, { chanyeId: 0 });
  expect(player.get(AttrId.TiLi) - before).toBe(6);
  const again = LocalClient.enter(server, '1-achi');
  again.send(4801, {});
  expect(again.last(4801)?.chanye?.normalOccupy).toMatchObject([{ id: FIELD }]);
  // Who gives it up takes along what has grown since.
  server.turnClock(HOUR);
  // By now 3.5 hours have passed since the fight, 3 of them full: 3 times 3 is 9, of which 6 were
  // harvested before.
  again.send(5834, { id: FIELD });
  expect(player.get(AttrId.TiLi) - before).toBe(9);
  expect(again.last(5834)).toMatchObject({ id: FIELD });
});

it('when others take the city, its field is lost and the harvest comes home', () => {
  const { server, client, player } = enter();
  const own = powerOf(player)!.id;
  const others = guildsOf(server).find((guild) => powerOfGuild(server, guild) !== own)!;
  client.send(5833, { id: FIELD });
  server.turnClock(2 * HOUR);
  const before = 1000;
  player.set([AttrId.TiLi, before]);
  // The player is online, so the 5831 is pushed without a request and the 6 TiLi of two hours are
  // added to him directly.
  changeCity(server, 4, { holder: others });
  expect(client.last(5831)?.normalOccupy).toEqual([]);
  expect(player.get(AttrId.TiLi) - before).toBe(6);
});

it('who was away when others took his field and his mine hears of it on the map, and finds what he had there', () => {
  const { server, client, player } = enter();
  const own = powerOf(player)!.id;
  const others = guildsOf(server).find((guild) => powerOfGuild(server, guild) !== own)!;
  client.send(5833, { id: FIELD });
  client.send(5840, { city: MINE, site: 5 });
  client.close();
  server.turnClock(2 * HOUR);
  // The mine goes with the city whose id stands before the underscore in its linkId, as FIELD goes
  // with city 4.
  for (const cityId of [4, Number(server.row('s2lingdi', MINE)?.linkId?.split('_')[0])]) {
    changeCity(server, cityId, { holder: others });
  }
  const again = LocalClient.enter(server, '1-achi');
  again.send(1301, { page: 1 });
  const letters = again.last(1301)!.mailList.map(({ params }) => params[0]);
  expect(letters).toEqual(expect.arrayContaining(['农庄', '换了旗的金矿里']));
  again.send(4801, {});
  // The map is asked for twice, yet the notice may come only once.
  again.send(4801, {});
  expect(again.all(1005).filter(({ content }) => content.includes('农庄的人先撤回来了'))).toHaveLength(1);
});

it('a hero is out on one levy only, comes back with more than the field says, and the day has three of them', () => {
  const { server, client, player } = enter();
  const [first, second] = companyOf(player).heroes.filter(({ sysId }) => sysId !== player.heroId);
  client.send(5835, { id: FIELD, gid: first!.id });
  expect(client.last(5835)).toMatchObject({ update: { id: FIELD, gid: first!.id }, zhenShouCnt: 1 });
  // Emptied so that undefined below proves both refusals; otherwise the accepted 5835 would still
  // be found.
  client.clear();
  client.send(5835, { id: 106, gid: first!.id });
  // Type 1 has to wait for the levy to end, so this gets no answer, while the same request two
  // hours later does.
  client.send(5836, { chanyeId: FIELD, gid: first!.id, type: 1 });
  expect([client.last(5835), client.last(5836)]).toEqual([undefined, undefined]);
  server.turnClock(2 * HOUR);
  const before = player.get(AttrId.TiLi);
  client.send(5836, { chanyeId: FIELD, gid: first!.id, type: 1 });
  expect(client.last(5836)?.update).toMatchObject({ id: FIELD, gid: '', endTime: 0 });
  expect(player.get(AttrId.TiLi) - before).toBeGreaterThan(15);
  // At once, for yuanbao, and without waiting.
  const money = player.get(AttrId.YuanBao);
  // No 5835 for field 108 goes before this: type 2 does the whole levy in one request and charges
  // 24.
  client.send(5836, { chanyeId: 108, gid: second!.id, type: 2 });
  expect(money - player.get(AttrId.YuanBao)).toBe(24);
  client.send(5835, { id: 106, gid: second!.id });
  client.send(5835, { id: 111, gid: first!.id });
  expect(client.last(5835)?.zhenShouCnt).toBe(3);
});

it('the better a hero, the more he brings from every field', () => {
  const { server } = enter();
  const qualities = [...new Set(server.idsOf('xiake').map((id) => server.number('xiake', id, 'pinzhi')))].sort();
  // A cell lists pairs of quality and gain, in the form 1_10,2_20.
  const lists = server.idsOf('s2chanye').map((id) => server.row('s2chanye', id)?.xiakepinzjc?.split(',') ?? []);
  for (const list of lists) {
    // Lined up by quality; one without an entry becomes NaN, which fails the comparison below.
    const more = qualities.map((quality) =>
      Number(list.find((entry) => entry.startsWith(`${quality}_`))?.split('_')[1]),
    );
    // The first gain has to beat 0 and each later one its predecessor: 10, 20 passes, 10, 10
    // doesn't.
    expect(more.every((one, index) => one > (more[index - 1] ?? 0))).toBe(true);
  }
});

it('when a season ends, harvest and heroes come home by letter, and the next one begins without fields', () => {
  const { server, client, player } = enter();
  const hero = companyOf(player).heroes.find(({ sysId }) => sysId !== player.heroId)!;
  client.send(5833, { id: FIELD });
  client.send(5835, { id: FIELD, gid: hero.id });
  client.close();
  server.turnClock(70 * 24 * HOUR);
  const again = LocalClient.enter(server, '1-achi');
  // Other letters may have come in seventy days, so four pages are searched for those that name
  // the field.
  const letters = [1, 2, 3, 4].flatMap((page) => {
    again.send(1301, { page });
    return again.last(1301)!.mailList.filter(({ params }) => params[0] === '农庄');
  });
  // A full day of the field, and what the hero was sent for.
  expect(letters).toHaveLength(1);
  // 24 hours at 3 each make 72, so whatever is above that was brought by the hero, in the same
  // letter.
  expect(letters[0]!.fujian.find(({ type }) => type === AttrId.TiLi)?.num).toBeGreaterThan(3 * 24);
  again.send(5831, {});
  expect(again.last(5831)).toMatchObject({ normalOccupy: [], zhenShouCity: [], shouZhanReward: [] });
});

it('one digs at one free site of a mine, and what is dug comes along to the next', () => {
  const { server, client, player } = enter();
  // City 30 gets no answer at all, while a site that can't be had is answered with succ false.
  client.send(5839, { cityId: 30, page: 1, reqType: 0 });
  expect(client.last(5839)).toBeUndefined();
  client.send(5840, { city: MINE, site: 1 });
  expect(client.last(5840)?.succ).toBe(false);
  client.send(5840, { city: MINE, site: 5 });
  expect(client.last(5840)).toMatchObject({ succ: true, siteInfo: { site: 5, roleId: player.rid } });
  server.turnClock(HOUR);
  client.send(5843, { city: MINE, site: 5 });
  expect(client.last(5843)?.siteInfo?.myReward).not.toBe('');
  // Taking site 6 gives up site 5, so the list holds a single entry with the player's rid.
  client.send(5840, { city: MINE, site: 6 });
  client.send(5839, { cityId: MINE, page: 1, reqType: 0 });
  const own = client.last(5839)?.siteInfo.filter(({ roleId }) => roleId === player.rid);
  expect(own).toMatchObject([{ site: 6, myReward: '' }]);
});

it('a mine pays until its evening, however long one is away', () => {
  const { server, client, player } = enter();
  client.send(5839, { cityId: MINE, page: 1, reqType: 2 });
  const { site } = client.last(5839)!.siteInfo.find(({ name }) => !name)!;
  client.send(5840, { city: MINE, site });
  client.close();
  // Compared after the next login to show that the mine adds nothing to TongBi directly; its gain
  // comes by letter.
  const before = player.get(AttrId.TongBi);
  server.turnClock(30 * 24 * HOUR);
  const again = LocalClient.enter(server, '1-achi');
  expect(player.get(AttrId.TongBi)).toBe(before);
  const gold = (page: number) => {
    again.send(1301, { page });
    return again.last(1301)!.mailList.filter(({ params }) => /[坑滩]$/.test(params[0] ?? ''));
  };
  const letters = Array.from({ length: 20 }, (_, page) => page + 1).flatMap(gold);
  // Eight hours of them, and no more.
  expect(letters).toHaveLength(1);
  // 144_000 for eight hours is 18_000 an hour, which thirty days of digging would far exceed.
  expect(letters[0]!.fujian[0]!.num).toBeLessThanOrEqual(144_000);
});

it('contests tell what they are when asked, and end with their prize', () => {
  const { client } = enter();
  const cities = client.last(4816)!.thingList.map(({ cityId }) => cityId);
  // A contest's type stays 0 until 4817 asks for it, and troubles.ts turns down arrows for a type
  // that isn't known yet.
  for (const cityId of cities) client.send(4817, { cityId });
  // The kinds alternate in troubles.ts, so index 1 is the SheJian contest that 4818 needs.
  const cityId = cities[1]!;
  client.send(4818, { cityId, point: 20, finish: false });
  // Without finish a report claims one step at most: 20 points reach none, and 60 claim the first
  // although the second is reached as well.
  client.send(4818, { cityId, point: 60, finish: false });
  expect(client.last(4818)?.thing).toMatchObject({ type: 2, finish: 0, shootRew: 1 });
  // What wasn't claimed on the way comes with the last arrow.
  client.send(4818, { cityId, point: 60, finish: true });
  expect(client.last(4818)?.thing).toMatchObject({ finish: 1, shootRew: 2 });
});

it('victories in wars count while missions run, a box brings those before it along, and others come by letter', () => {
  // Has to come before enter, because intervals that the server set up earlier would keep running
  // on real time.
  vi.useFakeTimers();
  const { client, player } = enter();
  client.send(1, { gmStr: 'missions 60' });
  const { cityId } = client.last(5821)!.mission[0]!;
  client.send(1521, { cityId });
  // Who stands on the walls is called out, one each minute.
  const callOut = (kills: number) => {
    // Both calls together take at most 40 turns of 61 seconds, under 41 minutes, so the 60 minutes
    // of missions aren't over.
    for (let minute = 0; minute < 20 && client.last(5821)!.killNum < kills; minute++) {
      client.send(1804, { openId: 10220, cityId });
      vi.advanceTimersByTime(61_000);
    }
    expect(client.last(5821)!.killNum).toBe(kills);
  };
  callOut(3);
  const before = player.get(AttrId.TongBi);
  // Three kills don't reach box 2, and the request is then refused whole, without paying box 1 in
  // its place.
  client.send(5822, { rewardId: 2 });
  expect(player.get(AttrId.TongBi)).toBe(before);
  callOut(6);
  // Claims box 1 alone, which leaves the next one to come by letter.
  client.send(5822, { rewardId: 1 });
  expect(player.get(AttrId.TongBi)).toBeGreaterThanOrEqual(before + 20_000);
  // The round settles after 60 minutes and posts unclaimed boxes 30 minutes later, so two hours
  // cover both.
  vi.advanceTimersByTime(2 * HOUR);
  client.send(1301, { page: 1 });
  const letters = client.last(1301)!.mailList.filter(({ params }) => params[0] === '江湖悬赏');
  expect(letters.map(({ fujian }) => fujian[0]?.num)).toEqual([30_000]);
});

it('the first power to take a sect pays its people, and so does a place among those who fought most', () => {
  const { server, client, player } = enter();
  const letters = () => {
    client.send(1301, { page: 1 });
    return client.last(1301)?.mailList.map(({ mailSysId }) => mailSysId);
  };
  client.send(1, { gmStr: 'city 17' });
  expect(letters()).toContain(191);
  earnScore(player, 2000);
  // A full day later the day of the score is over, at whatever hour the test began.
  server.turnClock(24 * HOUR);
  client.send(1107, {});
  expect(letters()).toContain(190);
});
