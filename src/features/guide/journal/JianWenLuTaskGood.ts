/*
 * Shows one received item in a box in the middle of the screen until the player confirms it. The
 * item comes as text, which is parsed for the id and type that give its name and icon; an empty
 * text shows nothing.
 */
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { TipsRootHelp } from '../../../framework/TipsRootHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { JianWenLuTaskGoodUI } from './JianWenLuTips.ui';

/** A thing that the journal has brought. */
export class JianWenLuTaskGood extends JianWenLuTaskGoodUI {
  static show(text: string): void {
    if (text) TipsRootHelp.getTipsRoot().addChild(new JianWenLuTaskGood(text));
  }

  constructor(text: string) {
    super();
    const { id, type } = ItemCreateHelp.createItemByString(text);
    const { name, iconskin } = GoodsInfoHelp.getNIQInfo(id, type);
    // Centred by hand, since the box is added straight to the tips root.
    this.pos((ScreenInfo.width - this.width) / 2, (ScreenInfo.height - this.height) / 2);
    this.img_icon.skin = iconskin;
    this.lb_name.text = name;
    UIHelp.AddClick(this.btn_ok, this, () => this.destroy(), [], true);
  }
}
