/*
 * Shows the result of a ride once: init takes it out of the store, then fills title, tip, button
 * and rewards from its own copies.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { QunxiaOverViewUI } from './dungeon.ui';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { text } from './QunxiaHelp';

/**
 * The row is centred because its sprite stands at 360, the middle of the 720 wide popup.
 */
const CELL = { w: 110, h: 110, spaceX: 16, center: true } as const;

/** How a ride has ended. */
export class QunxiaOverView extends view(QunxiaOverViewUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const { over_fb, hasPass } = PBqunxiahuicui;
    // A missing result counts as a failed ride without reward.
    const { isSucc = false, reward = '' } = over_fb ?? {};
    // The values are already in locals, so clearing the store here keeps the same result from
    // being shown again.
    PBqunxiahuicui.over_fb = null;
    // Later rides bring something, too.
    const isFirst = reward !== '' && !hasPass;
    UIHelp.AddClick(ui.btn_exit, this, this.close, [], true);
    ui.img_win.gray = !isSucc;
    ui.lb_title.text = isSucc ? '到了' : '天色已晚';
    ui.btn_exit.label = reward ? '收下' : '回去';
    if (!isSucc) ui.lb_tip.text = '没赶上，路还在，改天再来';
    else ui.lb_tip.text = text(isFirst ? 'sucTip_1' : 'sucTip_2');
    if (reward) GoodsItemMng.CreateAndUpdate(ui.sp_rewards, reward, CELL);
  }
}
