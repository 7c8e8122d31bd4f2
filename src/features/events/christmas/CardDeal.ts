/*
 * Handles one exchange of cards in a window with two places, the card given and the card wanted.
 * Without an offer the player fills both and pins a new one; with another player's offer he fills
 * the right place to pay for it; with his own he can take it back. CardPicker supplies the
 * choices, and the button sends the matching request through the store. The new state of the board
 * arrives by way of the store, not through this window.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { XMasExchangeCardInfo } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { CardDealUI, CardSlotUI } from './CardDeal.ui';
import { CardPicker } from './CardPicker';
import { cards, held, numberText, words } from './cards';
import { PBshengdan as store } from './PBshengdan';

/**
 * Centres the one place left when the other is hidden: (720 - 290) / 2 = 215.
 */
const MIDDLE = 215;

class CardSlot extends CardSlotUI {
  private readonly card = GoodsItem.of(this.box_card);

  constructor(title: string, choose: () => void) {
    super();
    this.lb_title.text = title;
    UIHelp.AddClick(this.btn_choose, this, choose, [], true);
    this.show(0);
  }

  /** 0 for an empty place. */
  show(item: number): void {
    this.sp_card.visible = item > 0;
    this.lb_add.visible = item === 0;
    // Emptied first, so that a place set back to 0 keeps no name or number.
    this.lb_name.text = this.lb_no.text = '';
    if (item === 0) return;
    this.card.UpdateByStr(`${AttrId.Tool}_${item}_1`);
    GoodsInfoHelp.setNameIconQuaInfo(item, AttrId.Tool, { label: this.lb_name });
    this.lb_no.text = numberText(item);
  }
}

/** A new offer of the player's, his own one to take back, or another's to take up. */
export class CardDeal extends UILayer<CardDealUI> {
  /**
   * 0 means that nothing is chosen yet, the same as for CardSlot.show.
   */
  private given = 0;
  private wanted = 0;
  /**
   * Both places are made in init and can't be used before it.
   */
  private left!: CardSlot;
  private right!: CardSlot;

  private constructor(private readonly offer?: XMasExchangeCardInfo) {
    super(CardDealUI);
  }

  static create(offer?: XMasExchangeCardInfo): void {
    new CardDeal(offer).open();
  }

  override init(): void {
    super.init();
    const { ui, offer } = this;
    // The left card of an existing offer is fixed, so a click there does nothing.
    this.left = ui.slot_given.addChild(
      new CardSlot(offer?.playerName ?? words('lb_xsjkp'), () => {
        if (!offer) this.chooseGiven();
      }),
    );
    this.right = ui.slot_wanted.addChild(
      new CardSlot(words(offer ? 'lb_xfzkp' : 'lb_xjhkp'), () => (offer ? this.payWith(offer) : this.chooseWanted())),
    );
    ui.btn_ok.label = words(!offer ? 'btn_sj' : this.isOwn ? 'btn_xj' : 'btn_jh');
    UIHelp.AddClick(ui.btn_ok, this, this.press, [], true);
    if (!offer) return;
    this.left.show(offer.cardId);
    this.left.lb_title.color = GameColor.getColor(offer.quality);
    // Taking back needs no second card, so the right place goes.
    if (!this.isOwn) return;
    ui.slot_wanted.visible = false;
    ui.slot_given.x = MIDDLE;
  }

  private get isOwn(): boolean {
    return this.offer !== undefined && PBrole.isSelf(this.offer.rid);
  }

  /** Of the card that is given another one must stay. */
  private chooseGiven(): void {
    // A card held twice is listed, one held once is not. The wanted card is left out because the
    // given one can be changed after it, and the two must differ.
    const spare = cards().flatMap(({ item }) => (held(item) > 1 && item !== this.wanted ? [item] : []));
    CardPicker.create(words('lb_xsjkp'), spare, (item) => {
      this.given = item;
      this.left.show(item);
    });
  }

  private chooseWanted(): void {
    // The given card has to come first, since it is taken out of the list of wanted ones.
    if (this.given === 0) {
      say(words('tip_1'));
      return;
    }
    const others = cards().flatMap(({ item }) => (item === this.given ? [] : [item]));
    CardPicker.create(words('lb_xjhkp'), others, (item) => this.choose(item));
  }

  private payWith({ targetCardId }: XMasExchangeCardInfo): void {
    // One copy is enough here, unlike for a new offer. Without it the picker opens empty.
    const fitting = held(targetCardId) > 0 ? [targetCardId] : [];
    CardPicker.create(words('lb_xfzkp'), fitting, (item) => this.choose(item));
  }

  private choose(item: number): void {
    this.wanted = item;
    this.right.show(item);
  }

  private press(): void {
    const { offer, given, wanted } = this;
    // Comes before the checks, as the player's own offer never has a wanted card.
    if (offer && this.isOwn) store.reqCardDown(offer.tradeId);
    else if (!offer && given === 0) {
      say(words('tip_0'));
      return;
    } else if (wanted === 0) {
      say(words('tip_1'));
      // Returning here leaves the window open for another choice; a sent request closes it without
      // waiting for the reply.
      return;
    } else if (offer) store.reqCardRun(offer.tradeId, offer.rid);
    else store.reqCardUp(given, wanted);
    this.close();
  }
}
