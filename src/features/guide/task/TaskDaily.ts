import { EventMng } from '../../../core/data/registry/EventMng';
import { SysId } from '../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import type { Node } from '../../../engine';
import { RedTipMng } from '../../../ui/framework/RedTipMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import type { UILayer } from '../../../ui/framework/UILayer';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { extraHeight } from './extraHeight';
import { PBtaskdaily } from './PBtaskdaily';
import { TaskDailyUI } from './TaskDaily.ui';
import { TaskDailyHelp } from './TaskDailyHelp';
import { TaskDailyItem } from './TaskDailyItem';
import { TaskDailyRewardItem } from './TaskDailyRewardItem';

const LISTS = [3971, 3972, 3973];
/** The activity points come with the role's resources. */
const RESOURCES = 1002;
const LIST_HEIGHT = 966;

/** The tasks of the day and the boxes for the activity points that they bring. */
export class TaskDaily extends SubPanel<TaskDailyUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, TaskDailyUI);
  }

  override initView(ui: TaskDailyUI): void {
    ui.list_items.vertical = true;
    ui.font_score.value = '0';
    ui.pl_progress.width = 0;
    this.resize();
  }

  /** Draws nothing yet: the server's answer does. */
  override updateInfo(): void {
    PBtaskdaily.load();
    RedTipMng.sendNewRed(SysId.TASK_DAILY);
  }

  override netResponse(cmd: number): void {
    const { scene } = this;
    if (!scene || (cmd !== RESOURCES && !LISTS.includes(cmd))) return;
    scene.font_score.value = String(TaskDailyHelp.getScore());
    scene.pl_progress.width = TaskDailyHelp.getProgressW();
    UIHelp.fillList(scene.list_rewards, TaskDailyRewardItem, TaskDailyHelp.getTaskDailyRewardDatas());
    if (cmd === RESOURCES) return;
    const tasks = TaskDailyHelp.getTaskDailyDatas();
    UIHelp.fillList(scene.list_items, TaskDailyItem, tasks);
    if (tasks.length > 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TaskDailyList);
  }

  override resize(): void {
    if (this.scene) this.scene.list_items.height = LIST_HEIGHT + extraHeight();
  }
}
