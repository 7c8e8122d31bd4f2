import { DAY, dateOf, namesOfDay, today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { SampleEvent } from '../../kits/events/frame';
import { anniversary } from './anniversary';
import { autumn } from './autumn';
import { cards } from './cards';
import { children } from './children';
import { christmas } from './christmas';
import { dragonboat } from './dragonboat';
import { foxes } from './foxes';
import { gathering } from './gathering';
import { heart } from './heart';
import { junesale } from './junesale';
import { lantern } from './lantern';
import { mayday } from './mayday';
import { moon } from './moon';
import { newyear } from './newyear';
import { novembersale } from './novembersale';
import { qixi } from './qixi';
import { spring } from './spring';
import { summer } from './summer';
import { target } from './target';
import { terrace } from './terrace';
import { valentine } from './valentine';
import { worship } from './worship';

/** The days that festivals run over, by the sun or by the moon: these come once a year. */
const DATES: ReadonlyMap<SampleEvent, string> = new Map([
  [newyear, '1-1'],
  [spring, 'moon 1-1'],
  [lantern, 'moon 1-15'],
  [valentine, '2-14'],
  [worship, '4-5'],
  [mayday, '5-1'],
  [heart, '5-20'],
  [children, '6-1'],
  [dragonboat, 'moon 5-5'],
  [junesale, '6-18'],
  [qixi, 'moon 7-7'],
  [moon, 'moon 8-15'],
  [autumn, 'moon 9-9'],
  [novembersale, '11-11'],
  [christmas, '12-25'],
]);

/** The months of those that belong to a season, from 1; the others come at any time. */
const MONTHS: ReadonlyMap<SampleEvent, readonly number[]> = new Map([
  [gathering, [2, 3, 4, 5]],
  [cards, [3, 4, 5, 6]],
  [summer, [6, 7, 8, 9]],
  [target, [8, 9, 10]],
  [foxes, [10, 11, 12, 1]],
  [terrace, [11, 12, 1, 2]],
]);

/** So many festivals run at a time. */
const AT_ONCE = 4;
/** The anniversary comes with the first free place after so long. */
const NEARLY_A_YEAR = 350 * DAY;

/** The first of these days that is a festival's own. */
function ownDay(event: SampleEvent, first: number, last: number): number | undefined {
  const name = DATES.get(event);
  for (let day = first; name && day <= last; day++) if (namesOfDay(day).includes(name)) return day;
  return undefined;
}

interface Runs {
  /** Days are counted as `today` does. */
  isOn(event: SampleEvent, day: number): boolean;
  /** Those that don't run; who has waited longest comes first. */
  idle(): readonly SampleEvent[];
  /** Today is that day of the event; 0 lets it begin tomorrow. */
  begin(event: SampleEvent, day: number): void;
}

/** Decides which festivals run: some have a day of their own, the others follow each other in the places that are left. */
export function festivalCalendar(server: GameServer, festivals: readonly SampleEvent[], runs: Runs) {
  let lastAnniversary = 0;

  const isInSeason = (event: SampleEvent) => {
    if (event === anniversary) return server.seconds() >= lastAnniversary + NEARLY_A_YEAR;
    return MONTHS.get(event)?.includes(dateOf(server).getUTCMonth() + 1) ?? !DATES.has(event);
  };
  /** Whether a festival's own day is still to come, is one of these, and nothing runs over it so far. */
  const awaits = (event: SampleEvent, first: number, last: number) => {
    const day = ownDay(event, Math.max(first, today(server) + 1), last);
    return day !== undefined && !runs.isOn(event, day);
  };
  /** From the eve of its own day on a place is kept for a festival. */
  const takesPlace = (event: SampleEvent, day: number) =>
    runs.isOn(event, day) || awaits(event, day - event.days + 2, day + 1);
  const hasRoom = (event: SampleEvent, first: number, last: number) => {
    for (let day = first; day <= last; day++) {
      const others = festivals.filter((other) => other !== event && takesPlace(other, day));
      if (others.length >= AT_ONCE) return false;
    }
    return true;
  };

  /** Fills the places that are free tomorrow. A festival comes as early as it can run over its own day, and a day more. */
  const next = () => {
    const first = today(server) + 1;
    const idle = runs.idle().filter((event) => festivals.includes(event));
    const called = idle.filter((event) => awaits(event, first + 1, first + event.days - 2));
    for (const event of [...called, ...idle.filter(isInSeason)]) {
      if (!hasRoom(event, first, first + event.days - 1)) continue;
      if (event === anniversary) lastAnniversary = server.seconds();
      runs.begin(event, 0);
    }
  };

  /** The world is older than its first player: what has no room for a whole run has begun before. */
  const start = () => {
    const now = today(server);
    lastAnniversary = server.seconds();
    for (const event of festivals) {
      const day = ownDay(event, now - event.days + 2, now + 1);
      if (day !== undefined) runs.begin(event, now - day + 2);
    }
    const others = festivals.filter((event) => event !== anniversary && isInSeason(event));
    const ofMonth = others.filter((event) => MONTHS.has(event));
    for (const event of new Set([anniversary, ...ofMonth, ...others])) {
      const days = Array.from({ length: event.days }, (_, index) => index + 1);
      const day = days.find((one) => hasRoom(event, now, now + event.days - one));
      if (day !== undefined) runs.begin(event, day);
    }
  };

  return { start, next };
}
