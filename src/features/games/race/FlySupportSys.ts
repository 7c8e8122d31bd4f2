/*
 * Lists the runners with the bets on them, a note above and the limits below. On each run, fill
 * reads PBflyrace afresh and works out once whether another runner may be backed, then gives that
 * answer to all rows along with their own info.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { FlySupportSysUI } from './bets.ui';
import { FlyRaceHelp } from './FlyRaceHelp';
import { FlySupportItem, stock } from './FlySupportItem';
import { PBflyrace } from './PBflyrace';

/** How the bets work, or why there are none: too late for this race, or no feathers. */
function note(): string {
  // Comes first: once the betting is over, what the player holds no longer matters.
  if (!FlyRaceHelp.isBetting()) return '这一场不收注了，等下一场。';
  if (stock() > 0) return '谁头一个落地，押他的按赔率领羽毛。';
  // Both are in seconds, and the very second of rewardTs already counts as ready.
  const isReady = PBflyrace.rewardTs <= ServerTime.GetServerTimeSec();
  return isReady ? '手上没有羽毛。左下角的箱子里还有，先去领。' : '手上没有羽毛，等箱子再装满。';
}

/** Who runs, and the bets on them. */
export class FlySupportSys extends view(FlySupportSysUI) {
  override init(): void {
    super.init();
    this.shows(() => this.fill());
  }

  private fill(): void {
    const { betInfos } = PBflyrace;
    // Counts runners, not bets: 30, 0 and 5 bets make 2 backed runners.
    const backed = betInfos.filter(({ betCnt }) => betCnt > 0).length;
    const isFull = backed >= FlyRaceHelp.mostRunners;
    UIHelp.fillList(
      this.ui.list_item,
      FlySupportItem,
      betInfos.map((info) => ({ info, isFull })),
    );
    this.ui.lb_note.text = note();
    this.ui.lb_own.text = GameUtil.format(Lang.v('flyrace', 'limits'), FlyRaceHelp.mostRunners, FlyRaceHelp.mostOnOne);
  }
}
