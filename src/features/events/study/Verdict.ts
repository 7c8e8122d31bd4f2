import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { VerdictUI } from './LessonPage.ui';

const SECOND = 1000;
const CLOSES_IN = 3;

/** Whether the player stood on the right side. */
export class Verdict extends UILayer<VerdictUI> {
  private left = CLOSES_IN;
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
    this.showTime();
    this.every(SECOND, () => this.tick());
  }

  private showTime(): void {
    this.ui.lb_close.text = GameUtil.format(Lang.v('dati', 'tip_close'), this.left);
  }

  private tick(): void {
    this.left--;
    if (this.left > 0) this.showTime();
    else this.close();
  }

  /** However it closes, the lesson goes on. */
  override dispose(): void {
    super.dispose();
    if (this.isDone) return;
    this.isDone = true;
    this.done();
  }
}
