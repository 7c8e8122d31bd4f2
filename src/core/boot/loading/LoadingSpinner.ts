/*
 * Puts an empty sprite on the parent at once and gives it the turning picture a second later, so
 * that a quick load shows nothing. It ends when the owner calls dispose, or by itself five seconds
 * after the picture came.
 */
import { Image, type Node, Sprite } from '../../../engine';
import { ScreenInfo } from '../../host/ScreenInfo';
import { TimerMgr } from '../../time/TimerMgr';

const SHOW_AFTER = 1000;
const SHOW_AT_MOST = 5000;
const DEGREES_PER_RUN = 5;

/** The small turning picture over a view that takes more than a second to load. */
export class LoadingSpinner {
  private rootSpt: Sprite | null = new Sprite();
  private rollTimerId = 0;

  static Show(parent: Node): LoadingSpinner {
    const spinner = new LoadingSpinner();
    spinner.wait(parent);
    return spinner;
  }

  dispose(): void {
    TimerMgr.RemoveTimer(this.rollTimerId);
    // The owner and the time limit may both get here; the null root keeps it from being destroyed
    // twice.
    this.rootSpt?.destroy();
    this.rootSpt = null;
  }

  private wait(parent: Node): void {
    if (!this.rootSpt) return;
    this.rootSpt.pos(ScreenInfo.width / 2, ScreenInfo.height / 2);
    parent.addChild(this.rootSpt);
    TimerMgr.AddTimer(SHOW_AFTER, 1, this, this.turn);
  }

  private turn(): void {
    // The first timer isn't removed by dispose, so it may find the root gone.
    if (!this.rootSpt || this.rootSpt.destroyed) return;
    const image = new Image('res/loading/loading_juhua.png');
    image.anchorX = image.anchorY = 0.5;
    this.rootSpt.addChild(image);
    this.rollTimerId = TimerMgr.AddTimer(1, -1, this, () => {
      image.rotation += DEGREES_PER_RUN;
    });
    TimerMgr.AddTimer(SHOW_AT_MOST, 1, this, this.dispose);
  }
}
