import { ScreenAdapt } from '../../../../core/host/ScreenAdapt';
import { AttrId, SysId } from '../../../../defs/GameEnum';
import { ActivityChildBase } from '../../../../ui/activity/ActivityChildBase';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { PBzhigou } from './PBzhigou';
import { ZhiGouUI } from './ZhiGou.ui';
import { zhiGouEntries } from './ZhiGouEntry';
import { ZhiGouItem } from './ZhiGouItem';

const NEW_DAY = 1021;

/** Packs that are bought directly. */
export class ZhiGou extends ActivityChildBase<ZhiGouUI> {
  override funId = SysId.ACTIVITY_TEHUI;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/recharge/zhigou/title_thlb.png';
  override tabSkin = 'res/recharge/tab_thlb.png';

  constructor() {
    super(ZhiGouUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear(NEW_DAY, () => PBzhigou.askPref());
    this.hear(4331, () => {
      this.isNet = true;
    });
    this.hear([4331, 4332, 4333], () => {
      if (this.isNet) UIHelp.fillList(this.ui.lst_items, ZhiGouItem, zhiGouEntries());
    });
  }

  override updateInfo(): void {
    ScreenAdapt.topListAndBg(this.ui.lst_items, this.ui.img_bg);
    PBzhigou.askPref();
  }

  override updateTime(): void {
    for (const cell of this.ui.lst_items.cells) if (cell instanceof ZhiGouItem) cell.updateTimer();
  }
}
