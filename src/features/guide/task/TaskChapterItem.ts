/*
 * Shows one mission of the chapter as a list row and acts on its button. The constructor binds the
 * click once; refreshData stores the mission it is given, and onBtnFunc reads it when the touch
 * comes, so the same handler serves whatever mission the row holds. The state of the mission
 * decides between a notice, a claim and the way to the system named in the table.
 */
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { MissionVo } from '../../../proto';
import { isClaimed, isFinished, progressText } from '../../../state/task/missions';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { showRewards } from './rewardCells';
import { TaskChapterItemUI } from './TaskChapter.ui';
import { showTaskButton } from './taskButton';

const ITEM = 84;

/** One mission of the chapter. */
export class TaskChapterItem extends TaskChapterItemUI {
  private mission: MissionVo | null = null;
  /**
   * The mission whose rewards are drawn. Progress can change under the same id, but the rewards
   * come from the table by id, so they are rebuilt just when the id differs.
   */
  private shownId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_func, this, this.onBtnFunc, [], true);
  }

  refreshData(mission: MissionVo): void {
    this.mission = mission;
    const { id } = mission;
    const target = TableMng.v_n('chaptertask', id, 'degree');
    const text = TableMng.v_s('chaptertask', id, 'desc');
    this.lb_desc.html = GameUtil.format(Lang.v('taskchapter', 'lb_desc'), text, progressText(mission, target), target);
    showTaskButton(this, mission, true);
    if (id === this.shownId) return;
    this.shownId = id;
    showRewards(this.spr_items, TableMng.v_s('chaptertask', id, 'reward'), ITEM);
  }

  /** The newbie guide calls it too. */
  onBtnFunc(): void {
    const { mission } = this;
    if (!mission) return;
    if (isClaimed(mission)) say(Lang.v('taskchapter', 'pop_task_already'));
    else if (isFinished(mission)) PBtaskchapter.receiveMission(mission.id);
    else {
      use('FuBenHelp')?.checkSzRZY(mission.id);
      UILayerMng.gInst().removeTLy();
      openTaskSystem(TableMng.v_s('chaptertask', mission.id, 'system'));
    }
  }
}
