import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import { PBgumu } from './PBgumu';

/** Rows of table `tomb_cl`. */
const Row = { tries: 1, limits: 8, rewards: 9, sweep: 10 } as const;
/** So many goals stand along the bar. */
const SHOWN = 4;

const setting = (row: number) => TableMng.v_s('tomb_cl', row, 'args');

export const text = textsOf('gumu');

export const triesOf = (used: number): number => Number(setting(Row.tries)) - used;
/** Limits travel as places in this list; -1 is none. */
export const limits = (): number[] => setting(Row.limits).split(',').filter(Boolean).map(Number);
export const limitAt = (index: number): number => limits()[index] ?? 0;
export const possibleRewards = (): string => setting(Row.rewards);
/** What a sweep costs. */
export const sweepItem = (): string => setting(Row.sweep);

const isReached = (goal: number) => PBgumu.weekMax >= goal;
const isClaimed = (goal: number) => PBgumu.rew.includes(goal);

/** The goals around the one that matters now: the first to claim, or else the last that was reached. */
export function shownGoals(): number[] {
  const goals = TableMng.getTB('tomb_goal').aIds.map(Number);
  const ready = goals.findIndex((goal) => isReached(goal) && !isClaimed(goal));
  const focus = ready >= 0 ? ready : goals.findLastIndex(isReached);
  const first = Math.max(0, Math.min(focus, goals.length - SHOWN));
  return goals.slice(first, first + SHOWN);
}
