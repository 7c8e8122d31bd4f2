/*
 * Shows whether an answer was right and then hands control back through a callback. A touch and
 * the end of the countdown both call `close`, and the callback hangs on `dispose`, so `LessonPage`
 * gets its clock back either way.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { VerdictUI } from './LessonPage.ui';

/**
 * Milliseconds, as it is added to `GetServerTime`.
 */
const CLOSES_IN = 3000;

/** Whether the player stood on the right side. */
export class Verdict extends UILayer<VerdictUI> {
  /**
   * Keeps a second `dispose` from calling back again, which would start the wait for the next
   * question anew.
   */
  private isDone = false;

  private constructor(
    private readonly isRight: boolean,
    private readonly done: () => void,
  ) {
    super(VerdictUI);
  }

  static create(isRight: boolean, done: () => void): void {
    new Verdict(isRight, done).open();
  }

  override init(): void {
    super.init();
    this.ui.img_title.skin = `res/dati/rewardtitle_${this.isRight ? 'hdzq' : 'hdcw'}.png`;
    UIHelp.AddClick(this.ui.btn_box, this, this.close);
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    const words = (seconds: number) => GameUtil.format(Lang.v('dati', 'tip_close'), seconds);
    this.countDown(this.ui.lb_close, ServerTime.GetServerTime() + CLOSES_IN, words, () => this.close());
  }

  /** However it closes, the lesson goes on. */
  override dispose(): void {
    super.dispose();
    if (this.isDone) return;
    this.isDone = true;
    this.done();
  }
}
