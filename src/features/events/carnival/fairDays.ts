import { type ColumnOf, idsOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230725 } from './PBact230725';

const DAYS = rows('jnh_bonus');
const STATES = ['later', 'ready', 'taken'] as const;
/** Rows of the settings: what it costs to make up for a missed visit, and for a quiet day. */
const MISSED_VISIT = 3;
const QUIET_DAY = 14;

/** The server's numbers for the three presents of a day. */
enum Kind {
  visit = 1,
  busy,
  senior,
}

export interface Present {
  readonly day: number;
  readonly kind: Kind;
  readonly item: string;
  readonly state: (typeof STATES)[number];
  /** What it costs after its day; "" when it costs nothing. */
  readonly makeUp: string;
  readonly isRed: boolean;
}

export interface FairDayData {
  readonly day: number;
  readonly presents: readonly Present[];
}

export const seniorProduct = (): number => Number(setting('jnh_const', 2));

export const claimPresent = ({ day, kind }: Present): void => PBact230725.reqFuli(day, kind);

/** What a past day asks for: a visit that was missed, or one that stayed quiet. */
function priceOf(kind: Kind, state: Present['state'], isPast: boolean): string {
  if (!isPast) return '';
  if (kind === Kind.visit && state === 'ready') return setting('jnh_const', MISSED_VISIT);
  return kind === Kind.busy && state === 'later' ? setting('jnh_const', QUIET_DAY) : '';
}

export function fairDays(): FairDayData[] {
  const { activityDay = 0, welfareInfos = [] } = PBact230725.info ?? {};
  return idsOf(DAYS).map((day) => {
    const info = welfareInfos.find((other) => other.day === day);
    const present = (kind: Kind, column: ColumnOf<typeof DAYS>, status = 0): Present => {
      const state = STATES[status] ?? 'later';
      const makeUp = priceOf(kind, state, day < activityDay);
      return { day, kind, item: textOf(DAYS, day, column), state, makeUp, isRed: state === 'ready' && makeUp === '' };
    };
    return {
      day,
      presents: [
        present(Kind.visit, 'denglujiangli', info?.loginRewardState),
        present(Kind.busy, 'huoyuejiangli', info?.actState),
        present(Kind.senior, 'gaojijiangli', info?.seniorState),
      ],
    };
  });
}
