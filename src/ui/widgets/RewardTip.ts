import { UILayer } from '../../framework/UILayer';
import { GoodsItemMng } from './GoodsItemMng';
import { RewardTipUI } from './RewardTip.ui';

const CELLS = { w: 132, h: 132, spaceX: 13, center: true };
/** More than these are made smaller. */
const FITTING = 4;

/** What lies in a chest that can't be opened yet. */
export class RewardTip extends UILayer<RewardTipUI> {
  override clickAnyClose = true;

  private constructor(private readonly rewards: string) {
    super(RewardTipUI);
  }

  static create(rewards: string): void {
    new RewardTip(rewards).open();
  }

  override init(): void {
    super.init();
    const { spr_items } = this.ui;
    const { length } = GoodsItemMng.CreateAndUpdate(spr_items, this.rewards, CELLS);
    const scale = Math.min(1, FITTING / length);
    spr_items.scale(scale, scale);
  }
}
