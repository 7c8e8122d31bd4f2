import { TableMng } from '../../../../../core/data/TableMng';
import { AttrStrHelp } from '../../../../../core/text/AttrStrHelp';
import type { Item } from '../../../../../proto';
import { ItemCreateHelp } from '../../../../../state/ItemCreateHelp';
import { CheckPropEnough, getAttrMap, getCurInfo } from '../petGrowth';

// The pet's spirit: levels that its stage opens, each with slots that are cultivated node by node. When the last slots
// of a level are full, the level can be activated and the main skill grows.

const levels = () => TableMng.getTB('cwgnosis');
const slots = () => TableMng.getTB('cwexercise');
const ids = (text: string): number[] => text.split('_').map(Number).filter(Boolean);

const gnosisOf = (): number => getCurInfo()?.gnosis ?? 0;
const allLevels = (): number[] => levels().aIds.map(Number);

export const getXiuLianData = (level: number): number[] => ids(levels().v_s(level, 'exercise'));
export const getIdArrByKwId = (slot: number): number[] => ids(slots().v_s(slot, 'node'));
const getLZIdByKwId = (slot: number): number => allLevels().find((level) => getXiuLianData(level).includes(slot)) ?? 0;

// ---- levels ----

interface SpiritState {
  /** A level can be cultivated now. */
  readonly boo: boolean;
  /** That level, or else the highest one that is active. */
  readonly openId: number;
  /** The pet's stage that the next level asks for; 0 when all are active. */
  readonly unlock: number;
}

export function calIsLingzhiOpen(): SpiritState {
  const active = gnosisOf();
  const next = active + 1;
  if (!levels().has(next)) return { boo: false, openId: active, unlock: 0 };
  const unlock = levels().v_n(next, 'Unlock');
  const boo = (getCurInfo()?.step ?? 0) >= unlock;
  return { boo, openId: boo ? next : active, unlock };
}

/** The levels that the window lists. */
export const getJieIdData = (): number[] => allLevels().filter((level) => level <= calIsLingzhiOpen().openId);

/** The slots that must be full before the next level can be activated. */
export const getLastKongDataByLzId = (): number[] =>
  getXiuLianData(gnosisOf() + 1).filter((slot) => slots().v_n(slot, 'last') === 1);

/** The next level can be activated. */
export const calIsJiHuo = (): boolean => calIsLingzhiOpen().boo && getLastKongDataByLzId().every(calKongIsFinish);

// ---- slots ----

/** How many nodes of a slot are reached. */
export function nodesReached(slot: number): number {
  const nodes = getIdArrByKwId(slot);
  if (getLZIdByKwId(slot) <= gnosisOf()) return nodes.length;
  const node = getCurInfo()?.gnosisInfo.find(({ pos }) => pos === slot)?.node ?? 0;
  return nodes.indexOf(node) + 1;
}

export const calKongIsFinish = (slot: number): boolean => nodesReached(slot) === getIdArrByKwId(slot).length;

/** The slots that must be full before this one. */
export const premisesOf = (slot: number): number[] => ids(slots().v_s(slot, 'premise'));

/** The slot can be cultivated, or was. */
export const calIsUnLockC = (slot: number): boolean =>
  getLZIdByKwId(slot) <= calIsLingzhiOpen().openId && premisesOf(slot).every(calKongIsFinish);

/** The node that the next cultivation reaches; none in a full slot. */
export const nextNode = (slot: number): number | undefined => getIdArrByKwId(slot)[nodesReached(slot)];

export const costOf = (node: number): Item[] => ItemCreateHelp.itemsIn(TableMng.v_s('cwnode', node, 'consume'));

/** The slot can take its next node now. */
export function canCultivate(slot: number): boolean {
  const node = nextNode(slot);
  return node !== undefined && calIsUnLockC(slot) && CheckPropEnough(costOf(node));
}

export function showRed(): boolean {
  const { boo, openId } = calIsLingzhiOpen();
  if (!boo) return false;
  if (calIsJiHuo()) return true;
  // A slot that was begun comes before a new one.
  const unfinished = getXiuLianData(openId).filter((slot) => !calKongIsFinish(slot));
  const next = unfinished.find((slot) => nodesReached(slot) > 0) ?? unfinished[0];
  return next !== undefined && canCultivate(next);
}

// ---- attributes ----

/** All that the pet gives, with what its spirit adds. */
export function getAttrValues(): Map<number, number> {
  const sum = getAttrMap();
  const add = (text: string) => AttrStrHelp.mergeAttrMap(sum, AttrStrHelp.parseAttrStrToMap(text));
  for (const slot of slots().aIds.map(Number)) {
    const nodes = getIdArrByKwId(slot).slice(0, nodesReached(slot));
    for (const node of nodes) add(TableMng.v_s('cwnode', node, 'attribute'));
    if (calKongIsFinish(slot)) add(slots().v_s(slot, 'attribute'));
  }
  return sum;
}
