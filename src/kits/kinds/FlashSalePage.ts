/*
 * Draws a sale that runs in rounds: the round's name and countdown, and a card for each of its
 * goods. Each draw reads the phase and the goods afresh from the sale and hands every card a row
 * with its own buy function. A click thus comes back to the page, which checks round and price
 * before the sale is asked to buy. The page also tells the sale when it is entered and left, and
 * asks again when a round has run out.
 */
import { say } from '../../core/data/registry/prompts';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { discountText } from '../../ui/widgets/discountText';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { wearPaper } from '../../ui/widgets/wearPaper';
import { PageView } from '../events/PageView';
import { FlashSalePageUI, SaleCardUI } from './FlashSalePage.ui';
import { type FlashSale, isGone, type SaleGoods, type SalePhase } from './flashSale';

const GREEN = '#27693c';
const FADED = 0.55;
/** Thinner lines vanish on phones. */
const STRIKE = 3;
const SOLD = 'res/common/artword/vq_yz_ysq2.png';
const OWNED = 'res/common/artword/vq_yz_yyy.png';
/** From one pair of goods to the next. */
const PITCH = 262;
/** Seconds. */
const PATIENCE = 5;
/**
 * Both kinds of waiting share one heading, though a refused purchase tells them apart.
 */
const PHASES = { on: 'sale_on', early: 'sale_waits', waits: 'sale_waits', over: 'sale_over' } as const;
/**
 * Has no entry for "on": look it up only after that state is ruled out, as buy does.
 */
const REFUSALS = { early: 'btn_msTips0', waits: 'btn_msTIps1', over: 'btn_msTIps2' } as const;

interface Row {
  readonly goods: SaleGoods;
  readonly ground: string;
  buy(): void;
}

class SaleCard extends SaleCardUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  private row: Row | null = null;

  constructor() {
    super();
    // Added once, yet it reads the row at the click, so it follows whatever goods the card shows
    // by then.
    UIHelp.AddClick(this.btn_buy, this, () => this.row?.buy(), [], true);
  }

  refreshData(row: Row): void {
    this.row = row;
    const { goods } = row;
    const item = ItemCreateHelp.createItemByString(goods.item);
    // Decides four things together: goods that are gone are faded and stamped, and lose button and
    // price icon.
    const isOver = isGone(goods);
    wearPaper(this.img_ground, row.ground, goods.discount > 0);
    this.cell.UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: this.lb_name });
    this.img_ribbon.visible = this.lb_discount.visible = goods.discount > 0;
    this.lb_discount.text = discountText(goods.discount);
    this.lb_worth.text = `${Lang.v('act2306', 'lb_price')}${goods.worth}`;
    // Needs the text set just before, since the line is as long as the text is wide.
    this.strikeWorth();
    // With a limit of 5 and 2 bought it shows 3/5; more bought than allowed still shows 0.
    this.lb_limit.html = GameUtil.format(
      Lang.v('act2306', 'lb_xg'),
      `${HtmlText.font(Math.max(0, goods.limit - goods.bought), GREEN)}/${goods.limit}`,
    );
    // Only a missing number gives the word; 0 left is shown as 0.
    this.lb_left.text = `${Lang.v('act2306', 'shengyunum')}${goods.left ?? Lang.v('act2306', 'lb_bxl')}`;
    this.sp_goods.alpha = isOver ? FADED : 1;
    this.img_stamp.visible = isOver;
    this.img_stamp.skin = goods.isOwned ? OWNED : SOLD;
    this.btn_buy.visible = !isOver;
    this.showPrice(goods.price, isOver);
  }

  private strikeWorth(): void {
    const { lb_worth, sp_strike } = this;
    const half = lb_worth.textWidth / 2 + 6;
    // Cleared first, or a refilled card would keep its old line as well. A text 100 wide gets a
    // line from -56 to 56 around the sprite.
    sp_strike.graphics.clear().drawLine(-half, 0, half, 0, lb_worth.color, STRIKE);
  }

  private showPrice(price: string, isOver: boolean): void {
    // The icon isn't a child of the button, so it must be hidden separately.
    this.img_price.visible = price !== '' && !isOver;
    this.btn_buy.skin = `res/common/button/vq_smallbtn_0${price === '' ? 4 : 2}.png`;
    if (price === '') {
      this.btn_buy.label = Lang.v('act2306', 'lb_free');
      return;
    }
    const { id, type, num } = ItemCreateHelp.createItemByString(price);
    this.btn_buy.label = `　${num}`;
    this.img_price.skin = GoodsInfoHelp.getNIQInfo(id, type).iconskin;
  }
}

/** A sale in rounds: what is cheap now or next, and how long it takes. */
export class FlashSalePage extends PageView<FlashSalePageUI> {
  /**
   * True from askServer until hide, so that the sale's left is called once for a visit, even when
   * dispose hides the page again.
   */
  private isSeen = false;

  constructor(private readonly sale: FlashSale) {
    super(FlashSalePageUI);
  }

  override askServer(): void {
    this.isSeen = true;
    this.sale.entered?.();
  }

  override hide(): void {
    super.hide();
    if (this.isSeen) this.sale.left?.();
    this.isSeen = false;
  }

  override dispose(): void {
    this.hide();
    super.dispose();
  }

  draw(): void {
    const { ui, sale } = this;
    const phase = sale.phase();
    ui.lb_phase.visible = ui.lb_time.visible = ui.lst_goods.visible = phase !== null;
    if (!phase) return;
    ui.lb_phase.text = sale.words?.(phase.state) ?? Lang.v('act2307', PHASES[phase.state]);
    // An end of 0 means no countdown, and the time is hidden below.
    if (phase.until > 0)
      this.countDown(
        ui.lb_time,
        phase.until,
        (seconds) => ServerTime.toClockHMS(seconds),
        () => sale.entered?.(),
      );
    ui.lb_time.visible = phase.until > 0;
    ui.lst_goods.visible = phase.state !== 'over';
    const rows = sale.goods().map(
      (goods, index): Row => ({
        goods,
        ground: this.rowPaper(index),
        // Keeps the phase of this draw: a click is judged by it until the next draw.
        buy: () => this.buy(goods, phase),
      }),
    );
    UIHelp.fillList(ui.lst_goods, SaleCard, rows);
    // After the last round there are no goods.
    const pairs = phase.state === 'over' ? 0 : Math.ceil(rows.length / 2);
    // Five goods make three rows, so 3 * 262 = 786.
    this.hangPainting(ui.img_painting, ui.lst_goods, pairs * PITCH);
  }

  /** The server may be a little behind: a new round is asked for again for some seconds. */
  override updateTime(): void {
    const until = this.sale.phase()?.until ?? 0;
    const late = ServerTime.GetServerTimeSec() - until;
    // With an end at 1000 it asks from 1001 to 1004. A phase that ends later makes this negative
    // and stops the asking.
    if (until > 0 && late > 0 && late < PATIENCE) this.sale.entered?.();
  }

  private buy({ id, price }: SaleGoods, { state }: SalePhase): void {
    const cost = price === '' ? null : ItemCreateHelp.createItemByString(price);
    // The round is checked before the price, so outside a round nobody is told that he has too
    // little.
    if (state !== 'on') say(Lang.v('act2306', REFUSALS[state]));
    else if (cost && !CommonHelp.checkPropEnough(cost)) {
      say(this.window.text('lb_enough', GoodsInfoHelp.getNIQInfo(cost.id, cost.type).name));
    } else this.window.once(() => this.sale.buy(id));
  }
}
