import type { Node } from '../../../engine';

/** What the frame needs of a puzzle. */
export interface RegionPuzzle extends Node {
  /** The server has dealt: everything begins anew, and nobody can see it yet. */
  deal(data: string): void;
  start(): void;
  end(): void;
}
