// The journal: a lasting book of what the role has done.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { JianWenLuHelp } from '../../../state/journal/JianWenLuHelp';
import { JianWenLuSys } from './JianWenLuSys';
import { JianWenLuTask } from './JianWenLuTask';
import { JianWenLuTaskGood } from './JianWenLuTaskGood';
import { JianWenLuTaskTip } from './JianWenLuTaskTip';
import { PBjianwenlu } from './PBjianwenlu';

feature({ stores: [PBjianwenlu] });

const openers = {
  KnowLedgeShow: () => JianWenLuSys.create(),
  /** The category that the server has just sent. */
  JianWenLuTaskShow: () => JianWenLuTask.create(),
  /** A category, at the chapter of one of its tasks. */
  JianWenLuTypeShow: (type = 1, taskId = 0) => {
    const chapter = JianWenLuHelp.getTypeList(type).find((id) => JianWenLuHelp.getTabList(id).includes(taskId));
    PBjianwenlu.reqType(type, chapter);
  },
  /** Announces a finished task. */
  JianWenLuTaskTipShow: (taskId: number) => JianWenLuTaskTip.show(taskId),
  JianWenLuTaskGoodShow: (item: string) => JianWenLuTaskGood.show(item),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends JournalOpeners {}
}
type JournalOpeners = typeof openers;
addOpeners(openers);
