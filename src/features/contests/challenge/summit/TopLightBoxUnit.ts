import { TableMng } from '../../../../core/data/TableMng';
import { Claim } from '../../../../defs/Claim';
import { UIHelp } from '../../../../framework/UIHelp';
import { glowWhenReady } from '../../../../kits/people/glowWhenReady';
import { RewardTip } from '../../../../ui/widgets/RewardTip';
import { PBtoplight } from './PBtoplight';
import { TopLightBoxUnitUI } from './TopLight.ui';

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
    this.img_box.skin = status === Claim.done ? OPEN : CLOSED;
    this.img_box.gray = status === Claim.locked;
    glowWhenReady(this.spr_eff, status === Claim.ready);
  }

  private tap(): void {
    if (PBtoplight.getRewardStatus(this.stars) === Claim.ready) PBtoplight.getReward(this.stars);
    else RewardTip.create(TableMng.v_s('summit_star', this.stars, 'reward'));
  }
}
