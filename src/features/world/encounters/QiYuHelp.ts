import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { AdventureNpc } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { PBqiyu, QiYuStatus } from './PBqiyu';

/** Somebody of an encounter who stands in the city. */
export interface QiYuNpcVo {
  /** Row of `qiyu_entrance`. */
  readonly pos: number;
  readonly name: string;
  readonly mxId: number;
  /** What he wants: row of the signs over people. */
  readonly type: number;
  readonly data: AdventureNpc;
}

/** A task and its neighbours in the chain; 0 where there is none. */
export interface TaskPlace {
  readonly upId: number;
  readonly nowId: number;
  readonly nextId: number;
  readonly nowStatus: QiYuStatus;
}

const FOLDER = 'res/qiyu/';
const BY_STATUS = [QiYuStatus.runs, QiYuStatus.hidden, QiYuStatus.done];

const placeOf = (npcId: number) => TableMng.v_n('qynpc', npcId, 'position');

/** What the tables say of encounters. */
export class QiYuHelp {
  /** Running ones first, finished ones last. */
  static getTabList(tab: number): number[] {
    const ids = TableMng.getTB('qy').aIds.map(Number);
    const rank = (id: number) => BY_STATUS.indexOf(PBqiyu.getQiYuStatus(id));
    return ids.filter((id) => QiYuHelp.getQiYuTab(id) === tab).sort((a, b) => rank(a) - rank(b) || a - b);
  }

  static getQiYuTab(id: number): number {
    return TableMng.v_n('qy', id, 'Tab');
  }

  static getTaskList(id: number): number[] {
    const tasks = TableMng.getTB('qyrwl').aIds.map(Number);
    return tasks.filter((task) => TableMng.v_n('qyrwl', task, 'qyID') === id);
  }

  /** Without a task, the first of the chain. */
  static getTaskUpAndNext(id: number, taskId: number): TaskPlace {
    const tasks = QiYuHelp.getTaskList(id);
    const index = taskId > 0 ? tasks.indexOf(taskId) : 0;
    const nowId = taskId > 0 ? taskId : (tasks[0] ?? 0);
    return {
      upId: tasks[index - 1] ?? 0,
      nowId,
      nextId: tasks[index + 1] ?? 0,
      nowStatus: PBqiyu.getQiYuTaskStatus(id, nowId),
    };
  }

  /** One person to a place. The encounter that the player follows comes first. */
  static getMapNpcList(scene: number): QiYuNpcVo[] {
    const followed = PBqiyu.getQiYuNpcList().find(({ adventureId }) => adventureId === PBqiyu.mapQiYuId);
    const people = followed ? [followed, ...PBqiyu.getQiYuNpcList()] : PBqiyu.getQiYuNpcList();
    const byPlace = new Map<number, AdventureNpc>();
    for (const npc of people) {
      const place = placeOf(npc.npcId);
      const isHere = TableMng.v_n('qiyu_entrance', place, 'zblx') === scene;
      if (isHere && !byPlace.has(place)) byPlace.set(place, npc);
    }
    return [...byPlace].map(([pos, data]) => ({
      pos,
      name: TableMng.v_s('qynpc', data.npcId, 'name'),
      mxId: TableMng.v_n('battleout', TableMng.v_n('qynpc', data.npcId, 'Model'), 'tx'),
      type: TableMng.v_n('qynpc', data.npcId, 'type'),
      data,
    }));
  }

  static getPoint(place: number): [x: number, y: number] {
    const [x = 0, y = 0] = TableMng.v_s('qiyu_entrance', place, 'zbxy').split(',').map(Number);
    return [x, y];
  }

  /** What an encounter brings; on some days everything twice, for those to whom that event is open. */
  static presents(id: number): string {
    const doubling = SysId.ACTIVITY_QIYUFANBEI;
    const times = ActivityHelp.checkSysValid(doubling) && ActivityHelp.checkBeforActVis(doubling) ? 2 : 1;
    const things = ItemCreateHelp.itemsIn(TableMng.v_s('qy', id, 'reward'));
    return things.map((thing) => `${thing.type}_${thing.id}_${thing.num * times}`).join(',');
  }

  static icon(id: number): string {
    return `${FOLDER}icon/${TableMng.v_s('qy', id, 'icon')}.png`;
  }

  static taskIcon(taskId: number): string {
    return `${FOLDER}icon/${TableMng.v_s('qyrwl', taskId, 'icon')}.png`;
  }
}
