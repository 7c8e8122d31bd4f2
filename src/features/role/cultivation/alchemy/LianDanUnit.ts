/*
 * Shows what a recipe asks for: a goods cell for each material, with the number held against the
 * number needed. `showMaterials` fills a row and hands the units back, so that a caller can keep
 * them and call `updateNum` when the number of pills changes. They last until the next call for
 * the same row, which destroys them.
 */
import { use } from '../../../../core/data/registry/helpers';
import { HtmlText } from '../../../../core/text/HtmlText';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import type { Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { LianDanUnitUI } from './LianDan.ui';

const CELL = 100;
const PITCH = 146;
const COLORS = { enough: '#0b8940', lack: '#ce5344', need: '#45516b' };

/** A material: how much of it there is, and how much the pills need. */
export class LianDanUnit extends LianDanUnitUI {
  constructor(
    private readonly item: Item,
    private readonly isWanted: boolean,
  ) {
    super();
    const cell = GoodsItemMng.CreateGoods(this.spr_item, GoodsPrefab.noname);
    cell.UpdateByItem(item);
    cell.showNum(false);
    cell.SetSize(CELL, CELL);
    // The helper is looked up at the touch; if none is registered, the touch does nothing.
    UIHelp.AddClick(this.btn_add, this, () => use('ToolsHelp')?.GetLocal(item.type, item.id), [], true);
    this.updateNum(1);
  }

  updateNum(pills: number): void {
    const { type, id, num } = this.item;
    // `num` is the cost of one pill. With 10 held, 5 each and 2 pills, 10 < 10 is false and
    // nothing is lacking; a third pill needs 15 and turns the number red.
    const held = CommonHelp.getItemOrPropNum(type, id);
    const lacks = held < num * pills;
    this.btn_add.visible = lacks;
    this.img_red.visible = lacks && this.isWanted;
    this.lb_use.html =
      HtmlText.font(held, lacks ? COLORS.lack : COLORS.enough) + HtmlText.font(`/${num * pills}`, COLORS.need);
  }
}

/** Shows the materials side by side, around the middle of `row`. */
export function showMaterials(row: Node, materials: readonly Item[], isWanted = false): LianDanUnit[] {
  row.destroyChildren();
  return materials.map((item, index) => {
    const unit = row.addChild(new LianDanUnit(item, isWanted));
    // Three units stand at -211, -65 and 81, two at -138 and 8, so the middle of the row is always
    // at x 0.
    unit.x = (index - (materials.length - 1) / 2) * PITCH - unit.width / 2;
    return unit;
  });
}
