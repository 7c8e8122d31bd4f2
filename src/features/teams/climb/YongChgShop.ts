/*
 * Lists the goods of the climb's shop that belong to the current period. `goodsOf` joins a table
 * row with what the player has bought and how far he has climbed, and a `YongChgShopUnit` draws
 * the result. The view asks for the purchases when it opens and at each of the `RENEWALS`;
 * purchases and pass are read from `PByongchuang` at drawing.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { AttrId, ResPos } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { type Goods, GoodsCard, isSoldOut } from '../../../kits/kinds/GoodsCard';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { YongChgShopUI } from './lists.ui';
import { PByongchuang } from './PByongchuang';
import { text, YongChuangHelp } from './YongChuangHelp';

const GROUND = { skin: 'res/common/element/vq_listbg_01.png', sliceGrid: '20,20,20,20' };
/** How long a limit holds. */
const DAILY = 1;
const WEEKLY = 2;
const RESOURCES = { right: 884, y: 128 };

/** One of the goods; a touch beside the button says why it can't be bought. */
class YongChgShopUnit extends GoodsCard {
  /**
   * Empty while the goods can be bought; then a touch on the ground says nothing.
   */
  private refusal = '';

  constructor() {
    super();
    this.img_ground.sliceGrid = GROUND.sliceGrid;
    this.img_ground.mouseEnabled = true;
    UIHelp.AddClick(this.img_ground, this, () => this.refusal && say(this.refusal));
  }

  override refreshData(goods: Goods): void {
    super.refreshData(goods);
    // A lock counts before a used-up limit, so goods that are both give the lock as the reason.
    const reason = goods.lock ? 'pop_lock' : isSoldOut(goods) ? 'pop_over_limit' : '';
    this.refusal = reason && Lang.v('shop', reason);
  }
}

/**
 * Goods without a record of purchases count as bought 0 times.
 */
function goodsOf(id: number): Goods {
  const row = TableMng.getTB('shangdian');
  // The period and the number allowed in it: "2_5" means five a week. A number that is missing or
  // 0 becomes the limit -1.
  const [period = 0, limit] = row.v_s(id, 'xiangou').split('_').map(Number);
  // The floor that has to be passed: with 10 the goods are locked at a pass of 9 and open at 10.
  const floor = row.v_n(id, 'jiesuo');
  return {
    item: row.v_s(id, 'shangp'),
    price: row.v_s(id, 'shoujia'),
    limit: limit || -1,
    bought: PByongchuang.msg_5574?.shopInfos.find(({ sId }) => sId === id)?.buyCnt ?? 0,
    isOwned: false,
    isDaily: period === DAILY,
    limitWord: period === WEEKLY ? Lang.v('shop', 'lm_mzxg') : undefined,
    lock: floor > PByongchuang.getPass() ? text('dijigjs', floor) : '',
    ground: GROUND.skin,
    leadsToSource: true,
    answers: [5575],
    // The answer to this request updates one record in `msg_5574`, from which `bought` is read at
    // the next drawing.
    buy: (count) => PByongchuang.buyGoods(id, count),
  };
}

/** Goods for the fame that the climb brings; some wait on higher floors. */
export class YongChgShop extends view(YongChgShopUI) {
  override init(): void {
    super.init();
    const fame = TopResShow.create(this, [AttrId.SHENGWANG], ResPos.Right_down);
    fame.moveTo(RESOURCES.right, RESOURCES.y);
    fame.hideAdd([true]);
    this.ui.lb_note.text = text('huanwu');
    this.hear(RENEWALS, () => PByongchuang.askShop());
    this.shows(() => this.show());
    // Asked after the handlers are set, so they are in place when the answer arrives.
    PByongchuang.askShop();
  }

  private show(): void {
    const row = TableMng.getTB('shangdian');
    // The ids become numbers because `goodsOf` compares them strictly with the `sId` of the
    // purchases.
    const ids = row.aIds.map(Number).filter((id) => YongChuangHelp.inZhouQi(row.v_s(id, 'zhouqi')));
    // How many are left depends on what he has bought.
    UIHelp.fillList(this.ui.list_items, YongChgShopUnit, PByongchuang.msg_5574 && ids.map(goodsOf));
  }
}
