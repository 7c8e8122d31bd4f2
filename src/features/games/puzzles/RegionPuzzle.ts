import type { Node } from '../../../engine';

/** What the frame needs of a puzzle. */
export interface RegionPuzzle extends Node {
  /** The server has dealt a row of table `travel_game`: everything begins anew, and nobody can see it yet. */
  deal(layout: string, game: number): void;
  start(): void;
  end(): void;
}
