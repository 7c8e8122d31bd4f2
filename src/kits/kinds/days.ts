import { idsOf, type Rows, textIfAny, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import type { Day, DayState } from './DayPage';

/** Presents for coming, one for each day. The row's id is the day. Columns: `reward`, `title`. */
export interface Days extends Rows<'reward'> {
  state(day: number): DayState;
  claim(day: number): void;
  /** What a missed day costs; without it missed days are lost. */
  makeUp?(): string;
  /** Why nothing can be claimed yet: the card isn't bought. */
  lock?(): string;
  /** Days can be claimed, but nothing calls for it. */
  isQuiet?(): boolean;
  /** What stands under a day that is still to come; it may run. */
  soon?(day: number): string;
  /** A touch on the things of a day that can't be claimed; by default it tells what they are. */
  early?(day: number): void;
  /** Days have no buttons: a touch anywhere on one takes it, or always asks the server what there is to take. */
  readonly touch?: 'takes' | 'asks';
  /** What can be taken glows. */
  readonly glows?: boolean;
  /** The player signs in, and makes up for days without a signature. */
  readonly isSignIn?: boolean;
  /** Column of the rewards, where it depends on something. */
  rewards?(day: number): string;
}

function daysOf(days: Days): Day[] {
  const ids = idsOf(days);
  const lock = days.lock?.() ?? '';
  return ids.map((day) => ({
    day,
    rewards: days.rewards?.(day) ?? textOf(days, day, 'reward'),
    state: days.state(day),
    isLast: day === ids.at(-1),
    makeUp: days.makeUp?.() ?? '',
    isQuiet: days.isQuiet?.() ?? false,
    soon: days.soon?.(day) ?? '',
    title: textIfAny(days, day, 'title'),
    isSignIn: days.isSignIn ?? false,
    glows: days.glows ?? false,
    ...(days.touch ? { touch: days.touch } : {}),
    ...(lock ? { lock } : {}),
    ...(days.early ? { early: () => days.early?.(day) } : {}),
    claim: () => days.claim(day),
  }));
}

/** The usual rule: days up to today can be claimed, once. */
export function dayState(day: number, today: number, taken: readonly number[], losesDays = false): DayState {
  if (taken.includes(day)) return 'taken';
  if (day > today) return 'later';
  return losesDays && day < today ? 'missed' : 'ready';
}

export function days(page: PageOptions, options: Days): EventPage {
  return {
    tab: '签到',
    sign: 'calendar',
    red: () =>
      !options.lock?.() && !options.isQuiet?.() && idsOf(options).some((day) => options.state(day) === 'ready'),
    ...page,
    make: async () => new (await import('./DayPage')).DayPage(() => daysOf(options), options.soon !== undefined),
  };
}
