import { ConstHelp } from '../../core/data/ConstHelp';
import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { AchieveChapterVo, Item, MissionVo } from '../../proto';
import { ItemCreateHelp } from '../ItemCreateHelp';
import { isClaimed, isFinished } from '../task/missions';

/** Row of table `const`: the role's level from which the main menu shows the journal. */
const SHOWN_FROM = 840;

export enum TaskStatus {
  closed = -1,
  open = 0,
  ready = 1,
  claimed = 2,
}

/** A stage of a chapter's points: what it needs and gives. */
export interface StageAward {
  readonly state: TaskStatus;
  readonly point: number;
  readonly need: Item;
  readonly award: Item;
}

/** What the tables say about the journal: categories hold chapters, chapters hold tasks. */
export class JianWenLuHelp {
  static getTypeList(type: number): number[] {
    const { aIds } = TableMng.getTB('chapter');
    return aIds.map(Number).filter((id) => TableMng.v_n('chapter', id, 'classification') === type);
  }

  static getTabList(chapter: number): number[] {
    const { aIds } = TableMng.getTB('task');
    return aIds.map(Number).filter((id) => TableMng.v_n('task', id, 'Chapter') === chapter);
  }

  static getTaskStatus(task: MissionVo | undefined): TaskStatus {
    if (!task) return TaskStatus.closed;
    if (!isFinished(task)) return TaskStatus.open;
    return isClaimed(task) ? TaskStatus.claimed : TaskStatus.ready;
  }

  /** The stage that the chapter stands at: the first one that isn't claimed, or the last. */
  static getTaskExpInfo({ id, point, chapterRew }: AchieveChapterVo): StageAward | undefined {
    const stages = TableMng.v_s('chapter', id, 'integralreward').split(';').filter(Boolean);
    const index = Math.min(chapterRew, stages.length - 1);
    const [need, award] = ItemCreateHelp.createItemsByStrings(stages[index]?.split(',') ?? []);
    if (!need || !award) return undefined;
    const isAll = chapterRew >= stages.length;
    const state = isAll ? TaskStatus.claimed : point >= need.num ? TaskStatus.ready : TaskStatus.open;
    return { state, point, need, award };
  }

  /** A started bar is always visible. */
  static getExpWidth(value: number, most: number, width: number): number {
    return Math.max(1, Math.min(width, (value / most) * width));
  }

  static isOpenSys(): boolean {
    const level = PBrole.getLV();
    return SysOpenMng.gInst().checkOpenSys(SysId.KNOWLEDGE, false) && level >= ConstHelp.getConstNumber(SHOWN_FROM);
  }
}
