/*
 * Fills the daily page of the task view: score, progress bar, activity boxes and the list of
 * tasks. Asking for data and drawing are separate steps. Both show and the RENEWALS command call
 * PBtaskdaily.load, while updateInfo draws what TaskDailyHelp gives at that moment.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { RENEWALS } from '../../../core/net/commands';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { TaskDailyUI } from './TaskDaily.ui';
import { TaskDailyItem } from './TaskDailyItem';
import { TaskDailyRewardItem } from './TaskDailyRewardItem';

/** The tasks of the day and the boxes for the activity points that they bring. */
export class TaskDaily extends SubPanel<TaskDailyUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, TaskDailyUI);
  }

  override initView(): void {
    this.hear(RENEWALS, () => PBtaskdaily.load());
  }

  override show(): void {
    super.show();
    if (!this.scene) return;
    PBtaskdaily.load();
    RedTipMng.sendNewRed(SysId.TASK_DAILY);
  }

  override updateInfo(): void {
    // The scene must be built before this runs: show checks for it, this method takes it for
    // granted.
    const ui = this.scene!;
    ui.font_score.text = String(TaskDailyHelp.getScore());
    ui.pl_progress.width = TaskDailyHelp.getProgressW();
    UIHelp.fillList(ui.list_rewards, TaskDailyRewardItem, TaskDailyHelp.getTaskDailyRewardDatas());
    const tasks = TaskDailyHelp.getTaskDailyDatas();
    UIHelp.fillList(ui.list_items, TaskDailyItem, tasks);
    // Held back while there are no tasks, so a listener is not told of an empty list.
    if (tasks.length > 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TaskDailyList);
  }
}
