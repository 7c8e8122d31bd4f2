/*
 * Draws the escort road as six lanes with at most one cart each, and keeps it in step with the
 * PBbiaoju store. Opening it sends request 4401; draw then fills the lanes from the player's own
 * agency or the visited one, as inmyroot says. Between redraws a quick timer places the carts by
 * server time and reports the player's own arrivals, while a slower one renews the time labels and
 * asks the server what has become due. The answers change the store, and the next draw reads it
 * again.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { ServerTime } from '../../../core/time/ServerTime';
import { Box } from '../../../engine';
import { addBirds } from '../../../framework/places/motion';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { BiaoCheVo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BiaoJuCar } from './BiaoJuCar';
import { BiaoJuEscort } from './BiaoJuEscort';
import { BiaoJuFresh } from './BiaoJuFresh';
import { BiaoJuGift } from './BiaoJuGift';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { BiaoJuLog } from './BiaoJuLog';
import { BiaoJuLoot } from './BiaoJuLoot';
import { CartView } from './CartView';
import { cartAt } from './cart';
import { BiaoJuSysUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const RULES = 53;
/**
 * Milliseconds between two moves of the carts, about 30 moves a second.
 */
const FRAME = 33;
const SECOND = 1000;
/** How far below the title birds cross the sky. */
const BIRDS = 170;
const GUIDED = 3000;
/** The lanes of the drawn road. */
const LANES = { count: 6, x: 150, width: 600, y: 645, step: 142, touch: { width: 240, height: 130 } } as const;

/** One lane of the road: a cart, and the place to touch it. */
class Lane extends Box {
  cart: BiaoCheVo | null = null;
  /** The arrival of the shown cart has been reported. */
  private reported = 0;
  private readonly figure = this.addChild(new CartView(true));

  constructor(readonly sg: number) {
    super();
    this.size(LANES.touch.width, LANES.touch.height);
    this.figure.pos(LANES.touch.width / 2, LANES.touch.height);
    this.visible = false;
  }

  /**
   * A lane without a cart gets null and hides, and openCart then ignores it. The closing move puts
   * a new cart in its place at once instead of leaving it at the old spot until the next tick.
   */
  fill(): void {
    this.cart = PBbiaoju.getCarData(this.sg) ?? null;
    this.visible = this.cart !== null;
    if (this.cart) this.figure.show(this.cart);
    this.move();
  }

  /** Each frame only moves it. */
  move(): void {
    const { cart } = this;
    if (!cart) return;
    const now = ServerTime.GetServerTime();
    const { pos, arrived } = cartAt(cart, BiaoJuHelp.roadLength(), now);
    // Scales road units to pixels and centres the lane on the result. On a road of 1000, a cart at
    // 600 gives 150 + 0.6 * 600 - 120 = 390, so its middle is at 510.
    this.x = LANES.x + (pos / BiaoJuHelp.roadLength()) * LANES.width - this.width / 2;
    this.visible = !arrived;
    // A cart that is under way again may be reported again, even with the same id.
    if (!arrived) this.reported = 0;
    // The cart stays in the store until the answer to 4409 deletes it, so the remembered id keeps
    // the following ticks from sending the same report.
    if (!arrived || !PBrole.isSelf(cart.who) || this.reported === cart.id) return;
    // The report waits one full second past the arrival time, though the cart is hidden as soon as
    // it arrives.
    if (now - Number(cart.time) < SECOND) return;
    this.reported = cart.id;
    PBbiaoju.askMsg4409(cart.who, cart.id);
  }

  showTime(): void {
    if (this.cart) this.figure.showTime(this.cart.time);
  }
}

/** The road of an agency, on which its carts run and others rob them. */
export class BiaoJuSys extends view(BiaoJuSysUI) {
  private lanes: Lane[] = [];

  override init(): void {
    super.init();
    const { ui } = this;
    // Both are set before any drawing, since getCarData and draw choose their source by inmyroot
    // and a visited agency from an earlier opening must not linger.
    PBbiaoju.msg_GC_4402 = null;
    PBbiaoju.inmyroot = true;
    addBirds(ui.pn_sky, ui.pn_sky.width, BIRDS);
    this.lanes = Array.from({ length: LANES.count }, (_, index) => {
      const lane = ui.spr_carroot.addChild(new Lane(index + 1));
      // The step counts the lower edges, where the wheels stand: lane 0 gets y 645 - 130 = 515,
      // and lane 5 gets 645 + 710 - 130 = 1225.
      lane.y = LANES.y + index * LANES.step - lane.height;
      UIHelp.AddClick(lane, this, () => this.openCart(index));
      return lane;
    });
    ui.btn_wdbj.visible = false;
    tellRules(ui.btn_sm, RULES);
    const buttons = [
      [ui.btn_qb, BiaoJuLoot.create],
      [ui.btn_lb, BiaoJuGift.create],
      [ui.btn_jl, BiaoJuLog.create],
      [ui.btn_bs, BiaoJuEscort.create],
      [ui.btn_ref, BiaoJuFresh.create],
      [ui.btn_wdbj, () => PBbiaoju.goHome()],
    ] as const;
    for (const [button, press] of buttons) {
      // Until the answer to 4401 is there, a press does nothing, so no window opens without the
      // agency's data.
      UIHelp.AddClick(button, this, () => PBbiaoju.msg_GC_4401 && press(), [], true);
    }
    this.shows(() => this.draw());
    this.hear([1001, 1021], () => PBbiaoju.lookAgain());
    this.hear(4407, () => PBbiaoju.isNewGuide && this.runGuided());
    this.every(FRAME, () => this.moveCarts());
    this.every(SECOND, () => this.checkAsk());
    PBbiaoju.askMsg4401();
  }

  override refreshRedTip(): void {
    this.ui.red_biaos.visible = BiaoJuHelp.redBuyBS();
  }

  override dispose(): void {
    PBbiaoju.askMsg4413();
    super.dispose();
  }

  /** For the guide: as a touch on the lane does. */
  newbieBiaoju(index: number): void {
    this.openCart(index);
  }

  /** For the guide: the guards' window. */
  onBtnClick(): void {
    if (PBbiaoju.msg_GC_4401) BiaoJuEscort.create();
  }

  private openCart(index: number): void {
    const cart = this.lanes[index]?.cart;
    if (cart) BiaoJuCar.create(cart);
  }

  private draw(): void {
    const { ui } = this;
    if (!PBbiaoju.msg_GC_4401) return;
    const { inmyroot, msg_GC_4402 } = PBbiaoju;
    ui.btn_wdbj.visible = !inmyroot;
    ui.btn_ref.visible = inmyroot;
    ui.btn_lb.visible = BiaoJuHelp.getBuyLbID() > 0 && !VexGlobal.iosNoChongzhi;
    const visited = text('who_bj', msg_GC_4402?.name ?? '');
    ui.lb_owner.text = inmyroot ? text('who_bj', text('wo')) : visited;
    ui.lb_bsnum.text = text('biaosfree', `${BiaoJuHelp.getFreeBsNum()}/${BiaoJuHelp.getSumBs()}`);
    for (const lane of this.lanes) lane.fill();
    this.refreshRedTip();
  }

  private moveCarts(): void {
    for (const lane of this.lanes) lane.move();
  }

  private checkAsk(): void {
    for (const lane of this.lanes) lane.showTime();
    const own = PBbiaoju.msg_GC_4401;
    // Two seconds of grace after autoTime. Setting it to 0 first makes this a single request; the
    // answer to 4412 brings the next autoTime.
    if (own && own.autoTime > 0 && ServerTime.GetServerTimeSec() > own.autoTime + 2) {
      own.autoTime = 0;
      PBbiaoju.askMsg4412();
    }
    // While a request for the visited road is pending, no second one goes out; after ten seconds
    // without an answer the getter turns false and asking resumes.
    if (PBbiaoju.inmyroot || PBbiaoju.inotherautoask) return;
    const now = ServerTime.GetServerTime();
    const carts = PBbiaoju.msg_GC_4402?.otherCartList ?? [];
    // Times of 0 and 1 don't count as arrivals. A cart due at 10000 triggers the request from
    // 12000 on.
    const arrived = carts.find(({ time }) => Number(time) > 1 && now - Number(time) >= 2 * SECOND);
    if (arrived) PBbiaoju.askMsg4402(arrived.who);
  }

  /** The first escort takes three seconds. */
  private runGuided(): void {
    const own = PBbiaoju.msg_GC_4401;
    if (!own) return;
    // The reward is copied here because the store's field is emptied before the goods fly.
    const { deleteIdByNewGuide: id, newGuideReward, sentGuards: ownNum } = PBbiaoju;
    const now = ServerTime.GetServerTime();
    const cart = own.cartList.find((one) => one.id === id && PBrole.isSelf(one.who));
    // The guards count as away for the three seconds of the show, and the same number is taken off
    // again when it ends.
    own.outNpc += ownNum;
    // Turns the stored cart into a running one, so the ordinary movement of the lanes plays the
    // guided journey.
    if (cart) Object.assign(cart, { ownNum, state: 1, start: String(now), time: String(now + GUIDED) });
    this.draw();
    this.after(GUIDED, () => {
      own.outNpc -= ownNum;
      PBbiaoju.deleteBiaoChe(PBrole.getRid(), id);
      PBbiaoju.newGuideReward = '';
      this.draw();
      UIOpen.GoodsFlyMoreShow?.(newGuideReward.split(',').map((item) => ItemCreateHelp.createItemByString(item)));
    });
  }
}
