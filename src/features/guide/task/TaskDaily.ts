import { EventMng } from '../../../core/data/registry/EventMng';
import { RENEWALS } from '../../../core/net/commands';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { RedTipMng } from '../../../ui/framework/RedTipMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import type { UILayer } from '../../../ui/framework/UILayer';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { TaskDailyUI } from './TaskDaily.ui';
import { TaskDailyItem } from './TaskDailyItem';
import { TaskDailyRewardItem } from './TaskDailyRewardItem';

const LISTS = [3971, 3972, 3973] as const;
/** The activity points come with the role's resources. */
const RESOURCES = 1002;

/** The tasks of the day and the boxes for the activity points that they bring. */
export class TaskDaily extends SubPanel<TaskDailyUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, TaskDailyUI);
  }

  override initView(ui: TaskDailyUI): void {
    this.hear([RESOURCES, ...LISTS], () => this.showScore(ui));
    this.hear(LISTS, () => this.showTasks(ui));
    this.hear(RENEWALS, () => PBtaskdaily.load());
    ui.font_score.text = '0';
    ui.pl_progress.width = 0;
  }

  /** Draws nothing yet: the server's answer does. */
  override updateInfo(): void {
    PBtaskdaily.load();
    RedTipMng.sendNewRed(SysId.TASK_DAILY);
  }

  private showScore(ui: TaskDailyUI): void {
    ui.font_score.text = String(TaskDailyHelp.getScore());
    ui.pl_progress.width = TaskDailyHelp.getProgressW();
    UIHelp.fillList(ui.list_rewards, TaskDailyRewardItem, TaskDailyHelp.getTaskDailyRewardDatas());
  }

  private showTasks(ui: TaskDailyUI): void {
    const tasks = TaskDailyHelp.getTaskDailyDatas();
    UIHelp.fillList(ui.list_items, TaskDailyItem, tasks);
    if (tasks.length > 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TaskDailyList);
  }
}
