/*
 * Draws one cell of the console's list of things and runs the offered action on a tap. The cell
 * knows no command itself: refreshData gets the row's type, table and id together with a ready
 * callback.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { GoodsPrefab } from '../../defs/GameEnum';
import { UIHelp } from '../../framework/UIHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { displayFields } from './displayFields';
import { GmButtonItemNewUI } from './GmNew.ui';

const ICON = 100;

/** Something that a tap brings. */
export interface Offered {
  readonly type: number;
  readonly table: string;
  readonly id: string;
  readonly give: () => void;
}

/** A row of a table that the server gives on a tap: things, heroes, manuals, weapons. */
export class GmButtonItemNew extends GmButtonItemNewUI {
  /**
   * Made once per cell; refreshData only fills it anew.
   */
  private readonly icon = GoodsItemMng.CreateGoods(this.box_icon, GoodsPrefab.noname, false);

  refreshData({ type, table, id, give }: Offered): void {
    // Which columns hold the name and the quality depends on the table. One without a quality
    // column gets colour 0.
    const [name, quality] = displayFields(table);
    const row = TableMng.getTB<string>(table);
    this.lbl_name.text = row.v_s(id, name);
    this.lbl_name.color = GameColor.getColor(quality ? row.v_n(id, quality) : 0);
    this.icon.SetSize(ICON, ICON);
    this.icon.showNum(false);
    GoodsItemMng.UpdateGoodsItems([this.icon], [ItemCreateHelp.createItem(type, id, 1)]);
    UIHelp.AddClick(this, this, give);
  }
}
