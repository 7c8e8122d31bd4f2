/*
 * Offers the next speed-up with its hours, items and price, and asks PBwanansi for it when the
 * button is tapped. The number already used, PBwanansi.quickCnt, picks the table row: the next one
 * is quickCnt + 1. init hands the drawing to shows, and the view closes on 3761 or 3764 once no
 * speed-up is left.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { VipHelp } from '../../../../state/role/VipHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { TipHelp } from '../../../../ui/widgets/TipHelp';
import { text, WanansiHelp } from './WanansiHelp';
import { WanansiSpeedUI } from './WanansiSpeed.ui';

const CELLS = { w: 130, h: 130, spaceX: 20, center: true };
const AFFORDABLE = '#fff6e2';
const TOO_DEAR = '#fa9a88';

/**
 * A function, so that each check reads the current number.
 */
const speedUpsLeft = () => VipHelp.getWanansSeep();

/** Pays some hours of the idle award at once. */
export class WanansiSpeed extends view(WanansiSpeedUI) {
  override init(): void {
    super.init();
    this.hear([3761, 3764], () => speedUpsLeft() <= 0 && this.close());
    UIHelp.AddClick(this.ui.btn_yes, this, this.speedUp, [], true);
    // With none left nothing is drawn, so show doesn't look up a further speed-up.
    this.shows(() => speedUpsLeft() > 0 && this.show());
  }

  private show(): void {
    const { lb_hours, lb_left, btn_yes, img_price, lb_price, img_red, spr_items } = this.ui;
    const count = PBwanansi.quickCnt + 1;
    const price = this.price();
    const isFree = PBwanansi.quickCnt === 0;
    lb_hours.text = text('tip3', WanansiHelp.speedHours(count));
    // A free speed-up puts words on the button; a paid one leaves it blank for the icon and the
    // price laid over it.
    btn_yes.label = isFree ? text('tip4') : '';
    img_red.visible = isFree;
    img_price.visible = lb_price.visible = lb_left.visible = !isFree;
    img_price.skin = CommonHelp.getAttrDefineSmallIcon(AttrId.YuanBao);
    lb_price.text = `${price} ${text('tip1')}`;
    lb_price.color = PBrole.getYB() < price ? TOO_DEAR : AFFORDABLE;
    lb_left.text = text('tip2', speedUpsLeft());
    const items = WanansiHelp.speedAward(count);
    // show makes new cells each time it runs, so the old ones have to go first.
    spr_items.destroyChildren();
    const cells = GoodsItemMng.CreateGoodsNum(spr_items, GoodsPrefab.noname, items.length, CELLS);
    GoodsItemMng.UpdateGoodsItems(cells, items);
  }

  /** The first one of a day costs nothing. */
  private price(): number {
    const { quickCnt } = PBwanansi;
    // After two speed-ups the third is priced from row 3.
    return quickCnt === 0 ? 0 : TableMng.v_n('quickreturns', quickCnt + 1, 'xiaohao');
  }

  private speedUp(): void {
    // The colour of the price doesn't block the button, so both the number left and the gold are
    // checked at the tap.
    if (speedUpsLeft() <= 0) say(text('tip5'));
    else if (TipHelp.goldEnoughOrPopPay(this.price())) PBwanansi.askSpeed();
  }
}
