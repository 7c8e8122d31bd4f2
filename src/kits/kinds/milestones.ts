import { readyChests } from '../../ui/widgets/Chests';
import type { EventPage, PageOptions } from '../events/EventRecord';
import type { Steps } from './steps';

/** Steps that keep their order, beside a bar. */
export interface Milestones extends Steps {
  /** How far the player is, in words. */
  now(): string;
  /** The best that there is to win, as item texts. */
  best(): string;
}

export function milestones(page: PageOptions, options: Milestones): EventPage {
  return {
    tab: '累计',
    sign: 'chest',
    red: () => readyChests(options).length > 0,
    ...page,
    make: async () => new (await import('./MilestonePage')).MilestonePage(options),
  };
}
