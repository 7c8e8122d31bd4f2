/*
 * Shows the attribute totals of the current pet in two lists, split by the column `leix` of table
 * `xiakesx`, and the main skill once the spirit has an active level. `init` reads the totals once
 * from `getAttrValues` and turns them into lines. Which parts are visible has to be settled before
 * the lists are sized, because the lowest visible list takes up the space that is left.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { UIHelp } from '../../../../../framework/UIHelp';
import { view } from '../../../../../framework/view';
import { GenShuxTip } from '../../../heroes/tip/GenShuxTip';
import { getCurInfo } from '../petGrowth';
import { PetLZAttItemUI, PetLZAttShowUI } from './PetLingZhi.ui';
import { getAttrValues } from './PetLingZhiHelp';
import { showSpiritSkill, valueText } from './spiritTexts';

enum LineKind {
  basic = 1,
  advanced = 2,
}

interface Line {
  /** Of table `xiakesx`. */
  readonly row: number;
  readonly attribute: number;
  readonly value: number;
}

class PetLZAttItem extends PetLZAttItemUI {
  refreshData({ row, attribute, value }: Line): void {
    this.lbl_des.text = TableMng.v_s('attrdefine', attribute, 'name');
    this.lbl_num.text = valueText(attribute, value);
    UIHelp.AddClick(this.img_bg, this, () => GenShuxTip.create(this.img_bg, row));
  }
}

/** Without a skill the attributes may reach down to here. */
const PAPER_END = 820;

/** All attributes that the pet gives, and its skill. */
export class PetLZAttShow extends view(PetLZAttShowUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const values = getAttrValues();
    const rows = TableMng.getTB('xiakesx');
    // An attribute that is absent from the totals counts as 0, and lines of 0 are dropped.
    const linesOf = (kind: LineKind): Line[] =>
      rows.aIds
        .filter((id) => rows.v_n(id, 'leix') === kind)
        .map((id) => ({ row: Number(id), attribute: rows.v_n(id, 'sux') }))
        .map(({ row, attribute }) => ({ row, attribute, value: values.get(attribute) ?? 0 }))
        .filter(({ value }) => value !== 0);
    const advanced = linesOf(LineKind.advanced);
    UIHelp.fillList(ui.list_sx1, PetLZAttItem, linesOf(LineKind.basic));
    UIHelp.fillList(ui.list_sx2, PetLZAttItem, advanced);
    const { gjSp, list_sx1, list_sx2 } = ui;
    gjSp.visible = list_sx2.visible = advanced.length > 0;
    ui.skillSp.visible = (getCurInfo()?.gnosis ?? 0) > 0;
    // The last list has the rest of the paper, which ends with its rows.
    const end = ui.skillSp.visible ? list_sx2.y + list_sx2.height : PAPER_END;
    const last = list_sx2.visible ? list_sx2 : list_sx1;
    // With the layout's numbers, `list_sx2` starts at 386 and gets 820 - 386 = 434 without a
    // skill; with one it keeps its 290. If it is hidden, its lower edge at 676 still counts:
    // `list_sx1`, from 170, gets 506 beside a skill and 650 without.
    last.height = end - last.y;
    if (ui.skillSp.visible) showSpiritSkill(ui);
  }
}
