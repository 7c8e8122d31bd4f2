import { ConstHelp } from '../../../core/data/ConstHelp';
import { say } from '../../../core/data/registry/prompts';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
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
  return steps.filter(([from]) => Number(from) <= next).at(-1)?.[1] ?? '';
}

/** New goods for the carts that wait. */
export class BiaoJuFresh extends view(BiaoJuFreshUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const own = PBbiaoju.msg_GC_4401;
    ui.btn_ok.visible = own !== null;
    if (!own) return;
    const [free, paid] = [ConstHelp.getConstNumber(Row.free), ConstHelp.getConstNumber(Row.paid)];
    const isFree = own.noCost < free;
    const left = isFree ? free - own.noCost + paid : paid - Math.min(own.pay, paid);
    ui.lb_count.text = text('fresh_left', left);
    const price = isFree ? '' : freshPrice(ConstHelp.getConstString(Row.prices), own.pay + 1);
    const item = price ? ItemCreateHelp.createItemByString(price) : null;
    const canPay = !item || CommonHelp.getItemOrPropNum(item.type, item.id) >= item.num;
    if (item && left > 0) ui.lb_yb.html = costText(item, RED, ICON);
    else ui.lb_yb.html = isFree ? '这一回不要钱' : '';
    UIHelp.AddClick(ui.btn_ok, this, () => {
      if (left <= 0) say(text('meiyousxcs'));
      else if (!canPay) TipHelp.goldEnoughOrPopPay(item?.num ?? 0);
      else {
        PBbiaoju.freshBJ();
        this.close();
      }
    });
  }
}
