/*
 * Draws one page button from the data of its page and turns a touch into the PageCommSelect event
 * with the page's system id. The button stores no selection of its own: its look changes when
 * refreshData runs again with another isSelect.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { TaskPageData } from '../../../state/task/TaskHelp';
import { TaskBtnUI } from './Task.ui';

const SIGNS = 'res/common/funcicon/';
const CHOSEN = '#f0ddac';
const OTHER = '#b3bfbb';

/** The button of one page of the task view. */
export class TaskBtn extends TaskBtnUI {
  private sysId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.choose, [], true);
  }

  refreshData({ sysId, isSelect }: TaskPageData): void {
    this.sysId = sysId;
    const isChapter = sysId === SysId.TASK_CHAPTER;
    // A chosen chapter page gives zhangjie_miji_hong.png; a sysId other than TASK_CHAPTER takes
    // the daily icon.
    this.btn_page.skin = `${SIGNS}${isChapter ? 'zhangjie_miji' : 'meiri_qiandao'}${isSelect ? '_hong' : ''}.png`;
    this.lb_name.text = SysOpenMng.gInst().readTbValue(sysId, 'name');
    this.lb_name.color = isSelect ? CHOSEN : OTHER;
    this.img_red.visible = RedTipMng.getRedStatus(sysId);
  }

  private choose(): void {
    EventMng.instance.event(EventMng.PageCommSelect, this.sysId);
  }
}
