import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { SysId } from '../../defs/SysId';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { XiaKeInfo } from '../../proto';
import { GongFaHelp } from '../manuals/GongFaHelp';
import { canJuexingOne } from './awakening';
import { getAllGens, getGenByid, isRole } from './heroKinds';
import { canJingmaiOne } from './meridians';
import { PBxiake } from './PBxiake';

// What can be improved now, and the red dots that say so.

/** Advice of the defeat view. */
const ADVICE_LEVEL = 32;
const ADVICE_MERIDIAN = 36;

export function canUpLevelOne(hero: XiaKeInfo): boolean {
  return PBxiake.isInZhenByInfo(hero) && canRise(hero);
}

/** The role's level allows the next one. */
export function mayRise(hero: XiaKeInfo): boolean {
  const highest = Math.min(TableMng.getTB('shengjisx').aIds.length, PBrole.getLV());
  return !isRole(hero) && PBxiake.levelToCome(hero) < highest;
}

/** The same, and it can be paid. */
export function canRise(hero: XiaKeInfo): boolean {
  if (!mayRise(hero)) return false;
  const price = TableMng.v_s('shengjisx', PBxiake.levelToCome(hero) + 1, 'xiaohao');
  return use('ItemHelp')?.checkEnough(price) ?? false;
}

/**
 * Who gains most from the next levels: whoever of the formation is furthest behind, and of the others only when none
 * of these can rise. The role's own hero rises with the role.
 */
export function findPupil(isFit = canRise): XiaKeInfo | undefined {
  const [pupil] = getAllGens()
    .filter(isFit)
    .sort((a, b) => Number(PBxiake.isInZhenByInfo(b)) - Number(PBxiake.isInZhenByInfo(a)) || a.lv - b.lv);
  return pupil;
}

/** A manual can be worn in a free slot, or a worn one raised; slot 0 asks for any. */
export function canGongfaOne(hero: XiaKeInfo, slot = 0): boolean {
  if (!SysOpenMng.gInst().checkOpenSys(SysId.GONGFA, false) || !PBxiake.isInZhenByInfo(hero)) return false;
  const slots = slot > 0 ? [slot] : GongFaHelp.slotsOf(hero);
  return slots.some((index) => {
    if (GongFaHelp.isOpenKong(hero, index) <= 0) return false;
    const worn = GongFaHelp.getGenDressIndex(hero, index);
    return worn ? GongFaHelp.isCanUpLevel(worn) : GongFaHelp.getCanDressList(hero).length > 0;
  });
}

/** A skin of the hero waits to be activated; 0 asks for any. */
export function canPifuOne({ allSkinIds, activeSkinIds }: XiaKeInfo, skinId = 0): boolean {
  if (!SysOpenMng.gInst().checkOpenSys(SysId.GEN_PIFU, false)) return false;
  return allSkinIds.some((id) => (skinId === 0 || id === skinId) && !activeSkinIds.includes(id));
}

export function checkOneGenRed(id: string): boolean {
  const hero = getGenByid(id);
  if (!hero || !PBxiake.isInZhenByInfo(hero)) return false;
  return (
    canUpLevelOne(hero) ||
    canGongfaOne(hero) ||
    canJingmaiOne(hero) ||
    canPifuOne(hero) ||
    canJuexingOne(hero) ||
    (use('ShenBingHelp')?.getRedByXkId(id) ?? false)
  );
}

/** Outside the formation only a waiting skin counts. */
export function isXiakeRedById(id: string): boolean {
  const hero = getGenByid(id);
  if (!hero) return false;
  if (!PBxiake.isInZhenByInfo(hero)) return canPifuOne(hero);
  const hasSecret = use('SecretHelp')?.isSecretRed(id) ?? false;
  return hasSecret || checkOneGenRed(id) || (use('JuexingwudaoHelp')?.isRed(hero) ?? false);
}

export function checkAllGenRed(): boolean {
  return getAllGens().some(({ id }) => checkOneGenRed(id));
}

export function checkAllGenJmRed(): boolean {
  return PBxiake.getZhenHeroes().some(canJingmaiOne);
}

export function checkZhenGenStrong(advice: number): boolean {
  if (advice === ADVICE_LEVEL) return PBxiake.getZhenHeroes().some(canUpLevelOne);
  return advice === ADVICE_MERIDIAN && checkAllGenJmRed();
}

/** A free slot, and a hero for it. */
export function hasFreePlace(): boolean {
  const placed = PBxiake.getZhenNum();
  return PBrole.getZhenMaxNum() > placed && PBxiake.allGenDict.size > placed;
}

/** The same, until the player has looked at the formation. */
export function isZhenRed(): boolean {
  return !PBxiake.Zheng_Enter && hasFreePlace();
}

export function sendzhenRed(): void {
  PBxiake.Zheng_Enter = true;
  ClientRedMng.updateSysReds([SysId.XIAKE]);
}

export function getXiakeRedNum(): number {
  return isZhenRed() || getAllGens().some(({ id }) => isXiakeRedById(id)) ? 1 : 0;
}

// ---- chivalry ----

const chivalry = () => TableMng.getTB('xiayidengji');

export function isFullXiayi(): boolean {
  return PBxiake.xiayiLv >= chivalry().aIds.length;
}

export function isEngoughXiayi(): boolean {
  if (isFullXiayi()) return false;
  return PBrole.getXiayiValue() >= chivalry().v_n(PBxiake.xiayiLv + 1, 'xiayiz');
}
