/*
 * Explains what each office brings, with one tab for each level of the power. The levels are read
 * once on opening; tab labels, the mark on the player's own level and the tab handler all use
 * their order in that array. Choosing a tab refills the list through `show`, which adds the
 * condition in gray to offices that aren't open.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PrivilegeRow } from '../../../kits/people/OfficePrivileges';
import { officeLevelOf, officeLevels, officesOfLevel, PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { SaijiGuanzhiTequan2UI } from './offices.ui';
import { conditionOf, pictureOf } from './powerOffices';

const LOCKED = '#787878';
const TAB = 161;

/** What the offices are good for, by the level of the power. */
export class SaijiGuanzhiTequan2 extends view(SaijiGuanzhiTequan2UI) {
  override init(): void {
    super.init();
    const { tab_levels, img_own } = this.ui;
    const levels = officeLevels();
    tab_levels.labels = levels.map((level) => GameUtil.format(Lang.v('saiji', 'guanzhi_tip11'), level)).join(',');
    // Tabs are `TAB` apart, so the place of the level in `levels` gives the mark's position: index
    // 2 puts it 2 * 161 - 10 = 312 to the right of the tab bar's start.
    img_own.x = tab_levels.x + levels.indexOf(officeLevelOf(PBrole.getMyPowerLv())) * TAB - 10;
    tab_levels.selectHandler = (index: number) => this.show(levels[index] ?? 0);
    tab_levels.selectedIndex = 0;
    this.show(levels[0] ?? 0);
  }

  private show(level: number): void {
    const open = PBsaiji2guanzhi.hasOpenList.length;
    const rows = officesOfLevel(level).map((id, index) => {
      const name = TableMng.v_s('s2_position', id, 'name');
      // Compares the row's place with the number of open offices: with 3 open, rows 0 to 2 show
      // the bare name and row 3 gets its condition.
      const lock = index < open ? '' : HtmlText.font(`　${conditionOf(id)}`, LOCKED);
      return { picture: pictureOf(id), text: TableMng.v_s('s2_position', id, 'desc'), condition: name + lock };
    });
    UIHelp.fillList(this.ui.list_item, PrivilegeRow, rows);
    // The list may have been scrolled under the level before; a new level starts at its top.
    this.ui.list_item.scrollTo(0);
  }
}
