/*
 * Counts a bar up from `skipNow` to `skipTo` and closes at the end, or as soon as the store has no
 * skip. However it closes, `dispose` tells the store, which then drops further skips until the
 * next message 4640.
 */
import { view } from '../../../framework/view';
import { text } from './GumuHelp';
import { PBgumu } from './PBgumu';
import { GumuJumpViewUI } from './tomb.ui';

const SECOND = 1000;
const BAR = 617;
const LEFT_OPEN = 600;

/** The waves that the player has beaten this week pass by, one a second. */
export class GumuJumpView extends view(GumuJumpViewUI) {
  private wave = PBgumu.skip?.skipNow ?? 0;

  override init(): void {
    super.init();
    this.tick();
    this.every(SECOND, () => this.tick());
  }

  private tick(): void {
    const { skip } = PBgumu;
    if (!skip) {
      this.close();
      return;
    }
    const { skipTo } = skip;
    const shown = Math.min(this.wave, skipTo);
    this.ui.pn_bar.width = (BAR * shown) / skipTo;
    this.ui.lb_wave.text = text('jumpTip', shown, skipTo);
    this.wave++;
    if (shown < skipTo) return;
    // 600 ms is shorter than the second between ticks, so the full bar is gone before another
    // tick.
    this.after(LEFT_OPEN, () => this.close());
  }

  override dispose(): void {
    PBgumu.closeSkip();
    super.dispose();
  }
}
