import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/GameEnum';
import { PBroleSys } from '../../../login/PBroleSys';
import { PageView } from '../../../ui/events/PageView';
import { SysOpenMng } from '../../../ui/framework/SysOpenMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { QiYuFanBeiUI } from './QiYuFanBei.ui';

/** Encounters bring everything twice for some days. */
export class QiYuFanBei extends PageView<QiYuFanBeiUI> {
  constructor() {
    super(QiYuFanBeiUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_painting.skin = window.art('painting.jpg');
    UIHelp.AddClick(ui.btn_go, this, () => SysOpenMng.gInst().OpenSys(SysId.QIYU), [], true);
  }

  override updateTime(): void {
    const end = PBroleSys.getDynIcon(SysId.ACTIVITY_QIYUFANBEI)?.leftTime ?? 0;
    const isOver = end <= ServerTime.GetServerTimeSec();
    this.ui.lb_time.text = isOver
      ? Lang.v('activity', 'time_2')
      : ServerTime.distServerTimeStr(end) + Lang.v('common', 'lastactend');
  }

  draw(): void {
    this.updateTime();
  }
}
