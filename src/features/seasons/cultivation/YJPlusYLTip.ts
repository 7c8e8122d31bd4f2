/*
 * Lists the skills in the slots, plus the next one once all slots are active.
 * `YJPlusHelp.getYuLangData` picks and orders them, and the list is filled once, when the window
 * is set up.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { YJPlusYLItemUI, YJPlusYLTipUI } from './cultivation.ui';
import { showSkill } from './showSkill';
import { type TroopSkill, YJPlusHelp } from './YJPlusHelp';

const LOCKED = '#a62e24';

class YJPlusYLItem extends YJPlusYLItemUI {
  /**
   * An active skill gets an empty note, a locked one the level that brings it, in red.
   */
  refreshData({ id, isActive }: TroopSkill): void {
    const lock = GameUtil.format(Lang.v('yjplus', 'stron_lvact'), YJPlusHelp.getYJLV(id));
    showSkill(this, id, isActive ? '' : HtmlText.font(lock, LOCKED));
  }
}

/** What the reinforcement knows, and what it learns next. */
export class YJPlusYLTip extends view(YJPlusYLTipUI) {
  override init(): void {
    super.init();
    UIHelp.fillList(this.ui.lst_skills, YJPlusYLItem, YJPlusHelp.getYuLangData());
  }
}
