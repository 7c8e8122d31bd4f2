/*
 * Sells one of several cards and, once one is bought, lists its daily rewards instead. The cards
 * are built once in createNode, with their prices and values; draw then only switches between
 * offer and days and refreshes the rows. The last day is split off into a row of its own below the
 * list. Seats count from 1 towards the buying and prize calls, while names, prices and values are
 * indexed from 0.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { ask } from '../../core/data/registry/prompts';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { askPrice } from '../../ui/widgets/goodsTexts';
import { OfferRow } from '../../ui/widgets/OfferRow';
import { PageView } from '../events/PageView';
import { PrizeGroups } from './kit/PrizeGroups';
import { SeatCardUI, SeatsPageUI } from './SeatsPage.ui';
import { type Seats, seatOffers, seatPrizes } from './seats';

/**
 * The distance from card to card: the ground is 300 high, which leaves a gap of 10. Three cards
 * stand at 0, 310 and 620.
 */
const PITCH = 310;

/** One of three cards to buy; later the days of the one that was bought. */
export class SeatsPage extends PageView<SeatsPageUI> {
  /**
   * The day for which the list was last scrolled. A redraw on the same day leaves the player's
   * scroll position alone.
   */
  private shown = 0;
  /** The last day stays in sight below the others. */
  private readonly lastDay = new OfferRow();

  constructor(private readonly seats: Seats) {
    super(SeatsPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, seats } = this;
    ui.sp_last.addChild(this.lastDay);
    ui.lb_choose.text = Lang.v('act2307', 'seat_choose');
    for (const [index, name] of seats.names.entries()) this.addSeat(index, name);
  }

  private addSeat(index: number, name: string): void {
    const { seats, window } = this;
    const card = this.ui.sp_seats.addChild(new SeatCardUI());
    const price = ItemCreateHelp.createItemByString(seats.prices()[index] ?? '');
    card.y = index * PITCH;
    card.img_ground.skin = window.art(`row${index + 1}.png`);
    card.img_gift.skin = window.art(`libao0${index + 1}.png`);
    card.lb_name.text = name;
    card.lb_value.text = GameUtil.format(Lang.v('act2307', 'lb_hkMoney'), seats.values()[index] ?? '');
    card.btn_buy.label = `　${price.num}`;
    card.img_price.skin = GoodsInfoHelp.getNIQInfo(price.id, price.type).iconskin;
    UIHelp.AddClick(card.btn_show, this, () => PrizeGroups.create(seatPrizes(seats, index + 1)), [], true);
    UIHelp.AddClick(card.btn_buy, this, () => this.buy(index + 1), [], true);
  }

  draw(): void {
    const { ui, seats } = this;
    const hasSeat = seats.bought() > 0;
    ui.sp_offer.visible = !hasSeat;
    ui.lst_days.visible = ui.sp_last.visible = hasSeat;
    if (!hasSeat) {
      // The third argument is the lower edge of the cards: 66 + 3 * 310 = 996 for three names.
      this.hangPainting(ui.img_painting, ui.sp_offer, ui.sp_seats.y + seats.names.length * PITCH);
      return;
    }
    // An offer that brings its own paper overrides the one set here, since it is spread last.
    const offers = seatOffers(seats).map((offer, index) => ({
      paper: this.rowPaper(index),
      ...offer,
    }));
    // The map above made a new array, so taking the last row off doesn't touch what seatOffers
    // returned.
    const last = offers.pop();
    if (last) this.lastDay.refreshData(last);
    UIHelp.fillList(ui.lst_days, OfferRow, offers);
    if (this.shown === seats.today()) return;
    this.shown = seats.today();
    // Days that still wait to be claimed come first.
    const ready = offers.findIndex(({ claim }) => claim === Claim.ready);
    // Rows count from 0 and days from 1: with nothing ready on day 3 the list goes to row 2.
    ui.lst_days.scrollTo(ready < 0 ? seats.today() - 1 : ready);
  }

  private buy(seat: number): void {
    const price = ItemCreateHelp.createItemByString(this.seats.prices()[seat - 1] ?? '');
    const text = askPrice(this.window.text('libaoBuyTips'), price);
    // Whether the player can pay is checked on confirmation, not on the click, so it reflects what
    // he owns at that moment.
    ask(this, UIHelp.resContent(text), () => {
      if (CommonHelp.checkPropEnough(price)) this.seats.buy(seat);
      else UIOpen.ToolsGetLocalShow?.(price);
    });
  }
}
