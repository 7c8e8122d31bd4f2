import { idsOf, numberOf, type Rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

/** The luck of a day; one row for each day, in their order. Columns: `type` the card, `luck`, `good`, `bad`, `text`. */
export interface Calendar extends Rows<'type' | 'luck' | 'good' | 'bad' | 'text'> {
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
  idsOf(options).map((id, index) => ({
    day: index + 1,
    type: numberOf(options, id, 'type'),
    luck: textOf(options, id, 'luck'),
    good: textOf(options, id, 'good'),
    bad: textOf(options, id, 'bad'),
    text: textOf(options, id, 'text'),
  }));

export function calendar(page: PageOptions, options: Calendar): EventPage {
  return {
    tab: '运签',
    sign: 'calendar',
    red: () => false,
    ...page,
    make: async () => new (await import('./CalendarPage')).CalendarPage(() => luckyDays(options), options.today),
  };
}
