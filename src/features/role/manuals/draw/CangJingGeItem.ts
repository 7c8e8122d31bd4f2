/*
 * Shows one drawn thing in two steps: `setData` fills the card and hides it, then `showGo` plays
 * the effect for its quality and uncovers it. The order matters, because `showGo` relies on the
 * quality that `setData` stored.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { clock, tweens } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { ZhaoMuItem } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { CangJingGeItemUI } from './CangJingGe.ui';
import { CangJingGeHelp } from './CangJingGeHelp';

const SHOWN_AFTER = 200;

/** One drawn thing, hidden until it is revealed. */
export class CangJingGeItem extends CangJingGeItemUI {
  /**
   * Wraps the `item` child that the base class has already built; the page later passes this to
   * the flight into the bag.
   */
  readonly goods = GoodsItem.of(this.item, { opensTips: false });
  private quality = 0;

  setData({ type, id, num }: ZhaoMuItem): void {
    this.goods.SetHideMix(1);
    this.goods.UpdateByItem(ItemCreateHelp.createItem(type, id, num));
    this.quality = GoodsInfoHelp.getNIQInfo(id, TableMng.v_n('zhaomuqz', id, 'type')).quality;
    this.lb_name.text = TableMng.v_s('zhaomuqz', id, 'name');
    this.lb_name.color = GameColor.getColorScene(this.quality);
    this.sp_card.visible = false;
  }

  showGo(): void {
    const effect = CangJingGeHelp.getPzGoEffId2(this.quality);
    // A quality without an effect gives 0, and the card then appears without one after the same
    // 200 ms.
    if (effect) EffectMng.addEffect(effect, this.sp_eff);
    clock.once(SHOWN_AFTER, this, () => {
      this.sp_card.visible = true;
      tweens.from(this.lb_name, { alpha: 0.1 }, 100);
    });
  }
}
