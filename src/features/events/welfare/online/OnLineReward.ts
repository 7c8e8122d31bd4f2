import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { PBroleSys } from '../../../../login/PBroleSys';
import { OnLineHelp } from '../../../../state/welfare/OnLineHelp';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { view } from '../../../../ui/framework/view';
import { ClaimRow, ClaimStatus } from '../../../../ui/widgets/ClaimRow';
import { OnLineRewardUI } from './OnLineReward.ui';

const MINUTE = 60;

class OnLineRewardItem extends ClaimRow {
  private box = 0;

  refreshData(box: number): void {
    this.box = box;
    const minutes = TableMng.v_n('onlinejl', box, 'onlinetime') / MINUTE;
    const isTaken = PBroleSys.onlineReward?.getIds.includes(box) ?? false;
    const status = OnLineHelp.getRewardStat(box) ? ClaimStatus.canGet : ClaimStatus.open;
    const text = GameUtil.format(Lang.v('activity', 'online_row'), minutes);
    this.show(text, TableMng.v_s('onlinejl', box, 'reward'), isTaken ? ClaimStatus.received : status);
  }

  protected override claim(): void {
    PBroleSys.reqOnline(this.box);
  }
}

/** The presents for staying online. */
export class OnLineReward extends view(OnLineRewardUI) {
  override init(): void {
    super.init();
    this.hear(1037, () => this.tick());
    this.tick();
    this.every(1000, () => this.tick());
  }

  private tick(): void {
    const time = OnLineHelp.mainBtnTime();
    const isWaiting = time > ServerTime.GetServerTimeSec();
    const left = isWaiting ? ServerTime.distServerTimeStr(time) : '';
    this.ui.lb_time.text = isWaiting ? GameUtil.format(Lang.v('activity', 'online_next'), left) : '';
    UIHelp.fillList(this.ui.list_items, OnLineRewardItem, TableMng.getTB('onlinejl').aIds.map(Number));
  }
}
