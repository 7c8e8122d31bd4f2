/*
 * Shows how many guards the player has and how many are free, how tired they are, what one more
 * costs, and the carts they ride with. Drawing reads the last 4401 answer, largely through
 * BiaoJuHelp, and changes nothing until there is one. The markers on the tiredness bar are made
 * once at the start; later draws just swap their pictures, and a click on one opens a tip with the
 * words for that state. Once a second the list is filled anew, and the data is asked for again
 * when a cart the player robs is overdue.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import type { Image, Point } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { view } from '../../../framework/view';
import { rangeOf } from '../../../kits/people/Bands';
import type { BiaoCheVo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { BiaoJuHelp, Row, text } from './BiaoJuHelp';
import { CartView } from './CartView';
import { BiaoJuEscortNodeUI, BiaoJuEscortTipUI, BiaoJuEscortUI, BiaoJuEscortUnitUI, TIRED_BAR } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const SECOND = 1000;
const ASK_PAUSE = 3000;
const HIRED = 3008547;
const [GREEN, RED] = ['#0b8940', '#c8321f'];
const ICON = 40;

class BiaoJuEscortUnit extends BiaoJuEscortUnitUI {
  private readonly figure = this.sp_cart.addChild(new CartView());
  /**
   * The click handlers read this when pressed, so they act on the cart that was last put into the
   * row.
   */
  private cart: BiaoCheVo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_back, this, () => this.cart && PBbiaoju.askMsg4408(this.cart.who, this.cart.id), [], true);
    UIHelp.AddClick(this.btn_go, this, this.go, [], true);
  }

  refreshData(cart: BiaoCheVo): void {
    this.cart = cart;
    this.lb_title.text = text('who_bj', PBrole.isSelf(cart.who) ? text('wo') : cart.name);
    this.lb_lv.text = BiaoJuHelp.getCarLvStr(cart.sysId);
    this.figure.show(cart);
  }

  /**
   * Another's cart leads to its owner's place and ends there. For an own cart the player goes home
   * first, unless he is there already, and then the current window closes.
   */
  private go(): void {
    if (!this.cart) return;
    if (!PBrole.isSelf(this.cart.who)) {
      PBbiaoju.visit(this.cart.who);
      return;
    }
    if (!PBbiaoju.inmyroot) PBbiaoju.goHome();
    UIOpen.CloseCurrUI?.();
  }
}

/** What a state of tiredness means. */
class BiaoJuEscortTip extends UILayer<BiaoJuEscortTipUI> {
  constructor(
    private readonly row: number,
    private readonly point: Point,
  ) {
    super(BiaoJuEscortTipUI);
  }

  override init(): void {
    super.init();
    const { ui, row, point } = this;
    ui.lb_name.text = TableMng.v_s('pilao', row, 'zhuangtaiwb');
    ui.lb_desc.html = TableMng.v_s('pilao', row, 'zhuangtaims');
    const { width, height } = ui.box_tip;
    // Centres the box on the point but keeps it between 20 and 880 less its width. With a width of
    // 300, a point at 100 would give -50 and becomes 20; one at 800 would give 650 and becomes
    // 580.
    const x = Math.min(Math.max(20, point.x - width / 2), 880 - width);
    ui.box_tip.pos(x, point.y - height - 30);
  }
}

/** The guards: how many, how tired, and where they ride. */
export class BiaoJuEscort extends view(BiaoJuEscortUI) {
  /**
   * Server time of the last request made by tick; 0 lets the first one through at once.
   */
  private askedAt = 0;
  private readonly nodes: { low: number; image: Image }[] = [];

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_zm, this, this.onBtnClick, [], true);
    // The markers have to exist before draw runs, since it goes through them to choose their
    // pictures.
    this.addNodes();
    this.hear(4414, () => UIOpen.GoodsFlyMoreShow?.([ItemCreateHelp.createItem(AttrId.Tool, HIRED, 0)]));
    this.hear(4402, () => PBbiaoju.hasArrived && this.close());
    this.every(SECOND, () => this.tick());
    this.shows(() => this.draw());
  }

  override refreshRedTip(): void {
    this.ui.red_zm.visible = BiaoJuHelp.redBuyBS();
  }

  /** Hires one; the guide presses it, too. */
  onBtnClick(): void {
    // Exactly the price is enough to hire; with less, the window for getting the missing goods
    // opens and no request is sent.
    const price = BiaoJuHelp.getBuyBiaoShiItem();
    if (CommonHelp.getItemOrPropNum(price.type, price.id) >= price.num) PBbiaoju.askMsg4414();
    else UIOpen.ToolsGetLocalShow?.(price);
  }

  private draw(): void {
    const { ui } = this;
    const own = PBbiaoju.msg_GC_4401;
    if (!own) return;
    ui.lb_bsnum.text = `x${BiaoJuHelp.getSumBs()}`;
    ui.lb_free.text = text('biaosfree', `${BiaoJuHelp.getFreeBsNum()}/${BiaoJuHelp.getSumBs()}`);
    const guard = BiaoJuHelp.getBuyBiaoShiItem();
    const held = CommonHelp.getItemOrPropNum(guard.type, guard.id);
    ui.lb_price.html = `${goodsIcon(guard, ICON)}${HtmlText.font(held, held >= guard.num ? GREEN : RED)}/${guard.num}`;
    const state = TableMng.v_s('pilao', BiaoJuHelp.getStateId(), 'zhuangtaims');
    ui.lb_state.text = text('biaoshistate', `${own.tired}/${ConstHelp.getConstNumber(Row.tired)}`, `(${state})`);
    ui.lb_double.text = this.doubleText(own.xiulianId);
    // The bar is full from the beginning of the last state on. If that begins at 80, a tiredness
    // of 40 fills half of it, and 95 is held at the full width.
    ui.img_bar.width = Math.min(1, own.tired / this.highest()) * TIRED_BAR;
    for (const { low, image } of this.nodes) image.skin = `res/biaoju/point_0${own.tired >= low ? 1 : 2}.png`;
    const carts = BiaoJuHelp.getBiaoCheHBs();
    UIHelp.fillList(ui.lst_bs, BiaoJuEscortUnit, carts);
    ui.lb_empty.visible = carts.length === 0;
    ui.lb_empty.text = BiaoJuHelp.getSumBs() > 0 ? '镖师们都在院里嗑瓜子' : '院里还没有镖师，先招一位';
    this.refreshRedTip();
  }

  private doubleText(cultivation: number): string {
    const extra = cultivation > 0 ? TableMng.v_s('bhxllevel', cultivation, 'extraeffect') : '';
    // The text holds chance and factor: "20_2" gives a chance of 20% and the factor 2. One of two
    // characters or fewer, such as "0", counts as no bonus.
    const [chance, times] = extra.split('_');
    return extra.length > 2 ? `${chance}%${text('lb_addseep1', times)}` : '';
  }

  /** Where the last state begins. */
  private highest(): number {
    const rows = TableMng.getTB('pilao');
    // At least 1, because draw and addNodes divide by it.
    return Math.max(1, rangeOf(rows.v_s(rows.aIds.at(-1) ?? 0, 'pilaozhiqj'))[0]);
  }

  private addNodes(): void {
    const rows = TableMng.getTB('pilao');
    for (const row of rows.aIds.map(Number)) {
      const [low] = rangeOf(rows.v_s(row, 'pilaozhiqj'));
      const node = this.ui.sp_nodes.addChild(new BiaoJuEscortNodeUI());
      // Same scale as the bar, so the bar's end touches a marker just when its state is reached.
      node.x = (low / this.highest()) * TIRED_BAR;
      node.lb_name.text = rows.v_s(row, 'zhuangtaiwb');
      this.nodes.push({ low, image: node.img_point });
      UIHelp.AddClick(node, this, () => new BiaoJuEscortTip(row, UIHelp.localToGlobal(node)).open());
    }
  }

  private tick(): void {
    const carts = BiaoJuHelp.getBiaoCheHBs();
    if (carts.length === 0) return;
    UIHelp.fillList(this.ui.lst_bs, BiaoJuEscortUnit, carts);
    const now = ServerTime.GetServerTime();
    // Leaves more than three seconds between two requests, or an overdue cart would cause one on
    // each tick until the answer removes it.
    if (now - this.askedAt <= ASK_PAUSE) return;
    // Counts only carts that the player robs, with an arrival time set and at least a second past.
    // An arrival at 10000 is over from 11000 on.
    const isOver = ({ otherId, time }: BiaoCheVo) =>
      PBrole.isSelf(otherId) && Number(time) > 0 && now - Number(time) >= SECOND;
    if (!carts.some(isOver)) return;
    this.askedAt = now;
    PBbiaoju.askMsg4401();
  }
}
