/*
 * Shows one chapter's reward as a claim row and asks for that reward when claimed.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { ClaimRow, type ClaimStatus } from '../../../../ui/widgets/ClaimRow';
import { PBfuben } from '../PBfuben';

export interface FuBenProListVo {
  /** The chapter. */
  readonly tbid: number;
  readonly status: ClaimStatus;
  /** The highest chapter that the player has cleared. */
  readonly cleared: number;
}

/** A chapter and its reward. */
export class FuBenProListUnit extends ClaimRow {
  /**
   * Kept from the last `refreshData`, because `claim` gets no argument; a row that is filled again
   * must claim for its new chapter.
   */
  private chapterId = 0;

  refreshData({ tbid, status, cleared }: FuBenProListVo, index: number): void {
    this.chapterId = tbid;
    const chapter = Lang.v('fuben', 'tongguan') + TableMng.v_s('trunk_chapter', tbid, 'number');
    // With 7 cleared, chapter 5 ends in (5/5) and chapter 10 in (7/10).
    this.show(`${chapter} (${Math.min(cleared, tbid)}/${tbid})`, TableMng.v_s('trunk_chapter', tbid, 'reward'), status);
    // One event for the whole list, sent by its first row.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.FuBenProListList);
  }

  protected override claim(): void {
    PBfuben.getReward(this.chapterId);
  }
}
