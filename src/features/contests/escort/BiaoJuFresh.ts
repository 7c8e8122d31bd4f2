/*
 * Offers new goods for the waiting carts, free at first and then at a price that rises in steps.
 * Both the display and the click work out price and remaining number from the current 4401 data
 * with nextChange, so a click does not rely on what was drawn earlier. The window closes as soon
 * as the request is sent.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { GC_4401 } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { costText } from '../../../ui/widgets/goodsTexts';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { Row, text } from './BiaoJuHelp';
import { BiaoJuFreshUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const RED = '#c8321f';
const ICON = 36;

/** What the next paid change costs: "1,105_0_20;4,105_0_40" are prices from the first and from the fourth on. */
function freshPrice(prices: string, next: number): string {
  const steps = prices.split(';').map((step) => step.split(','));
  // The last step that has begun wins, so the steps must be in rising order. With steps from 1 and
  // 4, the third change costs "105_0_20" and the fourth "105_0_40".
  return steps.filter(([from]) => Number(from) <= next).at(-1)?.[1] ?? '';
}

/** What the next change costs, "" when it is free, and how many are left today. */
function nextChange({ noCost, pay }: GC_4401): { price: string; left: number } {
  const [free, paid] = [ConstHelp.getConstNumber(Row.free), ConstHelp.getConstNumber(Row.paid)];
  // Paid changes count in full while free ones remain: with 2 free, 10 paid and 1 used, 11 are
  // left.
  if (noCost < free) return { price: '', left: free - noCost + paid };
  // The price is that of the coming change, hence the 1 added; the minimum keeps the rest from
  // falling below 0.
  return { price: freshPrice(ConstHelp.getConstString(Row.prices), pay + 1), left: paid - Math.min(pay, paid) };
}

/** New goods for the carts that wait. */
export class BiaoJuFresh extends view(BiaoJuFreshUI) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_ok, this, this.change);
    this.shows(() => this.show());
  }

  private show(): void {
    const { ui } = this;
    const own = PBbiaoju.msg_GC_4401;
    ui.btn_ok.visible = own !== null;
    if (!own) return;
    const { price, left } = nextChange(own);
    ui.lb_count.text = text('fresh_left', left);
    if (price && left > 0) ui.lb_yb.html = costText(ItemCreateHelp.createItemByString(price), RED, ICON);
    else ui.lb_yb.html = price ? '' : '这一回不要钱';
  }

  private change(): void {
    const own = PBbiaoju.msg_GC_4401;
    if (!own) return;
    const { price, left } = nextChange(own);
    const item = price ? ItemCreateHelp.createItemByString(price) : null;
    // The daily limit comes before the purse, so nobody is led to pay when no change is left.
    if (left <= 0) say(text('meiyousxcs'));
    else if (item && CommonHelp.getItemOrPropNum(item.type, item.id) < item.num) TipHelp.goldEnoughOrPopPay(item.num);
    else {
      PBbiaoju.freshBJ();
      this.close();
    }
  }
}
