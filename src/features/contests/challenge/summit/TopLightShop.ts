import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { Ware } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { CostHelp } from '../../../../ui/widgets/CostHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { text } from './buffs';
import { PBtoplight } from './PBtoplight';
import { TopLightShopUI, TopLightShopUnitUI } from './TopLightShop.ui';

const STAGES = 83;

class TopLightShopUnit extends TopLightShopUnitUI {
  private wareId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_buy, this, () => PBtoplight.buy(this.wareId), [], true);
  }

  refreshData({ id, isBuy }: Ware): void {
    const table = TableMng.getTB('summit_shop');
    const goods = ItemCreateHelp.createItemByString(table.v_s(id, 'commodity'));
    const price = ItemCreateHelp.createItemByString(table.v_s(id, 'price'));
    const isPassed = (PBtoplight.msg_GC_3791?.card ?? 0) >= ConstHelp.getConstNumber(STAGES);
    this.wareId = id;
    GoodsItem.of(this.item).UpdateByItem(goods);
    this.lb_name.text = table.v_s(id, 'reward');
    this.lb_name.color = GameColor.getColor(GoodsInfoHelp.getNIQInfo(goods.id, goods.type).quality);
    this.img_price.skin = CommonHelp.getAttrDefineSmallIcon(price.type);
    this.lb_price.text = String(price.num);
    CostHelp.ybIsEnough(this.lb_price, price.num);
    this.lb_discount.text = text('zhekou', table.v_s(id, 'discount'));
    this.lb_condition.text = text(isPassed ? 'yitongguan' : 'weitongguan');
    this.btn_buy.gray = isBuy === 1;
    this.btn_buy.mouseEnabled = isBuy !== 1;
  }
}

/** What can be bought on a run. */
export class TopLightShop extends view(TopLightShopUI) {
  override init(): void {
    super.init();
    this.shows(() => this.show());
  }

  private show(): void {
    UIHelp.fillList(this.ui.list_ware, TopLightShopUnit, PBtoplight.msg_GC_3791?.wares);
  }
}
