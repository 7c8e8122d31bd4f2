/*
 * Shows one cart with its riders, names, direction arrow and time plate, for the road as well as
 * for a dialog. show takes over the whole state of a cart, and showTime alone may follow it to
 * renew the plate. The current action is shared by the cart and its riders, and models are rebuilt
 * only when what they show has changed.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Node } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import type { BiaoCheVo } from '../../../proto';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { CartViewUI } from './escort.ui';

const SIZE = 0.5;
const GUARD = 3300011;
const ROBBER = 3300012;
/** Where guards ride on the right of a cart; robbers ride on its left. */
const PLACES = [
  [84, 8],
  [108, -7],
  [132, 8],
] as const;

/** What of a cart shows; the dialog puts its own numbers in. */
export type ShownCart = Pick<BiaoCheVo, 'sysId' | 'state' | 'name' | 'otherName' | 'ownNum' | 'otherNum' | 'time'>;

/** A cart with those who hold it on its right, and those who rob it on its left. */
export class CartView extends CartViewUI {
  private cart: ActionUnit | null = null;
  private model = 0;
  private action = '';
  private readonly riders: ActionUnit[] = [];
  private shownRiders = '';
  private isHeld = false;
  private level = '';

  /** On the road the plate also says how good the cart is. */
  constructor(private readonly hasLevel = false) {
    super();
  }

  show(cart: ShownCart): void {
    const { state, name, otherName, ownNum, otherNum } = cart;
    // Set before showCart and showRiders, since both read the action.
    this.action = state === 0 ? ActionName.stand : ActionName.run;
    this.showCart(TableMng.v_n('biaoche', cart.sysId, 'texiaos'));
    // A negative state means the cart runs back towards the start of the road, so its model is
    // mirrored.
    this.sp_cart.scaleX = state < 0 ? -1 : 1;
    this.lb_right.text = ownNum > 0 ? name : '';
    this.lb_left.text = otherNum > 0 ? otherName : '';
    this.img_left.visible = state < 0;
    this.img_right.visible = state > 0;
    this.showRiders(ownNum, otherNum);
    // Must come before showTime, which picks its waiting text by it: the cart counts as held when
    // both sides have riders.
    this.isHeld = ownNum > 0 && otherNum > 0;
    this.level = this.hasLevel ? `${BiaoJuHelp.getCarLvStr(cart.sysId)} ` : '';
    this.showTime(cart.time);
  }

  showTime(time: string): void {
    const still = text(this.isHeld ? 'cart_held' : 'cart_waits');
    // With a time of 0 there is nothing to count down, so the plate says that the cart is held or
    // waits.
    this.lb_time.text = this.level + (Number(time) > 0 ? ServerTime.distServerTimeStr(Number(time)) : still);
  }

  override destroy(): void {
    this.cart?.dispose();
    for (const rider of this.riders) rider.dispose();
    super.destroy();
  }

  private showCart(model: number): void {
    if (model !== this.model) {
      this.model = model;
      this.cart?.dispose();
      this.cart = getActionUnitNoShadow(null, this.sp_cart, 0, 0, model, SIZE, 0, this.action);
    }
    this.cart?.setAction(this.action);
  }

  private showRiders(guards: number, robbers: number): void {
    // The key joins both counts and the action, so repeated calls with the same cart keep the
    // riders they have. A change from standing to running rebuilds them.
    const shown = `${guards}_${robbers}_${this.action}`;
    if (shown === this.shownRiders) return;
    this.shownRiders = shown;
    // splice(0) empties the list while handing out the old riders, so none is disposed of twice.
    for (const rider of this.riders.splice(0)) rider.dispose();
    this.addRiders(this.sp_guards, guards, GUARD);
    this.addRiders(this.sp_robbers, robbers, ROBBER);
    // Mirrors the whole group: a robber placed at x 84 appears at -84 and faces the other way.
    this.sp_robbers.scaleX = -1;
  }

  private addRiders(place: Node, count: number, body: number): void {
    // At most three riders are drawn, however many there are: a count of 5 gives three, and 0
    // gives none.
    for (const [x, y] of PLACES.slice(0, count)) {
      this.riders.push(getActionUnitNoShadow(null, place, x, y, body, SIZE, 0, this.action));
    }
  }
}
