/*
 * Turns the stored chapter missions into what the main view shows and into what a touch on it
 * does. The plaque and the touch check the lock first, so a chapter that waits for a player level
 * hides its missions from both. Without a lock, the sorted list supplies the mission to name, and
 * a waiting chapter steps in when that list is empty.
 */
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { ask } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { SysId } from '../../defs/SysId';
import type { FontClip, HtmlLabel } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { MissionVo } from '../../proto';
import { isClaimed, isFinished, sortMissions } from './missions';
import { PBtaskchapter } from './PBtaskchapter';

/** The rules of the chapter missions, and what the main view's plaque says of them. */
export class TaskChapterHelp {
  /**
   * The sort works on the array that the store hands over, and lower ids come first among missions
   * of equal state.
   */
  static getTaskChapterDatas(): MissionVo[] {
    return sortMissions(PBtaskchapter.getMissions(), ({ id }) => id);
  }

  static getFinishTaskNum(): number {
    return PBtaskchapter.getMissions().filter(isFinished).length;
  }

  /**
   * An empty mission list counts as finished too, because every() is true for it.
   */
  static isFinishBox(): boolean {
    return PBtaskchapter.getMissions().every(isFinished);
  }

  /** Fills the plaque, whose texts are light on dark; true when the mission that it names is finished. */
  static setMainChapterTaskDes(chapter: FontClip, description: HtmlLabel, progress: HtmlLabel): boolean {
    const locked = PBtaskchapter.getUnLockId();
    if (locked) {
      chapter.value = String(locked);
      description.html = lockText(locked);
      progress.visible = false;
      return false;
    }
    // Claimed missions sort last, so a claimed one in front means that all are claimed. The
    // waiting chapter is asked only when the list is empty.
    const mission = TaskChapterHelp.getTaskChapterDatas()[0] ?? PBtaskchapter.getWaitChapter()?.missions[0];
    if (!mission) return false;
    chapter.value = TableMng.v_s('chaptertask', mission.id, 'chapter');
    progress.visible = !isClaimed(mission);
    if (isClaimed(mission)) {
      description.html = Lang.v('taskchapter', 'lb_receive');
      return false;
    }
    description.html = TableMng.v_s('chaptertask', mission.id, 'desc');
    progress.html = progressLine(mission);
    return isFinished(mission);
  }

  /**
   * A touch does nothing when the chapter is already open, unless a lock stands or a chapter waits
   * behind an empty list.
   */
  static handleMainViewTask(): void {
    if (PBtaskchapter.getUnLockId()) {
      ask(TaskChapterHelp, Lang.v('taskchapter', 'lb_goto_confirm'), () => SysOpenMng.gInst().OpenSys(SysId.FUBEN));
    } else if (PBtaskchapter.getMissions().length === 0 && PBtaskchapter.getWaitChapter()) {
      UIOpen.TaskChapterOpenShow?.(PBtaskchapter.getWaitChapter()!.mg);
    } else if (!PBtaskchapter.getChapterOpen()) SysOpenMng.gInst().OpenSys(SysId.TASK_CHAPTER);
  }
}

function lockText(chapterId: number): string {
  const level = TableMng.v_n('chapterreward', chapterId, 'lv');
  const own = HtmlText.font(PBrole.getLV(), GameColor.getColorScene(GameColor.RED));
  return GameUtil.format(Lang.v('taskchapter', 'lb_lock'), level, own, level);
}

function progressLine(mission: MissionVo): string {
  const target = TableMng.v_n('chaptertask', mission.id, 'degree');
  // Progress arrives as text and may pass the target: 9 of 5 reads 5/5. The colour follows the
  // finish flag, not these numbers.
  const done = GameUtil.numberShow(Math.min(Number(mission.progress), target));
  const color = GameColor.getColorScene(isFinished(mission) ? GameColor.GREEN : GameColor.RED);
  return GameUtil.format(Lang.v('taskchapter', 'lb_progress'), HtmlText.font(done, color), GameUtil.numberShow(target));
}
