import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { OfferRow } from '../../../ui/widgets/OfferRow';
import { axeOffer, axesMissed, axeWays, makeUpAll } from './tree';
import { AxeWaysUI } from './tree.ui';

/** Where axes come from. The ways keep their places while the list is open. */
export class AxeWays extends view(AxeWaysUI) {
  private readonly ways = axeWays();

  override init(): void {
    super.init();
    this.keepForBattle = true;
    UIHelp.AddClick(this.ui.btn_all, this, makeUpAll, [], true);
    this.shows(() => this.draw());
  }

  private draw(): void {
    UIHelp.fillList(this.ui.lst_ways, OfferRow, this.ways.map(axeOffer));
    this.ui.btn_all.visible = axesMissed() > 0;
  }
}
