/*
 * Decides for each system id whether its red dot shows, from a count and two marks for entering
 * it. Server messages and client calls write the counts, initEnterRedInfo sets up the marks, and
 * sendNewRed takes them away when the player enters. Reads go through dots.noteRead and changes
 * through dots.changed, while SceneMng is told separately to refresh its tips. A dot also needs
 * SysOpenMng to say that the system is open.
 */
import { Changing } from '../core/data/changes';
import { EventMng } from '../core/data/registry/EventMng';
import { TableMng } from '../core/data/TableMng';
import { report } from '../core/net/request';
import type { GC_1009, GC_1010, IconInfo } from '../proto';
import { SceneMng } from './SceneMng';
import { SysOpenMng } from './SysOpenMng';

type IconCount = Pick<IconInfo, 'id' | 'cnt' | 'leftTime'>;

/** 1 once the system was entered, 0 while its mark shows; only systems that the tables flag have one. */
type EnterMarks = Map<number, 0 | 1>;

/** The red dots of all systems: counts from the server and the client, and marks of systems not yet entered. */
export class RedTipMng {
  /** What shows a dot follows them all. */
  private static readonly dots = new Changing();
  private static readonly dictRp = new Map<number, IconCount>();
  /** The server's own counts, which the client's don't replace. */
  private static readonly told = new Map<number, number>();
  private static readonly dictEnterRed: EnterMarks = new Map();
  /**
   * Unlike dictEnterRed, these marks go back to 0 with each newDay.
   */
  private static readonly dictFirstRed: EnterMarks = new Map();
  static newOpenIds: number[] = [];
  static todayOpenIds: number[] = [];

  static addData(message: Pick<GC_1009, 'iconList'>): void {
    RedTipMng.keep(message.iconList);
  }

  static updateData(message: Pick<GC_1010, 'updateIcon'>): void {
    RedTipMng.keep(message.updateIcon);
  }

  /**
   * A flagged system gets 1 if its id is in the list, else 0: with entered [5] and both 5 and 6
   * flagged by kaifxshd, 5 gets 1 and 6 gets 0. Unflagged ones stay out of the map. The lists are
   * copied because enter() pushes into them later.
   */
  static initEnterRedInfo(entered: readonly number[], enteredToday: readonly number[]): void {
    RedTipMng.newOpenIds = [...entered];
    RedTipMng.todayOpenIds = [...enteredToday];
    for (const table of ['open', 'openchild']) {
      for (const row of TableMng.getTB(table)?.aIds ?? []) {
        const id = Number(row);
        if (TableMng.v_n(table, row, 'kaifxshd')) RedTipMng.dictEnterRed.set(id, entered.includes(id) ? 1 : 0);
        if (TableMng.v_n(table, row, 'jinriscxs')) RedTipMng.dictFirstRed.set(id, enteredToday.includes(id) ? 1 : 0);
      }
    }
  }

  /** What calls once a day calls anew. */
  static newDay(): void {
    RedTipMng.todayOpenIds = [];
    for (const id of RedTipMng.dictFirstRed.keys()) RedTipMng.dictFirstRed.set(id, 0);
    RedTipMng.dots.changed();
    SceneMng.gInst().updateRedTips();
  }

  /** The player entered a system: its marks go, and the server hears it once. */
  static sendNewRed(id: number): void {
    // Compared with 0, since undefined means that the system has no such mark. Both are read
    // before either changes, so one report covers both.
    const isNew = RedTipMng.dictEnterRed.get(id) === 0;
    const isFirstToday = RedTipMng.dictFirstRed.get(id) === 0;
    if (!isNew && !isFirstToday) return;
    report(1038, { openId: id });
    if (isNew) RedTipMng.enter(RedTipMng.dictEnterRed, RedTipMng.newOpenIds, id);
    if (isFirstToday) RedTipMng.enter(RedTipMng.dictFirstRed, RedTipMng.todayOpenIds, id);
    SceneMng.gInst().updateRedTips();
  }

  static getRedStatus(id: number): boolean {
    // Noted here as well, because a mark of 0 ends the test below before redStatusCnt could note
    // it.
    RedTipMng.dots.noteRead();
    const shows =
      RedTipMng.dictEnterRed.get(id) === 0 || RedTipMng.dictFirstRed.get(id) === 0 || RedTipMng.redStatusCnt(id) > 0;
    return shows && SysOpenMng.gInst().checkOpenSys(id, false);
  }

  static getRedStatus1(ids: readonly number[]): boolean {
    return ids.some(RedTipMng.getRedStatus);
  }

  static getRedStatusAndChild(id: number): boolean {
    return RedTipMng.getRedStatus(id) || RedTipMng.getRedStatus1(SysOpenMng.gInst().getChildOpenId(id));
  }

  static getRedStatusInfo(id: number): boolean {
    return RedTipMng.redStatusCnt(id) > 0 && SysOpenMng.gInst().checkOpenSys(id, false);
  }

  static getDayOneRedStatus(id: number): boolean {
    RedTipMng.dots.noteRead();
    const mark = RedTipMng.dictFirstRed.get(id);
    // Without a daily mark the answer is false even if the count is above 0.
    if (mark === undefined) return false;
    return (mark === 0 && SysOpenMng.gInst().checkOpenSys(id, false)) || RedTipMng.getRedStatusInfo(id);
  }

  static redStatusCnt(id: number): number {
    RedTipMng.dots.noteRead();
    return RedTipMng.dictRp.get(id)?.cnt ?? 0;
  }

  /** What the server has said last. */
  static toldCnt(id: number): number {
    return RedTipMng.told.get(id) ?? 0;
  }

  static redInfo(id: number): IconCount | undefined {
    return RedTipMng.dictRp.get(id);
  }

  static getDictRp(): ReadonlyMap<number, IconCount> {
    return RedTipMng.dictRp;
  }

  /**
   * Replaces the shown count but leaves told alone and doesn't refresh the scene; addRedStatusList
   * does that once after its loop.
   */
  static setRedStatu(id: number, cnt: number): void {
    if (cnt !== RedTipMng.redStatusCnt(id)) RedTipMng.dots.changed();
    RedTipMng.dictRp.set(id, { id, cnt, leftTime: RedTipMng.dictRp.get(id)?.leftTime ?? 0 });
  }

  static addRedStatus(id: number): void {
    // An entry with count 0 is present too and stays 0 here, whereas addRedStatusList raises it to
    // 1.
    if (!RedTipMng.dictRp.has(id)) RedTipMng.setRedStatu(id, 1);
  }

  static addRedStatusList(ids: readonly number[]): void {
    for (const id of ids) if (RedTipMng.redStatusCnt(id) === 0) RedTipMng.setRedStatu(id, 1);
    SceneMng.gInst().updateRedTips();
  }

  /**
   * An id without an entry changes nothing on screen, so it ends early. Passing false for refresh
   * lets deleteRedStatusAndChild refresh once for the whole group.
   */
  static deleteRedStatus(id: number, refresh = true): void {
    RedTipMng.told.delete(id);
    if (!RedTipMng.dictRp.delete(id)) return;
    RedTipMng.dots.changed();
    if (refresh) SceneMng.gInst().updateRedTips();
  }

  static deleteRedStatusAndChild(id: number): void {
    for (const other of [id, ...SysOpenMng.gInst().getChildOpenId(id)]) RedTipMng.deleteRedStatus(other, false);
    SceneMng.gInst().updateRedTips();
  }

  static clearData(): void {
    RedTipMng.dictRp.clear();
    RedTipMng.told.clear();
    RedTipMng.dictEnterRed.clear();
    RedTipMng.dictFirstRed.clear();
    RedTipMng.newOpenIds = [];
    RedTipMng.todayOpenIds = [];
  }

  /**
   * Merges: ids that the message doesn't name keep their counts.
   */
  private static keep(icons: readonly IconCount[]): void {
    for (const icon of icons) {
      RedTipMng.dictRp.set(icon.id, icon);
      RedTipMng.told.set(icon.id, icon.cnt);
    }
    RedTipMng.dots.changed();
    SceneMng.gInst().updateRedTips();
  }

  /**
   * Call it only while the mark is 0, or the id gets into the list twice.
   */
  private static enter(marks: EnterMarks, entered: number[], id: number): void {
    marks.set(id, 1);
    entered.push(id);
    RedTipMng.dots.changed();
  }
}

EventMng.instance.on(EventMng.SystemEntered, RedTipMng, RedTipMng.sendNewRed);
