/*
 * Draws one chapter button of the journal and decides whether it may be chosen. The view calls
 * setData at each render; a touch goes back through `onSelect`, but only if the role's level opens
 * the chapter. The red check stands outside the class because the view also uses it to pick its
 * first chapter.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { JianWenLuHelp, TaskStatus } from '../../../state/journal/JianWenLuHelp';
import { isClaimed } from '../../../state/task/missions';
import { CHAPTER_BAR, JianWenLuTaskBtnUI } from './JianWenLuTask.ui';
import { PBjianwenlu } from './PBjianwenlu';

/** A claimable task or stage award waits in the chapter. */
export function isChapterRed(chapter: number): boolean {
  // A chapter that the current category's data does not hold is never red.
  const info = PBjianwenlu.getTabInfo(chapter);
  if (!info) return false;
  return PBjianwenlu.getTabRedStatus(info) || JianWenLuHelp.getTaskExpInfo(info)?.state === TaskStatus.ready;
}

/** A chapter of the journal: how much of it is done. */
export class JianWenLuTaskBtn extends JianWenLuTaskBtnUI {
  private chapter = 0;
  onSelect: (chapter: number) => void = () => {};

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.select);
  }

  setData(chapter: number, isSelected: boolean): void {
    this.chapter = chapter;
    // Done means claimed, not merely finished. The total comes from the table, so with 3 claimed
    // of 5 tasks the bar reads 3/5 even if the server has sent fewer missions.
    const tasks = PBjianwenlu.getTabInfo(chapter)?.missions ?? [];
    const done = tasks.filter(isClaimed).length;
    const all = JianWenLuHelp.getTabList(chapter).length;
    const isOpen = this.isOpen();
    this.lb_name.text = TableMng.v_s('chapter', chapter, 'describe');
    // A closed chapter can be the view's current one, for example as the first of its category,
    // but is not drawn as chosen.
    const isChosen = isSelected && isOpen;
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${isChosen ? 2 : 5}.png`;
    this.lb_name.color = isChosen ? '#f0ddac' : '#2b3538';
    this.img_lock.visible = !isOpen;
    this.img_status.visible = isOpen && done === all;
    this.box_exp.visible = isOpen && done < all;
    this.pn_bar.width = JianWenLuHelp.getExpWidth(done, all, CHAPTER_BAR);
    this.lb_bar.text = `${done}/${all}`;
    this.img_red.visible = isOpen && isChapterRed(chapter);
  }

  private isOpen(): boolean {
    return PBrole.getLV() >= TableMng.v_n('chapter', this.chapter, 'lv');
  }

  /**
   * A closed chapter tells the level it needs and leaves the view's choice as it was.
   */
  private select(): void {
    if (this.isOpen()) this.onSelect(this.chapter);
    else say(GameUtil.format(Lang.v('jianwenlu', 'tip_0'), TableMng.v_n('chapter', this.chapter, 'lv')));
  }
}
