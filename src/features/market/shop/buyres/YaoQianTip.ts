/*
 * Tells what a shake has won in a small notice. `show` only puts the gain in a queue; the tip is
 * built when its turn comes, which keeps quick shakes from appearing all at once. A gain whose
 * turn comes while the connection is breaking is dropped.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { NetSocket } from '../../../../core/net/NetSocket';
import { GameColor } from '../../../../core/text/GameColor';
import { AttrId } from '../../../../defs/GameEnum';
import { TipsChildKey, TipsRootHelp } from '../../../../framework/TipsRootHelp';
import type { GC_1018 } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { NoticeQueue } from '../../../../ui/prompts/NoticeQueue';
import { showGoods } from '../../../../ui/prompts/showGoods';
import { stackNotice } from '../../../../ui/prompts/stackNotice';
import { YaoQianTipUI } from './YaoQianTip.ui';

/** `rate` above 1 is a lucky shake. */
type Gain = Pick<GC_1018, 'rate' | 'copperNum'>;

/** What a shake of the money tree has brought. */
export class YaoQianTip extends YaoQianTipUI {
  private static readonly queueItem = new NoticeQueue<Gain>((gain) => {
    if (!NetSocket.isBreaking()) stackNotice(TipsRootHelp.getChild(TipsChildKey.yaoqianshu), new YaoQianTip(gain));
  });

  private constructor({ rate, copperNum }: Gain) {
    super();
    const { lb_num, img_crit } = this;
    // `copperNum` is shown as it came, with `rate` already in it: 500 at rate 3 arrives as 1500.
    showGoods(this, ItemCreateHelp.createItem(AttrId.TongBi, 0, copperNum));
    img_crit.visible = rate > 1;
    // Leaves before the table is read, so an ordinary shake needs no row in `res_crt`.
    if (rate <= 1) return;
    img_crit.skin = `res/buyres/${TableMng.v_s('res_crt', rate, 'tupid')}.png`;
    lb_num.color = GameColor.getColorScene(TableMng.v_n('res_crt', rate, 'pinz'));
  }

  static show(gain: Gain): void {
    YaoQianTip.queueItem.show(gain);
  }
}
