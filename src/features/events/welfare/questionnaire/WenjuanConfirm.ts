/*
 * Sets a question into the shared yes/no prompt at a fixed text height and draws the reward's
 * items beneath it.
 */
import { Lang } from '../../../../core/text/Lang';
import { Sprite } from '../../../../engine';
import { Confirm, type ConfirmCallback, ConfirmType } from '../../../../ui/prompts/Confirm';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';

const TEXT_HEIGHT = 110;
const REWARD = { x: 360, y: 300 };

/** Asks whether to take part, and shows what it brings. */
export class WenjuanConfirm {
  static show(text: string, reward: string, caller: object, callback: ConfirmCallback): void {
    const { ui } = Confirm.show(text, caller, callback, ConfirmType.yesNo, false, undefined, undefined, [
      '',
      Lang.v('common', 'canyu'),
    ]);
    ui.pn_content.height = TEXT_HEIGHT;
    // A text 60 high starts at (110 - 60) / 2 = 25. One taller than 110 would give a negative y,
    // so it starts at 0.
    ui.lb_content.y = Math.max(0, (TEXT_HEIGHT - ui.lb_content.contentHeight) / 2);
    const goods = ui.root.addChild(new Sprite()).pos(REWARD.x, REWARD.y);
    GoodsItemMng.CreateAndUpdate(goods, reward, { center: true });
  }
}
