/*
 * Draws one listing of the auction and turns its two buttons into offers. `refreshData` keeps the
 * listing, its goods and its tab in fields, which `showTime` and the click handlers read, so it
 * must run before them. Both buttons end in `ask`, which sends the offer only once the player
 * agrees.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { ask } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import type { Texts } from '../../../../defs/Texts';
import { escapeHtml } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { AuctionItemVo, Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { BUY_NOW, PBpaimai } from '../../../../state/trade/PBpaimai';
import { Confirm } from '../../../../ui/prompts/Confirm';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { PaiMaiUnitUI } from './PaiMai.ui';
import { BidStatus, bidStatus } from './PaiMaiGoodsVo';

/** Per cent of the floor price by which a bid is raised. */
const RAISE = 202;
/**
 * A free listing has no entry, and `refreshData` then clears the picture.
 */
const STATUS_PICTURES: Partial<Record<BidStatus, string>> = {
  [BidStatus.leading]: 'res/paimai/bh_label01.png',
  [BidStatus.taken]: 'res/paimai/bh_label02.png',
};

export interface ShownListing {
  readonly listing: AuctionItemVo;
  readonly tab: number;
}

/** What the next bid on a listing costs: the first one the price itself. */
function nextBid({ rid, price, floorPrice }: AuctionItemVo): number {
  // The step is a share of the floor price, not of the current one, so it stays the same from bid
  // to bid. At 10 per cent, a price of 100 and a floor of 55 give 100 + ceil(5.5) = 106.
  return rid === '' ? price : price + Math.ceil((floorPrice * ConstHelp.getConstNumber(RAISE)) / 100);
}

/** One thing under the hammer. */
export class PaiMaiUnit extends PaiMaiUnitUI {
  private listing!: AuctionItemVo;
  private goods!: Item;
  private tab = 0;

  constructor() {
    super();
    // Bound once here; the handlers look up the current listing at each click, so refilling the
    // row needs no new binding.
    UIHelp.AddClick(this.btn_pm1, this, this.bid, [], true);
    UIHelp.AddClick(this.btn_pm2, this, this.buyNow, [], true);
  }

  refreshData({ listing, tab }: ShownListing): void {
    this.listing = listing;
    this.tab = tab;
    this.goods = ItemCreateHelp.createItemByString(listing.reward);
    GoodsItem.of(this.item_goods).UpdateByItem(this.goods);
    GoodsInfoHelp.showName(this.lb_name, this.goods);
    this.img_status.skin = STATUS_PICTURES[bidStatus(listing)] ?? '';
    this.lb_price1.text = String(listing.price);
    this.lb_price2.text = String(listing.onePrice);
    this.showTime();
  }

  showTime(): void {
    const { startTime, endTime } = this.listing;
    const now = ServerTime.GetServerTimeSec();
    const hasBegun = now >= startTime;
    this.lb_timestatus.text = Lang.v('paimai', hasBegun ? 'jieshu' : 'kaishi');
    // The moment passed on is never earlier than now: once `endTime` has gone by, `now` takes its
    // place.
    this.lb_time.text = ServerTime.distServerTimeStr(Math.max(now, hasBegun ? endTime : startTime));
  }

  private bid(): void {
    const { listing } = this;
    const price = nextBid(listing);
    // A bid that reaches the buying price becomes a purchase: with a next bid of 106 and
    // `onePrice` 100, the player is asked for 100 and BUY_NOW is sent.
    const isOver = price >= listing.onePrice;
    const warning = bidStatus(listing) === BidStatus.leading ? `${Lang.v('paimai', 'pmtoptips')}<br/>` : '';
    if (isOver) this.ask(warning, 'pmstr3', listing.onePrice, BUY_NOW);
    else this.ask(warning, 'pmstr1', price, price);
  }

  private buyNow(): void {
    this.ask('', 'pmstr2', this.listing.onePrice, BUY_NOW);
  }

  /**
   * `cost` is what the question names, `price` what the server gets; they differ when BUY_NOW is
   * sent in place of a sum.
   */
  private ask(warning: string, question: Texts['paimai'], cost: number, price: number): void {
    // Taken out of the fields now, so the answer applies to the listing asked about even if the
    // row has been refilled since.
    const { goods, tab, listing, lb_name } = this;
    const text = GameUtil.format(Lang.v('paimai', question), Confirm.getNumColorStr(cost));
    const thing = HtmlText.font(`${escapeHtml(lb_name.text)}X${goods.num}`, lb_name.color);
    ask(this, `${warning}${text}<br/><br/>${thing}`, () => PBpaimai.paiMaiWP(tab, listing.onlyId, price));
  }
}
