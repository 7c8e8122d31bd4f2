import type { Node, Rect } from '../../../engine';
import type { MiniGame } from './GameRun';

/** A game with its picture, which a page shows small on its cover and as large as the stage in play. */
export interface ShownGame extends MiniGame {
  /** Drawn for the whole stage. It ends with the game. */
  readonly view: Node;
  /** The part of it that the cover shows. */
  readonly cover: Rect;
}

/** Makes a game that lies still until it begins; `done` hears its score once. */
export type MakesGame = (parent: Node, done: (score: number) => void) => ShownGame;
