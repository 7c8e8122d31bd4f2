import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';

/** What a player may do with a box. */
export enum BoxState {
  /** He has no guild. */
  alone = -1,
  short = 0,
  open = 1,
  /** He has chosen already. */
  chosen = 2,
  refused = 3,
}

export const neededFor = (id: number): number => TableMng.v_n('saijiwulbk_mub', id, 'baokz');

const boxIds = (): number[] => TableMng.getTB('saijiwulbk_mub').aIds.map(Number);

export function boxState(id: number): BoxState {
  if (!Number(PBrole.getSectID())) return BoxState.alone;
  return PBsaijiwulinwar.getBoxInfo(id)?.stateForRole ?? BoxState.short;
}

/** The first box that can be opened or is still being filled, else the last one. */
export function currentBox(): number {
  const isCurrent = (id: number) =>
    PBsaijiwulinwar.getBoxInfo(id)?.stateForRole === BoxState.open || neededFor(id) >= PBsaijiwulinwar.boxValue;
  return boxIds().find(isCurrent) ?? boxIds().at(-1) ?? 0;
}

export const rewardOf = (id: number): string => TableMng.v_s('saijiwulbk_jl', id, 'baokz');

export const hasOpenBox = (): boolean => boxIds().some((id) => boxState(id) === BoxState.open);
