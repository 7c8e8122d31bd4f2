/*
 * Shows the past sales of one hall as a list under a heading of its own. Opening the window asks
 * PBpaimai for the records, and the handler for the answer fills the list and decides whether the
 * empty notice shows. Each row gets the hall along with its record, since the text for unsold
 * goods depends on it.
 */
import { NEW_DAY } from '../../../../core/net/commands';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { AuctionRecordVo } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { AuctionTab, PBpaimai } from '../../../../state/trade/PBpaimai';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { PaiMaiLogUI, PaiMaiLogUnitUI } from './PaiMaiLog.ui';

const RECORDS = 3213;

interface LogRow {
  readonly record: AuctionRecordVo;
  readonly tab: AuctionTab;
}

/** Something that was sold, or that nobody wanted. */
class PaiMaiLogUnit extends PaiMaiLogUnitUI {
  refreshData({ record: { item, price, time }, tab }: LogRow): void {
    const goods = ItemCreateHelp.createItemByString(item);
    // A price of 0 marks goods that nobody bought: the row then shows a text in place of the price
    // and its picture.
    const isSold = price > 0;
    GoodsItem.of(this.item_goods).UpdateByItem(goods);
    GoodsInfoHelp.showName(this.lb_name, goods);
    this.lb_time.text = ServerTime.getDateStatus(time);
    this.spr_cj.visible = isSold;
    this.lb_cnt.text = isSold ? String(price) : '';
    this.lb_lp.text = isSold ? '' : Lang.v('paimai', tab === AuctionTab.guild ? 'liupaizqf' : 'liupai');
  }
}

/** What was sold in one hall of the auction. */
export class PaiMaiLog extends UILayer<PaiMaiLogUI> {
  private constructor(private readonly tab: AuctionTab) {
    super(PaiMaiLogUI);
  }

  static create(tab: AuctionTab): void {
    new PaiMaiLog(tab).open();
  }

  override init(): void {
    super.init();
    this.hear(RECORDS, ({ records }) => {
      this.ui.lb_none.visible = records.length === 0;
      UIHelp.fillList(
        this.ui.lst_log,
        PaiMaiLogUnit,
        records.map((record): LogRow => ({ record, tab: this.tab })),
      );
    });
    // Both headings lie at the same spot, so the two conditions must never hold together.
    this.ui.img_bh.visible = this.tab === AuctionTab.guild;
    this.ui.img_qf.visible = this.tab === AuctionTab.all;
    // What was sold today was sold yesterday then.
    this.hear(NEW_DAY, () => PBpaimai.viewLog(this.tab));
    // Sent last, when the handlers above are in place to take the answer.
    PBpaimai.viewLog(this.tab);
  }
}
