/*
 * Turns a hero's id into a filled cell that opens the hero's tip when clicked. FubenYGTips creates
 * the cells and calls setData once for each.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { FuBenXiakeItemUI } from './FubenYGTips.ui';

/** A hero whom the campaign brings. */
export class FuBenXiakeItem extends FuBenXiakeItemUI {
  setData(heroId: number): void {
    // This one value picks the ground, the ground of img_zhiye and the picture in img_zizhi, so
    // the three agree.
    const quality = TableMng.v_n('xiake', heroId, 'pinzhi');
    XiakeHelp.setPinZhiBgName(this.img_bg, quality);
    XiakeHelp.setGenZhiyeBgSkin(this.img_zhiyeBg, heroId, quality);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, heroId, 3);
    XiakeHelp.setGenZizhiSkin(this.img_zizhi, quality);
    this.img_icon.skin = GoodsInfoHelp.getNIQInfo(heroId, AttrId.General).iconskin;
    this.lb_name.text = TableMng.v_s('xiake', heroId, 'name');
    // Until an opener is registered under GeneralTipShow, a click does nothing.
    UIHelp.AddClick(this.btn_ok, this, () => UIOpen.GeneralTipShow?.(heroId));
  }
}
