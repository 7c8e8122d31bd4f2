/*
 * Opens a popup that lays out the goods held in one award string, centred on a sprite, and closes
 * on its button. The string is handed over at creation and read once, in init.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { showSeasonBonus } from '../../../ui/widgets/seasonBonus';
import { JiangHuWarScoreTipUI } from './JiangHuWarScore.ui';

/** All rewards of a step. */
export class JiangHuWarScoreTip extends UILayer<JiangHuWarScoreTipUI> {
  constructor(private readonly award: string) {
    super(JiangHuWarScoreTipUI);
  }

  static create(award: string): void {
    new JiangHuWarScoreTip(award).open();
  }

  override init(): void {
    super.init();
    showSeasonBonus(GoodsItemMng.CreateAndUpdate(this.ui.sp_good, this.award, { center: true }));
    UIHelp.AddClick(this.ui.btn_ok, this, this.close);
  }
}
