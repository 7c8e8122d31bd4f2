import type { EventPage, EventRecord } from './EventRecord';
import { EventWindow } from './EventWindow';

/** Shows a page of an event in a window of its own, which may close some days before the event. */
export function openAlone({ hub: _, opener: __, ...record }: EventRecord, page: EventPage, daysEarly = 0): void {
  const pages = [page, ...(page.beside ?? [])];
  const alone = { ...record, name: page.name, pages, runs: 'always', daysEarly, showsOnlyTab: true } as const;
  EventWindow.show(alone, page.id);
}
