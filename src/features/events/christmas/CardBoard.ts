/*
 * Shows the offers on the card board, split by tab into those of others and the player's own. The
 * list comes from the store: opening the board asks for it, and drawing filters and sorts what the
 * store holds at that moment. A click on an offer opens CardDeal with it. The large button looks
 * at the board anew on the first tab and starts a new offer on the second.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { AttrId } from '../../../defs/GameEnum';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { XMasExchangeCardInfo } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { CardBoardUI, CardOfferUI } from './CardBoard.ui';
import { CardDeal } from './CardDeal';
import { held, mostOffers, numberText, words } from './cards';
import { PBshengdan as store } from './PBshengdan';

/** After a new look at the board the cards come up from so far below. */
const ARRIVAL = { below: 50, takes: 200 };

const isOwn = ({ rid }: XMasExchangeCardInfo): boolean => PBrole.isSelf(rid);

class CardOffer extends CardOfferUI {
  private readonly card = GoodsItem.of(this.box_card);
  private offer: XMasExchangeCardInfo | null = null;

  /**
   * The click is bound once and reads the offer when it happens, so refreshData can give this cell
   * another offer without binding again.
   */
  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.offer && CardDeal.create(this.offer), [], true);
  }

  refreshData(offer: XMasExchangeCardInfo): void {
    this.offer = offer;
    this.lb_owner.text = offer.playerName;
    this.lb_owner.color = GameColor.getColor(offer.quality);
    this.card.UpdateByStr(`${AttrId.Tool}_${offer.cardId}_1`);
    this.lb_no.text = numberText(offer.cardId);
    const { targetCardId } = offer;
    const wish = GoodsInfoHelp.getNIQInfo(targetCardId, AttrId.Tool);
    // Their common name is printed on all of them.
    const name = `${numberText(targetCardId)} ${wish.name.split('·').at(-1)}`;
    // The name goes in as HTML to have its own colour within the sentence. "A·B" is shortened to
    // "B"; a name without the dot stays whole.
    this.lb_wish.html = words('lb_xkpjh', HtmlText.font(name, GameColor.getColor(wish.quality)));
    this.btn_ok.label = words(isOwn(offer) ? 'btn_xj' : 'btn_jh');
  }
}

/** Where players pin their spare cards and say which ones they want. */
export class CardBoard extends view(CardBoardUI) {
  private looksAgain = false;

  override init(): void {
    super.init();
    const { ui } = this;
    // Changing the tab sends no request; it draws the stored list again.
    ui.btn_tab.selectHandler = () => this.draw();
    UIHelp.AddClick(ui.btn_ok, this, this.press, [], true);
    this.hear(5374, () => this.arrived());
    // 5375 pins a new offer, and the store has no handler that adds it to the list, so the whole
    // board is asked for again. Removals by 5373 and 5376 are made in the store itself.
    this.hear(5375, () => store.reqCard());
    this.shows(() => this.draw());
    store.reqCard();
  }

  private get showsOwn(): boolean {
    return this.ui.btn_tab.selectedIndex === 1;
  }

  private draw(): void {
    const { ui, showsOwn } = this;
    // Cards the player holds fewest of come first. filter has already made a new array, so sorting
    // leaves the store's list in its order.
    const offers = store.cardList
      .filter((offer) => isOwn(offer) === showsOwn)
      .sort((a, b) => held(a.cardId) - held(b.cardId));
    UIHelp.fillList(ui.lst_cards, CardOffer, offers);
    ui.lb_empty.visible = offers.length === 0;
    ui.lb_hint.text = showsOwn ? words('tab_msg_1', `${offers.length}/${mostOffers()}`) : words('tab_msg_0');
    ui.btn_ok.label = words(showsOwn ? 'btn_sj' : 'btn_sx');
    // Gray also serves as the state that press checks: with the limit reached it gives a message
    // and opens no deal.
    ui.btn_ok.gray = showsOwn && offers.length >= mostOffers();
  }

  private arrived(): void {
    // Lists that come after opening the board or pinning a card don't move; just the one awaited
    // since the button was pressed does.
    if (!this.looksAgain) return;
    this.looksAgain = false;
    const { lst_cards } = this.ui;
    lst_cards.scrollTo(0);
    const { y } = lst_cards;
    // A list resting at 254 is set to 304 and glides back to 254.
    lst_cards.y = y + ARRIVAL.below;
    tweens.to(lst_cards, { y }, ARRIVAL.takes);
  }

  private press(): void {
    if (!this.showsOwn) {
      this.looksAgain = true;
      store.reqCard();
      say(words('tip_5'));
    } else if (this.ui.btn_ok.gray) say(words('tip_4'));
    else CardDeal.create();
  }
}
