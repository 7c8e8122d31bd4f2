/*
 * Lists the rewards of the war, one row for each id of table qinglufjiangli and in the table's
 * order. The list hands a row nothing but its id; the row looks up its title and both sets of
 * goods itself.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { JiangHuBigAwardItemUI, JiangHuBigAwardUI } from './bigwar.ui';

const AWARD = { w: 112, h: 112, spaceX: 10 };

class AwardRow extends JiangHuBigAwardItemUI {
  refreshData(id: string | number): void {
    const table = TableMng.getTB('qinglufjiangli');
    this.lb_title.text = GameUtil.format(Lang.v('jianghubigwar', 'title_0'), table.v_s(id, 'paim'));
    // A row may be refreshed with another id, so goods left from an earlier one are removed before
    // new ones are put in.
    this.sp_good1.destroyChildren();
    this.sp_good2.destroyChildren();
    GoodsItemMng.CreateAndUpdate(this.sp_good1, table.v_s(id, 'bangzjl'), AWARD);
    GoodsItemMng.CreateAndUpdate(this.sp_good2, table.v_s(id, 'chengyjl'), AWARD);
  }
}

/** What each place brings to leaders and members. */
export class JiangHuBigAward extends view(JiangHuBigAwardUI) {
  override init(): void {
    super.init();
    UIHelp.fillList(this.ui.list_item, AwardRow, TableMng.getTB('qinglufjiangli').aIds);
  }
}
