/*
 * Shows the number of a countdown, or a start picture at 0, with a sound for each; in any other
 * state it hides and plays nothing.
 */
import { UISound } from '../../../core/host/UISound';
import { GameCountUI } from './GameCount.ui';
import type { GameState } from './GameRun';

/** Shows what a `GameRun` counts. */
export class GameCount extends GameCountUI {
  constructor() {
    super();
    this.visible = false;
    this.mouseThrough = true;
  }

  update(state: GameState, count: number): void {
    this.visible = state === 'count';
    if (!this.visible) return;
    this.font_num.value = count > 0 ? String(count) : '';
    this.img_num.visible = count === 0;
    UISound.playUISound(count > 0 ? UISound.count_45 : UISound.go_46);
  }
}
