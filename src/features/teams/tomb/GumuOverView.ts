import { EffectMng } from '../../../gfx/effect/EffectMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { text } from './GumuHelp';
import { GumuJumpView } from './GumuJumpView';
import { PBgumu } from './PBgumu';
import { GumuOverViewUI } from './tomb.ui';

const LIGHT = 4001063;
const CELL = { w: 116, h: 116, spaceX: 20, center: true } as const;

/** How far a run has come, and what was found. */
export class GumuOverView extends view(GumuOverViewUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const { now = 0, max = 0, rew = '' } = PBgumu.fightResult ?? {};
    PBgumu.fightResult = null;
    EffectMng.addEffect(LIGHT, ui.sp_effect);
    ui.lb_now.text = text('wave', now);
    ui.lb_max.text = text('maxlog', max);
    ui.lb_none.visible = !rew;
    if (rew) GoodsItemMng.CreateAndUpdate(ui.sp_rewards, rew, CELL);
    UIHelp.AddClick(ui.box_di, this, this.close, [], true);
  }
}

/** The room shows what has happened as soon as it is on top. */
export function showTombNews(): void {
  const { fightResult, skip } = PBgumu;
  if (fightResult) GumuOverView.create();
  else if (skip && skip.skipNow < skip.skipTo) GumuJumpView.create();
}
