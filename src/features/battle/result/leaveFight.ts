import type { UILayer } from '../../../framework/UILayer';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import { ListWarMng } from '../listwar/ListWarMng';

/** Closes the result of a fight. A war goes on with its queue; from any other fight the player returns. */
export function leaveFight(result: UILayer): void {
  if (result.isdelete) return;
  const isSolo = FightType.isSolo(BattleMng.gInst().record.fightType);
  result.close();
  if (isSolo) ListWarMng.gInst().backToFight();
  else BattleFlowMng.gInst().end();
}
