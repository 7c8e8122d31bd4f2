import type { Node } from '../engine';

/** A page of the cultivation hub: the hub shows its scene, wakes it when its tab is chosen, and passes messages on. */
export interface PeiyangPage {
  readonly scene: Node | null;
  /** Where the paper begins on a page that brings a place of its own. */
  readonly paperY?: number;
  init(): void;
  enterInit(): void;
  onEnter(): void;
  onExit(): void;
  netResponse(cmd: number): void;
  dispose(): void;
}
