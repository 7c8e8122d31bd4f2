import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import type { RetrieveInfo } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { CostHelp } from '../../../../ui/widgets/CostHelp';
import { costIcon } from '../../../../ui/widgets/costIcon';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { TipHelp } from '../../../../ui/widgets/TipHelp';
import { FindResourceItemUI } from './FindResource.ui';
import { PBfind } from './PBfind';
import { retrievePrice } from './retrievePrice';

/** Three stand beside the price. */
const CELLS = { w: 124, spaceX: 20 } as const;
const INK = '#575047';

/** One missed play with its reward. */
export class FindResourceItem extends FindResourceItemUI {
  constructor(
    private readonly play: RetrieveInfo,
    private readonly ts: number,
    index: number,
  ) {
    super();
    this.img_top1.visible = this.img_top2.visible = index > 0;
    this.lb_name.text = TableMng.v_s('back', play.id, 'name');
    this.lb_yzh.visible = play.boughtCnt >= play.maxCnt;
    this.spr_kzh.visible = !this.lb_yzh.visible;
    GoodsItemMng.CreateAndUpdate(this.pn_item, play.reward, CELLS);
    this.showPrice();
    UIHelp.AddClick(this.btn_backLook, this, this.retrieve, [], true);
  }

  private showPrice(): void {
    const { img_gold, lb_price, btn_backLook } = this;
    const price = retrievePrice(this.play);
    img_gold.skin = costIcon(price);
    lb_price.text = String(price.num);
    CostHelp.resIsEnough(lb_price, price.num, price.type, price.id, INK);
    UIHelp.alignToBtnCenter(btn_backLook.x + btn_backLook.width / 2, img_gold);
  }

  private retrieve(): void {
    const price = retrievePrice(this.play);
    if (CommonHelp.checkPropEnough(price)) PBfind.reqGetFind(this.play.id, this.ts);
    else if (price.type === AttrId.YuanBao) TipHelp.goldEnoughOrPopPay(price.num);
    else UIOpen.ToolsGetLocalShow?.(price);
  }
}
