import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { ClaimStatus } from '../../../ui/widgets/ClaimRow';
import { PBlvaward } from './PBlvaward';

export interface LevelReward {
  readonly id: number;
  readonly status: ClaimStatus;
}

/** The rewards for the role's levels. */
export class LvAwardHelp {
  static getOneData(level: number): LevelReward {
    const isReached = PBrole.getLV() >= level;
    if (PBlvaward.info?.receivedReward.includes(level)) return { id: level, status: ClaimStatus.received };
    return { id: level, status: isReached && PBlvaward.info ? ClaimStatus.canGet : ClaimStatus.open };
  }

  static getData(): LevelReward[] {
    return TableMng.getTB('lvreward').aIds.map((id) => LvAwardHelp.getOneData(Number(id)));
  }

  /** For the red dot. */
  static getAllNoif(): number {
    return Number(LvAwardHelp.getData().some(({ status }) => status === ClaimStatus.canGet));
  }
}
