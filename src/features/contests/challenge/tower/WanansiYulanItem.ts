/*
 * Fills one row of the special awards; a tap on its item claims the award when it is due and
 * otherwise shows the item's tip.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { text, WanansiHelp } from './WanansiHelp';
import { WanansiYulanItemUI } from './WanansiYulan.ui';

const CELL = { w: 130, h: 130 };
/**
 * An award with this value gets no cell.
 */
const NOTHING = '0';

/** The special award of one floor. */
export class WanansiYulanItem extends WanansiYulanItemUI {
  refreshData(floor: number, index: number): void {
    const { topId, special } = PBwanansi;
    const isCleared = floor < topId;
    const isClaimed = special.includes(floor);
    // Once the last floor is cleared topId is one above the number of floors, and the rows then go
    // without their floor text.
    const isTopReached = topId > WanansiHelp.floorIds().length;
    this.lb_layer.text = isTopReached ? '' : text('layer', floor);
    this.img_cleared.visible = isCleared;
    const award = WanansiHelp.specialAward(floor);
    // Takes away the cell of an earlier fill, also when the new floor gets none.
    this.spr_item.destroyChildren();
    if (award !== NOTHING) {
      const [cell] = GoodsItemMng.CreateAndUpdate(this.spr_item, award, CELL, undefined, false);
      cell?.showEff_Ylq(isClaimed);
      cell?.showEff_Klq(isCleared && !isClaimed);
      cell?.addClick(this, () => {
        if (isCleared && !isClaimed) PBwanansi.askSpecil();
        else use('ToolsHelp')?.ShowTips(cell.goodsType, cell.goodsId);
      });
    }
    // Sent for the first row only, so that one fill of the list doesn't send it once a row.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.WanansiYulanList);
  }
}
