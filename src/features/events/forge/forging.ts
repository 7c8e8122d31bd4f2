import { TableMng } from '../../../core/data/TableMng';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBshenbingdz as store } from './PBshenbingdz';

const STAGES = 'artifactactivity';
const stage = (): number => store.info?.stage ?? 0;

export const costText = (): string => TableMng.v_s(STAGES, stage(), 'consume');
export const prizeText = (): string => TableMng.v_s(STAGES, stage(), 'BigReward');

/** Ids that belong to the stage: "1_2_3". */
export const stageList = (column: 'RechargeId' | 'GoodsId'): number[] =>
  TableMng.v_s(STAGES, stage(), column).split('_').filter(Boolean).map(Number);

export const cost = (): Item => ItemCreateHelp.createItemByString(costText());
export const hasFree = (): boolean => TableMng.v_n(STAGES, stage(), 'free') > (store.info?.free ?? 0);
export const canForge = (): boolean => stage() > 0 && (hasFree() || CommonHelp.checkPropEnough(cost()));

const goalsOf = (): number[] => TableMng.v_s(STAGES, stage(), 'RoundPoint').split('_').map(Number);

/** The weapon has come out of the fire; later cycles only bring points. */
export const isForged = (): boolean => (store.info?.round ?? 0) >= goalsOf().length;

/** What the running cycle needs; cycles beyond the list need as much as its last one. */
export function goal(): number {
  const goals = goalsOf();
  return goals[store.info?.round ?? 0] || goals.at(-1) || 0;
}
