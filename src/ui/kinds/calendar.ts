/*
 * Turns the rows of a table into LuckyDay records and offers them as an event page. The rows are
 * read when CalendarPage calls the function it is given, not when calendar runs.
 */
import type { EventPage, PageOptions } from '../events/EventRecord';
import { idsOf, numberOf, type Rows, textOf } from '../widgets/rows';
import { CalendarPage } from './CalendarPage';

/** The luck of a day; the row's id is the day. Columns: `type` the card, `luck`, `good`, `bad`, `text`. */
export interface Calendar extends Rows {
  today(): number;
}

export interface LuckyDay {
  readonly day: number;
  readonly type: number;
  readonly luck: string;
  readonly good: string;
  readonly bad: string;
  readonly text: string;
}

const luckyDays = (options: Calendar): LuckyDay[] =>
  idsOf(options).map((day) => ({
    day,
    type: numberOf(options, day, 'type'),
    luck: textOf(options, day, 'luck'),
    good: textOf(options, day, 'good'),
    bad: textOf(options, day, 'bad'),
    text: textOf(options, day, 'text'),
  }));

export function calendar(page: PageOptions, options: Calendar): EventPage {
  return {
    tab: '运签',
    sign: 'calendar',
    // `page` is spread after these three, so it can replace them, but before `make`, which it
    // can't.
    red: () => false,
    ...page,
    make: () => new CalendarPage(() => luckyDays(options), options.today),
  };
}
