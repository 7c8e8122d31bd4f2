/*
 * Shows the rewards a cart of the current level can bring and marks the one its present goods have
 * reached. The window takes goods and level from PBbanghuiyunbiao, and BangHuiYunBiaoHelp turns
 * them into the reached id and the list of ids. Each id then fills an AwardRow from the table
 * jiesuanjl. Drawing is handed to shows, and a draw works everything out again from the store.
 */
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { EscortAwardRowUI, EscortAwardUI } from './escort.ui';
import { PBbanghuiyunbiao } from './PBbanghuiyunbiao';

const CELL = { w: 104, h: 104, spaceX: 14 };

class AwardRow extends EscortAwardRowUI {
  refreshData({ id, isReached }: { readonly id: number; readonly isReached: boolean }): void {
    this.lb_exp.text = `${Lang.v('banghuiyunbiao', 'msg_17')}${TableMng.v_s('jiesuanjl', id, 'shouyiqj')}`;
    this.img_status.visible = isReached;
    this.sp_goods.destroyChildren();
    GoodsItemMng.CreateAndUpdate(this.sp_goods, TableMng.v_s('jiesuanjl', id, 'jiesuanjl'), CELL);
  }
}

/** What the goods on the cart bring at the end. */
export class EscortAward extends view(EscortAwardUI) {
  override init(): void {
    super.init();
    // Robbers may take goods meanwhile.
    this.shows(() => this.draw());
  }

  private draw(): void {
    const goods = PBbanghuiyunbiao.getAwardExp();
    const level = PBbanghuiyunbiao.ybData?.lv ?? 0;
    const reached = BangHuiYunBiaoHelp.getCarSy(level, goods);
    // With no reached id the list is emptied rather than shown without a mark.
    const rows = reached === undefined ? [] : BangHuiYunBiaoHelp.getCarSyList(level);
    this.ui.lb_num.text = `${Lang.v('banghuiyunbiao', 'msg_19')}${goods}`;
    const shown = rows.map((id) => ({ id, isReached: id === reached }));
    UIHelp.fillList(this.ui.list_item, AwardRow, shown);
  }
}
