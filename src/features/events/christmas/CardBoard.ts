import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import type { XMasExchangeCardInfo } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { CardBoardUI, CardOfferUI } from './CardBoard.ui';
import { CardPicker } from './CardPicker';
import { cards, held, mostOffers } from './cards';
import { PBshengdan as store } from './PBshengdan';

const YES = 1;

const text = (key: string, ...values: readonly (string | number)[]) =>
  GameUtil.format(Lang.v('shengdan', key), ...values);
const nameOf = (item: number): string => GoodsInfoHelp.getNIQInfo(item, AttrId.Tool).name;
const isOwn = ({ rid }: XMasExchangeCardInfo): boolean => PBrole.isSelf(rid);

class CardOffer extends CardOfferUI {
  private readonly card = GoodsItem.of(this.box_card);
  private offer: XMasExchangeCardInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.offer && answer(this.offer), [], true);
  }

  refreshData(offer: XMasExchangeCardInfo): void {
    this.offer = offer;
    this.lb_owner.text = offer.playerName;
    this.lb_owner.color = GameColor.getColor(offer.quality);
    this.card.UpdateByStr(`${AttrId.Tool}_${offer.cardId}_1`);
    this.lb_wish.text = text('lb_xkpjh', nameOf(offer.targetCardId));
    this.btn_ok.label = text(isOwn(offer) ? 'btn_xj' : 'btn_jh');
  }
}

/** One's own card is taken down; for another's one gives what its owner wants. */
function answer(offer: XMasExchangeCardInfo): void {
  const { tradeId, rid, cardId, targetCardId } = offer;
  if (isOwn(offer)) {
    store.reqCardDown(tradeId);
    return;
  }
  if (held(targetCardId) < 1) {
    UIOpen.FlyWordShow?.(text('tip_1'));
    return;
  }
  UIOpen.ConfirmShow?.(text('ask', nameOf(targetCardId), nameOf(cardId)), null, (chosen) => {
    if (chosen === YES) store.reqCardRun(tradeId, rid);
  });
}

/** A new offer: first the card to give, of which another must stay, then the one that is wanted. */
function pinCard(): void {
  const all = cards().map(({ item }) => item);
  const spare = all.filter((item) => held(item) > 1);
  CardPicker.create(text('lb_xsjkp'), spare, (given) => {
    const others = all.filter((item) => item !== given);
    CardPicker.create(text('lb_xjhkp'), others, (wanted) => store.reqCardUp(given, wanted));
  });
}

/** Where players pin their spare cards and say which ones they want. */
export class CardBoard extends view(CardBoardUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    ui.btn_tab.on('change', this, this.draw);
    UIHelp.AddClick(ui.btn_ok, this, this.press, [], true);
    this.hear([5373, 5374, 5376], () => this.draw());
    this.hear(5375, () => store.reqCard());
    this.draw();
    store.reqCard();
  }

  private get showsOwn(): boolean {
    return this.ui.btn_tab.selectedIndex === 1;
  }

  private draw(): void {
    const { ui, showsOwn } = this;
    const offers = store.cardList
      .filter((offer) => isOwn(offer) === showsOwn)
      .sort((a, b) => held(a.cardId) - held(b.cardId));
    UIHelp.fillList(ui.lst_cards, CardOffer, offers);
    ui.lb_empty.visible = offers.length === 0;
    ui.lb_hint.text = showsOwn ? text('tab_msg_1', `${offers.length}/${mostOffers()}`) : text('tab_msg_0');
    ui.btn_ok.label = text(showsOwn ? 'btn_sj' : 'btn_sx');
    ui.btn_ok.gray = showsOwn && offers.length >= mostOffers();
  }

  private press(): void {
    if (!this.showsOwn) {
      store.reqCard();
      UIOpen.FlyWordShow?.(text('tip_5'));
    } else if (this.ui.btn_ok.gray) UIOpen.FlyWordShow?.(text('tip_4'));
    else pinCard();
  }
}
