/*
 * Runs two clocks on the view of a dialogue: one calls `next` after the set time, the other ticks
 * each second to renew the text of the countdown. `restart` is meant for each new line and `stop`
 * for a line that must wait.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import type { Label } from '../../../../engine';
import type { UILayer } from '../../../../framework/UILayer';
import { PopAniQueueMng } from '../../../../ui/prompts/PopAniQueueMng';

const TIME_ROW = 446;
const TIME_USUALLY = 5000;
const SECOND = 1000;

/** Lets a dialogue go on by itself when nobody touches it, and counts down to that. */
export class AutoNext {
  /**
   * A missing or zero value in the table falls back to five seconds.
   */
  private readonly autoPlayT = ConstHelp.getConstNumber(TIME_ROW) || TIME_USUALLY;
  private timerId = 0;
  private cdowntime = 0;

  constructor(
    private readonly view: UILayer,
    private readonly label: Label,
    private readonly next: () => void,
  ) {
    view.every(SECOND, () => this.tick());
  }

  restart(): void {
    // Without this the timer of the last line would still run and call `next` too early.
    this.stop();
    this.timerId = this.view.after(this.autoPlayT, () => this.next());
    this.cdowntime = Math.ceil(this.autoPlayT / SECOND);
    this.countDown();
  }

  stop(): void {
    this.view.deleteBaseTimer(this.timerId);
    this.timerId = this.cdowntime = 0;
    this.countDown();
  }

  /** Nobody reads what lies under a reward. */
  private tick(): void {
    // Starts the whole time again at each tick, so a line gets its full time once the reward is
    // gone. A stopped dialogue has timer 0 and stays stopped.
    if (this.timerId > 0 && PopAniQueueMng.getInstance().getIsPlaying()) this.restart();
    else this.countDown();
  }

  /**
   * Writes first and counts down after: 4000 ms shows 4 at once and 3 a second later. At 0 and
   * below the label is empty.
   */
  private countDown(): void {
    this.label.text = this.cdowntime > 0 ? GameUtil.format(Lang.v('common', 'dsmxiayij'), this.cdowntime) : '';
    this.cdowntime--;
  }
}
