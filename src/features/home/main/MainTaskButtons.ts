/*
 * Chooses which of two plaques the main view shows and fills its texts. Each update() starts from
 * the present scene and task state: a main mission takes precedence over the chapter, and neither
 * plaque shows in the JiangHu scene. The labels are made into HtmlLabels once, in the constructor,
 * and reused by later updates. The chapter's plaque gets its width one frame after its texts.
 */
import { SceneType } from '../../../defs/GameEnum';
import { clock, type HtmlLabel } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { MainTaskHelp } from '../../../state/task/MainTaskHelp';
import { PBtask } from '../../../state/task/PBtask';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskChapterHelp } from '../../../state/task/TaskChapterHelp';
import { RewardLight } from '../../../ui/widgets/RewardLight';
import type { MainViewDynUI } from './MainViewDyn.ui';

const NARROWEST = 433;
/** The warnings begin beside it. */
const WIDEST = 600;
/** The texts lie a little to the right of the plaque. */
const RIGHT_MARGIN = 35;

/** The plaque of the main view that tells the next task: a main mission, or the present chapter. */
export class MainTaskButtons {
  private readonly description: HtmlLabel;
  private readonly progress: HtmlLabel;
  private readonly mainTask: HtmlLabel;
  private readonly light: RewardLight;

  constructor(private readonly ui: MainViewDynUI) {
    this.description = UIHelp.HDEInit(ui.lb_chapter_desc);
    // With the description at x = 56 this leaves 600 - 56 - 35 = 509 for the text.
    this.description.width = WIDEST - this.description.x - RIGHT_MARGIN;
    this.description.wordWrap = false;
    this.progress = UIHelp.HDEInit(ui.lb_chapter_progress);
    this.mainTask = UIHelp.HDEInit(ui.lb_main_progress);
    this.light = new RewardLight(ui.sp_effect_task);
  }

  update(): void {
    const { btn_chapter, btn_maintask } = this.ui;
    const onMap = SceneMng.gInst().isIn(SceneType.JiangHu);
    const hasMainTask = PBtask.isHide() === false;
    btn_maintask.visible = hasMainTask && !onMap;
    // The text is written even while the map hides the plaque.
    if (hasMainTask) MainTaskHelp.setMainTaskDes(this.mainTask);
    const hasChapter =
      !PBtaskchapter.isHideChapter() || PBtaskchapter.getUnLockId() > 0 || PBtaskchapter.getWaitChapter() !== null;
    btn_chapter.visible = !hasMainTask && !onMap && hasChapter;
    // The light belongs to the chapter's plaque, so it goes out with it, and there is no width to
    // fit.
    if (!btn_chapter.visible) {
      this.light.show(false);
      return;
    }
    this.light.show(TaskChapterHelp.setMainChapterTaskDes(this.ui.font_chapter, this.description, this.progress));
    clock.afterFrames(1, this, this.fitWidth, undefined, true);
  }

  dispose(): void {
    this.light.dispose();
  }

  private fitWidth(): void {
    const end = this.description.x + this.description.contentWidth + RIGHT_MARGIN;
    // At x = 56 a text 400 wide gives 56 + 400 + 35 = 491; one of 300 gives 391, raised to 433,
    // and one of 600 gives 691, cut to 600.
    this.ui.btn_chapter.width = Math.min(Math.max(end, NARROWEST), WIDEST);
  }
}
