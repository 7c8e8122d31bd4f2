/*
 * Turns the rows of the `herohelp` table into assist slots, ranks the reserves for one slot and
 * decides when the red dot lights. A slot's number is its row's position counted from 1, and the
 * same number is matched against `pos` in `PBxiake.zhuzhengDic` to find who assists there. Choices
 * and red dots both start from that occupant and leave the counting of bonds to `activeBonds`.
 * Nothing here changes state, so each call reflects the current dictionaries and tables.
 */
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import type { AssistXiaKe, XiaKeInfo } from '../../proto';
import { PBmingwang } from '../role/PBmingwang';
import {
  addXiakeYFNum,
  filtrYuanFACT,
  firstForm,
  getIsActYF,
  getYuanFanDicId,
  needCoutYFids,
  reserves,
} from './activeBonds';
import { PBxiake } from './PBxiake';

// Assists: heroes outside the formation who complete its bonds.

const ASSISTING_NOW = 99999;

export interface AssistSlot {
  readonly pos: number;
  readonly unLock: boolean;
  /**
   * Empty once the slot is unlocked.
   */
  readonly lockdesc: string;
}

export interface AssistChoice {
  readonly xiakeinfo: XiaKeInfo;
  /** The bonds that he would make active. */
  readonly yfnum: number;
  /**
   * True for the hero who already assists in this slot; it says nothing about the formation.
   */
  readonly inZhen: boolean;
  /**
   * A weight for the caller to order by, since the list itself comes back in the order of
   * `reserves()`.
   */
  readonly sort: number;
}

/** By kind of condition: the role's level, a stage of the campaign, a level of fame. */
const CONDITIONS: Readonly<Record<number, (value: number) => { isMet: boolean; names: readonly (string | number)[] }>> =
  {
    1: (level) => ({ isMet: PBrole.getLV() >= level, names: [level] }),
    2: (stage) => ({
      isMet: (use('PBfuben')?.oldGKID ?? 0) >= stage,
      names: [
        TableMng.v_s('trunk_chapter', TableMng.v_n('trunk_event', stage, 'chapter'), 'name'),
        TableMng.v_s('trunk_event', stage, 'name'),
      ],
    }),
    3: (level) => ({
      isMet: (PBmingwang.currLV ?? 0) >= level,
      names: [TableMng.v_s('mingwang', level, 'name')],
    }),
  };

export function getHeadDatas(): AssistSlot[] {
  return TableMng.getTB('herohelp').aIds.map((row, index) => {
    // "1_30" becomes kind 1 with value 30, so the slot needs role level 30. A kind without an
    // entry in `CONDITIONS` counts as unlocked.
    const [kind = 0, value = 0] = TableMng.v_s('herohelp', row, 'open').split('_').map(Number);
    const { isMet: unLock, names } = CONDITIONS[kind]?.(value) ?? { isMet: true, names: [] };
    const lockdesc = unLock ? '' : GameUtil.format(Lang.v('genhelp', `open${kind}`), ...names);
    return { pos: index + 1, unLock, lockdesc };
  });
}

export function getPosHelp(slot: number): AssistXiaKe | undefined {
  return [...PBxiake.zhuzhengDic.values()].find(({ pos }) => pos === slot);
}

/** The assist who is a hero of the kind, or an awakened form of it. */
export function getIdHelp(kind: number): AssistXiaKe | undefined {
  return [...PBxiake.zhuzhengDic.values()].find(({ gid }) => {
    const hero = PBxiake.allGenDict.get(gid);
    return hero !== undefined && (hero.sysId === kind || firstForm(hero) === kind);
  });
}

export function getChoiceDatas(slot: number): AssistChoice[] {
  const current = getPosHelp(slot)?.gid;
  return reserves().map((xiakeinfo) => {
    const yfnum = addXiakeYFNum(xiakeinfo.id, slot);
    const inZhen = xiakeinfo.id === current;
    const quality = TableMng.v_n('xiake', xiakeinfo.sysId, 'pinzhi');
    // Bonds outweigh quality as long as quality stays below 10: two bonds at quality 5 give 25,
    // one bond at quality 9 gives 19.
    return { xiakeinfo, yfnum, inZhen, sort: inZhen ? ASSISTING_NOW : yfnum * 10 + quality };
  });
}

/** Somebody could complete a bond from this slot, and nobody does. */
export function posRed(slot: number): boolean {
  const current = getPosHelp(slot)?.gid ?? '';
  if (current && filtrYuanFACT(needCoutYFids(current), current, slot).length > 0) return false;
  const waiting = PBxiake.getZhenHeroes()
    .flatMap(({ sysId }) => getYuanFanDicId(sysId))
    .filter((bondId) => !getIsActYF(bondId));
  return waiting.length > 0 && reserves().some(({ id }) => filtrYuanFACT(waiting, id, slot).length > 0);
}

export function zhuzhengRed(): boolean {
  // Testing `unLock` first spares locked slots the search through the reserves.
  return getHeadDatas().some(({ pos, unLock }) => unLock && posRed(pos));
}
