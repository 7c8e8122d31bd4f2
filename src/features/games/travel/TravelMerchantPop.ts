/*
 * Shows the merchants met on the way, a page for each, and sends off what is bought. The popup
 * passes its events to the page list, each page pairs its goods with the id of its event, and each
 * cell draws one such pair. A cell can therefore buy without knowing its page. Buying changes
 * nothing in the cell itself; the new count shows when refreshData is called again.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { textsOf } from '../../../core/text/textsOf';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import type { ShopItem, TravelEvent } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { showMeetingHead } from './MeetingHead';
import { TravelCommodityItemUI, TravelMerchantItemUI, TravelMerchantPopUI } from './meetings.ui';
import { PBtravel } from './PBtravel';
import { type MeetingAsk, TravelEventPop } from './TravelEventPop';
import { Meeting } from './TravelHelp';

const PRICE_COLOR = '#45516b';
const GUIDE_LOG = 191;

/**
 * Buying needs the event as well as the goods, so both travel together.
 */
interface Offer {
  readonly eventUid: string;
  readonly offer: ShopItem;
}

const text = textsOf('travel');

/** One thing that a merchant sells. */
class TravelCommodityItem extends TravelCommodityItemUI {
  private readonly cell = GoodsItem.of(this.sp_item);
  /**
   * Null until the first refreshData; until then a press on the button does nothing.
   */
  private row: Offer | null = null;

  constructor() {
    super();
    // Bound once, while buy looks up the row when pressed, so a refilled cell sells what it shows
    // now.
    UIHelp.AddClick(this.btn_buy, this, this.buy, [], true);
  }

  refreshData(row: Offer): void {
    // Has to come before the price is read below, as the getter looks at this row.
    this.row = row;
    const { id, count } = row.offer;
    const discount = TableMng.v_n('travel_event1', id, 'discount');
    const goods = ItemCreateHelp.createItemByString(TableMng.v_s('travel_event1', id, 'goods'));
    const { name, quality } = GoodsInfoHelp.getNIQInfo(goods.id, goods.type);
    this.lb_discount.text = text('commodity_discount', discount);
    this.lb_discount.visible = this.img_discount.visible = discount > 0;
    // count is what can still be bought. At 0 the shade and the stamp take the place of the
    // button.
    this.img_mask.visible = this.img_already.visible = count <= 0;
    this.btn_buy.visible = count > 0;
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
    this.cell.UpdateByItem(goods);
    this.cell.showNum(goods.num > 1);
    const { price } = this;
    this.img_price.skin = CommonHelp.getAttrDefineSmallIcon(price.type);
    this.lb_price.text = GameUtil.numberShow(price.num);
    CostHelp.resIsEnough(this.lb_price, price.num, price.type, price.id, PRICE_COLOR);
  }

  /**
   * Reads and parses the table at each access, so callers take it once into a variable. buy takes
   * it before it checks the row, which is why a missing row falls back to id 0.
   */
  private get price() {
    return ItemCreateHelp.createItemByString(TableMng.v_s('travel_event1', this.row?.offer.id ?? 0, 'price'));
  }

  private buy(): void {
    const { row, price } = this;
    if (!row) return;
    // A lack of YuanBao goes to TipHelp, and a lack of anything else is only told. The count comes
    // last, so someone who can't pay hears about the price even if the goods are gone. One piece
    // is bought at a time.
    if (price.type === AttrId.YuanBao && price.num > PBrole.getYB()) TipHelp.goldEnoughOrPopPay(price.num);
    else if (!CommonHelp.checkPropEnough(price)) say(text('tongbibuzu'));
    else if (row.offer.count <= 0) say(text('pop_already_buy'));
    else PBtravel.buy(row.eventUid, { id: row.offer.id, count: 1 });
  }
}

class TravelMerchantItem extends TravelMerchantItemUI {
  refreshData({ eventUid, type }: TravelEvent): void {
    showMeetingHead(this.head, type);
    UIHelp.fillList(
      this.list_items,
      TravelCommodityItem,
      type.items.map((offer) => ({ eventUid, offer })),
    );
  }
}

/** Merchants by the road, with a few things each. */
export class TravelMerchantPop extends TravelEventPop<TravelMerchantPopUI> {
  protected readonly kind = Meeting.merchant;
  protected readonly leaveText = 'pop_merchant_leave';
  protected readonly leftText = 'merchant_cd';

  static create(ask: MeetingAsk = {}): void {
    new TravelMerchantPop(TravelMerchantPopUI, ask).open();
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    // Logged only while the newbie task for this feature is on.
    if (NewbieTask.isYouliTask()) PBnewbie.sendNewbieLog(GUIDE_LOG);
  }

  protected fillPages(): void {
    UIHelp.fillList(this.ui.list_pages, TravelMerchantItem, this.events);
  }

  protected override pageShown(): void {
    // Looks at all the merchants, not just the page in view: the dot stays until each of them has
    // been checked.
    this.ui.img_red.visible = this.events.some(({ hasChecked }) => !hasChecked);
  }
}
