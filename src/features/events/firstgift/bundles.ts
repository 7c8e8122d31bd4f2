import type { GC_1729 } from '../../../proto';

export type BundleState = 'pay' | 'later' | 'ready' | 'taken';

/** Days beyond the last bundle leave it where it is. */
export const dayOf = (info: GC_1729 | null, count: number): number => Math.min(info?.day ?? 0, count);

export function bundleState(info: GC_1729 | null, day: number): BundleState {
  if (!info || info.day === 0) return 'pay';
  if (info.reward.includes(day)) return 'taken';
  return info.day >= day ? 'ready' : 'later';
}

/** The day to open on: today, or when today's is taken the latest before it that waits. */
export function firstDay(info: GC_1729 | null, count: number): number {
  const today = dayOf(info, count);
  if (!info || today === 0) return 1;
  const waiting = Array.from({ length: today }, (_, index) => today - index).find((day) => !info.reward.includes(day));
  return waiting ?? today;
}
