import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { leadToCities } from '../../../kits/map/cityLinks';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import type { JiangHuWarLaiXiUI, JiangHuWarOrderUI } from './WarNotices.ui';

const CELL = { w: 100, h: 100, spaceX: 13, center: true };

/** Enemies in some cities: what it is about, where, and what driving them off brings. */
export abstract class WarNotice<UI extends JiangHuWarOrderUI | JiangHuWarLaiXiUI> extends UILayer<UI> {
  protected abstract city(): number;

  /** `text` is the row with title and message, joined by "_". */
  protected show(text: number, cities: string, rewards: string, showCounts = true): void {
    const { ui } = this;
    const [title = '', message = ''] = TableMng.v_s('shuoming', text, 'name').split('_');
    ui.lb_title.text = title;
    ui.lb_msg.html = message;
    ui.lb_tip.html = cities;
    leadToCities(ui.lb_tip);
    if (rewards) GoodsItemMng.CreateAndUpdate(ui.sp_good, rewards, { ...CELL, isShowNum: showCounts });
    UIHelp.AddClick(ui.btn_ok, this, () => UIOpen.JiangHuSysShow?.(this.city(), true), [], true);
  }
}
