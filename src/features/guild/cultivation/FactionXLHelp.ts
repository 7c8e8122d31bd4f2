import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBfactionxl } from './PBfactionxl';

/** Every so many levels a skill breaks through. */
export const STEP = 10;
const LEVELS_PER_GUILD_LEVEL = 10;

export enum FactionXLState {
  /** The guild is too small for the skill. */
  Lock = 0,
  Upgrade = 1,
  /** The guild is too small for more. */
  Limit = 2,
  Max = 3,
}

export interface FactionXLUnitVo {
  readonly type: number;
  readonly ids: number[];
}

/** A value of a skill at a level. */
export interface FactionXLAttrVo {
  readonly mess: string;
  readonly attr: number;
  readonly percent: boolean;
}

type Source = readonly [column: 'effect' | 'extraeffect', part: number, percent: boolean];

/** Where the values stand that a skill tells, in the order of its three texts. */
const USUAL: readonly Source[] = [
  ['effect', 0, false],
  ['extraeffect', 0, false],
];
const SOURCES: Readonly<Record<number, readonly Source[]>> = {
  1: [
    ['effect', 1, false],
    ['extraeffect', 1, true],
  ],
  2: [
    ['effect', 0, false],
    ['extraeffect', 0, true],
    ['extraeffect', 1, false],
  ],
};
const TEXTS = ['desc1', 'desc2', 'desc3'] as const;

const rowOf = (id: number, level: number): number => {
  const table = TableMng.getTB('bhxllevel');
  return Number(table.aIds.find((row) => table.v_n(row, 'skill') === id && table.v_n(row, 'level') === level) ?? 0);
};
const partOf = (row: number, [column, part]: Source): number =>
  row > 0 ? Number(TableMng.v_s('bhxllevel', row, column).split('_')[part] ?? 0) : 0;

/** Rules of what a guild practises. */
export class FactionXLHelp {
  /** The skills by their groups, both in the order of the table. */
  static getXLUnitDatas(): FactionXLUnitVo[] {
    const groups = new Map<number, FactionXLUnitVo>();
    const table = TableMng.getTB('bhxlskill');
    for (const id of table.aIds.map(Number)) {
      const type = table.v_n(id, 'type');
      const group = groups.get(type) ?? { type, ids: [] };
      groups.set(type, group);
      group.ids.push(id);
    }
    return [...groups.values()];
  }

  static getUpLimitLV(): number {
    return PBrole.getSectLv() * LEVELS_PER_GUILD_LEVEL;
  }

  /** As high as a skill can be now: the guild may allow more levels than there are. */
  static highestLevel(): number {
    const table = TableMng.getTB('bhxllevel');
    return Math.min(FactionXLHelp.getUpLimitLV(), Math.max(0, ...table.aIds.map((row) => table.v_n(row, 'level'))));
  }

  static getSkillLV(id: number): number {
    return Math.min(PBfactionxl.idparmdic.get(id) ?? 0, FactionXLHelp.getUpLimitLV());
  }

  static checkOpenSkill(id: number): boolean {
    return PBrole.getSectLv() >= TableMng.v_n('bhxlskill', id, 'level');
  }

  static checkIsMax(id: number): boolean {
    const table = TableMng.getTB('bhxllevel');
    const levels = table.aIds.filter((row) => table.v_n(row, 'skill') === id).map((row) => table.v_n(row, 'level'));
    return FactionXLHelp.getSkillLV(id) >= Math.max(0, ...levels);
  }

  static checkIdState(id: number): FactionXLState {
    if (!FactionXLHelp.checkOpenSkill(id)) return FactionXLState.Lock;
    if (FactionXLHelp.checkIsMax(id)) return FactionXLState.Max;
    const isAtLimit = FactionXLHelp.getSkillLV(id) >= FactionXLHelp.getUpLimitLV();
    return isAtLimit ? FactionXLState.Limit : FactionXLState.Upgrade;
  }

  /** The contribution that the next level costs, as an item text. */
  static getUpItmestr(id: number): string {
    const cost = TableMng.v_n('bhxllevel', rowOf(id, FactionXLHelp.getSkillLV(id) + 1), 'cost');
    return `${AttrId.FactionGongXian}_0_${cost}`;
  }

  static checkUpEnough(id: number): boolean {
    const isOpen = FactionXLHelp.checkIdState(id) === FactionXLState.Upgrade;
    return isOpen && CommonHelp.checkPropEnough(ItemCreateHelp.createItemByString(FactionXLHelp.getUpItmestr(id)));
  }

  static checkAllRed(): boolean {
    return TableMng.getTB('bhxlskill').aIds.some((id) => FactionXLHelp.checkUpEnough(Number(id)));
  }

  /** What the skill does at a level; nothing at level 0. */
  static valuesAt(id: number, level: number): FactionXLAttrVo[] {
    const row = level > 0 ? rowOf(id, level) : 0;
    return (SOURCES[id] ?? USUAL).map((source, index) => ({
      mess: TableMng.v_s('bhxlskill', id, TEXTS[index]!),
      attr: partOf(row, source),
      percent: source[2],
    }));
  }

  /** The values that the next breakthrough names, in its words' order, and how many levels are left to it. */
  static nextStep(id: number): { readonly left: number; readonly values: readonly string[] } {
    const level = FactionXLHelp.getSkillLV(id);
    const left = STEP - (level % STEP);
    const [first = '', second = ''] = TableMng.v_s('bhxllevel', rowOf(id, level + left), 'extraeffect').split('_');
    if (id === 1) return { left, values: [`${second}%`] };
    return { left, values: id === 2 ? [second, `${first}%`] : [first] };
  }
}
