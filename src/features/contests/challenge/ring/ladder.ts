import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import type { Texts } from '../../../../defs/Texts';
import type { ContestRankEntityVo } from '../../../../proto';

/** Who holds a place of the ladder: a player, or somebody of the game's own. */
export interface Holder {
  readonly name: string;
  readonly power: number;
  readonly quality: number;
  /** The figure that shows him; 0 for none. */
  readonly model: number;
}

export function holderOf({ npcId, roleName, rolePower, quality, head }: ContestRankEntityVo): Holder {
  if (!npcId) {
    return { name: roleName, power: Number(rolePower), quality, model: TableMng.v_n('toux', head, 'touxid') };
  }
  return {
    name: TableMng.v_s('battleout', npcId, 'name'),
    power: TableMng.v_n('battleout', npcId, 'zhanl'),
    quality: TableMng.v_n('battleout', npcId, 'pz'),
    model: TableMng.v_n('battleout', npcId, 'tx'),
  };
}

export const text = (key: Texts['arenafight'], ...values: readonly unknown[]): string =>
  GameUtil.format(Lang.v('arenafight', key), ...values);
