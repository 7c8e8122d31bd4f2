/*
 * Answers whether something can be done about weapons, from one weapon up to the whole line-up.
 * The checks for a single weapon join in `canRaise`, `getPosRedByXkId` asks that for one position,
 * and `getRedByXkId` goes through the positions of a hero. Nothing is stored: each answer is
 * worked out from the weapon list, the tables and what the player can pay at that moment.
 */
import { use } from '../../../core/data/registry/helpers';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { SbVo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { POSITIONS, type PosType } from './ShenBingConst';
import {
  FusionGate,
  getCuiLianLvModel,
  getRongZhuList,
  getRongZhuOpenStar,
  getRongZhuOpenStatus,
  getRongZhuStatusObj,
  getShenBingPos,
  getTuPoLVList,
  getXiLianOpenStar,
  getXiLianResInfo,
  temperCap,
} from './weapons';

const isOpen = (sysId: SysId): boolean => SysOpenMng.gInst().checkOpenSys(sysId, false);
/**
 * Before the store is provided or has a list, there are simply no weapons, so the checks below
 * answer false.
 */
const weapons = (): readonly SbVo[] => use('PBshenbing')?.shenbingList ?? [];

export const getPosShenBingByXkId = (heroId: string, pos: PosType): SbVo | undefined =>
  weapons().find(({ gid, sysId }) => gid === heroId && getShenBingPos(sysId) === pos);

// ---- a weapon can be raised ----

export const getCuiLianRedByInfo = ({ sysId, quenching }: SbVo): boolean =>
  quenching < temperCap() && (getCuiLianLvModel(sysId, quenching + 1)?.resStatus ?? false);

export const getTuPoRedByInfo = ({ sysId, breakLv }: SbVo): boolean =>
  getTuPoLVList(sysId).some(({ lv, resStatus }) => lv === breakLv + 1 && resStatus);

export const canRefine = ({ breakLv }: Pick<SbVo, 'breakLv'>): boolean =>
  isOpen(SysId.SHENBING_XILIAN) && breakLv >= getXiLianOpenStar();

/**
 * Needs an unfilled place and the price for the present locks: with 3 stars and 2 attributes one
 * place is free, with 3 attributes the answer is false however much the player owns.
 */
export const getXiLianRedByInfo = (weapon: SbVo): boolean =>
  canRefine(weapon) && weapon.attrList.length < weapon.breakLv && getXiLianResInfo(weapon.lock.length).resStatus;

export const canFuse = ({ sysId, breakLv }: SbVo): boolean =>
  isOpen(SysId.SHENBING_RONGZHU) &&
  breakLv >= getRongZhuOpenStar() &&
  getRongZhuOpenStatus(sysId) &&
  getRongZhuStatusObj().type === FusionGate.open;

export const getRongZhuRedByInfo = (weapon: SbVo): boolean =>
  canFuse(weapon) && getRongZhuList(weapon.sysId).some(({ lv, resStatus }) => lv === weapon.castLv + 1 && resStatus);

const canRaise = (weapon: SbVo): boolean =>
  getCuiLianRedByInfo(weapon) || getTuPoRedByInfo(weapon) || getXiLianRedByInfo(weapon) || getRongZhuRedByInfo(weapon);

// ---- something can be done for a hero ----

export function getPosRedByXkId(heroId: string, pos: PosType): boolean {
  // A worn weapon decides alone, so spare ones count just for an empty position, where one of the
  // right kind with no wearer is enough.
  const worn = getPosShenBingByXkId(heroId, pos);
  if (worn) return canRaise(worn);
  return weapons().some(({ gid, sysId }) => gid === '' && getShenBingPos(sysId) === pos);
}

export function getRedByXkId(heroId: string): boolean {
  const hero = XiakeHelp.getGenByid(heroId);
  return hero?.inMatrix === 1 && isOpen(SysId.SHENBING) && POSITIONS.some((pos) => getPosRedByXkId(heroId, pos));
}

export const getRedAllXk = (): boolean =>
  [...(PBxiake.zhenDict?.values() ?? [])].some((heroId) => heroId !== '' && getRedByXkId(heroId));
