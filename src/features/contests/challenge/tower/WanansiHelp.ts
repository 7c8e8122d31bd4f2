import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { textsOf } from '../../../../core/text/textsOf';
import type { Item } from '../../../../proto';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { VipHelp } from '../../../../state/role/VipHelp';

const UNIT_MINUTES = 70;
const CAP_MINUTES = 71;
const RANDOM_STEPS = 72;

export const text = textsOf('wanansi');

/** What the floors of the tower bring. */
export class WanansiHelp {
  /** The idle award of one unit of time, by the type of the resource. */
  static readonly guajiMap = new Map<string, number>();

  static floorIds(): number[] {
    return TableMng.getTB('wanans').aIds.map(Number);
  }

  /** The highest floor that is cleared; above the table its last one, and at least the first. */
  static clearedFloor(): number {
    return Math.min(Math.max(1, PBwanansi.topId - 1), WanansiHelp.floorIds().length);
  }

  static getStandAwardStr(): string {
    return TableMng.v_s('wanans', 1, 'guaji');
  }

  static initGuajiAward(): void {
    for (const { type, num } of WanansiHelp.idleAward(WanansiHelp.clearedFloor())) {
      WanansiHelp.guajiMap.set(String(type), num);
    }
  }

  static idleAward(floor: number): Item[] {
    return ItemCreateHelp.itemsIn(TableMng.v_s('wanans', floor, 'guaji'));
  }

  static randomAward(floor: number): Item[] {
    return ItemCreateHelp.itemsIn(TableMng.v_s('wanans', floor, 'suiji'));
  }

  /** Idle awards stop gathering after so many seconds. */
  static idleCap(): number {
    return ConstHelp.getConstNumber(CAP_MINUTES) * 60;
  }

  static unitsPerHour(): number {
    return 60 / ConstHelp.getConstNumber(UNIT_MINUTES);
  }

  /** How much more random items a speed-up pays on higher floors. */
  static randomMultiplier(floor: number): number {
    const steps = ConstHelp.getConstString(RANDOM_STEPS)
      .split(',')
      .map((step) => step.split('_').map(Number));
    return steps.findLast(([from = 0]) => from <= floor)?.[1] ?? 1;
  }

  /** What the n-th speed-up pays now. */
  static speedAward(count: number): Item[] {
    WanansiHelp.initGuajiAward();
    const bonus = VipHelp.getwanansAddMul();
    const floor = WanansiHelp.clearedFloor();
    const units = Math.floor(WanansiHelp.speedHours(count) * WanansiHelp.unitsPerHour());
    const scale = (item: Item, num: number) => ({ ...item, num: Math.ceil(num * bonus) });
    const idle = ItemCreateHelp.itemsIn(WanansiHelp.getStandAwardStr()).map((item) =>
      scale(item, units * (WanansiHelp.guajiMap.get(String(item.type)) ?? 0)),
    );
    const share = WanansiHelp.randomMultiplier(floor) * TableMng.v_n('quickreturns', count, 'probability');
    const random = WanansiHelp.randomAward(floor).map((item) => scale(item, Math.ceil(share)));
    return [...idle, ...random];
  }

  static speedHours(count: number): number {
    return Math.floor(TableMng.v_n('quickreturns', count, 'shijian') / 60);
  }

  static enemyPower(floor: number): number {
    return TableMng.v_n('battleout', TableMng.v_n('wanans', floor, 'xingji'), 'tjzl');
  }

  // ---- special awards ----

  static specialAward(floor: number): string {
    return TableMng.v_s('wanans', floor, 'jiangli2');
  }

  static specialFloors(): number[] {
    return WanansiHelp.floorIds().filter((id) => WanansiHelp.specialAward(id) !== '');
  }

  /** The first floor whose special award isn't claimed. */
  static getShowAwardId(): number | undefined {
    return WanansiHelp.specialFloors().find((id) => !PBwanansi.special.includes(id));
  }

  static specialRed(): boolean {
    const next = WanansiHelp.getShowAwardId();
    return next !== undefined && next < PBwanansi.topId;
  }
}
