/*
 * Draws one task row of the journal and acts on its button. The view passes a row of table id and
 * server task; texts, target and icons come from the table, progress and status from the server's
 * task. The status decides both the look of the button and what a touch does: claim, go to the
 * task's system, or tell the level needed.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { Image, Label } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { MissionVo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { JianWenLuHelp, TaskStatus } from '../../../state/journal/JianWenLuHelp';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { JianWenLuTaskItemUI } from './JianWenLuTask.ui';
import { PBjianwenlu } from './PBjianwenlu';

/**
 * The size argument of setBtnSkinColor.
 */
const SMALL = 1;
/** The button's style for each status that shows it. */
const STYLES = { [TaskStatus.closed]: 1, [TaskStatus.open]: 2, [TaskStatus.ready]: 4 } as const;

/**
 * `task` is undefined when the server's data has no such task; the row is then drawn from the
 * table with progress 0.
 */
export interface TaskRow {
  readonly id: number;
  readonly task: MissionVo | undefined;
}

/** A task of the journal. */
export class JianWenLuTaskItem extends JianWenLuTaskItemUI {
  /**
   * Kept for the button, whose handler is bound once in the constructor while the cell may be
   * given other rows.
   */
  private row: TaskRow | undefined;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.act, [], true);
  }

  refreshData(row: TaskRow): void {
    this.row = row;
    const { id, task } = row;
    const status = JianWenLuHelp.getTaskStatus(task);
    const target = TableMng.v_n('task', id, 'degree');
    // Capped at the target, so a progress of 8 with a target of 5 reads 5/5. The cap also lets the
    // equality below stand for "reached" when the colour is chosen.
    const progress = Math.min(Number(task?.progress ?? 0), target);
    const done = HtmlText.font(progress, progress === target ? '#45516b' : '#ce5344');
    this.lb_name.html = `${TableMng.v_s('task', id, 'details')}（${done}/${target}）`;
    this.img_icon.skin = TableMng.v_s('task', id, 'icon');
    showThing(TableMng.v_s('task', id, 'point'), this.img_point, this.lb_point);
    showThing(TableMng.v_s('task', id, 'reward'), this.img_good, this.lb_good);
    this.img_red.visible = status === TaskStatus.ready;
    this.img_finish.visible = status === TaskStatus.claimed;
    this.btn_ok.visible = status !== TaskStatus.claimed;
    // STYLES has no entry for claimed, so the button must not be styled past this point; it is
    // hidden anyway.
    if (status === TaskStatus.claimed) return;
    CommonHelp.setBtnSkinColor(this.btn_ok, STYLES[status], SMALL, false, 28);
    // The label's key is built from the status value, so a change to the numbers of TaskStatus
    // needs the `btn_` texts changed too.
    this.btn_ok.label = Lang.v('jianwenlu', `btn_${status}`);
  }

  private act(): void {
    if (!this.row) return;
    const { id, task } = this.row;
    const status = JianWenLuHelp.getTaskStatus(task);
    if (status === TaskStatus.ready) PBjianwenlu.reqreqTaskAward(id);
    else if (status === TaskStatus.open) openTaskSystem(TableMng.v_n('task', id, 'system'));
    else say(GameUtil.format(Lang.v('jianwenlu', 'tip_2'), TableMng.v_n('task', id, 'lv')));
  }
}

/**
 * Shared by the points and the reward: both table texts describe an item, shown as its icon and an
 * amount such as x10.
 */
function showThing(text: string, icon: Image, count: Label): void {
  const item = ItemCreateHelp.createItemByString(text);
  icon.skin = GoodsInfoHelp.getNIQInfo(item.id, item.type).iconskin;
  count.text = `x${item.num}`;
}
