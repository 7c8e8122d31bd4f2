// Tasks: the missions of the chapters and the tasks of the day.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { SysId } from '../../../defs/GameEnum';
import '../../../state/task/MainTaskHelp';
import { PBtask } from '../../../state/task/PBtask';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { Task } from './Task';
import { TaskChapterOpen } from './TaskChapterOpen';

ProtoReg.reg(PBtask, PBtaskchapter, PBtaskdaily);

const openers = {
  /** The task view, on the page of a system. */
  TaskShow: (sysId?: number) => Task.create(sysId),
  TaskDailyShow: () => Task.create(SysId.TASK_DAILY),
  TaskChapterOpenShow: (chapterId: number) => TaskChapterOpen.create(chapterId),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends TaskOpeners {}
}
type TaskOpeners = typeof openers;
addOpeners(openers);
