/*
 * Draws one row of the small rank list on the stage, for a player or a guild. A record with rank 0
 * stands for a free place: the row then takes its number from its index and shows the vacancy text
 * instead of a score.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import type { BossRankInfo } from '../../../proto';
import { INK, scoreText, showPlace } from './bossScore';
import { FactionBossUnitUI } from './stage.ui';

const OWN_GUILD = '#a05032';

export interface BossRankRow {
  readonly record: BossRankInfo;
  readonly isGuild: boolean;
}

/** One of the first three, on the stage itself. */
export class FactionBossUnit extends FactionBossUnitUI {
  private readonly score = UIHelp.HDEInit(this.lb_score);

  refreshData({ record, isGuild }: BossRankRow, index: number): void {
    const isThere = record.rank > 0;
    // A free place at index 2 shows 3; a taken one shows the rank of its record.
    showPlace(isThere ? record.rank : index + 1, this.img_rank, this.lb_rank);
    this.lb_xwyd.visible = !isThere;
    this.lb_name.text = record.name;
    this.lb_name.color = isGuild ? guildColor(record.name) : GameColor.getColor(record.quality);
    // The score is emptied for a free place, or a row filled before would keep its old one.
    this.score.html = isThere ? scoreText(record.score) : '';
  }
}

function guildColor(name: string): string {
  return PBrole.isMySect(name) ? OWN_GUILD : INK;
}
