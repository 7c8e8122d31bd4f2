/*
 * Shows the result of a finished run, and decides which window of news the room opens. The result
 * is handed over through `PBgumu.fightResult`: `showTombNews` looks whether there is one, and the
 * window takes it as it opens.
 */
import { GoodsPrefab } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { text } from './GumuHelp';
import { GumuJumpView } from './GumuJumpView';
import { PBgumu } from './PBgumu';
import { GumuOverViewUI } from './tomb.ui';

const LIGHT = 4001063;
const CELL = { w: 116, h: 116, spaceX: 20, spaceY: 20, center: true } as const;
const IN_ROW = 4;

/** How far a run has come, and what was found. */
export class GumuOverView extends view(GumuOverViewUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const { now = 0, max = 0, rew = '' } = PBgumu.fightResult ?? {};
    // Taken out of the store at once; otherwise `showTombNews` would open the window again for the
    // same run.
    PBgumu.fightResult = null;
    EffectMng.addEffect(LIGHT, ui.sp_effect);
    ui.lb_now.text = text('wave', now);
    ui.lb_max.text = text('maxlog', max);
    const rewards = ItemCreateHelp.itemsIn(rew);
    ui.lb_none.visible = rewards.length === 0;
    if (rewards.length > 0) {
      const cells = GoodsItemMng.CreateGoodsNum(ui.sp_rewards, GoodsPrefab.noname, rewards.length, CELL, IN_ROW);
      GoodsItemMng.UpdateGoodsItems(cells, rewards);
      // Two rows have room; more of them scroll.
      const height = Math.ceil(rewards.length / IN_ROW) * (CELL.h + CELL.spaceY);
      // Half the height of the panel or of the rows, whichever is taller. Nine rewards make 3 rows
      // of 136, so 408 and y = 204; four make one row, so the panel's 272 decides and y = 136.
      ui.sp_rewards.y = Math.max(ui.pn_rewards.height, height) / 2;
      ui.pn_rewards.refresh();
    }
    UIHelp.AddClick(ui.box_di, this, this.close, [], true);
  }
}

/** The room shows what has happened as soon as it is on top. */
export function showTombNews(): void {
  // A result goes before a skip, and a skip that has already arrived at `skipTo` opens nothing.
  const { fightResult, skip } = PBgumu;
  if (fightResult) GumuOverView.create();
  else if (skip && skip.skipNow < skip.skipTo) GumuJumpView.create();
}
