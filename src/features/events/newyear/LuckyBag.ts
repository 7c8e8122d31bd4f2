/*
 * Shows the day's bag with its goods and lets the player take it. createNode sets the art and the
 * click once, while draw reads day and state from the store and can therefore run again after an
 * answer.
 */
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { LuckyBagUI } from './newyear.ui';
import { PByuandan as store } from './PByuandan';

const CELL = { w: 120, h: 120, spaceX: 24, center: true };

/** The bag of the day. */
export class LuckyBag extends PageView<LuckyBagUI> {
  constructor() {
    super(LuckyBagUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_bag.skin = window.art('thing_lucky_bag_360x360.png');
    UIHelp.AddClick(ui.btn_take, this, store.reqFuDai, [], true);
  }

  /**
   * Without info the day falls back to 1 and hasBag is false, so day 1's goods appear with the
   * taken mark and no button.
   */
  draw(): void {
    const { ui, window } = this;
    const day = store.info?.actDay ?? 1;
    ui.lb_day.text = window.text('day', day);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('yuandfudai', day, 'reward'), CELL);
    ui.btn_take.visible = ui.img_red.visible = store.hasBag();
    ui.img_taken.visible = !store.hasBag();
  }
}
