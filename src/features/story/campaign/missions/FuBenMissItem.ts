/*
 * Shows one clue as a claim row, with its description and reward from table `fubenjqsj` and the
 * status handed in, and asks for the rewards when claimed.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { ClaimRow, type ClaimStatus } from '../../../../ui/widgets/ClaimRow';
import { PBfuben } from '../PBfuben';

export interface FuBenMissInfo {
  readonly tbid: number;
  readonly status: ClaimStatus;
}

/** A clue of the story. */
export class FuBenMissItem extends ClaimRow {
  refreshData({ tbid, status }: FuBenMissInfo, index: number): void {
    this.show(TableMng.v_s('fubenjqsj', tbid, 'renwmiaos'), TableMng.v_s('fubenjqsj', tbid, 'jiangli'), status);
    // The first row speaks for the whole list, so filling many rows sends the event once instead
    // of once a row.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.FuBenMissList);
  }

  /** The server pays for every finished one. */
  protected override claim(): void {
    PBfuben.getMissReward();
  }
}
