/*
 * Lists the year skills of a room's hero, marks those already reached and scrolls to the latest of
 * them. `create` takes only the room number; `init` looks up room and hero once, when the window
 * opens.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { getXiaKeAttrList, heroOf, practiceText, type YearSkill } from './LianGongHelp';
import { LianGongAttrItemUI, LianGongAttrUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';

const AHEAD = '#787878';

interface Row extends YearSkill {
  readonly isReached: boolean;
}

class LianGongAttrItem extends LianGongAttrItemUI {
  refreshData({ year, skillId, isReached }: Row): void {
    const text = TableMng.v_s('skillsys', skillId, 'des');
    this.lb_year.text = practiceText('lb_nl', year);
    this.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
    this.lb_year.color = isReached ? '#964a14' : AHEAD;
    this.lb_name.color = this.lb_des.color = isReached ? '#2b3538' : AHEAD;
    // The description is HTML and can carry colours of its own, which the label's colour wouldn't
    // override; for a skill still ahead they are replaced in the text.
    this.lb_des.html = isReached ? text : HtmlColorHelp.replaceHtmlColor(text, AHEAD);
  }
}

/** The skills that the hero of a room gets with the years. */
export class LianGongAttr extends UILayer<LianGongAttrUI> {
  private constructor(private readonly room: number) {
    super(LianGongAttrUI);
  }

  static create(room: number): void {
    new LianGongAttr(room).open();
  }

  override init(): void {
    super.init();
    const room = PBliangong.getRoomInfo(this.room);
    const hero = heroOf(room);
    // Without a room or a hero the list stays unfilled.
    if (!room || !hero) return;
    const rows = getXiaKeAttrList(hero.sysId).map((skill) => ({ ...skill, isReached: skill.year <= room.neigongLv }));
    UIHelp.fillList(this.ui.pl_item, LianGongAttrItem, rows);
    // With skills at 10, 20 and 30 and a hero at 20, the index is 1. If none is reached it is -1,
    // and the list stays at the top.
    const last = rows.findLastIndex(({ isReached }) => isReached);
    if (last >= 0) this.ui.pl_item.scrollTo(last);
  }
}
