/*
 * Fills the window of assist slots and formation bonds. The rules in GenHelpHelp supply slots,
 * heroes and the total, and the cells draw themselves and take their own clicks. Nothing is kept
 * here between two fillings, so showAll can run any number of times.
 */
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { GenHelpHead } from './GenHelpHead';
import { GenHelpItem } from './GenHelpItem';
import { GenHelpSysUI } from './GenHelpSys.ui';

/** The bonds of the formation, and the assists who complete them. */
export class GenHelpSys extends view(GenHelpSysUI) {
  override uihideIgnore = true;

  override init(): void {
    super.init();
    this.shows(() => this.showAll());
  }

  private showAll(): void {
    const { list_left, list_right, list_item, lb_allLuck } = this.ui;
    const slots = GenHelpHelp.getHeadDatas();
    // Rounding up gives the first list the odd slot: 7 slots become 4 and 3. Each list is laid out
    // for 4 in a row.
    const half = Math.ceil(slots.length / 2);
    UIHelp.fillList(list_left, GenHelpHead, slots.slice(0, half));
    UIHelp.fillList(list_right, GenHelpHead, slots.slice(half));
    UIHelp.fillList(list_item, GenHelpItem, GenHelpHelp.getZhenXiakeIds());
    const count = HtmlText.font(GenHelpHelp.activYFAllNum(), GameColor.getColor(GameColor.GREEN));
    lb_allLuck.html = HtmlColorHelp.addStrokeCol(GameUtil.format(Lang.v('genhelp', 'all'), count));
  }
}
