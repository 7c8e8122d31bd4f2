/*
 * Holds the journal category the server sent last and passes the server's messages on. A whole
 * category replaces typeData and opens the task view; the smaller messages change a chapter in
 * place or call the openers of the notices. Changes apply only if they belong to the held
 * category.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import type { AchieveChapterVo, GC_3871, GC_3872, GC_3873, GC_3874, GC_3875, MissionVo } from '../../../proto';
import { isClaimable, replaceMission } from '../../../state/task/missions';

/** The journal: one category at a time, as the server has sent it last. */
export const PBjianwenlu = new (class PBjianwenlu extends Store {
  typeData: GC_3871 | null = null;
  /** The chapter that the category begins with when it opens, or 0. */
  showTab = 0;

  /**
   * Without a chapter the earlier `showTab` stays. A chapter from another category does no harm,
   * as the view looks for it among its own chapters.
   */
  reqType(type: number, chapter = 0): void {
    if (chapter > 0) this.showTab = chapter;
    requestLast(3871, { type });
  }

  /**
   * The names are the fields of the request, filled in the order of the arguments.
   */
  readonly reqreqTaskAward = request(3872, 'mid');
  readonly reqreqTypeExpAward = request(3873, 'type', 'cid');

  getTabInfo(chapter: number): AchieveChapterVo | undefined {
    return this.typeData?.chapterData.find(({ id }) => id === chapter);
  }

  getTabTask(chapter: AchieveChapterVo | undefined, task: number): MissionVo | undefined {
    return chapter?.missions.find(({ id }) => id === task);
  }

  getTabRedStatus({ missions }: AchieveChapterVo): boolean {
    return missions.some(isClaimable);
  }

  NDGC_3871(message: GC_3871): void {
    // Stored before the opener is called, because JianWenLuTask.create opens only when typeData is
    // there.
    this.typeData = message;
    UIOpen.JianWenLuTaskShow?.();
  }

  /**
   * Points and mission come in one message and are changed together, so the stage award and the
   * row agree.
   */
  NDGC_3872({ type, cid, update, point }: GC_3872): void {
    const chapter = this.chapterOf(type, cid);
    if (!chapter) return;
    chapter.point = point;
    replaceMission(chapter.missions, update);
  }

  NDGC_3873({ type, cid, chapterRew }: GC_3873): void {
    const chapter = this.chapterOf(type, cid);
    if (chapter) chapter.chapterRew = chapterRew;
  }

  NDGC_3874({ finish }: GC_3874): void {
    // One call for each task; JianWenLuTaskTip gathers them into one notice.
    for (const { id } of finish) UIOpen.JianWenLuTaskTipShow?.(id);
  }

  NDGC_3875({ up }: GC_3875): void {
    UIOpen.JianWenLuTaskGoodShow?.(up);
  }

  /**
   * A late answer for a category that is no longer held gives undefined, and the callers then drop
   * it.
   */
  private chapterOf(type: number, chapter: number): AchieveChapterVo | undefined {
    return this.typeData?.type === type ? this.getTabInfo(chapter) : undefined;
  }
})();
