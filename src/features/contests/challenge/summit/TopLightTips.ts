import { UILayer } from '../../../../ui/framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { TopLightTipsUI } from './TopLightTips.ui';

const CELLS = { w: 132, h: 132, spaceX: 13, center: true };

/** What lies in a star box. */
export class TopLightTips extends UILayer<TopLightTipsUI> {
  private constructor(private readonly rewards: string) {
    super(TopLightTipsUI);
  }

  static create(rewards: string): void {
    new TopLightTips(rewards).open();
  }

  override init(): void {
    super.init();
    GoodsItemMng.CreateAndUpdate(this.ui.spr_items, this.rewards, CELLS);
  }
}
