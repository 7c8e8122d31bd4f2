import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';
import type { MissionVo } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { isClaimable, isClaimed, isFinished } from '../../../state/task/missions';
import { PBxiakezl } from './PBxiakezl';

/** Where the awards stand along the track. */
const TRACK = { first: 95, step: 138, full: 622 };

enum Order {
  ready = 0,
  open = 1,
  done = 2,
}

/** The task that a slot shows. */
export interface RoadCard {
  readonly slot: number;
  readonly confId: number;
  readonly mission: MissionVo | undefined;
  readonly order: Order;
}

const rows = (): number[] => TableMng.getTB('xiakezhilu').aIds.map(Number);
const pageOf = (row: number): number => TableMng.v_n('xiakezhilu', row, 'biaoqiandl');
const awardRows = (): number[] => TableMng.getTB('xiakezhilujl').aIds.map(Number);
const needOf = (award: number): number => TableMng.v_n('xiakezhilujl', award, 'jifen');
const points = (): number => PBbag.getResouceNum(AttrId.XiaKezl, 0);

/** The hero's road: each page has slots, each slot a chain of tasks, and their points lead to awards. */
export class XiakezlHelp {
  static readonly defaultPageindex = 0;

  static getPages(): number[] {
    return [...new Set(rows().map(pageOf))];
  }

  static getOneTaskRed(task: number): boolean {
    const mission = PBxiakezl.missionMap.get(task);
    return mission !== undefined && isClaimable(mission);
  }

  static getOneBtnRed(page: number): boolean {
    return rows().some(
      (row) => pageOf(row) === page && XiakezlHelp.getOneTaskRed(TableMng.v_n('xiakezhilu', row, 'zhujian')),
    );
  }

  static getOneAwardRed(award: number): boolean {
    return PBxiakezl.ask4151_back && !PBxiakezl.awards.includes(award) && points() >= needOf(award);
  }

  static getAllRed(): number {
    const isRed = XiakezlHelp.getPages().some(XiakezlHelp.getOneBtnRed) || awardRows().some(XiakezlHelp.getOneAwardRed);
    return Number(isRed);
  }

  /** What can be claimed comes first, what is done last. */
  static getPageTaskData(page: number): RoadCard[] {
    const slots = new Map<number, number[]>();
    for (const row of rows().filter((id) => pageOf(id) === page)) {
      const slot = TableMng.v_n('xiakezhilu', row, 'renwuwz');
      slots.set(slot, [...(slots.get(slot) ?? []), TableMng.v_n('xiakezhilu', row, 'zhujian')]);
    }
    const cards = [...slots]
      .sort(([a], [b]) => a - b)
      .map(([slot, tasks]) => ({ slot, ...XiakezlHelp.filtrRwLx(tasks) }));
    return cards.sort((a, b) => a.order - b.order);
  }

  /** Of a chain the first task that can be claimed, else the one in progress, else the last. */
  static filtrRwLx(tasks: readonly number[]): Omit<RoadCard, 'slot'> {
    const missionOf = (task: number) => PBxiakezl.missionMap.get(task);
    const ready = tasks.find(XiakezlHelp.getOneTaskRed);
    if (ready !== undefined) return { confId: ready, mission: missionOf(ready), order: Order.ready };
    const isOpen = (task: number) => {
      const mission = missionOf(task);
      return !mission || !isFinished(mission);
    };
    const task = tasks.find(isOpen) ?? tasks.at(-1) ?? 0;
    const mission = missionOf(task);
    return { confId: task, mission, order: mission && isClaimed(mission) ? Order.done : Order.open };
  }

  static getAwards(): number[] {
    return awardRows();
  }

  /** How far the track is filled; its first award stands at 95 and the others 138 apart. */
  static getProgressPer(): number {
    const own = points();
    const awards = awardRows();
    const next = awards.findIndex((award) => needOf(award) > own);
    if (next < 0) return TRACK.full;
    const need = needOf(awards[next]!);
    if (next === 0) return (own / need) * TRACK.first;
    const reached = needOf(awards[next - 1]!);
    return TRACK.first + (next - 1 + (own - reached) / (need - reached)) * TRACK.step;
  }
}
