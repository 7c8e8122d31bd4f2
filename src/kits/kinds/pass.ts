import { Claim } from '../../defs/Claim';
import type { EventPage, PageOptions } from '../events/EventRecord';

export interface PassStep {
  readonly id: number;
  /** "第3层" */
  readonly label: string;
  /** Item texts. */
  readonly free: string;
  readonly paid: string;
  readonly states: readonly [free: Claim, paid: Claim];
}

/** One of several passes that share a page. */
export interface PassChoice {
  readonly id: number;
  readonly name: string;
  readonly isRed: boolean;
}

/** A ladder with a free and a paid side; one claim takes all that is ready. */
export interface Pass {
  steps(): readonly PassStep[];
  /** The server has told of them; before, none doesn't mean that all is done. */
  isKnown?(): boolean;
  /** What opens the paid side; 0 once it is open. */
  product(): number;
  claim(): void;
  /** What the paid side gives back of its price: "800%". */
  worth?(): string;
  /** The button of a step whose free side is taken, and whose paid side is still for sale: "go on". */
  sellsAt?(): string;
  /** Said in its place. */
  note?(): string;
  /** To where the steps are reached. */
  go?(): void;
  readonly way?: { readonly text: string; isRed(): boolean };
  /** How far the player is, in place of the steps that he has reached. */
  progress?(): string;
  readonly choices?: {
    all(): readonly PassChoice[];
    chosen(): number;
    choose(id: number): void;
  };
}

export const isReady = ({ states }: PassStep): boolean => states.includes(Claim.ready);

/** Where a pass opens: on the first step to claim, else on the first that hasn't been reached. */
export function firstStep(steps: readonly PassStep[]): number {
  const ready = steps.findIndex(isReady);
  if (ready >= 0) return ready;
  return Math.max(
    0,
    steps.findIndex(({ states }) => states[0] !== Claim.done),
  );
}

export function pass(page: PageOptions, options: Pass): EventPage {
  return {
    tab: '令牌',
    sign: 'medal',
    red: () => (options.choices?.all().some(({ isRed }) => isRed) ?? false) || options.steps().some(isReady),
    ...page,
    make: async () => new (await import('./PassPage')).PassPage(options),
  };
}
