import type { Node } from '../../../engine';
import { ScreenScript } from './ScreenScript';

class Follower extends ScreenScript {
  constructor(private readonly place: () => void) {
    super();
  }

  protected override fit(): void {
    this.place();
  }
}

/** Runs `place` now and at each change of the screen, as long as the node lives: for what no layout can say. */
export function followScreen(node: Node, place: () => void): void {
  node.addScript(new Follower(place));
}
