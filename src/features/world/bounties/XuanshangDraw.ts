/*
 * Shows the reward of the hunt held in PBxuanshang.result and claims it when the view goes away.
 * The opener, init and dispose all depend on that result: without one nothing is opened, filled in
 * or claimed.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { XuanshangDrawUI } from './bounties.ui';
import { PBxuanshang } from './PBxuanshang';
import { headOf } from './XuanshangSys';
import { descriptionOf, tableOf, text } from './XuanshangUtil';

const CELLS = { w: 130, h: 130, spaceX: 16, center: true };
const KINDS = ['gerenxs', 'banghuixs'] as const;

/** What the last hunt brings; it is claimed however the view is closed. */
export class XuanshangDraw extends view(XuanshangDrawUI) {
  static override get create(): () => void {
    return () => {
      if (PBxuanshang.result) new XuanshangDraw().open();
    };
  }

  /**
   * Held from construction on, so a result that arrives while the view is open changes neither
   * what is shown nor the kind that is claimed.
   */
  private readonly hunt = PBxuanshang.result;

  override init(): void {
    super.init();
    const { hunt, ui } = this;
    UIHelp.AddClick(ui.btn_get, this, this.close, [], true);
    if (!hunt) return;
    const row = TableMng.getTB(tableOf(hunt.kind));
    ui.img_head.skin = headOf(hunt.npcId);
    ui.lb_name.text = row.v_s(hunt.row, 'name');
    ui.lb_name.color = GameColor.getColor(row.v_n(hunt.row, 'quality'));
    ui.lb_kind.text = text(KINDS[hunt.kind]);
    ui.lb_desc.text = descriptionOf(hunt.kind, hunt.row, hunt.cityId);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, row.v_s(hunt.row, 'reward'), CELLS);
  }

  override dispose(): void {
    // The button just closes the view, and the claim is sent here. The isdelete check keeps a view
    // that is already deleted from claiming again.
    if (!this.isdelete && this.hunt) PBxuanshang.claim(this.hunt.kind);
    super.dispose();
  }
}
