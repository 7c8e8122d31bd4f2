/*
 * Plays out what a server owes to players once a day, a week, a season or an event is over. Each
 * test makes its own server, logs in through `LocalClient`, brings about a state with requests or
 * developer lines, turns the clock and compares what letters or later answers say. Mostly the
 * client closes first and a second login of the same account reads the result; that new client has
 * no old messages, so `last` can't return an answer from before. Nothing is awaited, because
 * answers are there when `send` returns.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { USUAL } from '../features/events';
import { changeCity, citiesOf } from '../kits/cities/jianghu';
import { parseThings } from '../state/items';
import { guildOf } from '../state/people/guilds';
import { testServer } from '../testServer';
import { LocalClient } from './LocalClient';

/**
 * Milliseconds, as `turnClock` gets them here. The `DAY` of days.ts counts seconds, so the two
 * can't stand in for each other.
 */
const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/**
 * Numbers of letters, compared with `mailSysId`. Names and values are matched by position, so a
 * new one has to be added at the same place on both sides.
 */
const [SEASON, LEFT, RING, EVENT, ESCORT] = [5, 194, 185, 193, 195];
const [STAIRS, STAGE, CONTEST, WAR_DAY, CART] = [172, 23, 197, 190, 16];

/** The letters that have come, as number and words; those from the start aren't counted. */
function lettersOf(client: LocalClient): string[] {
  const letters: string[] = [];
  // `page === 1` lets the first round start before any 1301 has come, when `last` would still give
  // nothing. Later rounds read `totalPage` from the newest answer; a total of 0 or 1 ends the loop
  // after the first page.
  for (let page = 1; page === 1 || page <= client.last(1301)!.totalPage; page++) {
    client.send(1301, { page });
    // Parameters are joined by commas: number 197 with 武道巅峰 and 1 becomes "197: 武道巅峰,1". The tests
    // compare with this form, or with its beginning.
    letters.push(...client.last(1301)!.mailList.map(({ mailSysId, params }) => `${mailSysId}: ${params.join()}`));
  }
  return letters;
}

/**
 * Each line goes out as request 1 and is done before the next one. `runCommand` is silent about a
 * name that it doesn't know, so a misspelt line shows only in a later expectation.
 */
const command = (client: LocalClient, ...lines: string[]) => {
  for (const gmStr of lines) client.send(1, { gmStr });
};

test('a month passes with nobody there: contests have paid, and their next season begins with nothing', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  command(client, 'duel 7 60');
  client.send(3701, {});
  client.close();
  server.turnClock(30 * DAY);
  const again = LocalClient.enter(server, 'achi');
  const letters = lettersOf(again);
  // On a list `toContain` wants an equal entry, not a beginning. This one and the next are
  // therefore two different letters.
  expect(letters).toContain(`${CONTEST}: 武道巅峰,1`);
  expect(letters).toContain(`${LEFT}: 武道巅峰`);
  // Those of every day last a week.
  expect(letters.filter((text) => text.startsWith(`${RING}: `))).toHaveLength(7);
  again.send(4551, {});
  expect(again.last(4551)).toMatchObject({ partId: 1, star: 0 });
});

test('who comes back after ten days finds what his cart has brought', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4401, {});
  const cart = client.last(4401)!.cartList.find(({ ownNum }) => ownNum === 0)!;
  client.send(4407, { who: cart.who, id: cart.id, num: 2 });
  client.close();
  // Another account is online while the owner is away, and its request after one day makes the
  // server look at carts in between. The owner comes after 1 + 9 days and must still find exactly
  // one letter.
  const friend = LocalClient.enter(server, 'guest');
  server.turnClock(DAY);
  friend.send(4401, {});
  server.turnClock(9 * DAY);
  const letters = lettersOf(LocalClient.enter(server, 'achi'));
  // The colon and the space belong to the prefix: "16" alone would also fit a letter numbered 160.
  expect(letters.filter((text) => text.startsWith(`${CART}: `))).toHaveLength(1);
});

test("chests that the day's arrows have opened come by letter, without those that were taken", () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (let arrow = 0; arrow < 10; arrow++) client.send(4002, { result: 10 });
  client.send(4003, {});
  client.close();
  server.turnClock(2 * DAY);
  const again = LocalClient.enter(server, 'achi');
  again.send(1301, { page: 1 });
  const left = again.last(1301)!.mailList.filter(({ params }) => params[0] === '风中射箭');
  // Checks two things at once: there is one such letter on the first page, and it holds two
  // things.
  expect(left.map(({ fujian }) => fujian.length)).toEqual([2]);
});

test('steps of a day of wars, and goals of a week in the tomb, come by letter when nobody has fetched them', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  /** What the day's letter brings, with the steps or without them. */
  const dayOfWar = (isFetched: boolean) => {
    command(client, 'merit 900');
    if (isFetched) client.send(1106, {});
    server.turnClock(DAY);
    client.send(1301, { page: 1 });
    // `find` takes the first match, so on the second day the new letter has to stand before
    // yesterday's. Otherwise both calls would give the same sum and the comparison below would
    // fail.
    const letter = client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === WAR_DAY)!;
    return letter.fujian.reduce((sum, { num }) => sum + num, 0);
  };
  // The left side runs first: day one passes without fetching, day two with it.
  expect(dayOfWar(false)).toBeGreaterThan(dayOfWar(true));
  command(client, 'tomb 14');
  // Seven days raise `thisWeek` by exactly one, on whatever weekday the server starts.
  server.turnClock(7 * DAY);
  expect(lettersOf(client)).toContain(`${LEFT}: 古墓奇遇`);
});

test('chests of the guild and of the calendar, and what a privilege has opened on the stairs, come by letter', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(2574, { type: 7 });
  command(client, 'cz 69010');
  client.send(5562, {});
  expect(client.last(5562)?.pass).toBe(1);
  for (let days = 0; days < 3; days++) {
    client.send(5172, {});
    server.turnClock(DAY);
  }
  client.close();
  server.turnClock(30 * DAY);
  const again = LocalClient.enter(server, 'achi');
  expect(lettersOf(again)).toEqual(expect.arrayContaining([`${LEFT}: 当天的帮务`, `${LEFT}: 当月的签到`]));
  // Uses the pages that `lettersOf` has just asked for, so it must come after that call.
  const stairs = again.all(1301).flatMap(({ mailList }) => mailList.filter(({ mailSysId }) => mailSysId === STAIRS));
  const [opened] = parseThings(server.row('tequan', 1)?.jiangli2 ?? '');
  expect(stairs[0]?.fujian).toContainEqual(expect.objectContaining({ ...opened }));
});

test('who is here at midnight hears which events run from then on', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const running = () => client.last(1321)?.actList.map(({ id }) => id) ?? [];
  const before = running();
  // Without this, the list from the login could pass for the one that midnight brings.
  client.clear();
  server.turnClock(8 * DAY);
  expect(running()).not.toEqual(before);
  // Needed beside the line above: if no list came, `running` would be empty and would differ from
  // `before` as well.
  expect(running().length).toBeGreaterThan(0);
});

test('there are as many festivals after weeks as in the beginning, and as much beside them', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // A system without a row gives NaN, which equals no event's id.
  const usual = new Set(USUAL.map(({ system }) => Number(server.findRow('activity', { jumpSys: system })?.id)));
  const count = () => {
    const running = client.last(1321)!.actList.map(({ id }) => usual.has(id));
    return [running.filter((isUsual) => !isUsual).length, running.filter(Boolean).length];
  };
  const before = count();
  for (let week = 0; week < 6; week++) {
    server.turnClock(7 * DAY);
    // The week stands on both sides only so that a failure tells in which round it happened.
    expect([week, ...count()]).toEqual([week, ...before]);
  }
});

test('an event pays its places and what was paid for, and another one follows', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // A row without `chongzid` gives NaN, and NaN > 0 is false, so only a pack that can be paid for
  // is chosen.
  const pack = server.idsOf('zn_pack').find((id) => Number(server.row('zn_pack', id)?.chongzid) > 0)!;
  command(client, 'event Act231123 day 1', 'item 111_3008771_600', `cz ${server.row('zn_pack', pack)?.chongzid}`);
  for (let draws = 0; draws < 50; draws++) client.send(5986, { type: 1 });
  const running = client.last(1321)!.actList.length;
  client.close();
  server.turnClock(8 * DAY);
  const again = LocalClient.enter(server, 'achi');
  expect(lettersOf(again)).toEqual(expect.arrayContaining([`${LEFT}: 长灯周年`, `${EVENT}: 长灯周年,1`]));
  // One event fewer is allowed: with 12 before, 11 are enough.
  expect(again.last(1321)!.actList.length).toBeGreaterThanOrEqual(running - 1);
});

test('a season pays places and pass to who is away, and the next one begins with nothing', () => {
  const server = testServer();
  command(LocalClient.enter(server, 'achi'), 'season 1 day 59');
  // A second login of the same account, made after the season was moved, so what this client holds
  // starts from day 59.
  const client = LocalClient.enter(server, 'achi');
  command(client, 'additem 182_0_50000', 'cz 71821');
  client.close();
  server.turnClock(3 * DAY);
  const again = LocalClient.enter(server, 'achi');
  expect(lettersOf(again)).toEqual(expect.arrayContaining([`${SEASON}: 第1名,个人、帮会`, `${LEFT}: 赛季战令`]));
  again.close();
  server.turnClock(20 * DAY);
  const next = LocalClient.enter(server, 'achi');
  next.send(4601, {});
  expect([next.last(1001)!.seasonInfo?.seasonId, next.last(4601)?.point]).toEqual([2, 0]);
});

test('what was paid for or earned in a season and not taken comes by letter, and the next one has its own tasks', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  // Kept over both logins: the last expectation reads this same object, since a role outlives its
  // connection.
  const player = server.players.get('1-achi')!;
  command(client, 'cz 71811');
  player.set([AttrId.Miling, 95]);
  client.send(5854, {});
  expect(client.last(5854)?.claimedIds).toEqual([1, 2]);
  client.send(2712, {});
  const reached = client.last(2712)!.targets.find(({ status }) => status === 1)!;
  client.send(2713, { id: reached.id });
  client.close();
  server.turnClock(70 * DAY);
  const again = LocalClient.enter(server, '1-achi');
  expect(lettersOf(again)).toEqual(expect.arrayContaining([`${LEFT}: 赛季商店`, `${LEFT}: 驿传密令`]));
  for (const ask of [2710, 2712, 5851] as const) again.send(ask, {});
  expect(again.last(2710)?.items.find(({ id }) => id === 207)).toMatchObject({ buyCnt: 0, canGet: false });
  // An absent target gives undefined and passes too, as the next season needn't have the same id.
  expect(again.last(2712)?.targets.find(({ id }) => id === reached.id)?.status).not.toBe(2);
  expect([player.get(AttrId.Miling), again.last(5851)?.claimedIds]).toEqual([0, []]);
});

test('a bet is settled though nobody is there and the hour is over', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  server.turnClock(14 * 60_000);
  client.send(3887, { lvId: 3 });
  const coins = () => server.players.get('achi')!.get(Number(server.setting(272)));
  for (const { onlyId, leftOdds, rightOdds } of client.last(3887)!.nowBets.slice(0, 3)) {
    // Bets on the side with the lower odds; equal odds go to side 2.
    client.send(3888, { onlyId, pledge: leftOdds < rightOdds ? 1 : 2, num: 1000, lvId: 3 });
  }
  expect(coins()).toBe(0);
  client.close();
  server.turnClock(2 * HOUR);
  expect(lettersOf(LocalClient.enter(server, 'achi'))).toContain(`${LEFT}: 武林大会竞猜`);
});

test('who comes too late to a post of the escort is told, and who has helped gets a letter, once', () => {
  const server = testServer();
  const [one, two] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  command(one, 'escort guards');
  // The order decides the test: `one` takes the post, so `two` is the late one.
  one.send(4254, { pos: 1 });
  two.send(4254, { pos: 1 });
  expect(two.last(1005)?.content).toContain('换一个');
  expect(two.last(4253)?.manList.some(({ pos }) => pos === 1)).toBe(true);
  one.close();
  server.turnClock(3 * DAY);
  const letters = lettersOf(LocalClient.enter(server, 'achi'));
  expect(letters.filter((text) => text.startsWith(`${ESCORT}: `))).toHaveLength(1);
});

test('a week on the stairs, an hour on a seat and a round on the stage pay who has gone, once', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(5562, {});
  client.send(3911, {});
  client.send(3917, {});
  client.send(5352, { page: 1, reqType: 2 });
  client.send(5353, { roomId: client.last(5352)!.roomInfos.find(({ rid }) => !rid)!.roomId });
  // Makes sure that the stairs and the seat were really entered; otherwise a missing letter later
  // would say nothing about the payment.
  expect([client.last(5562)?.pass, client.last(5353)?.succ]).toEqual([1, true]);
  client.close();
  server.turnClock(6 * DAY);
  const letters = lettersOf(LocalClient.enter(server, 'achi'));
  // Which seat was free isn't fixed, so the name of any row counts.
  const seats = server.idsOf('jhshijian').map((id) => `${LEFT}: ${server.row('jhshijian', id)?.mingc}`);
  const times = (...begins: string[]) => letters.filter((text) => begins.some((one) => text.startsWith(one))).length;
  expect([times(`${STAIRS}: `), times(`${STAGE}: `), times(...seats)]).toEqual([1, 1, 1]);
});

test('two who come from different seasons live in the next one together', () => {
  const server = testServer();
  const accounts = ['achi', '1-achi'];
  // Both roles must exist before the clock turns, or they would have no earlier season to come
  // from.
  for (const account of accounts) LocalClient.enter(server, account).close();
  server.turnClock(70 * DAY);
  const lists = accounts.map((account) => {
    const client = LocalClient.enter(server, account);
    command(client, 'additem 182_0_500 183_0_500');
    return client;
  });
  const seasons = lists.map((client) => client.last(1001)!.seasonInfo);
  expect(seasons[0]).toEqual(seasons[1]);
  // Asked only after both have got their points. Inside the `map` above, the first would see the
  // ranks before the second had scored.
  for (const client of lists) client.send(2714, {});
  const [one, two] = lists.map((client) => client.last(2714)!.roleSeasonRanks.map(({ name, score }) => name + score));
  expect(one).toEqual(two);
});

test('what a city has brought to its guild stays when it is lost', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const scoreNow = () => {
    client.send(5655, {});
    return client.last(5655)!.myArmyWuLinRank!.score;
  };
  const own = guildOf(server, server.players.get('achi')!.rid)!;
  server.turnClock(10 * DAY);
  const before = scoreNow();
  // The filter makes a list of its own before any city changes hands, so `held` keeps its length
  // for the check below.
  const held = [...citiesOf(server).values()].filter(({ holder }) => holder === own);
  for (const { id } of held) changeCity(server, id, { holder: undefined });
  expect(held.length).toBeGreaterThan(0);
  // Only what today would have brought is gone.
  expect(scoreNow()).toBeGreaterThan(before * 0.9);
  // Together with the line above this gives a range: from a score of 1000, the new one must lie
  // above 900 and below 1000. An equal score would mean that the loss had no effect.
  expect(scoreNow()).toBeLessThan(before);
});
