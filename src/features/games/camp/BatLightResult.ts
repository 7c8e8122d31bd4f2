/*
 * Shows the points the camp has won, the first places and the player's own row, all from message
 * 1459 in the store. Without that message the page stays empty. Closing it also removes the
 * battlefield underneath.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { clock } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { EventRankRow } from '../../../ui/widgets/EventRankRow';
import { PBqlfgame } from './PBqlfgame';
import { BatLightResultUI } from './panels.ui';
import { placeOf, placesOf } from './places';

const PLACES = 5;

/** What the battle has brought to whom. The field closes with it. */
export class BatLightResult extends view(BatLightResultUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const result = PBqlfgame.msg_1459;
    if (!result) return;
    const wins = result.winCamp === PBqlfgame.getMyCamp();
    ui.lb_text.html = GameUtil.format(Lang.v('qlfgame', 'luedue'), result.campRobScore);
    UIHelp.fillList(ui.lst_cnt, EventRankRow, placesOf(result.playerRanks, PLACES, wins));
    if (!result.myRank) return;
    const own = placeOf(result.myRank, wins);
    // An unpaid player keeps his place in the row but sees no rewards; the copy leaves the built
    // place itself unchanged.
    ui.sp_my.addChild(new EventRankRow()).refreshData(result.isUnpaid ? { ...own, rewards: '' } : own);
  }

  override dispose(): void {
    if (this.isdelete) return;
    super.dispose();
    // Waits until this page is gone before the field goes. The timer belongs to the class, so
    // clearing the timers of the closed page doesn't stop it.
    clock.once(1, BatLightResult, () => UILayerMng.gInst().removeByName('BattleLight'));
  }
}
