/*
 * Shows the price of one slot for relics and starts its opening. The price comes from the slot's
 * table row, and it is read when the window is filled and again on the tap, so the decision rests
 * on what the player owns at that moment. The slot number serves the price only: unlockCP is
 * called without it.
 */
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { CommonHelp } from '../../../state/CommonHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { lackText } from '../../../ui/widgets/goodsTexts';
import { PByongchuang } from './PByongchuang';
import { priceOfSlot } from './relics';
import { YongChgUnlockUI } from './relics.ui';

const LACK = '#b33b2b';
const ICON_GAP = 10;

/** What the next slot for relics costs. */
export class YongChgUnlock extends UILayer<YongChgUnlockUI> {
  private constructor(private readonly slot: number) {
    super(YongChgUnlockUI);
  }

  static create(slot: number): void {
    new YongChgUnlock(slot).open();
  }

  override init(): void {
    super.init();
    const { img_gold, lb_yb, btn_ok, root } = this.ui;
    const price = priceOfSlot(this.slot);
    img_gold.skin = ConsumeHelp.getItemInfo(price).iconskin;
    lb_yb.text = String(price.num);
    if (!CommonHelp.checkPropEnough(price)) lb_yb.color = LACK;
    // Icon, gap and number are centred as one group, so the text must be set before its width is
    // read. With a root of 600, an icon of 50 and text of 90, the icon starts at (600 - 50 - 10 -
    // 90) / 2 = 225 and the number at 285.
    img_gold.x = (root.width - img_gold.width - ICON_GAP - lb_yb.textWidth) / 2;
    lb_yb.x = img_gold.x + img_gold.width + ICON_GAP;
    UIHelp.AddClick(btn_ok, this, this.unlock, [], true);
  }

  private unlock(): void {
    const price = priceOfSlot(this.slot);
    if (!CommonHelp.checkPropEnough(price)) {
      say(lackText(price));
      return;
    }
    PByongchuang.unlockCP();
    this.close();
  }
}
