/*
 * Draws one manual as a row of the list, with either a button to choose it or a note that its type
 * is worn. A row can be drawn again for another manual, so each call of show sets all these parts
 * anew.
 */
import { TableMng } from '../../core/data/TableMng';
import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { AttrId } from '../../defs/GameEnum';
import { UIHelp } from '../../framework/UIHelp';
import type { GongFaItem } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GongFaHelp } from '../../state/manuals/GongFaHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GenGfDressItemUI } from './GenGongfaDress.ui';

/** One manual of the list for a slot. */
export class GenGfDressItem extends GenGfDressItemUI {
  private readonly goods = GoodsItem.of(this.item, { opensTips: false });

  /** A manual of a type that is worn already can't be chosen for another slot. */
  show({ id }: GongFaItem, wornTypes: readonly number[], dress: () => void): void {
    const item = ItemCreateHelp.createItem(AttrId.GongFa, id, 1);
    this.goods.UpdateByItem(item);
    this.goods.SetNumNull();
    GoodsInfoHelp.showName(this.lb_name, item);
    this.lb_des.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('xkgongfa', id, 'tihuanxs'));
    // For an occupied slot choicesFor hands over no worn types, so each of its rows gets the
    // button.
    const isTypeWorn = wornTypes.includes(GongFaHelp.getLeix(id));
    this.lb_type.visible = isTypeWorn;
    this.btn_dress.visible = !isTypeWorn;
    // The click for the manual shown before must go first, or a tap could still dress that one.
    this.btn_dress.offAll('click');
    UIHelp.AddClick(this.btn_dress, this, dress);
  }
}
