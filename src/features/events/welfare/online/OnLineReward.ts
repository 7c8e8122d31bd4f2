/*
 * Lists the presents for staying online and counts down to the next one. show reads the time from
 * OnLineHelp, starts the countdown and fills the rows, for which boxOffer works out name, reward
 * and claim state. The countdown is handed show as well, so that it can draw everything anew.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { Claim } from '../../../../defs/Claim';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBroleSys } from '../../../../login/PBroleSys';
import { OnLineHelp } from '../../../../state/welfare/OnLineHelp';
import { type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { OnLineRewardUI } from './OnLineReward.ui';

const MINUTE = 60;

/** The presents for staying online. */
export class OnLineReward extends view(OnLineRewardUI) {
  override init(): void {
    super.init();
    this.shows(() => this.show());
  }

  private show(): void {
    const time = OnLineHelp.mainBtnTime();
    const next = (left: number) =>
      left > 0 ? GameUtil.format(Lang.v('activity', 'online_next'), ServerTime.distServerTimeStr(time)) : '';
    this.countDown(this.ui.lb_time, time, next, () => this.show());
    UIHelp.fillList(this.ui.list_items, OfferRow, TableMng.getTB('onlinejl').aIds.map(Number).map(boxOffer));
  }
}

/** Each claim starts the clock anew, so only the next present can be ready. */
function boxOffer(box: number, index: number): Offer {
  // Until the online data has arrived, no box counts as taken.
  const isTaken = PBroleSys.onlineReward?.getIds.includes(box) ?? false;
  const isNext = box === OnLineHelp.getId();
  // The table holds seconds, so 600 is shown as 10 minutes.
  const minutes = TableMng.v_n('onlinejl', box, 'onlinetime') / MINUTE;
  // A taken box is done whatever the clock says. The next one is ready once getRewardStat agrees,
  // and the others stay locked with the waiting label.
  return {
    name: GameUtil.format(Lang.v('activity', index === 0 ? 'online_row' : 'online_more'), minutes),
    rewards: TableMng.v_s('onlinejl', box, 'reward'),
    claim: isTaken ? Claim.done : isNext && OnLineHelp.getRewardStat(box) ? Claim.ready : Claim.locked,
    ...(!isNext && { label: Lang.v('activity', 'online_wait') }),
    press: () => PBroleSys.reqOnline(box),
  };
}
