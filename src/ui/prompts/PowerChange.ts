/*
 * Announces a change of combat power on a plaque: first the old value with the signed difference,
 * then the number rolling to the new value. show() compares the given power with the present one
 * and builds a banner only when there is a change to tell; the constructor puts it on the stage
 * and sets the timers that lead to roll() and end(). A static field holds the running banner, so
 * that a newer one can replace it and inherit its turn in the pop-up queue.
 */
import { PBrole } from '../../core/data/PBrole';
import { StageLayers } from '../../core/host/StageLayers';
import { UISound } from '../../core/host/UISound';
import { GameUtil } from '../../core/text/GameUtil';
import { clock, tweens } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { NumScroll } from '../widgets/NumScroll';
import { PowerChangeUI } from './PowerChange.ui';

const GROW = 200;
/**
 * The plaque has grown by 200 ms and rests until 500; going at 1300 leaves the roll 800 ms.
 */
const ROLL_AFTER = 500;
const GONE_AFTER = 1300;
/** The layout has room for so many digits; each further one takes the width of a digit. */
const DIGITS = 6;
const DIGIT_WIDTH = 32;

/** Tells how the combat power has changed. */
export class PowerChange {
  private static sticPowerC: PowerChange | null = null;

  private readonly ui = new PowerChangeUI();

  private constructor(
    private readonly old: number,
    private readonly now: number,
    private readonly isQueued: boolean,
  ) {
    const { ui } = this;
    const change = now - old;
    ui.root_bg.y = PBrole.showPowerOffY;
    ui.fc_power.value = GameUtil.numberShowM(old);
    ui.fc_add.value = change > 0 ? `+${change}` : '';
    ui.fc_sub.value = change < 0 ? String(change) : '';
    if (change > 0) UISound.playRise(UISound.zlts_2);
    this.makeRoom();
    StageLayers.powerLayer.addChild(ui);
    tweens.from(ui.img_zqzl, { scaleX: 0.01, scaleY: 0.01 }, GROW);
    clock.once(ROLL_AFTER, ui, () => this.roll());
    clock.once(GONE_AFTER, ui, () => this.end());
  }

  static show(old: number): void {
    const running = PowerChange.sticPowerC;
    // False while the running banner holds the turn, or a call without a change would pass the
    // turn on under it.
    const isQueued = ReachTarget.isShowing('PowerChangeShow') && !running?.isQueued;
    const now = PBrole.getPower();
    if (!PBrole.showPowerAnim || now === old || old === 0) {
      if (isQueued) ReachTarget.showNextOutFb();
      return;
    }
    running?.ui.destroy();
    PowerChange.sticPowerC = new PowerChange(old, now, isQueued || Boolean(running?.isQueued));
  }

  private makeRoom(): void {
    const { img_zqzl, spr_cg } = this.ui;
    // The number rolls from one text to the other, so the longer decides: 8 characters give (8 -
    // 6) * 32 = 64 more.
    const longer = Math.max(GameUtil.numberShowM(this.old).length, GameUtil.numberShowM(this.now).length);
    const extra = Math.max(0, longer - DIGITS) * DIGIT_WIDTH;
    spr_cg.x += extra;
    img_zqzl.width += extra;
  }

  private roll(): void {
    this.ui.fc_power.value = GameUtil.numberShowM(this.now);
    NumScroll.ShowAnim(this.ui.fc_power, this.old, this.now);
  }

  private end(): void {
    this.ui.destroy();
    PowerChange.sticPowerC = null;
    if (this.isQueued) ReachTarget.showNextOutFb();
  }
}
