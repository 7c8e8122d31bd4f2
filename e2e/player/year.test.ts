import { beforeAll, expect, test } from 'vitest';
import { READY_ATTRIBUTES } from '../../sample/server/account';
import { DAY, tomorrow } from '../../sample/server/days';
import { YEAR } from '../../sample/server/events';
import { type SampleEvent, titleOf } from '../../sample/server/events/frame';
import { parseThings, type Thing } from '../../sample/server/items';
import { testServer } from '../../sample/server/testServer';
import type { Command, Push } from '../../sample/server/wire';
import type { MailInfo } from '../../src/proto/gen/types';
import { DailyLife } from './DailyLife';
import { EventVisit } from './EventVisit';
import { packsOf } from './packsOf';

const DAYS = 365;
const NOON = 12 * 3600;
/** Letters: places of an event, and what somebody has earned or paid for there and not taken. */
const [PLACES, LEFT] = [193, 194];
/** Who comes back comes each fourth day. */
const PAUSE = 4;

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

const server = testServer();
/** One plays each day and never pays, one pays for everything and takes nothing of it, one comes back now and then. */
let free: DailyLife;
let payer: DailyLife;
let late: DailyLife;

const unfinished: Record<string, number[]> = {};
const notSent: string[] = [];
const sentTwice: string[] = [];
const kept: Record<string, unknown> = {};
const ended = new Set<SampleEvent>();

/** The events that a client knows of, with the time when each ends. */
function running({ client }: DailyLife): Map<SampleEvent, { start: number; end: number }> {
  const spans = [...(client.last(1321)?.actList ?? []), ...(client.last(1336)?.actList ?? [])];
  const bySystem = new Map(YEAR.map((event) => [event.system as number, event]));
  return new Map(
    spans.flatMap(({ id, startTime: start, endTime: end }) => {
      const event = bySystem.get(Number((server.row('activity', id) ?? server.row('activity2', id))?.jumpSys));
      return event ? [[event, { start, end }] as const] : [];
    }),
  );
}

/** All that has come since the last time. */
function lettersOf(life: DailyLife): MailInfo[] {
  const letters: MailInfo[] = [];
  for (let page = 1; page === 1 || page <= life.client.last(1301)!.totalPage; page++) {
    life.client.send(1301, { page });
    letters.push(...life.client.last(1301)!.mailList);
  }
  return letters;
}

const holds = (letter: MailInfo, things: readonly Thing[]) =>
  things.every(({ type, id, num }) => letter.fujian.some((thing) => thing.type === type && thing.id === id && thing.num >= num));
