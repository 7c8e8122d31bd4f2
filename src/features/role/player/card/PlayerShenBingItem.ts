/*
 * Shows one weapon slot as an item cell with stars below it, and opens a tip on click. refreshData
 * keeps the weapon that showTip reads at the moment of the click, so the single listener from the
 * constructor serves every later refresh.
 */
import { use } from '../../../../core/data/registry/helpers';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { create, type XiaKeShenBing } from '../../../../proto';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { PlayerShenBingItemUI } from './PlayerShenBingItem.ui';

/** A divine weapon of another player's hero; an empty slot stays an empty cell. */
export class PlayerShenBingItem extends PlayerShenBingItemUI {
  /**
   * The cell opens no tips of its own; the click on the whole item does that through showTip.
   */
  private readonly cell = GoodsItem.of(this.item, { opensTips: false });
  private weapon: XiaKeShenBing | undefined;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.showTip);
  }

  refreshData(weapon: XiaKeShenBing | undefined): void {
    // A weapon with id 0 counts as none, so later checks need only ask whether there is a weapon.
    this.weapon = weapon?.id ? weapon : undefined;
    this.lb_star.text = this.weapon ? '★'.repeat(this.weapon.tpLv) : '';
    if (!this.weapon) {
      this.cell.ShowByNull();
      return;
    }
    this.cell.UpdateByItem(create('Item', { type: AttrId.ShenBing, id: this.weapon.id }));
    // A clLv of 5 reads "+5"; at 0 the text is emptied, which also clears what an earlier weapon
    // left.
    this.cell.SetNumByStr(this.weapon.clLv > 0 ? `+${this.weapon.clLv}` : '');
  }

  private showTip(): void {
    const { weapon } = this;
    if (!weapon) return;
    use('ShenBingTip')?.createOther(weapon.id, weapon.clLv, weapon.tpLv, weapon.xilianIds, weapon.rongzhuLv);
  }
}
