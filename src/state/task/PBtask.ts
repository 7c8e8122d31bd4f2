import { Store } from '../../core/data/Store';
import type { GC_3802, GC_3803, GC_3804, MissionVo } from '../../proto';
import { PBtaskchapter } from './PBtaskchapter';

/** The chain of main missions. Chapters have taken its place: its messages only bring chapters now. */
export const PBtask = new (class PBtask extends Store {
  curMission: MissionVo | null = null;

  getMainTask(): MissionVo | null {
    return this.curMission;
  }

  isHide(): boolean {
    return !this.curMission;
  }

  /** Servers still send main missions; none is kept. */
  updateTask(_mission: MissionVo | null): void {
    this.curMission = null;
  }

  NDGC_3802(message: GC_3802): void {
    this.takeChapter(message);
  }

  NDGC_3803({ curMission }: GC_3803): void {
    this.updateTask(curMission);
  }

  NDGC_3804(message: GC_3804): void {
    this.takeChapter(message);
  }

  private takeChapter({ curMission, chapterData }: GC_3802 | GC_3804): void {
    if (!chapterData) PBtaskchapter.NDGC_3961(null);
    PBtaskchapter.updateWaitChapterId(chapterData ?? null);
    this.updateTask(curMission ?? null);
  }
})();
