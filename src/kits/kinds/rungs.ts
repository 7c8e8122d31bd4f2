import { Claim } from '../../defs/Claim';
import { idsOf, type Rows } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

/** Rungs of growth, each with a free pack and one for money. Columns: `goal`, `free`, `paid`, `product`, `worth`. */
export interface Rungs extends Rows<'goal' | 'worth' | 'product' | 'free' | 'paid'> {
  /** What a rung asks for, with {0} for its goal. */
  readonly text: () => string;
  /** The server has told what is bought and taken; before, nothing is for sale. */
  isKnown(): boolean;
  reached(id: number): boolean;
  free(id: number): Claim;
  paid(id: number): 'sale' | 'ready' | 'taken';
  claim(id: number, isFree: boolean): void;
  /** A tap before the rung is reached; one on its free side says no more than that. */
  early(id: number): void;
  earlyFree?(id: number): void;
  /** The word on the button until then; by default the price. */
  readonly earlyLabel?: () => string;
  /** How far the player is. */
  progress?(id: number): number;
  /** A place that the player fills himself, before the paid things of a rung. */
  readonly choice?: { isOn(id: number): boolean; choose(id: number): void };
}

const hasReady = (rungs: Rungs, id: number): boolean =>
  rungs.isKnown() && rungs.reached(id) && (rungs.free(id) === Claim.ready || rungs.paid(id) === 'ready');

const isDone = (rungs: Rungs, id: number): boolean => rungs.free(id) === Claim.done && rungs.paid(id) === 'taken';

/** As in the table, but what is done comes last. */
export function rungOrder(rungs: Rungs): readonly number[] {
  return [...idsOf(rungs)].sort((a, b) => Number(isDone(rungs, a)) - Number(isDone(rungs, b)));
}

export function rungs(page: PageOptions, options: Rungs): EventPage {
  return {
    tab: '大礼',
    sign: 'gift',
    red: () => idsOf(options).some((id) => hasReady(options, id)),
    ...page,
    make: async () => new (await import('./RungPage')).RungPage(options),
  };
}
