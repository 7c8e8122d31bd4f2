/*
 * Shows one quality of token as a button that reports its quality when touched. The constructor
 * sets up what depends on the quality alone, while setData may be called again whenever the
 * amount, the red dot or the selection changes. The looping effect is added once and from then on
 * only shown or hidden.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { KeZhanHelp } from './KeZhanHelp';
import { KeZhanLingItemUI } from './KeZhanLing.ui';
import type { KeZhanLingBtnVo } from './tokens';

/** A token of one quality. */
export class KeZhanLingItem extends KeZhanLingItemUI {
  constructor(quality: number, choose: (quality: number) => void) {
    super();
    XiakeHelp.setGenJobBgSkin(this.img_quality, quality);
    EffectMng.addEffect(KeZhanHelp.getResIconEfft(quality), this.sp_icon, { loop: true });
    UIHelp.AddClick(this, this, choose, [quality], true);
  }

  setData({ id, item, redStatus, openStatus }: KeZhanLingBtnVo, isSelected: boolean): void {
    this.img_icon.skin = openStatus ? KeZhanHelp.getResIconSkin(id) : KeZhanHelp.getResIconGraySkin(id);
    this.img_icon.gray = !openStatus;
    this.sp_icon.visible = this.img_sel.visible = isSelected;
    // A closed quality shows no red dot, even if redStatus is set.
    this.img_red.visible = openStatus && redStatus;
    ConsumeHelp.setConsumeLbShow(this.sp_res, item, {
      fontSize: 30,
      imgWidth: 55,
      numGreen: '#8fd29b',
      numRed: '#ce5344',
      strokeSize: 2,
      strokeColor: '#000000',
    });
  }
}
