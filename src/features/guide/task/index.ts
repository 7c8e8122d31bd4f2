// Tasks: the missions of the chapters and the tasks of the day.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import '../../../state/task/MainTaskHelp';
import { PBtask } from '../../../state/task/PBtask';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { Task } from './Task';
import { TaskChapterOpen } from './TaskChapterOpen';

feature({
  stores: [PBtask, PBtaskchapter, PBtaskdaily],
  // A field missing from the snapshot becomes null, so both stores are called either way.
  snapshot: ({ curMission, chapterData }) => {
    PBtask.updateTask(curMission ?? null);
    PBtaskchapter.NDGC_3961(chapterData ?? null);
  },
  under: {
    // The daily dot counts only while its system is open; the chapter's dot counts without that
    // condition.
    img_red_task: () =>
      RedTipMng.getRedStatus(SysId.TASK_CHAPTER) ||
      (TaskDailyHelp.isOpenSys() && RedTipMng.getRedStatus(SysId.TASK_DAILY)),
  },
});

const openers = {
  /** The task view, on the page of a system. */
  TaskShow: (sysId?: number) => Task.create(sysId),
  TaskDailyShow: () => Task.create(SysId.TASK_DAILY),
  TaskChapterOpenShow: (chapterId: number) => TaskChapterOpen.create(chapterId),
};

/**
 * Merges these openers into the registry's interface, so that calls to them are checked against
 * the functions above.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends TaskOpeners {}
}
/**
 * An interface cannot extend a typeof expression directly, hence the alias. A new entry in openers
 * is typed along with it.
 */
type TaskOpeners = typeof openers;
addOpeners(openers);
