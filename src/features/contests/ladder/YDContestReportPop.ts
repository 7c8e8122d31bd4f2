/*
 * Lists the player's duels: it asks for them on opening and, when message 3842 arrives, turns each
 * record into a row of the shared report list.
 */
import { view } from '../../../framework/view';
import { fighter } from '../../../kits/people/Person';
import { type Report, showReports } from '../../../kits/people/ReportRow';
import type { YDReplay } from '../../../proto';
import { YDContestReportPopUI } from './ladder.ui';
import { PBydcontest } from './PBydcontest';

/**
 * Only the defender carries an `npcId`, since a fighter of the game's own can be challenged but
 * doesn't attack here. A record without a file path gets no replay function.
 */
const toReport = (replay: YDReplay): Report => ({
  attacker: fighter({
    name: replay.attName,
    quality: replay.attQuality,
    level: replay.attLv,
    head: replay.attAvatar,
  }),
  defender: fighter({
    npcId: replay.npcId,
    name: replay.defName,
    quality: replay.defQuality,
    level: replay.defLv,
    head: replay.defAvatar,
  }),
  hasAttackerWon: replay.attWin,
  replay: replay.filePath ? () => PBydcontest.lookReplay(replay.filePath) : undefined,
});

/** The last duels, also those of the season before. */
export class YDContestReportPop extends view(YDContestReportPopUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    this.hear(3842, () => showReports(this.ui, PBydcontest.reports.map(toReport)));
    PBydcontest.lookReports();
  }
}
