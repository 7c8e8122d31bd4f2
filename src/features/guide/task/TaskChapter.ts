/*
 * Fills the chapter page of the task view: a head for the chapter, the list of its missions and
 * the box for finishing them. The drawing starts in updateInfo, which reads PBtaskchapter and
 * TaskChapterHelp afresh at each call. The head is redrawn when the chapter changes, while list,
 * progress and box are redrawn every time. A touch on the box button goes to claimBox, which looks
 * at the state again before it acts.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskChapterHelp } from '../../../state/task/TaskChapterHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { showRewards } from './rewardCells';
import { TaskChapterUI } from './TaskChapter.ui';
import { TaskChapterItem } from './TaskChapterItem';

const BOX_ITEM = 108;

/** The missions of the present chapter and its box. */
export class TaskChapter extends SubPanel<TaskChapterUI> {
  /**
   * The chapter that the head shows now. It starts at 0, so an id of 0 would leave the head as it
   * is.
   */
  private shownChapter = 0;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, TaskChapterUI);
  }

  override initView(ui: TaskChapterUI): void {
    UIHelp.AddClick(ui.btn_reward, this, this.claimBox, [], true);
  }

  override show(): void {
    super.show();
    if (this.scene) RedTipMng.sendNewRed(SysId.TASK_CHAPTER);
  }

  override updateInfo(): void {
    const { scene } = this;
    if (!scene) return;
    this.drawChapter(scene, PBtaskchapter.getChapterId());
    const missions = TaskChapterHelp.getTaskChapterDatas();
    UIHelp.fillList(scene.list_items, TaskChapterItem, missions);
    // Sent after the list got its data, and not for an empty list.
    if (missions.length > 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TaskChapterList);
    const color = TaskChapterHelp.isFinishBox() ? '#0b8940' : '#ce5344';
    // Three finished of five read (3/5), and the colour covers just the 3.
    const finished = HtmlText.font(TaskChapterHelp.getFinishTaskNum(), color);
    scene.lb_progress.html = `${Lang.v('task', 'task_pro')}(${finished}/${missions.length})`;
    this.drawBox(scene);
  }

  private drawChapter(scene: TaskChapterUI, chapterId: number): void {
    if (chapterId === this.shownChapter) return;
    this.shownChapter = chapterId;
    const text = (column: 'target' | 'icon' | 'reward') => TableMng.v_s('chapterreward', chapterId, column);
    scene.lb_title.text = text('target');
    scene.img_icon.skin = `res/task/taskchapter/icon/${text('icon')}.png`;
    showRewards(scene.spr_reward, text('reward'), BOX_ITEM);
  }

  private drawBox(scene: TaskChapterUI): void {
    // Full and unclaimed shows button and dot, full and claimed the stamp, and not full the
    // img_wdc mark, whatever isClaimed says.
    const isFull = TaskChapterHelp.isFinishBox();
    const isClaimed = PBtaskchapter.isAlreadyGetBox();
    scene.img_red_reward.visible = isFull && !isClaimed;
    scene.btn_reward.visible = isFull && !isClaimed;
    scene.img_finish.visible = isFull && isClaimed;
    scene.img_wdc.visible = !isFull;
  }

  private claimBox(): void {
    // Claimed is asked first, so no second claim goes out once the store knows of the first. An
    // unfinished box shows its contents instead.
    if (PBtaskchapter.isAlreadyGetBox()) say(Lang.v('task', 'pop_box_already'));
    else if (TaskChapterHelp.isFinishBox()) PBtaskchapter.receiveBox();
    else UIOpen.ToolsBoxByStrings?.(TableMng.v_s('chapterreward', PBtaskchapter.getChapterId(), 'reward'));
  }
}
