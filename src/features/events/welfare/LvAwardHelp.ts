/*
 * Works out the state of each level's reward from the role's level, the reward table and the
 * claims in PBlvaward, for the page and for the red dot.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { Claim } from '../../../defs/Claim';
import { PBlvaward } from './PBlvaward';

export interface LevelReward {
  readonly id: number;
  readonly status: Claim;
}

/** The rewards for the role's levels. */
export class LvAwardHelp {
  static getOneData(level: number): LevelReward {
    const isReached = PBrole.getLV() >= level;
    if (PBlvaward.info?.receivedReward.includes(level)) return { id: level, status: Claim.done };
    // Until the server has answered, a reached level counts as locked too, so nothing is offered
    // that may be claimed already.
    return { id: level, status: isReached && PBlvaward.info ? Claim.ready : Claim.locked };
  }

  static getData(): LevelReward[] {
    return TableMng.getTB('lvreward').aIds.map((id) => LvAwardHelp.getOneData(Number(id)));
  }

  /** For the red dot. */
  static getAllNoif(): number {
    return Number(LvAwardHelp.getData().some(({ status }) => status === Claim.ready));
  }
}
