/*
 * Lists the rows of the table theone_reward in the order of its ids, with name and goods.
 */
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { RankHelp } from '../../../state/rank/RankHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { TheOneRwardItemUI, TheOneRwardUI } from './tournament.ui';

const CELL = { w: 104, h: 104, spaceX: 10, center: false };
const WITH_BADGE = 2;

class TheOneRwardItem extends TheOneRwardItemUI {
  refreshData(id: number): void {
    // Ids 1 and 2 carry a badge. For the others the picture is hidden and no skin is looked up.
    this.img_rank.visible = id <= WITH_BADGE;
    if (id <= WITH_BADGE) this.img_rank.skin = RankHelp.getRankRes(id);
    this.lb_name.text = TableMng.v_s('theone_reward', id, 'name');
    // Clears the goods of an earlier filling, which would otherwise remain beneath the new ones.
    this.spr_goods.destroyChildren();
    GoodsItemMng.CreateAndUpdate(this.spr_goods, TableMng.v_s('theone_reward', id, 'reward'), CELL);
  }
}

/** What each result brings at the end. */
export class TheOneRward extends view(TheOneRwardUI) {
  override init(): void {
    super.init();
    // The ids are turned into numbers because the row compares them with WITH_BADGE.
    UIHelp.fillList(this.ui.lst_rewards, TheOneRwardItem, TableMng.getTB('theone_reward').aIds.map(Number));
  }
}
