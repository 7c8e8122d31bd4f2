import { PBrole } from '../../../../core/data/PBrole';
import { RENEWALS } from '../../../../core/net/commands';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { TipHelp } from '../../../../ui/widgets/TipHelp';
import { FindResourceDataUI, FindResourceUI } from './FindResource.ui';
import { FindResourceItem } from './FindResourceItem';
import { PBfind } from './PBfind';
import { retrievePrice } from './retrievePrice';

const DAY_HEIGHT = 44;
const PLAY_HEIGHT = 223;
const DAY_GAP = 11;

/** Buys back the rewards of plays that were missed on the last days. */
export class FindResource extends view(FindResourceUI) {
  override init(): void {
    super.init();
    this.hear(RENEWALS, () => PBfind.reqFindInfo());
    const { btn_afind, img_finish } = this.ui;
    img_finish.visible = false;
    this.showTotal(0);
    UIHelp.AddClick(btn_afind, this, this.retrieveAll, [], true);
    this.shows(() => this.draw());
    PBfind.reqFindInfo();
  }

  private draw(): void {
    if (!PBfind.msg_GC_5151) return;
    this.showPlays();
    const total = totalPrice();
    this.showTotal(total);
    this.ui.img_finish.visible = total === 0;
  }

  private showPlays(): void {
    const { pn_context } = this.ui;
    pn_context.destroyChildren();
    let y = 0;
    for (const { day, ts, retrieves } of PBfind.msg_GC_5151?.dayRetrieveInfos ?? []) {
      const head = pn_context.addChild(new FindResourceDataUI());
      head.y = y;
      head.lb_day.text = Lang.v('common', `dijitian${day}`);
      y += DAY_HEIGHT;
      for (const [index, play] of retrieves.entries()) {
        pn_context.addChild(new FindResourceItem(play, ts, index)).y = y;
        y += PLAY_HEIGHT;
      }
      y += DAY_GAP;
    }
  }

  private showTotal(total: number): void {
    const { btn_afind, img_afind, img_price, lb_total } = this.ui;
    btn_afind.visible = img_afind.visible = img_price.visible = total > 0;
    lb_total.text = String(total);
    lb_total.color = total <= PBrole.getYB() ? '#ffffff' : '#ce5344';
    UIHelp.alignToBtnCenter(btn_afind.x + btn_afind.width / 2, img_price);
  }

  private retrieveAll(): void {
    if (TipHelp.goldEnoughOrPopPay(totalPrice())) PBfind.reqFindYiJian();
  }
}

function totalPrice(): number {
  const days = PBfind.msg_GC_5151?.dayRetrieveInfos ?? [];
  return days.flatMap((day) => day.retrieves).reduce((sum, play) => sum + retrievePrice(play).num, 0);
}
