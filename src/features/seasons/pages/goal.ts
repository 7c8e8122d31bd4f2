import { HtmlText } from '../../../core/text/HtmlText';

const DONE_INK = '#27693c';
const OPEN_INK = '#a62e24';

/** In the order of the list. */
export enum GoalState {
  ready,
  open,
  coming,
  over,
  claimed,
}

export interface Goal {
  readonly name: string;
  readonly state: GoalState;
  /** The day on which one that is coming opens. */
  readonly day?: number;
  readonly time: string;
  /** How far all have come together, as a bar. */
  readonly progress?: { readonly done: number; readonly goal: number };
  readonly sign?: string;
  /** What to do; may have markup. */
  readonly lines: readonly [first: string, second: string];
  readonly rewards: string;
  claim(): void;
  /** Leads to where it is done. */
  go(): void;
}

/** Goals of the season, in the order of the table. */
export type Goals = () => readonly Goal[];

/** "(3/10)" in the colour that tells whether it is enough. */
export function countText(done: number, goal: number): string {
  const shown = Math.min(done, goal);
  return `(${HtmlText.font(shown, done >= goal ? DONE_INK : OPEN_INK)}/${goal})`;
}
