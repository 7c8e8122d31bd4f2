import { loader, type Node } from '../../../engine';

const AT_ONCE = 0;

/** The time runs in a moment: what is dealt comes before everything else that is still on its way. */
export const hurry = (pictures: readonly string[]): void => loader.load(pictures, null, AT_ONCE);

/** What the frame needs of a puzzle. */
export interface RegionPuzzle extends Node {
  /** The server has dealt a row of table `travel_game`: everything begins anew, and nobody can see it yet. */
  deal(layout: string, game: number): void;
  start(): void;
  end(): void;
}
