import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { GenGongfaTip } from '../manual/GenGongfaTip';
import { GenGfRHItem2UI } from './GeneralGongfaRH.ui';
import { isCovered, recipeOf } from './recipe';

/** A manual that can be made by fusion. */
export class GenGfRHItem2 extends GenGfRHItem2UI {
  private readonly goods = GoodsItem.of(this.item, { opensTips: false });

  /** `chosen` is the manual that was chosen in the window, 0 for none. */
  refreshData(manualId: number, chosen: number, choose: (manualId: number) => void): void {
    const item = ItemCreateHelp.createItem(AttrId.GongFa, manualId, 1);
    this.goods.UpdateByItem(item);
    this.goods.SetNumNull();
    this.goods.addClick(this, () => GenGongfaTip.createByTip(manualId));
    GoodsInfoHelp.showName(this.lb_name, item);
    this.lb_des.html = GongFaHelp.getDesc1(manualId);
    const isChosen = manualId === chosen;
    this.img_sel.visible = isChosen;
    this.img_red.visible = !isChosen && recipeOf(manualId).every(isCovered);
    this.btn_sel.disabled = isChosen;
    this.btn_sel.label = Lang.v('xiake', chosen === 0 ? 'fangzhi' : isChosen ? 'yixuanzhe' : 'genghuan');
    this.btn_sel.offAll('click');
    UIHelp.AddClick(this.btn_sel, this, choose, [manualId]);
  }
}
