import { ConstHelp } from '../../core/data/ConstHelp';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { RedTipMng } from '../../framework/RedTipMng';
import type { GC_1036 } from '../../proto';

/** Row of table `const`: the last day of a server on which it gives these presents. */
const LAST_DAY = 750;
const NO_END = -1;

const record = (): GC_1036 | null => use('PBroleSys')?.onlineReward ?? null;
const boxes = (): number[] => TableMng.getTB('onlinejl').aIds.map(Number);
const timeOf = (box: number): number => TableMng.v_n('onlinejl', box, 'onlinetime');

/** Presents for the time that the player stays online. The client counts the seconds between server messages. */
export class OnLineHelp {
  /** When the seconds were counted last. */
  static lastTime = 0;

  /** The box to show next, or 0. */
  static getId(): number {
    const info = record();
    if (!info || (info.endTime !== NO_END && info.endTime <= ServerTime.GetServerTimeSec())) return 0;
    const { getIds } = info;
    const all = boxes();
    if (getIds.length === 0) return all[0] ?? 0;
    if (getIds.length >= all.length) return 0;
    return all.find(OnLineHelp.getRewardStat) ?? (getIds.at(-1) ?? 0) + 1;
  }

  static isMainShowIcon(): boolean {
    return OnLineHelp.getId() !== 0;
  }

  static getRewardStat(box: number): boolean {
    const info = record();
    return info !== null && box !== 0 && !info.getIds.includes(box) && info.todayOnlineTimes >= timeOf(box);
  }

  /** The server second at which the next box can be claimed. */
  static mainBtnTime(): number {
    const info = record();
    const box = OnLineHelp.getId();
    if (!info || box === 0) return 0;
    const isReady = OnLineHelp.getRewardStat(box);
    const now = ServerTime.GetServerTimeSec();
    if (OnLineHelp.lastTime > 0) info.todayOnlineTimes += now - OnLineHelp.lastTime;
    OnLineHelp.lastTime = now;
    return isReady ? now : now + timeOf(box) - info.todayOnlineTimes;
  }

  /** Writes the time below the icon of the main view, and its red dot. */
  static showOnLineView(icon: { lb_time: { text: string }; img_red: { visible: boolean } }): void {
    const time = OnLineHelp.mainBtnTime();
    const isReady = time <= ServerTime.GetServerTimeSec();
    icon.lb_time.text = isReady ? Lang.v('common', 'receive') : ServerTime.distServerTimeStr(time);
    if (RedTipMng.getRedStatus(SysId.ON_LINE_REWARD) === isReady) return;
    icon.img_red.visible = isReady;
    ClientRedMng.updataSomeSys(SysId.ON_LINE_REWARD, Number(isReady));
  }

  /** After a claim the time starts anew. */
  static restTime(): void {
    const info = record();
    if (info) info.todayOnlineTimes = 0;
    OnLineHelp.lastTime = ServerTime.GetServerTimeSec();
  }

  /** A new day brings all presents again, as long as the server is young. */
  static OnLineZero(): void {
    const store = use('PBroleSys');
    if (!store?.onlineReward) return;
    const isOver = ServerTime.getKaifuDay() > ConstHelp.getConstNumber(LAST_DAY);
    if (isOver) store.onlineReward = null;
    else Object.assign(store.onlineReward, { getIds: [], todayOnlineTimes: 0 });
  }
}
