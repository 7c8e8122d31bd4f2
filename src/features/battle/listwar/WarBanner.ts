/*
 * Fills the war area of the battle view with one line of text for the time between fights. The
 * cases are tried in order: a begin time still ahead gives a countdown, a queue without attackers
 * gives peace, and a record with a result gives the winner. If none applies, the area is left
 * cleared. A banner that is put up hands its own removal to the run of the fight.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { tweens } from '../../../engine';
import { activeListWar } from '../../../kits/wars/ListWar';
import { SideType } from '../../../state/battle/battleTypes';
import { BattleFlowMng } from '../BattleFlowMng';
import { BattleMng } from '../fight/BattleMng';
import { WarBannerUI } from './WarBanner.ui';

/** Below what works on the line-ups. */
const Y = 262;
const WON = '#f0ddac';
const LAND = 160;

/** What goes on when nobody fights: when it begins, that there is peace, or who has won. It goes with the next fight. */
export class WarBanner extends WarBannerUI {
  static show(): void {
    const view = BattleFlowMng.gInst().battleView;
    const queue = activeListWar()?.queue;
    if (!view || !queue) return;
    const { record, run } = BattleMng.gInst().fight;
    view.ui.sprCitywarUI.destroyChildren();
    const banner = new WarBanner();
    if (ServerTime.changeTime(queue.begins) > ServerTime.GetServerTime()) {
      const begins = (seconds: number) =>
        GameUtil.format(Lang.v('jianghuwar', 'statuslefttime'), ServerTime.toClockDH(seconds));
      // The formatter is handed over with the label, so that each remaining time gets the same
      // sentence around it.
      view.countDown(banner.lb_text, queue.begins, begins);
    } else if (queue.lengths?.atkNum === 0) banner.lb_text.text = Lang.v('jianghuwar', 'statuspeace');
    else if (record.result) banner.stamp(record.winner === SideType.ATK ? 'statusatk' : 'statusdef');
    else return;
    // Half the width to the left puts the middle of the banner on the parent's origin: 620 wide
    // gives x = -310.
    view.ui.sprCitywarUI.addChild(banner).pos(-banner.width / 2, Y);
    run.hold(() => banner.destroy());
  }

  private stamp(key: 'statusatk' | 'statusdef'): void {
    this.lb_text.text = Lang.v('jianghuwar', key);
    this.lb_text.color = WON;
    this.alpha = 0;
    tweens.to(this, { alpha: 1 }, LAND);
  }
}
