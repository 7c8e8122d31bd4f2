import { idsOf, type Rows, textIfAny } from './rows';

/**
 * How a bar fills: each step owns an equal share of it, the first one half, more, or nothing; or by the value alone.
 */
export type StepFill = 'equal' | 'half' | 'long' | 'none' | 'plain';

/** Rewards along a bar. Columns: `point`, from which value on, and `reward`. */
export interface Chests extends Rows<'reward'> {
  value(): number;
  /** From which value on a chest opens, where the table doesn't say it as a number. */
  need?(id: number): number;
  /** The ids of those already claimed. */
  taken(): readonly number[];
  claim(id: number): void;
  /** How the bar fills, or its share from 0 to 1. */
  readonly bar?: StepFill | (() => number);
  /** A tap before its time; by default it tells what is in the chest. */
  readonly early?: () => void;
}

/** The long first step; the others share the rest. */
const LONG = 160 / 650;

/** How much of the bar is full, from 0 to 1. */
export function shareOf(points: readonly number[], value: number, fill: StepFill): number {
  const next = points.findIndex((point) => point > value);
  if (next < 0) return 1;
  if (fill === 'plain') return value / points.at(-1)!;
  const from = points[next - 1] ?? 0;
  const part = (value - from) / (points[next]! - from);
  if (fill === 'equal') return (next + part) / points.length;
  if (fill === 'none') return next === 0 ? 0 : (next - 1 + part) / (points.length - 1);
  if (fill === 'half') return (next === 0 ? part / 2 : next + part - 0.5) / points.length;
  return next === 0 ? LONG * part : LONG + ((1 - LONG) / (points.length - 1)) * (next - 1 + part);
}

/** Where a chest stands along the bar: where the bar ends when its value is reached. */
export function placeOf(points: readonly number[], index: number, fill: StepFill): number {
  return fill === 'half' ? (index + 0.5) / points.length : shareOf(points, points[index]!, fill);
}

export function pointsOf(chests: Chests): readonly number[] {
  return idsOf(chests).map((id) => needOf(chests, id));
}

const needOf = (chests: Chests, id: number): number => chests.need?.(id) ?? Number(textIfAny(chests, id, 'point'));

/** What can be claimed now: for red dots, and to claim all when a window closes. */
export function readyChests(chests: Chests): readonly number[] {
  const taken = chests.taken();
  const value = chests.value();
  return idsOf(chests).filter((id) => !taken.includes(id) && needOf(chests, id) <= value);
}
