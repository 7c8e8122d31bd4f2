import { ServerTime } from '../../core/time/ServerTime';
import type { SeasonInfo } from '../../proto';

/** What the login told, read by the server's clock. Nobody else compares the three times. */
export interface Season {
  /** 0 for none. A season stays the current one after it is over. */
  readonly id: 0 | 1 | 2;
  readonly phase: 'none' | 'coming' | 'main' | 'extension' | 'over';
  /** Seconds until the main phase ends, or the extension once that has begun; 0 when the season is over. */
  readonly left: number;
}

const NONE: Season = { id: 0, phase: 'none', left: 0 };

export function readSeason(record: SeasonInfo | null): Season {
  if (!record || record.seasonId <= 0) return NONE;
  const { startTime, endTime, extEndTime } = record;
  const id = record.seasonId as Season['id'];
  const now = ServerTime.GetServerTimeSec();
  if (now < startTime) return { id, phase: 'coming', left: endTime - now };
  if (now < endTime) return { id, phase: 'main', left: endTime - now };
  if (now < extEndTime) return { id, phase: 'extension', left: extEndTime - now };
  return { id, phase: 'over', left: 0 };
}
