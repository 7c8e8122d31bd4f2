/*
 * Keeps the timetable of the events: which of them run, since when and until when. The map of
 * spans made inside `events` is the shared truth, and the day of an event, the calendars sent to
 * players and the checks handed to the event kit are computed from it on demand. `begin` and `end`
 * change it and keep the queue of idle events in step. Festivals are chosen by the festival
 * calendar, while an event of another lane is followed by the next idle one of its lane as soon as
 * it ends.
 */
import { DAY, dayFrom, today, tomorrow } from '../../core/days';
import { developerCommand } from '../../core/developer';
import { atEachEnd, atEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { did } from '../../kits/events/deeds';
import { runEvent, type SampleEvent, type Settle } from '../../kits/events/frame';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { anniversary } from './anniversary';
import { autumn } from './autumn';
import { festivalCalendar } from './calendar';
import { cards } from './cards';
import { carnival } from './carnival';
import { children } from './children';
import { christmas } from './christmas';
import { dragonboat } from './dragonboat';
import { firstgift } from './firstgift';
import { forge } from './forge';
import { foxes } from './foxes';
import { gathering } from './gathering';
import { goldCards, goldWheel } from './gold';
import { heart } from './heart';
import { junesale } from './junesale';
import { lantern } from './lantern';
import { manuals } from './manuals';
import { mayday } from './mayday';
import { moon } from './moon';
import { newyear } from './newyear';
import { novembersale } from './novembersale';
import { qixi } from './qixi';
import { library, recruits } from './race';
import { reunion, welcome } from './reunion';
import { income, spending } from './spenders';
import { spring } from './spring';
import { stars, wishes } from './star';
import { study } from './study';
import { summer } from './summer';
import { target } from './target';
import { tavern } from './tavern';
import { terrace } from './terrace';
import { breakthroughs, collections, rechargeSum, words } from './timed';
import { valentine } from './valentine';
import { worship } from './worship';

/** In the order of their dates. */
const FESTIVALS: readonly SampleEvent[] = [
  lantern,
  valentine,
  gathering,
  cards,
  worship,
  mayday,
  heart,
  children,
  reunion,
  welcome,
  junesale,
  dragonboat,
  target,
  carnival,
  summer,
  qixi,
  study,
  autumn,
  moon,
  foxes,
  tavern,
  terrace,
  anniversary,
  newyear,
  novembersale,
  forge,
  manuals,
  christmas,
  spring,
  recruits,
  library,
  stars,
  wishes,
];

/** What goes on beside the festivals, whatever the date. */
export const USUAL: readonly SampleEvent[] = [
  income,
  spending,
  rechargeSum,
  words,
  breakthroughs,
  collections,
  goldWheel,
  goldCards,
];

/**
 * The order counts beyond this list: a reset copies it into the idle queue, so it decides who
 * comes first among events that have not run yet.
 */
export const YEAR: readonly SampleEvent[] = [...FESTIVALS, ...USUAL];

/** What goes on beside the festivals follows each other; the races of a day begin anew. */
function laneOf(event: SampleEvent): string {
  // Daily events share a lane only when they last equally long: one of 7 days gets the lane "7
  // days" and is followed by another of 7 days.
  if (event.daily) return `${event.days} days`;
  return USUAL.includes(event) ? 'usual' : 'festival';
}

const isFestival = (event: SampleEvent) => laneOf(event) === 'festival';

/** What runs beside them from the beginning. When one ends, the next of its kind follows. */
const RUNNING = [
  'ActChongBang',
  'ActChongBangShu',
  'LeiJiChongZhi',
  'JiZiAct',
  'BreakGift',
  'GongFaGift',
  'GoldZhuanPan',
  'GoldFanPai',
  'MingxingZhuti',
];

/**
 * Both are in seconds, the unit of server.seconds(). The end no longer belongs to the event, since
 * `isOn` asks for an end later than now.
 */
interface Span {
  readonly startTime: number;
  readonly endTime: number;
}

/** The dated events: which run, and what each of them answers. */
export function events(server: GameServer): void {
  const spans = new Map<SampleEvent, Span>();
  // An event without a span counts as ended at 0 and so is off. Only the end is compared: an event
  // begun with day 0 is on already, though its first day is still to come.
  const isOn = (event: SampleEvent) => (spans.get(event)?.endTime ?? 0) > server.seconds();

  // Filled once for each event in the loop below and called by `end`; `callOff` holds what cancels
  // the timer of a running event.
  const settles = new Map<SampleEvent, Settle>();
  const callOff = new Map<SampleEvent, () => void>();

  /** Those that don't run; who has waited longest comes next. */
  let idle: SampleEvent[] = [];

  // `day` is the number that today gets. With day 3 of 7 the start lies three days before the next
  // midnight and the end four days after it; day 0 makes the next midnight the start.
  const begin = (event: SampleEvent, day: number) => {
    idle = idle.filter((other) => other !== event);
    const startTime = tomorrow(server) - day * DAY;
    const endTime = startTime + event.days * DAY;
    spans.set(event, { startTime, endTime });
    // An event may be begun again while it runs. Its earlier timer has to go first, or it would
    // end the new run at the old time.
    callOff.get(event)?.();
    callOff.set(
      event,
      atEnd(server, endTime, () => end(event)),
    );
  };
  // Settling comes before the span is deleted, because `isOn` reads the span. An event that is off
  // isn't settled again, though it still moves to the back of the queue.
  const end = (event: SampleEvent) => {
    callOff.get(event)?.();
    if (isOn(event)) settles.get(event)?.();
    spans.delete(event);
    // Filtering first keeps an event from standing in the queue twice. Being last, it follows
    // itself only when no other event of its lane is idle.
    idle = [...idle.filter((other) => other !== event), event];
    // Which festivals come next is known at midnight.
    const next = isFestival(event) ? undefined : idle.find((other) => laneOf(other) === laneOf(event));
    // Its first day is the next one.
    if (next) begin(next, 0);
  };

  /** Without it the event stays closed for everybody. */
  const rowOf = ({ name, system, daily }: SampleEvent) => {
    const table = daily ? 'activity2' : 'activity';
    const row = server.findRow(table, { jumpSys: system });
    if (!row) throw new Error(`event ${name} needs a row of table ${table} with ${system} in jumpSys`);
    return row;
  };
  // The cast holds only for an event that has a span. `sendCalendar` sees to that by asking `isOn`
  // first.
  const infoOf = (event: SampleEvent) => {
    const row = rowOf(event);
    return { id: Number(row.id), zj: Number(row.zj ?? 0), params: '', ...(spans.get(event) as Span) };
  };

  // A second calendar entry with the same span, for events that name a clock. Unlike in `rowOf`, a
  // missing row is no error here and gives no entry.
  const clockOf = (event: SampleEvent) => {
    const row = event.clock && server.findRow('activity', { jumpSys: event.clock });
    return row ? [{ id: Number(row.id), zj: 0, params: '', ...(spans.get(event) as Span) }] : [];
  };

  const sendCalendar = (player: Player) => {
    const running = YEAR.filter(isOn);
    // Daily events go into a message of their own, but their clocks come from the table `activity`
    // and so belong in this one.
    player.send(1321, { actList: [...running.filter(({ daily }) => !daily).map(infoOf), ...running.flatMap(clockOf)] });
    player.send(1336, { actList: running.filter(({ daily }) => daily).map(infoOf) });
  };

  // Days count from 1, so day 1 is the start itself. Without a span it counts from the present
  // moment.
  const startOf = (event: SampleEvent, day: number) =>
    (spans.get(event)?.startTime ?? server.seconds()) + (day - 1) * DAY;
  const dayOf = (event: SampleEvent) => dayFrom(server, startOf(event, 1));

  for (const event of YEAR) {
    // Called for its error alone: a missing row shows when the server is set up, not when the
    // first calendar is sent.
    rowOf(event);
    // These are functions, not values, as each event is set up once and its span changes with
    // every later `begin` and `end`.
    const running = { isOn: () => isOn(event), day: () => dayOf(event), startOf: (day: number) => startOf(event, day) };
    settles.set(event, runEvent(server, event, running));
  }

  const calendar = festivalCalendar(server, FESTIVALS.filter(isFestival), {
    isOn: (event, day) => {
      // Carries the event's present day over to the day asked about. If today is day 3 of 7, five
      // days from now gives 8, which is past the end; without a span 0 says no.
      const nth = spans.has(event) ? dayOf(event) + day - today(server) : 0;
      return nth > 0 && nth <= event.days;
    },
    idle: () => idle,
    begin,
  });
  // The queue is filled before anything begins, because `begin` takes its event out of it. Names
  // in RUNNING that match no event are passed over silently.
  server.atReset(() => {
    spans.clear();
    idle = [...YEAR];
    calendar.start();
    for (const event of YEAR.filter(({ name }) => RUNNING.includes(name))) begin(event, 1);
  });
  atEachEnd(server, tomorrow, calendar.next);
  server.afterLogin(sendCalendar);
  // Events begin and end at midnight.
  atDawn(server, sendCalendar);

  // It isn't in YEAR, so it has no span here, and the command below can't find it.
  firstgift(server);

  // "event Act230907 day 3" lets it run on that day; "event Act230907 off" ends it.
  developerCommand(server, 'event', (player, name, mode, day = '1') => {
    const event = YEAR.find((other) => other.name === name);
    if (!event) {
      tell(player, `没有叫“${name}”的活动。`);
      return;
    }
    // Every mode but "off" begins the event, and without a day it begins on day 1.
    if (mode === 'off') end(event);
    else begin(event, Number(day));
    sendCalendar(player);
    // Whoever is there has come to it, as at midnight.
    if (isOn(event) && dayOf(event) > 0) for (const one of server.online) did(one, 'login', 1, event);
  });

  // "item 111_3008745_100" brings things to try an event with.
  developerCommand(server, 'item', (player, things = '') => give(player, parseThings(things), null));
}
