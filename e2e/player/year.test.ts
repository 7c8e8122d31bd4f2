import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { DAY, tomorrow } from '../../sample/server/core/days';
import type { Command, Push } from '../../sample/server/core/wire';
import { YEAR } from '../../sample/server/features/events';
import type { SampleEvent } from '../../sample/server/kits/events/frame';
import { READY_ATTRIBUTES } from '../../sample/server/login/account';
import { companyOf } from '../../sample/server/state/heroes';
import { parseThings, type Thing } from '../../sample/server/state/items';
import { titleOf } from '../../sample/server/state/offerDots';
import { guildOf } from '../../sample/server/state/people/guilds';
import { seasonDay, seasonStart } from '../../sample/server/state/season';
import { testServer } from '../../sample/server/testServer';
import { AttrId } from '../../src/defs/GameEnum';
import type { MailInfo } from '../../src/proto/gen/types';
import { CONTESTS, fits, type Letter, passOver, takePart } from './Contests';
import { DailyLife } from './DailyLife';
import { EventVisit } from './EventVisit';
import { packsOf } from './packsOf';
import { liveSeason, toldOfSeason } from './SeasonLife';

const DAYS = 365;
const NOON = 12 * 3600;
/** The letter with what somebody has earned or paid for in an event, and not taken. */
const LEFT = 194;
/** So many days lie between the beginnings of two seasons. */
const SEASON_DAYS = 75;
/** What a season sends to who has fought in it, and has paid for its pass and a pack. */
const SEASON_LETTERS: readonly Letter[] = [[5], [LEFT, '赛季战令'], [LEFT, '赛季商店']];
/** Who comes back comes each fourth day. */
const PAUSE = 4;
/** The day of a season on which everybody does everything in it. */
const FULL_DAY = 40;

interface Task {
  readonly id: number;
  readonly status?: number;
  readonly finish?: number;
  readonly receive?: number;
}
const tasksIn = (state: Record<string, unknown>) =>
  (state.tasks ?? state.missions ?? state.mission ?? []) as readonly Task[];
const isReady = ({ status, finish, receive }: Task) => (status === undefined ? finish === 1 && !receive : status === 1);
const isDone = ({ status, receive }: Task) => (status === undefined ? receive === 1 : status === 2);

/** Fields that tell of the role and its bag, or what was dealt by chance. */
const OWN = new Set(['name', 'head', 'roleLv', 'pieces', 'allItems']);

/** Events without an opening request, and contests: who asks gets all that is known of him. */
const OTHERS: Readonly<Record<string, readonly [Command & Push, object?]>> = {
  BreakGift: [1351],
  JiZiAct: [4271],
  GoldZhuanPan: [5281],
  GoldFanPai: [5291],
  MingxingZhuti: [5341],
  MingxingZhuti2: [5941],
  ActChongBang: [1901, { type: 1 }],
  ActChongBangShu: [1901, { type: 2 }],
};

// Contests of an evening go on by timers.
vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

// No festival with a date runs on this day: those who live through a year meet each from its beginning.
const server = testServer(Date.UTC(2024, 6, 1, 4));
/** One plays each day and never pays, one pays and takes nothing of it, one comes back now and then and forgets it all. */
let free: DailyLife;
let payer: DailyLife;
let late: DailyLife;

/** What each is told on the first day of a season, and who has lived in which one, by its beginning. */
const firstDays: unknown[] = [];
const lived: { life: DailyLife; start: number }[] = [];

/** What has to come by letter: from which event, to whom, and what of it is known. */
const owed: { life: DailyLife; event: SampleEvent; end: number; things: readonly Thing[] }[] = [];
/** Tasks that were open when an event ended, though somebody had played it every day. */
const unfinished: Record<string, readonly number[]> = {};
/** What an event that came again still knew of a player. */
const remembered: Record<string, unknown> = {};

/** The events that a client knows of, with the time when each begins and ends. */
function running({ client }: DailyLife): Map<SampleEvent, { start: number; end: number }> {
  const spans = [...(client.last(1321)?.actList ?? []), ...(client.last(1336)?.actList ?? [])];
  return new Map(
    spans.flatMap(({ id, startTime: start, endTime: end }) => {
      const system = Number((server.row('activity', id) ?? server.row('activity2', id))?.jumpSys);
      const event = YEAR.find((one) => one.system === system);
      return event ? [[event, { start, end }] as const] : [];
    }),
  );
}

function come(life: DailyLife): void {
  life.comeBack();
  // Who has ingots would turn the wheels all day.
  life.player.set([AttrId.YuanBao, 0]);
}

/** Everything of an event that is done by who comes each day. */
function play(event: SampleEvent, isLastDay: boolean): void {
  const visit = new EventVisit(free, event);
  visit.visit(isLastDay);
  const open = isLastDay ? tasksIn(visit.ask()).filter((task) => !isDone(task)) : [];
  if (open.length > 0) unfinished[event.name] = open.map(({ id }) => id);
}

function pay(event: SampleEvent, end: number): void {
  for (const { product, things } of packsOf(server, event.name)) {
    payer.client.send(1, { gmStr: `cz ${product}` });
    owed.push({ life: payer, event, end, things: parseThings(things) });
  }
}

/** What somebody who has just come is told, and an old player, on the first day of an event. */
function compare(event: SampleEvent, newcomer: DailyLife): void {
  const [ask, request = {}] = event.ask === undefined ? (OTHERS[event.name] ?? []) : [event.ask as Command & Push];
  if (ask === undefined) return;
  const [old, fresh] = [free, newcomer].map(({ client }) => {
    client.send(ask, request as never);
    return JSON.parse(JSON.stringify(client.last(ask), (field, value) => (OWN.has(field) ? undefined : value)));
  });
  try {
    expect(old).toEqual(fresh);
  } catch {
    remembered[event.name] = { old, fresh };
  }
}

/** The leader of a guild takes somebody in. */
function joinGuild({ client, player }: DailyLife, leader: DailyLife): void {
  const { id: armyId } = guildOf(server, leader.player.rid)!;
  client.send(2553, { armyId, operation: 1 });
  leader.client.send(2561, { rid: player.rid, operation: 1 });
}

/** Every other season is lived in to the full; all begin alike. */
function passSeasons(): void {
  const day = seasonDay(free.player);
  const lives = [free, payer, late];
  if (day === 1) {
    for (const life of lives) come(life);
    firstDays.push(lives.map(toldOfSeason));
  }
  if (day !== FULL_DAY || firstDays.length % 2 > 0) return;
  for (const life of lives) {
    come(life);
    life.live();
    liveSeason(life);
    lived.push({ life, start: seasonStart(life.player) });
  }
}

beforeAll(() => {
  free = new DailyLife(server, 'achi');
  payer = new DailyLife(server, '1-achi');
  // He has won everything in the duels of this season, and much in the other one.
  for (const gmStr of ['duel 7 60', 'additem 182_0_50000']) free.client.send(1, { gmStr });
  late = new DailyLife(server, 'late', '晚归人');
  late.player.set(...READY_ATTRIBUTES);
  joinGuild(late, payer);
  const newcomer = new DailyLife(server, 'newcomer', '初来客');
  newcomer.player.set(...READY_ATTRIBUTES);
  const played = new Set<SampleEvent>();
  const compared = new Set<SampleEvent>();
  for (let day = 1; day <= DAYS; day++) {
    // Who has taught his heroes everything has done a day's lessons by coming; here somebody always has more to learn.
    for (const { player } of [free, payer, late])
      Object.assign(companyOf(player).heroes.at(-1)!, { jingmai: 0, lv: 1 });
    server.turnClock((tomorrow(server) - server.seconds() + NOON) * 1000);
    come(free);
    const now = [...running(free)];
    const isLast = (end: number) => end - server.seconds() < DAY;
    const news = now.filter(([event]) => !played.has(event));
    const again = now.filter(
      ([event, { start }]) => played.has(event) && !compared.has(event) && server.seconds() - start < DAY,
    );
    if (again.length > 0) come(newcomer);
    for (const [event] of again) {
      compare(event, newcomer);
      compared.add(event);
    }
    passSeasons();
    if (news.length === 0) continue;
    free.live();
    for (const [event, { end }] of news) play(event, isLast(end));
    if (day % PAUSE === 0) {
      come(late);
      late.live();
      for (const [event, { end }] of news) {
        const hasReady = tasksIn(new EventVisit(late, event).ask()).some(isReady);
        if (hasReady && !owed.some((one) => one.life === late && one.event === event)) {
          owed.push({ life: late, event, end, things: [] });
        }
      }
    }
    const ending = news.filter(([, { end }]) => isLast(end));
    if (ending.length > 0) come(payer);
    for (const [event, { end }] of ending) {
      pay(event, end);
      played.add(event);
    }
  }
  // Some come only once a year.
  for (const event of YEAR.filter((one) => !compared.has(one))) {
    free.client.send(1, { gmStr: `event ${event.name} day 1` });
    come(newcomer);
    compare(event, newcomer);
    compared.add(event);
  }
  expect([played.size, compared.size]).toEqual([YEAR.length, YEAR.length]);
});

test('who plays an event every day can do all its tasks', () => {
  expect(unfinished).toEqual({});
});

/** The letters of a player from a moment on; the newest come first. */
function lettersOf({ client }: DailyLife, since = 0): MailInfo[] {
  const letters: MailInfo[] = [];
  const isNew = ({ sendTime }: MailInfo) => sendTime >= since;
  for (let page = 1; letters.every(isNew) && (page === 1 || page <= client.last(1301)!.totalPage); page++) {
    client.send(1301, { page });
    letters.push(...client.last(1301)!.mailList);
  }
  return letters.filter(isNew);
}

test('what was earned or paid for and not taken comes by one letter', () => {
  const lost: string[] = [];
  for (const life of [payer, late]) {
    come(life);
    const letters = lettersOf(life);
    for (const { event, end, things } of owed.filter((one) => one.life === life)) {
      const title = titleOf(server, event.system);
      const sent = letters
        .filter(({ mailSysId, params, sendTime }) => mailSysId === LEFT && params[0] === title && end - sendTime <= 1)
        .filter(({ sendTime }) => sendTime < end);
      const has = ({ type, id, num }: Thing) =>
        sent[0]?.fujian.some((thing) => thing.type === type && thing.id === id && thing.num >= num);
      if (sent.length !== 1 || !things.every(has)) lost.push(`${life.account}: ${title}, ${sent.length} letters`);
    }
  }
  expect(lost).toEqual([]);
});

test('an event that comes again knows nothing of last time', () => {
  expect(remembered).toEqual({});
});

test('a season begins like any other, whatever was done in the last one', () => {
  const [first, ...others] = firstDays;
  expect(others.length).toBeGreaterThan(2);
  for (const other of others) expect(other).toEqual(first);
});

test('who has gone before a season ends gets by letter what he has earned in it, once', () => {
  const isOver = (start: number) => start + SEASON_DAYS * DAY < server.seconds();
  for (const { life, start } of lived.filter((one) => isOver(one.start))) {
    const letters = lettersOf(life, start).filter(({ sendTime }) => sendTime < start + SEASON_DAYS * DAY);
    const times = SEASON_LETTERS.map((letter) => letters.filter(fits(letter)).length);
    expect(times).toEqual(SEASON_LETTERS.map(() => 1));
  }
});

test.each(CONTESTS)('$name pays once who has won something, and begins anew with nothing', (contest) => {
  const lives = [free, payer, late];
  for (const life of lives) come(life);
  const begun = server.seconds();
  takePart(lives, contest);
  const won = lives.map(contest.standing);
  for (const { client } of lives) client.close();
  passOver(server, contest);
  for (const life of lives) come(life);
  const paid = lives.map((life) => lettersOf(life, begun).filter(fits(contest.letter)).length);
  expect(Math.max(...won)).toBeGreaterThan(0);
  expect(paid).toEqual(won.map((points) => Number(points > 0)));
  expect(lives.map(contest.standing)).toEqual([0, 0, 0]);
});
