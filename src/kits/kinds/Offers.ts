import { Claim } from '../../defs/Claim';
import type { Chests } from '../../ui/widgets/Chests';
import type { Offer } from '../../ui/widgets/OfferRow';

/** Where offers are shown. */
export interface OffersView {
  /** Runs once when the player comes back from where an offer has led him. */
  returns?: (() => void) | undefined;
}

/** What a list of offers shows: packs, tasks, steps of a sum. */
export interface Offers {
  ids(): readonly number[];
  claim(id: number): Claim;
  /** Where a row stands among those of the same state; its id unless told otherwise. */
  rank?(id: number): number;
  /** The place of a row in the whole list, when its state alone doesn't decide. */
  group?(claim: Claim): number;
  offer(id: number, view: OffersView): Offer;
  /** Some of them tell times that run. */
  ticks?(): boolean;
  /** Rewards along a bar above the list. */
  readonly chests?: Chests;
  /** A line above the list. */
  head?(): string;
  /** Put in order once for the life of the window. */
  readonly sortsOnce?: boolean;
  /** They take their new places as soon as something happens, not when the page is next shown. */
  readonly movesAtOnce?: boolean;
  /** Said when there is nothing. */
  readonly empty?: string;
}

/** Multiply the ids of rows to take, open and done, and order by the result. */
export type Weights = readonly [ready: number, open: number, done: number];

export function weigh([ready, open, done]: Weights, id: number, claim: Claim): number {
  if (claim === Claim.done) return id * done;
  return id * (claim === Claim.ready ? ready : open);
}

export function inOrder({ ids, claim, rank = (id) => id, group = (state) => state }: Offers): number[] {
  const places = ids().map((id) => ({ id, group: group(claim(id)), rank: rank(id) }));
  return places.sort((a, b) => a.group - b.group || a.rank - b.rank).map(({ id }) => id);
}
