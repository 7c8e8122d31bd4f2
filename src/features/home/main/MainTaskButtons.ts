import { SceneType } from '../../../defs/GameEnum';
import { clock, type HtmlLabel } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { MainTaskHelp } from '../../../state/task/MainTaskHelp';
import { PBtask } from '../../../state/task/PBtask';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskChapterHelp } from '../../../state/task/TaskChapterHelp';
import { SceneMng } from '../../../ui/framework/SceneMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import type { MainViewDynUI } from './MainViewDyn.ui';

const LOOP_EFFECT = 4000618;
const LIGHT_EFFECT = 4000619;
/** 20 frames of an effect file. */
const LIGHT_EVERY = (20 * 1000) / 12;
const NARROWEST = 433;
/** The warnings begin beside it. */
const WIDEST = 508;
const RIGHT_MARGIN = 20;

/** The plaque of the main view that tells the next task: a main mission, or the present chapter. */
export class MainTaskButtons {
  private readonly description: HtmlLabel;
  private readonly progress: HtmlLabel;
  private readonly mainTask: HtmlLabel;
  private loopEffect: EffectSprite | null = null;
  private lightEffect: EffectSprite | null = null;

  constructor(private readonly ui: MainViewDynUI) {
    this.description = UIHelp.HDEInit(ui.lb_chapter_desc);
    this.progress = UIHelp.HDEInit(ui.lb_chapter_progress);
    this.mainTask = UIHelp.HDEInit(ui.lb_main_progress);
  }

  update(): void {
    this.removeEffects();
    const { btn_chapter, btn_maintask } = this.ui;
    const onMap = SceneMng.gInst().activityScene?.sceneType === SceneType.JiangHu;
    const hasMainTask = PBtask.isHide() === false;
    btn_maintask.visible = hasMainTask && !onMap;
    if (hasMainTask) MainTaskHelp.setMainTaskDes(this.mainTask);
    const hasChapter =
      !PBtaskchapter.isHideChapter() || PBtaskchapter.getUnLockId() > 0 || PBtaskchapter.getWaitChapter() !== null;
    btn_chapter.visible = !hasMainTask && !onMap && hasChapter;
    if (!btn_chapter.visible) return;
    const isFinished = TaskChapterHelp.setMainChapterTaskDes(this.ui.font_chapter, this.description, this.progress);
    if (isFinished) this.shine();
    clock.afterFrames(1, this, this.fitWidth, undefined, true);
  }

  dispose(): void {
    this.removeEffects();
  }

  private fitWidth(): void {
    const end = this.description.x + this.description.contentWidth + RIGHT_MARGIN;
    this.ui.btn_chapter.width = Math.min(Math.max(end, NARROWEST), WIDEST);
  }

  private shine(): void {
    this.loopEffect = EffectMng.addEffect(LOOP_EFFECT, this.ui.sp_effect_task, { loop: true });
    this.flash();
  }

  private flash(): void {
    EffectMng.removeEffect(this.lightEffect);
    this.lightEffect = EffectMng.addEffect(LIGHT_EFFECT, this.ui.sp_effect_task, {
      complete: () => {
        clock.once(LIGHT_EVERY, this, this.flash);
      },
    });
  }

  private removeEffects(): void {
    clock.clear(this, this.flash);
    EffectMng.removeEffect(this.loopEffect);
    EffectMng.removeEffect(this.lightEffect);
    this.loopEffect = null;
    this.lightEffect = null;
  }
}
