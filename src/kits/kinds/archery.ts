import type { Responses } from '../../proto';
import { type Chests, readyChests } from '../../ui/widgets/Chests';
import type { EventPage, PageOptions } from '../events/EventRecord';
import type { ArcheryGame } from '../games/archery/ArcheryGame';

/** Turns of so many arrows. The server counts, the client draws wind and speed. */
export interface Archery {
  rules(): Pick<ArcheryGame, 'sweep' | 'flight' | 'tremor' | 'push' | 'effects' | 'throwsStones'>;
  /** Rows 1 to 7 with a speed and a wind each: `seep`, `fs`. */
  readonly levels: string;
  /** What each ring is called. */
  readonly names: string;
  /** Arrows and restarts left, and the points of this turn. */
  left(): number;
  restarts(): number;
  points(): number;
  shoot(ring: number): void;
  restart(): void;
  /** The answers to a shot and to a restart. */
  readonly answers: readonly [shot: keyof Responses, restart: keyof Responses];
  readonly chests: Chests;
  /** The words on the buttons that start a turn, and begin another. */
  readonly start?: string;
  readonly again?: string;
}

/** Its texts, in the event's section: remain, noenough, jianzyw, xsjian, resetjian, retsetjover. */
export function archery(page: PageOptions, options: Archery): EventPage {
  return {
    tab: '射箭',
    sign: 'target',
    red: () => readyChests(options.chests).length > 0,
    ...page,
    make: async () => new (await import('./ArcheryPage')).ArcheryPage(options),
  };
}
