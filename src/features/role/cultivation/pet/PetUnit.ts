/*
 * Shows one cost item as a cell with its name and "held/needed", and offers a button towards more
 * of it while the player holds too little. The constructor does everything from one reading of the
 * held number, so a changed number needs a new unit.
 */
import { use } from '../../../../core/data/registry/helpers';
import { HtmlText } from '../../../../core/text/HtmlText';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PetUnitUI } from './PetMain.ui';

const CELL = 116;
const COLORS = { enough: '#0b8940', lack: '#ce5344', need: '#575047' };

/** A thing that the next step costs, with a way to more of it. */
export class PetUnit extends PetUnitUI {
  constructor(item: Item) {
    super();
    const held = CommonHelp.getItemOrPropNum(item.type, item.id);
    const isEnough = held >= item.num;
    const cell = GoodsItemMng.CreateGoods(this.spr_item, GoodsPrefab.noname);
    cell.UpdateByItem(item);
    cell.showNum(false);
    cell.SetSize(CELL, CELL);
    GoodsInfoHelp.showName(this.lb_name, item);
    // Holding exactly the needed number is enough. With 3 of 5, the "3" takes the lack colour,
    // "/5" keeps its own, and btn_add shows.
    const color = isEnough ? COLORS.enough : COLORS.lack;
    this.lb_num.html = HtmlText.font(held, color) + HtmlText.font(`/${item.num}`, COLORS.need);
    this.btn_add.visible = !isEnough;
    UIHelp.AddClick(this.btn_add, this, () => use('ToolsHelp')?.GetLocal(item.type, item.id), [], true);
  }
}
