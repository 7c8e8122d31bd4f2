/*
 * Shows the page for doubled encounters: a guest on a stage, the time that remains, and a button
 * that opens the encounters themselves. createNode sets up the picture and the click once, while
 * draw has nothing to refresh but the time line.
 */
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PageView } from '../../../kits/events/PageView';
import { PBroleSys } from '../../../login/PBroleSys';
import { QiYuFanBeiUI } from './QiYuFanBei.ui';

const GUEST = { model: 1000209, scale: 0.8 };

/** Encounters bring everything twice for some days. */
export class QiYuFanBei extends PageView<QiYuFanBeiUI> {
  constructor() {
    super(QiYuFanBeiUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setStage(ui.img_stage);
    SkeletonMng.addXiaKeZS(GUEST.model, ui.spr_guest, 0, 0, GUEST.scale);
    UIHelp.AddClick(ui.btn_go, this, () => SysOpenMng.gInst().OpenSys(SysId.QIYU), [], true);
  }

  override updateTime(): void {
    // Despite its name, leftTime is compared with the server's clock, so it is a moment in seconds
    // and not a duration. A missing icon gives 0, which reads as over.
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
