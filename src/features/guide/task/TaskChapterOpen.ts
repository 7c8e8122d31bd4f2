/*
 * Queues and plays the full-screen announcement of a new chapter. A call to create raises the
 * chapter-open state, starts loading the pictures and puts play into the pop-up queue. When its
 * turn comes, play moves the waiting chapter into PBtaskchapter, opens the chapter system and adds
 * the announcement to the tips root. The constructor starts a timeline of fixed frames, whose end
 * destroys the node. Both ways out, with or without a waiting chapter, send PopAniQueue.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { SysId } from '../../../defs/SysId';
import { type Callback, loader, type Node, tweens } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { TipsRootHelp } from '../../../framework/TipsRootHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import { TaskChapterOpenUI } from './TaskChapterOpen.ui';

/**
 * Milliseconds of one frame at 12 a second, about 83; the timeline in animate counts in these.
 */
const FRAME = 1000 / 12;
const INK_EFFECT = 4000003;

const textOf = (chapterId: number, column: 'starticon' | 'move') => TableMng.v_s('chapterreward', chapterId, column);
/**
 * Serves the preload and the skin alike, so both name the same file: chapter 3 gives
 * res/map/chapter_3.jpg.
 */
const groundOf = (chapterId: number) => `res/map/chapter_${chapterId}.jpg`;
const nameOf = (chapterId: number) => `res/task/taskchapter/starticon/${textOf(chapterId, 'starticon')}.png`;

/** Announces a new chapter over the whole screen; the task view with its missions appears behind. */
export class TaskChapterOpen extends TaskChapterOpenUI {
  static create(chapterId: number): void {
    PBtaskchapter.updateChapterOpen(true);
    // They arrive while the player still looks at his reward.
    loader.load([groundOf(chapterId), nameOf(chapterId)]);
    PopAniQueueMng.getInstance().push(() => TaskChapterOpen.play(chapterId));
  }

  private constructor(chapterId: number) {
    super();
    this.size(ScreenInfo.width, ScreenInfo.height);
    this.mouseEnabled = true;
    this.img_bg1.skin = groundOf(chapterId);
    this.img_desc.skin = nameOf(chapterId);
    // Added to the layout's 92: a move of 30 puts the seal at y 122.
    this.img_seal.y += Number(textOf(chapterId, 'move'));
    EffectMng.addEffect(INK_EFFECT, this.sp_effect);
    this.animate();
  }

  private static play(chapterId: number): void {
    // Asked when the turn comes, not in create, since the queue may have held the call back. With
    // none waiting, the state that create raised is taken back.
    const chapter = PBtaskchapter.getWaitChapter();
    if (!chapter) {
      PBtaskchapter.updateChapterOpen(false);
      if (ReachTarget.isShowing('TaskChapterOpenShow')) ReachTarget.showNextOutFb();
      EventMng.instance.event(EventMng.PopAniQueue);
      return;
    }
    PBtaskchapter.NDGC_3961(chapter);
    PBtaskchapter.clearWaitChapter();
    SysOpenMng.gInst().OpenSys(SysId.TASK_CHAPTER);
    // Nobody would end a state that belongs to a view which did not open.
    PBtaskchapter.updateChapterOpen(UILayerMng.gInst().checkExist('task/Task'));
    TipsRootHelp.getTipsRoot().addChild(new TaskChapterOpen(chapterId));
  }

  private animate(): void {
    // Spans of one property on one node must not overlap, or two tweens would pull at it: the
    // alpha of img_desc goes from 10 to 24, 24 to 34 and 35 to 48. The whole runs 54 frames, which
    // is 4.5 seconds.
    const { sp_bg, img_veil, img_bg1, img_bg2, img_desc, img_seal } = this;
    for (const node of [img_veil, img_bg1, img_bg2, img_desc, img_seal]) node.alpha = 0;
    img_desc.scale(0.5, 0.5);
    // Both come together: the screen is never merely dark.
    this.fade(img_veil, 1, 0, 12);
    this.fade(img_bg1, 1, 0, 12);
    // ShowChapter goes out at frame 48, when this picture has faded and sp_bg is just about to
    // clear the view behind.
    this.fade(img_bg1, 0, 36, 12, () => EventMng.instance.event(EventMng.ShowChapter));
    this.fade(img_bg2, 1, 6, 12);
    this.fade(img_bg2, 0, 36, 12);
    this.fade(img_desc, 0.5, 10, 14);
    this.fade(img_desc, 1, 24, 10);
    this.fade(img_desc, 0, 35, 13);
    tweens.to(img_desc, { scaleX: 1, scaleY: 1 }, 14 * FRAME, null, null, 10 * FRAME);
    this.fade(img_seal, 1, 28, 5);
    this.fade(img_seal, 0, 35, 13);
    this.fade(sp_bg, 0, 48, 6, () => this.finish());
  }

  private fade(node: Node, alpha: number, start: number, frames: number, complete: Callback | null = null): void {
    tweens.to(node, { alpha }, frames * FRAME, null, complete, start * FRAME);
  }

  private finish(): void {
    // Destroyed before the event, so that whatever comes next does not start under this node.
    this.destroy();
    EventMng.instance.event(EventMng.PopAniQueue);
  }
}
