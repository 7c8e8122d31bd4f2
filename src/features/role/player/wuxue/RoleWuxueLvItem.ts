/*
 * Writes one line about a skill level, built from a table row and a language text.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { registerLayoutClass } from '../../../../engine';
import { RoleWuxueLvItemUI } from './WuxueRows.ui';

/** What a level of a martial-study skill gives besides. */
export class RoleWuxueLvItem extends RoleWuxueLvItemUI {
  /**
   * Level and effect come from the same wx_jndj row and go into the text in that order, as {0} and
   * {1}.
   */
  setData(skillLevel: number): void {
    const level = TableMng.v_s('wx_jndj', skillLevel, 'lv');
    const effect = TableMng.v_s('wx_jndj', skillLevel, 'ewaixiaoguo');
    this.lbl_desc.text = GameUtil.format(Lang.v('wuxue', 'xiulianTip1'), level, effect);
  }
}
registerLayoutClass(RoleWuxueLvItemUI.path, RoleWuxueLvItem);
