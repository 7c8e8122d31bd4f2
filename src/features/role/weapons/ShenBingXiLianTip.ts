/*
 * Lists the refinable attributes of red quality or higher. On opening, the window filters and
 * sorts the ids of the table `shenbinxl` and hands them to a list, whose rows turn an id into
 * coloured text.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { QualityType } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ShenBingXiLianTipItemUI, ShenBingXiLianTipUI } from './ShenBingTips.ui';
import { getLangStr, getXiLianAttrMsgToTip, getXiLianAttrPz, getXiLianSkillBelong } from './weapons';

class ShenBingXiLianTipItem extends ShenBingXiLianTipItemUI {
  refreshData(id: number): void {
    // 0 means that the attribute isn't tied to a position, and the name then gets no suffix.
    const position = getXiLianSkillBelong(id);
    const only = position ? GameUtil.format(getLangStr('xl_one'), getLangStr(`pos_${position}`)) : '';
    this.lb_name.color = GameColor.getColor(getXiLianAttrPz(id));
    this.lb_name.html = getXiLianAttrMsgToTip(id) + only;
  }
}

/** The best attributes that refining can bring; those of a single position first. */
export class ShenBingXiLianTip extends view(ShenBingXiLianTipUI) {
  override init(): void {
    super.init();
    const ids = TableMng.getTB('shenbinxl').aIds.map(Number);
    const best = ids.filter((id) => getXiLianAttrPz(id) >= QualityType.RED);
    // An id with a position against one without gives 0 - 1 = -1 and goes first. Two alike give 0
    // and stay in table order, since the sort is stable.
    best.sort((a, b) => Number(getXiLianSkillBelong(b) > 0) - Number(getXiLianSkillBelong(a) > 0));
    UIHelp.fillList(this.ui.lst_item, ShenBingXiLianTipItem, best);
  }
}
