/*
 * Plays whole seasons in moments: developer commands put a role into a season on a chosen day, the
 * turned clock carries it past an ending, and client messages show what has come of it. The
 * "season" command closes the role's connection, so a test enters again before it reads on. The
 * server is kept across these logins, and with it the state that the later client sees.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { SysId } from '../../../src/defs/SysId';
import { LocalClient } from '../core/LocalClient';
import { changeCity } from '../kits/cities/jianghu';
import { growPower, powerOf, powerOfGuild } from '../kits/cities/powers';
import { testServer } from '../testServer';
import { parseThings } from './items';
import { guildOf, guildsOf } from './people/guilds';

/**
 * In milliseconds, as `turnClock` takes them, while seasons reckon in seconds.
 */
const DAY = 24 * 3_600_000;
/** On the map of powers: a sect that nobody has taken yet, and the city in its middle. */
const FREE_SECT = 17;
const GREAT_CITY = 25;
/** The day's task of the pass that asks for nothing else. */
const LOGIN_TASK = 101;

test('tasks bring points, points rewards on two lines, and all is there after a new login', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4601, {});
  const login = client.last(4601)!.mission.find(({ finish }) => finish === 1)!;
  client.send(4603, { id: login.id });
  expect(client.last(4603)).toMatchObject({ addPoint: 20 });
  client.send(4603, { id: login.id });
  client.send(1, { gmStr: 'cz 71821' });
  expect(client.last(4604)).toMatchObject({ up: 1 });
  const again = LocalClient.enter(server, 'achi');
  again.send(4601, {});
  expect(again.last(4601)).toMatchObject({ point: 660, up: 1, freeRew: [] });
});

test('tasks of a day bring their points also when nobody has claimed them', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const points = () => {
    client.send(4601, {});
    return client.last(4601)!.point;
  };
  const before = points();
  // Asking for the points claims nothing, so the 20 can only come from the change of day.
  server.turnClock(24 * 3_600_000);
  expect(points()).toBe(before + 20);
});

test('whoever comes into a season has come on that day, though he has been here before', () => {
  const server = testServer();
  // Below level 40 a role lives in no season. At 45 the next login finds it without one and puts
  // it into the first, and that login must count for the day's task.
  LocalClient.enter(server, 'neu').send(1, { gmStr: 'lv 45' });
  const client = LocalClient.enter(server, 'neu');
  client.send(4601, {});
  expect(client.last(4601)?.mission.find(({ id }) => id === LOGIN_TASK)).toMatchObject({ finish: 1 });
});

test('what is paid for waits in the shop until it is taken, and locks and limits hold', () => {
  const client = LocalClient.enter(testServer(), '1-achi');
  const goods = (id: number) => {
    client.send(2710, {});
    return client.last(2710)!.items.find((item) => item.id === id);
  };
  client.send(1, { gmStr: 'cz 71811' });
  expect(goods(207)).toMatchObject({ buyCnt: 1, canGet: true });
  client.send(2711, { id: 207, cnt: 1 });
  client.send(2711, { id: 207, cnt: 1 });
  expect(goods(207)).toMatchObject({ buyCnt: 1, canGet: false });
  // An order that is refused is refused whole: none of the six may be counted.
  client.send(2711, { id: 201, cnt: 6 });
  client.send(2711, { id: 203, cnt: 1 });
  expect([goods(201)?.buyCnt, goods(203)?.buyCnt]).toEqual([0, 0]);
});

test('each member of a guild chooses one slot of a box', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  const box = () => {
    client.send(5658, {});
    return client.last(5658)!.treasureInfo[0]!;
  };
  const free = [1, 2, 3, 4, 5, 6, 7].filter((site) => !box().openInfo.some((slot) => slot.site === site));
  // Tries every free slot, but only one may open for him: the six at the end are five that were
  // open before and his own.
  for (const site of free) client.send(5659, { id: 1, site });
  expect([box().stateForRole, box().openInfo.length]).toEqual([2, 6]);
});

test('a tester keeps a grown role out of the seasons until he sends it into one', () => {
  const server = testServer();
  const seasonAfter = (gmStr: string) => {
    // "season 0" must also mark the role as staying out, or the next login would put it back into
    // the first season for its level. A command with another number lifts that mark.
    LocalClient.enter(server, 'achi').send(1, { gmStr });
    return LocalClient.enter(server, 'achi').last(1001)?.seasonInfo?.seasonId ?? 0;
  };
  expect(['season 0', 'season 1', 'season 2'].map(seasonAfter)).toEqual([0, 1, 2]);
});

test('who lacks points in a season has his share of what his guild has won', () => {
  const server = testServer();
  // The same number and day give the same beginning, so both roles share one season, though
  // '1-achi' would otherwise start in the second.
  LocalClient.enter(server, 'achi').send(1, { gmStr: 'season 1 day 59' });
  const client = LocalClient.enter(server, '1-achi');
  client.send(1, { gmStr: 'season 1 day 59' });
  const player = server.players.get('1-achi')!;
  const lettersOf = (number: number) => {
    const again = LocalClient.enter(server, '1-achi');
    again.send(1301, { page: 1 });
    return again.last(1301)!.mailList.filter(({ mailSysId }) => mailSysId === number);
  };
  const own = guildOf(server, player.rid)!;
  expect(own).toBeDefined();
  // On day 59 the main phase ends a day after the coming midnight. Three days pass that for
  // certain and stay within the 15 days of extension.
  server.turnClock(3 * DAY);
  const [places] = lettersOf(5);
  expect(places?.fujian.length).toBeGreaterThan(0);
  // The war's places bring what stands under "所得", too.
  const [war] = lettersOf(202);
  // Places count from 1, so the list below has an unused 0 in front: place 3 brings 1500.
  const place = Number(war?.params[1]);
  expect(war?.fujian.find(({ type }) => type === AttrId.SaijiBi)?.num).toBe(
    [0, 2300, 1800, 1500, 900, 800, 700][place],
  );
});

test('the second power that takes a city has less for its stores than the first, and is paid once', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const own = powerOf(server.players.get('1-achi')!)!.id;
  const guildOfPower = (isOwn: boolean) =>
    guildsOf(server).find((one) => (powerOfGuild(server, one) === own) === isOwn);
  const copper = () => {
    client.send(6001, {});
    return parseThings(client.last(6001)!.rewards).find(({ type }) => type === AttrId.TongBi)!.num;
  };
  const before = copper();
  // Another power takes the sect first and his own second, which brings the 50000. The last two
  // changes repeat both powers and must add nothing.
  for (const isOwn of [false, true, false, true]) changeCity(server, FREE_SECT, { holder: guildOfPower(isOwn) });
  expect(copper() - before).toBe(50_000);
});

test("who holds the great city when the places are settled keeps the season's title when he loses it later", () => {
  const server = testServer();
  LocalClient.enter(server, '1-achi').send(1, { gmStr: 'season 2 day 60' });
  const client = LocalClient.enter(server, '1-achi');
  const bearerAfter = (power: number) => {
    changeCity(server, GREAT_CITY, { holder: guildsOf(server).find((one) => powerOfGuild(server, one) === power) });
    client.send(2719, {});
    return client.last(2719)!.name;
  };
  // Evaluated from left to right, so power 2 holds the city when the places are settled.
  const [first, second] = [bearerAfter(1), bearerAfter(2)];
  expect(first).not.toBe(second);
  // Day 60 is the last of the main phase, which ends at the coming midnight; one day always passes
  // it.
  server.turnClock(DAY);
  expect(bearerAfter(1)).toBe(second);
});

test('places that are settled stand, whoever leaves his guild or builds for his power later', () => {
  const server = testServer();
  LocalClient.enter(server, '1-achi').send(1, { gmStr: 'season 2 day 60' });
  server.turnClock(DAY);
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  const ranks = () => {
    client.send(2714, {});
    return client.last(2714);
  };
  const settled = ranks();
  client.send(2564, { targetRid: guildOf(server, player.rid)!.members.at(-1)!.rid });
  // Makes sure that the request was answered, or equal ranks would prove little.
  expect(client.last(2564)).toBeDefined();
  growPower(server, powerOf(player)!, 1000);
  expect(ranks()).toEqual(settled);
});

test("the season's missions stand on the main screen until the last of them is over", () => {
  const server = testServer();
  const isShownOn = (day: number) => {
    LocalClient.enter(server, 'achi').send(1, { gmStr: `season 2 day ${day}` });
    const icons = LocalClient.enter(server, 'achi').last(1001)?.dynamicIconList?.rightIconList ?? [];
    return icons.some(({ id }) => id === SysId.WU_LIN_ZHI);
  };
  // Day 28 is the last with the icon. Each call begins a season of its own, so the days don't
  // build on each other.
  expect([1, 28, 29].map(isShownOn)).toEqual([true, true, false]);
});
