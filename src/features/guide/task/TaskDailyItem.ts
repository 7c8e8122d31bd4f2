/*
 * Shows one daily task with its progress, activity points and experience, and acts on its button.
 * On each call refreshData stores the mission and draws the whole row again; the experience
 * depends on the role's level, so it can differ for the same task. Later onBtnFunc reads the
 * stored mission: a claimed one brings a notice, a finished one sends a claim, and the rest lead
 * to the system named in the table.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { MissionVo } from '../../../proto';
import { isClaimed, isFinished, progressText } from '../../../state/task/missions';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { TaskDailyItemUI } from './TaskDaily.ui';
import { showTaskButton } from './taskButton';

/** What a task brings at the role's level, with the bonus for roles behind the world's level. */
function experienceOf(taskId: number): number {
  // The level's amount times the task's factor: 200 with a factor of 1.5 gives 300, which goes
  // through expCheckWorld when haveExpUp is set.
  const base = TableMng.v_n('rolelv', PBrole.getLV(), 'meiribiz') * TableMng.v_n('taskdaily', taskId, 'multiple');
  return PBrole.haveExpUp ? PBrole.expCheckWorld(base) : base;
}

/** One task of the day. */
export class TaskDailyItem extends TaskDailyItemUI {
  private mission: MissionVo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_func, this, this.onBtnFunc, [], true);
  }

  refreshData(mission: MissionVo): void {
    this.mission = mission;
    const text = (column: 'name' | 'desc' | 'icon' | 'point') => TableMng.v_s('taskdaily', mission.id, column);
    const target = TableMng.v_n('taskdaily', mission.id, 'degree');
    const done = progressText(mission, target);
    this.img_icon.skin = `res/common/funcuntext/${text('icon')}.png`;
    this.lb_name.html = GameUtil.format(Lang.v('taskdaily', 'lb_name'), text('name'), done, target);
    this.lb_desc.text = text('desc');
    // The number is the third part: 1_2_30 shows 30, and a text with fewer parts shows nothing.
    this.lb_point.text = text('point').split('_')[2] ?? '';
    this.lb_exp.text = GameUtil.numberShow(experienceOf(mission.id));
    showTaskButton(this, mission, false);
  }

  /** The newbie guide calls it too. */
  onBtnFunc(): void {
    const { mission } = this;
    if (!mission) return;
    if (isClaimed(mission)) say(Lang.v('taskdaily', 'pop_task_already'));
    else if (isFinished(mission)) PBtaskdaily.receiveMission(mission.id);
    else openTaskSystem(TableMng.v_s('taskdaily', mission.id, 'system'));
  }
}
