/*
 * Tells the player which cities have called for help and what answering brings. It opens only
 * while PBjianghu holds a war order, and init fills the text once, with no timer to refresh it.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { cityLinks } from '../../../kits/map/cityLinks';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuWarHelp } from './JiangHuWarHelp';
import { WarNotice } from './WarNotice';
import { JiangHuWarOrderUI } from './WarNotices.ui';

const TEXT = 47;

/** Cities from which the guilds are called to drive off enemies. */
export class JiangHuWarOrder extends WarNotice<JiangHuWarOrderUI> {
  constructor() {
    super(JiangHuWarOrderUI);
  }

  /** Without an order there is nothing to tell. */
  static create(): void {
    if (PBjianghu.warOrderIcon) new JiangHuWarOrder().open();
  }

  override init(): void {
    super.init();
    const cities = cityLinks(PBjianghu.warOrderIcon?.haolingCitys ?? [], JiangHuHelp.getCityName);
    const text = GameUtil.format(Lang.v('jianghuwar', 'order_city'), cities);
    // The text may name several cities, but the award is that of the single city that city()
    // picks.
    this.show(TEXT, text, JiangHuWarHelp.getWarOrderAwardStr(this.city()));
  }

  protected override city(): number {
    return PBjianghu.getCityOrderMaxId();
  }
}
