/*
 * Draws a list in which sets of items are exchanged for others. JiZi.draw joins each table row
 * with the count kept in PBjizi and hands the results to JiZiItem, which shows costs, awards and
 * what is left. A press goes back through the row's exchange function to the request, so the item
 * itself knows nothing of the server. Everything is worked out anew with each drawing, and a row
 * keeps its values until the next one.
 */
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { wearPaper } from '../../../ui/widgets/wearPaper';
import { JiZiItemUI, JiZiUI } from './JiZi.ui';
import { PBjizi } from './PBjizi';

const TABLE = rows('kaifujz');
const COST = { w: 88, h: 88, spaceX: 32, center: false };
const COUNT = { fontSize: 26, color: '#2b3538', noEnoughColor: '#c03a2c', posY: 6, width: 120, stroke: 0 };
const AWARD = { w: 96, h: 96, spaceX: 12, center: false };

interface Exchange {
  readonly id: number;
  readonly costs: string;
  readonly awards: string;
  readonly left: number;
  /** Rows without a number have a limit all the same. */
  readonly tellsLeft: boolean;
  readonly paper: string;
  exchange(): void;
}

/**
 * A row without costs passes, because every is true for an empty list.
 */
const canPay = (costs: string): boolean =>
  ItemCreateHelp.itemsIn(costs).every((cost) => CommonHelp.checkPropEnough(cost));

/**
 * What is left never falls below 0: a limit of 5 with 2 exchanges made leaves 3, and with 6 made
 * leaves 0. The paper and the exchange function are left out because they need the row's index and
 * the window.
 */
const exchangeOf = (id: number): Omit<Exchange, 'paper' | 'exchange'> => ({
  id,
  costs: TableMng.v_s('kaifujz', id, 'zhitidj'),
  awards: TableMng.v_s('kaifujz', id, 'duihuanwp'),
  left: Math.max(0, TableMng.v_n('kaifujz', id, 'duihuansx') - PBjizi.getInfoNum(id)),
  tellsLeft: TableMng.v_n('kaifujz', id, 'dhbxs') === 0,
});

class JiZiItem extends JiZiItemUI {
  private exchange: Exchange | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press, [], true);
  }

  refreshData(exchange: Exchange): void {
    this.exchange = exchange;
    const { costs, awards, left, tellsLeft, paper } = exchange;
    wearPaper(this.img_paper, paper, false);
    const spent = GoodsItemMng.createXiaohaoItems(this.sp_costs, costs, COST, COUNT);
    // The gap after the last item is taken off again: three costs need 3 * (88 + 32) - 32 = 328.
    // The panel scrolls by this width, so it has to follow the sizes in COST.
    this.pn_costs.contentWidth = spent.length * (COST.w + COST.spaceX) - COST.spaceX;
    const given = GoodsItemMng.CreateAndUpdate(this.sp_awards, awards, AWARD);
    // Four awards need 4 * (96 + 12) - 12 = 420 and fit the panel's 466; five need 528 and have to
    // be scrolled.
    this.pn_awards.contentWidth = given.length * (AWARD.w + AWARD.spaceX) - AWARD.spaceX;
    this.lb_limit.text = tellsLeft ? `${Lang.v('activity', 'lb_ld')}${left}` : '';
    const isReady = left > 0 && canPay(costs);
    // Grey stands for a used-up limit alone. Who merely lacks items sees the plain button without
    // a dot, and pressing it still leads somewhere.
    this.btn_ok.gray = left === 0;
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${isReady ? 4 : 2}.png`;
    this.img_red.visible = isReady;
  }

  private press(): void {
    if (!this.exchange) return;
    // The function is called apart from its row, which works because draw builds it as an arrow
    // function.
    const { left, costs, exchange } = this.exchange;
    // The limit is checked before the costs, so nobody is sent to gather items for a row that is
    // used up. Payment is checked again here because the bag may have changed since the drawing.
    if (left === 0) say(Lang.v('activity', 'tip_2'));
    else if (canPay(costs)) exchange();
    else ask(this, Lang.v('activity', 'tip_1'), () => SysOpenMng.gInst().OpenSys(SysId.TIAOZHAN));
  }
}

/** Sets of characters and what they bring. */
export class JiZi extends PageView<JiZiUI> {
  constructor() {
    super(JiZiUI);
  }

  override createNode(): void {
    super.createNode();
  }

  draw(): void {
    const rows = idsOf(TABLE).map(
      (id, index): Exchange => ({
        ...exchangeOf(id),
        paper: this.rowPaper(index),
        exchange: () => this.window.once(() => PBjizi.reqUp(id)),
      }),
    );
    UIHelp.fillList(this.ui.lst_rows, JiZiItem, rows);
  }
}
