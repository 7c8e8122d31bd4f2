/*
 * Shows one window with two faces: the ladder of stages while PBsaijishilian.isHall is false, and
 * the hall of seats once it is true. Messages heard in init lead either to another request or to a
 * new choice on the ladder, while show() reads the store afresh and decides which face is visible.
 * The ladder lives from init on; the hall is built when it is first needed and is kept after that.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { view } from '../../../framework/view';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PBsaijishilian } from './PBsaijishilian';
import { SeatHall } from './SeatHall';
import { StageLadder } from './StageLadder';
import { SaijiShilianMainUI } from './trial.ui';
import { sayTrial } from './trialRows';

const RULES = 99;

/** The season's trial. Whoever has passed its stages comes into the hall, and stays there. */
export class SaijiShilianMain extends view(SaijiShilianMainUI) {
  override keepForBattle = true;
  private ladder!: StageLadder;
  private hall: SeatHall | null = null;

  override init(): void {
    super.init();
    // Has to exist before the handlers and the aim() below, which use it without a check.
    this.ladder = new StageLadder(this.ui);
    tellRules(this.ui.btn_sm, RULES);
    EventMng.instance.on(EventMng.CloseBattleResultVictory, this, this.congratulate);
    this.hear(1801, () => PBsaijishilian.call.end());
    this.hear(LOGIN, () => PBsaijishilian.askAgain());
    this.hear(4671, () => this.aim());
    this.hear(4672, () => {
      // In the hall the answer is a new request; on the ladder the choice returns to the stage
      // that can be fought now.
      if (PBsaijishilian.isHall) PBsaijishilian.askAgain();
      else this.aim();
    });
    this.shows(() => this.show());
    this.aim();
  }

  private aim(): void {
    if (!PBsaijishilian.isHall) this.ladder.aim();
  }

  private show(): void {
    const { box_stages, box_hall, lb_time } = this.ui;
    const { isHall, endTs } = PBsaijishilian;
    // At 0 or below the clock text gives way to the notice that the season is over.
    this.countDown(lb_time, endTs, (left) =>
      left > 0 ? GameUtil.format(Lang.v('saiji', 'endtime'), ServerTime.toClockDH(left)) : Lang.v('saiji', 'saijiOver'),
    );
    box_stages.visible = !isHall;
    box_hall.visible = isHall;
    if (!isHall) {
      this.ladder.show();
      return;
    }
    this.hall ??= new SeatHall(this.ui);
    this.hall.refresh();
  }

  /** The player has won a seat; he hears of it when the fight's result has closed. */
  private congratulate(): void {
    if (!PBsaijishilian.isTips) return;
    UIOpen.ConfirmYes?.(sayTrial('qydTips'));
    // Cleared once told, so closing the next victory doesn't repeat the notice unless the flag is
    // set again.
    PBsaijishilian.isTips = false;
  }
}
