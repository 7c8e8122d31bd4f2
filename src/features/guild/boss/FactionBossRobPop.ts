/*
 * Lists the players whose points can be taken and sends the robbery when a row's button is
 * clicked. The list is requested on opening and again after each message in CHANGED, and drawn
 * when the answer 3914 arrives. No row is altered on its own after a robbery; the new answer
 * brings the new scores.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { BossRobPlayer } from '../../../proto';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { showPlace } from './bossScore';
import { FactionBossRobItemUI, FactionBossRobPopUI } from './popups.ui';

const PLAYERS = 3914;
/** Points and places are others now: a new round has begun, the player has robbed somebody, or others have won some. */
const CHANGED = [3911, 3916, 3919] as const;
const PLAIN_NAME = '#9b3695';
const GUILD = '#575047';
const NO_GUILD = '#787878';

/** Whose points the player could take. */
export class FactionBossRobPop extends view(FactionBossRobPopUI) {
  override init(): void {
    super.init();
    this.hear(CHANGED, () => PBfactionboss.lookRobs());
    this.hear(PLAYERS, () => {
      const players = PBfactionboss.getRobs();
      UIHelp.fillList(this.ui.list_items, FactionBossRobItem, players);
      this.ui.img_empty.visible = players.length === 0;
    });
    // Nothing is known before the first answer, so the note about an empty list waits for it.
    this.ui.img_empty.visible = false;
    PBfactionboss.lookRobs();
  }
}

class FactionBossRobItem extends FactionBossRobItemUI {
  /**
   * Whom the button robs. The click handler is added once in the constructor and reads this field
   * at the click, so a row that is filled again robs the player it shows now.
   */
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_rob, this, () => PBfactionboss.rob(this.rid), [], true);
  }

  refreshData({ rid, rank, name, quality, armyName, score, zhanli }: BossRobPlayer): void {
    this.rid = rid;
    showPlace(rank, this.img_rank, this.lb_rank);
    // Must follow showPlace, which may change the label's visibility itself. A player of rank 0
    // shows no number.
    this.lb_rank.visible = rank > 0;
    this.lb_name.text = name;
    // Quality 0 has no colour of its own here and takes the plain one.
    this.lb_name.color = quality ? GameColor.getColor(quality) : PLAIN_NAME;
    this.lb_faction.text = armyName || Lang.v('factionboss', 'lb_faction_no');
    this.lb_faction.color = armyName ? GUILD : NO_GUILD;
    this.lb_score.text = String(score);
    this.lb_power.text = GameUtil.numberShowM(Number(zhanli), true);
  }
}
