import { TableMng } from '../../../../core/data/TableMng';
import { Claim } from '../../../../defs/Claim';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { RewardTip } from '../../../../ui/widgets/RewardTip';
import { PBtoplight } from './PBtoplight';
import { TopLightBoxUnitUI } from './TopLight.ui';

const READY = 4000275;
const CLOSED = 'res/toplight/baoxiang_01.png';
const OPEN = 'res/toplight/baoxiang_02.png';

/** A box that so many stars open. */
export class TopLightBoxUnit extends TopLightBoxUnitUI {
  constructor(private readonly stars: number) {
    super();
    this.lb_star.text = String(stars);
    UIHelp.AddClick(this.box_click, this, this.tap);
  }

  refresh(): void {
    const status = PBtoplight.getRewardStatus(this.stars);
    const isReady = status === Claim.ready;
    this.img_box.skin = status === Claim.done ? OPEN : CLOSED;
    this.img_box.gray = status === Claim.locked;
    if (isReady === this.spr_eff.numChildren > 0) return;
    this.spr_eff.destroyChildren();
    if (isReady) EffectMng.addEffect(READY, this.spr_eff, { loop: true });
  }

  private tap(): void {
    if (PBtoplight.getRewardStatus(this.stars) === Claim.ready) PBtoplight.getReward(this.stars);
    else RewardTip.create(TableMng.v_s('summit_star', this.stars, 'reward'));
  }
}
