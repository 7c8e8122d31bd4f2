/*
 * Shows the rewards of the tiers, with the player's own tier and its reward apart from the list.
 * `tierState` and `currentReward` work out from `PBduijue` what is ready, taken or still to come,
 * and the rows only display it. Taking a reward sends a request; `draw` then fills the list from
 * the state again.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { text } from './DuijueHelp';
import { DuijueYulanItemUI, DuijueYulanUI } from './enter.ui';
import { PBduijue } from './PBduijue';
import { currentReward, type TierReward, tierRewards, tierState } from './tiers';

const HEAD = 128;
const CELL = { w: 104, h: 104, spaceX: 16, center: false };

/**
 * Tier 0 means none yet and has no name to look up.
 */
const tierName = (tier: number) => (tier > 0 ? TableMng.v_s('peak_sjreward', tier, 'name') : '');

class DuijueYulanItem extends DuijueYulanItemUI {
  constructor() {
    super();
    // `PBduijue` is passed as the owner, so the method runs with its own `this`. No tier goes
    // along: the request is the same from each row.
    UIHelp.AddClick(this.btn_get, PBduijue, PBduijue.askGetReward, [], true);
  }

  refreshData(reward: TierReward): void {
    const { tier, star, items } = reward;
    // One state drives the glow and the three marks below, so at most one of button, stamp and
    // note is visible. Each is set both ways, which lets a row be refreshed with another reward.
    const state = tierState(reward, PBduijue);
    this.img_dw.skin = `res/duijue/${TableMng.v_s('peak_sjreward', tier, 'smallpic')}.png`;
    this.lbl_dwName.text = TableMng.v_s('peak_sjreward', tier, 'xsdw');
    // A reward for the tier itself has star 0 and shows no number.
    this.lb_star.text = star > 0 ? text('xingshu', star) : '';
    const cells = GoodsItemMng.CreateAndUpdate(this.spr_goods, items, CELL);
    for (const cell of cells) cell.showEff_Klq(state === 'ready');
    this.btn_get.visible = state === 'ready';
    this.img_yet.visible = state === 'taken';
    this.lbl_no.visible = state === 'later';
  }
}

/** What each tier brings in a season, the highest first. */
export class DuijueYulan extends view(DuijueYulanUI) {
  override init(): void {
    super.init();
    const { spr_head, lb_name } = this.ui;
    const head = HeadItemHelp.Create1(spr_head, HEAD);
    head.updateIcon(PBrole.getHeadId());
    head.updateFrame(PBrole.getHeadFrame());
    head.updateLv(PBrole.getLV());
    lb_name.text = PBrole.getName();
    lb_name.color = GameColor.getColor(XiakeHelp.getRolePinz());
    this.shows(() => this.draw());
    // With the highest first, the first reward not marked 'later' is the best one reached. If all
    // are 'later', -1 becomes 0 and the list stays at the top.
    const own = this.rewards().findIndex((reward) => tierState(reward, PBduijue) !== 'later');
    this.ui.list_item.scrollTo(Math.max(0, own));
  }

  private rewards(): TierReward[] {
    return tierRewards().reverse();
  }

  private draw(): void {
    const { ui } = this;
    const current = currentReward(PBduijue);
    ui.lbl_dwName.text = tierName(PBduijue.partId);
    ui.lb_noReward.visible = !current;
    // Emptied even when there is no current reward, or the former one would stay beside the note
    // that there is none.
    ui.reward.destroyChildren();
    if (current) GoodsItemMng.CreateAndUpdate(ui.reward, current.items, CELL);
    UIHelp.fillList(ui.list_item, DuijueYulanItem, this.rewards());
  }
}
