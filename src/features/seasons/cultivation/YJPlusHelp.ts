import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { HtmlText } from '../../../core/text/HtmlText';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { AttrSum } from '../../../ui/widgets/AttrSum';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import { YJPlusUpTip } from './YJPlusUpTip';

/** Row of table `const`: what every level adds to. */
const BASE = 1120;
/** What stands in a slot until it has a skill. */
const FIRST_SKILLS = [101, 201, 301];
const POP = { every: 200, above: 50, color: '#86abd9' };

export interface TroopSkill {
  readonly id: number;
  readonly isActive: boolean;
}

const table = () => TableMng.getTB('yuanjunpy');
const levels = () => table().aIds.map(Number);
const skillAt = (level: number) => table().v_n(level, 'jihuogn');

/** What the reinforcement gives at its levels. */
export class YJPlusHelp {
  static isMax(): boolean {
    return PBrole.getYuanJunLv() >= (levels().at(-1) ?? 0);
  }

  /** What heroes get at a level. */
  static attributesAt(level: number): AttrSum {
    const sum = new AttrSum();
    sum.parseOrAdd(ConstHelp.getConstString(BASE));
    for (const id of levels().filter((one) => one <= level)) sum.parseOrAdd(table().v_s(id, 'xiakejc'));
    return sum;
  }

  /** By how many percent the reinforcement itself is stronger. */
  static bonusAt(level: number): number {
    return levels()
      .filter((id) => id <= level)
      .reduce((sum, id) => sum + table().v_n(id, 'yuanjunjcxs'), 0);
  }

  /** The next level that brings a skill; 0 when none does. */
  static showStronLv(level: number): number {
    return levels().find((id) => id > level && skillAt(id) > 0) ?? 0;
  }

  /** The level that brings a skill. */
  static getYJLV(skill: number): number {
    return levels().find((id) => skillAt(id) === skill) ?? 0;
  }

  static costAt(level: number): string[] {
    return table().v_s(level, 'xiaohao').split(',').filter(Boolean);
  }

  static canPay(level: number): boolean {
    const costs = YJPlusHelp.costAt(level).map((cost) => CostHelp.parse(cost));
    return costs.length > 0 && costs.every(({ haveNum, needNum }) => haveNum >= needNum);
  }

  static checkRed(): boolean {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.YUAN_JUN_PLUS, false) || YJPlusHelp.isMax()) return false;
    return YJPlusHelp.canPay(PBrole.getYuanJunLv() + 1);
  }

  /** One skill a slot. */
  static slots(): TroopSkill[] {
    const active = table().v_s(PBrole.getYuanJunLv(), 'miaoshuxs').split('_').map(Number);
    return FIRST_SKILLS.map((first, slot) => ({ id: active[slot] || first, isActive: Boolean(active[slot]) }));
  }

  /** The slots, and once all are filled the next better skill. */
  static getYuLangData(): TroopSkill[] {
    const slots = YJPlusHelp.slots();
    const next = skillAt(YJPlusHelp.showStronLv(PBrole.getYuanJunLv()));
    return next > 0 && slots.every(({ isActive }) => isActive) ? [...slots, { id: next, isActive: false }] : slots;
  }

  static getSkillIconRes(icon: string): string {
    return `res/saiji2/yuanjun/${icon}.png`;
  }

  /** A level has been gained: tells the new skill, and what has grown. */
  static checkNetTip(): void {
    const level = PBrole.getYuanJunLv();
    if (skillAt(level) > 0) YJPlusUpTip.create(skillAt(level));
    const gains = new AttrSum();
    for (const column of ['xiakejc', 'yuanjunjc'] as const) gains.parseOrAdd(table().v_s(level, column));
    for (const [index, gain] of gains.getListData().entries()) {
      const text = `${gain.getName()}${HtmlText.font(`+${gain.valueShow()}`, POP.color)}`;
      const show = () => use('GeneralArrtPop')?.show(text, ScreenInfo.height / 2 - POP.above);
      if (index === 0) show();
      else clock.once(index * POP.every, YJPlusHelp, show);
    }
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    YJPlusHelp: typeof YJPlusHelp;
  }
}
provide('YJPlusHelp', YJPlusHelp);
