import { ConstHelp } from '../../core/data/ConstHelp';
import { use } from '../../core/data/registry/helpers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { XiaKeInfo } from '../../proto';
import { getXiaKeInitIdBySysId, isRole, isTarvo } from './heroKinds';
import { PBxiake } from './PBxiake';

// The meridian of a hero: a chain of steps, in groups of one star each. `jingmai` is the last step taken.

const OPEN_LEVEL = 166;

/** Effects of meridian points, by quality. */
export const jmDrawEffDict = [0, 4000508, 4000508, 4000510, 4000512, 4000501, 4000505, 4001092];
export const jmBoomEffDict = [0, 4000563, 4000563, 4000564, 4000565, 4000561, 4000566, 4001096];
export const jmCurrEffDict = [0, 4000509, 4000509, 4000511, 4000513, 4000502, 4000506, 4001091];
export const jmYetEffDict = [0, 4000567, 4000567, 4000568, 4000569, 4000562, 4000570, 4001093];

type Meridian = Pick<XiaKeInfo, 'jingmai'>;

const steps = () => TableMng.getTB('xiakjm');
const starOf = (step: number) => steps().v_n(step, 'qixlv');
const groupOf = (step: number) => `${starOf(step)}_${steps().v_n(step, 'jingmaidw')}`;
const nextOf = (step: number) => steps().v_n(step, 'nextId');
const groupIds = (step: number) => getJingmaiAllIds().filter((id) => groupOf(id) === groupOf(step));

export function getJingmaiAllIds(): number[] {
  return steps().aIds.map(Number);
}

/** The step to take next; 0 at the end. */
export function getNextJingmai({ jingmai }: Meridian): number {
  return jingmai ? nextOf(jingmai) : (getJingmaiAllIds()[0] ?? 0);
}

export function getCurrJingmaiId({ jingmai }: Meridian): number {
  return jingmai;
}

export function isFullJingmai({ jingmai }: Meridian): boolean {
  return jingmai > 0 && nextOf(jingmai) === 0;
}

export function getRealJmChong({ jingmai }: Meridian): number {
  return jingmai ? starOf(jingmai) : 0;
}

export function getActiveJingmaiAllIds({ jingmai }: Meridian, withNext = false): number[] {
  const taken = jingmai ? getJingmaiAllIds().filter((id) => id <= jingmai) : [];
  const next = withNext ? getNextJingmai({ jingmai }) : 0;
  return next > 0 ? [...taken, next] : taken;
}

/** The group of the current step. */
export function getJingmaiIds({ jingmai }: Meridian): number[] {
  return groupIds(jingmai || (getJingmaiAllIds()[0] ?? 0));
}

/** The group to show: the next one as soon as the current one is complete. */
export function getShowJingmaiIds({ jingmai }: Meridian): number[] {
  return groupIds(getNextJingmai({ jingmai }) || jingmai);
}

/** Stars that are complete. */
export function getJmLightNum({ jingmai }: Meridian): number {
  if (!jingmai) return 0;
  const isComplete = groupIds(jingmai).at(-1) === jingmai;
  return Math.max(0, starOf(jingmai) - (isComplete ? 0 : 1));
}

export function getJmInitialPinz(hero: XiaKeInfo): number {
  if (isRole(hero)) return 10;
  return isTarvo(hero) ? 11 : TableMng.v_n('xiake', getXiaKeInitIdBySysId(hero.sysId), 'pinzhi');
}

export function isJmFuncOpen(kind: number, showTip = false): boolean {
  const level = ConstHelp.getConstNumber(OPEN_LEVEL);
  const isOpen = (PBxiake.getGenById(kind)?.lv ?? 0) >= level;
  if (!isOpen && showTip) say(Lang.v('common', 'openlv').replace('{0}', String(level)));
  return isOpen;
}

/** Whether a hero of the formation has the level for the next step. */
export function mayJingmaiOne(hero: XiaKeInfo): boolean {
  const next = getNextJingmai(hero);
  if (next === 0 || !PBxiake.isInZhenByInfo(hero) || !isJmFuncOpen(hero.sysId)) return false;
  return SysOpenMng.gInst().checkOpenSys(SysId.GEN_ZIZHI, false) && hero.lv >= steps().v_n(next, 'dengjxianz');
}

/** Whether he can take it now. */
export function canJingmaiOne(hero: XiaKeInfo): boolean {
  if (!mayJingmaiOne(hero)) return false;
  return use('ItemHelp')?.checkEnough(steps().v_s(getNextJingmai(hero), 'xiaoh1')) ?? false;
}
