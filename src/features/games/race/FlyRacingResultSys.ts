/*
 * Shows how a finished race went: a row for each runner, and above them one line on the player's
 * own bet. Everything is read from PBflyrace once, in init. The store passes endInfos through
 * byRank before keeping them, and ownResult counts on that order when it takes the first entry as
 * the winner.
 */
import { textsOf } from '../../../core/text/textsOf';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { RaceEndInfo } from '../../../proto';
import { rankBadge } from '../../../state/rankBadge';
import { FlyRacingResultItemUI, FlyRacingResultSysUI } from './bets.ui';
import { runnerHead, runnerText } from './FlyRaceHelp';
import { PBflyrace } from './PBflyrace';

/** Who came when, and on whom the player had bet. */
export class FlyRacingResultSys extends view(FlyRacingResultSysUI) {
  override init(): void {
    super.init();
    const { endInfos } = PBflyrace;
    UIHelp.fillList(this.ui.list_item, FlyRacingResultItem, endInfos);
    this.ui.lb_own.text = ownResult(endInfos);
  }
}

const text = textsOf('flyrace');

/**
 * An empty list leaves winner undefined, and an empty record means no bet; both give the line for
 * mere onlookers.
 */
function ownResult([winner]: readonly RaceEndInfo[]): string {
  if (!winner || !PBflyrace.betRecord) return '这一场你只看了热闹';
  // With the record "3_20,5_11", winner 5 and rate 2.5, the entry "5_11" is found, its count is
  // 11, and 27.5 is rounded down to 27. The whole id is compared, so 1 doesn't match 12.
  const bet = PBflyrace.betRecord.split(',').find((entry) => entry.split('_')[0] === String(winner.npcId));
  const count = Number(bet?.split('_')[1] ?? 0);
  return bet ? text('won', Math.floor(count * winner.rate)) : '没押中，下一场再来';
}

class FlyRacingResultItem extends FlyRacingResultItemUI {
  refreshData({ npcId, rank, costTime, rate }: RaceEndInfo): void {
    this.img_head.skin = runnerHead(npcId);
    this.lbl_name.text = runnerText(npcId, 'name');
    this.lb_word.text = runnerText(npcId, rank === 1 ? 'won' : 'lost');
    this.lbl_time.text = String(costTime);
    this.lbl_odds.text = String(rate);
    this.lbl_rank.text = String(rank);
    const badge = rankBadge(rank);
    // Set for both cases, so that a row filled again doesn't keep an earlier badge.
    this.img_rank.visible = badge !== '';
    if (badge) this.img_rank.skin = badge;
    this.img_yetbet.visible = PBflyrace.hasBetOn(npcId);
    this.lb_lv.text = '押';
  }
}
