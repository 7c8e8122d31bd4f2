/*
 * Draws one place for weapons of a hero. Each updateData looks up the weapon worn there, keeps it
 * in info and switches between the add sign and the weapon's details, which show fills in. The
 * selection and the red mark are set for empty places as well.
 */
import { GameColor } from '../../../core/text/GameColor';
import { AttrId, QualityType } from '../../../defs/GameEnum';
import type { SbVo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { getPosRedByXkId, getPosShenBingByXkId } from './redDots';
import type { PosType } from './ShenBingConst';
import { ShenBingItemUI } from './ShenBingSys.ui';
import { getLangStr, getShenBingPz, nameOf } from './weapons';

/** One of the four places in which a hero wears a weapon. */
export class ShenBingItem extends ShenBingItemUI {
  private info: SbVo | undefined;

  constructor(readonly posCode: PosType) {
    super();
  }

  updateData(heroId: string, selected: PosType): void {
    const info = getPosShenBingByXkId(heroId, this.posCode);
    const isWorn = info !== undefined;
    this.info = info;
    this.img_add.visible = !isWorn;
    for (const node of [this.img_icon, this.img_lv, this.img_star, this.lb_name]) node.visible = isWorn;
    this.img_sel.visible = selected === this.posCode;
    // Reads the selection mark set one line above, so the order matters; the button needs both a
    // weapon and the selection.
    this.btn_up.visible = isWorn && this.img_sel.visible;
    this.img_red.visible = getPosRedByXkId(heroId, this.posCode);
    // Resets the background for an empty place, since the item may have shown a weapon before;
    // show replaces it when one is worn.
    this.img_bg.skin = CommonHelp.getQuaBgSkin2(QualityType.WHITE);
    if (info) this.show(info);
  }

  /**
   * Answers for the last updateData, so it is false until that has run.
   */
  get isYes(): boolean {
    return this.info !== undefined;
  }

  private show(info: SbVo): void {
    const quality = getShenBingPz(info.sysId, info.castLv);
    this.img_bg.skin = CommonHelp.getQuaBgSkin2(quality);
    this.img_icon.skin = GoodsInfoHelp.getNIQInfo(info.sysId, AttrId.ShenBing).iconskinbig;
    this.lb_name.text = nameOf(info);
    this.lb_name.color = GameColor.getColorScene(quality);
    this.lb_lv.text = String(info.quenching);
    // A fused weapon shows how far, in place of its stars.
    this.lb_star.text =
      info.castLv > 0 ? getLangStr('level_cast', info.castLv) : getLangStr('level_star', info.breakLv);
  }
}
