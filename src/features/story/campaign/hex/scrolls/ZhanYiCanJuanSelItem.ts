/*
 * Shows one offered scroll and sends the request when its button is pressed. The button and the
 * frame appear on the selected card alone, so a scroll has to be selected before it can be taken.
 */
import { UIHelp } from '../../../../../framework/UIHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiCanJuanSelItemUI } from './ZhanYiCanJuanSelItem.ui';
import { showScroll } from './ZhanYiCanjuanItem';

export interface ScrollOffer {
  readonly eventId: number;
  readonly id: number;
  readonly isSelected: boolean;
}

/** One of the scrolls from which the player chooses. */
export class ZhanYiCanJuanSelItem extends ZhanYiCanJuanSelItemUI {
  private offer: ScrollOffer | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.choose);
  }

  refreshData(offer: ScrollOffer): void {
    this.offer = offer;
    showScroll(this, offer.id);
    this.img_sel.visible = this.btn_ok.visible = offer.isSelected;
  }

  private choose(): void {
    if (!this.offer) return;
    // Keeps the card's place on the screen in PBzhanyi before the request goes out, while the card
    // is still there to be measured.
    PBzhanyi.selCanJuanPos = UIHelp.localToGlobal(this.img_bg);
    PBzhanyi.reqCanJuanSel(this.offer.eventId, this.offer.id);
  }
}
