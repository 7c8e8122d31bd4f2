/*
 * Shows the VIP levels as pages that turn by arrow or by finger, with the role's progress above
 * them. Both ways of turning end in turn, which changes the level, rebuilds the page and slides it
 * in. The page on show is kept in level and needn't be the role's own level; the gift, its price
 * and the purchase follow the page, the progress bar follows the role.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { textsOf } from '../../../../core/text/textsOf';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { PBvip } from '../../../../state/role/PBvip';
import { VipHelp } from '../../../../state/role/VipHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { TopResShow } from '../../../../ui/widgets/TopResShow';
import { PageSwipe } from './PageSwipe';
import { VipUI } from './Vip.ui';
import { VipItem } from './VipItem';
import { VipSwipeDir } from './VipSwipeDir';

const FIRST_LEVEL = 1;
const BULLET = 'res/common/element/vq_chongicon_01.png';
const ABOVE_GIFT = 48;
const ITEM = { w: 110, spaceX: 24, center: true };

const text = textsOf('vip');

/** What each VIP level gives, one page a level, with the gift that belongs to it. */
export class Vip extends UILayer<VipUI> {
  /**
   * A role at level 0 starts on page 1, as there is no page below that.
   */
  private level = Math.max(FIRST_LEVEL, PBrole.getVipLv());
  /**
   * Full width of the bar, read once in init because showProgress overwrites the width itself.
   */
  private barWidth = 0;
  private swipe!: PageSwipe;

  private constructor() {
    super(VipUI);
  }

  static create(): void {
    if (!VexGlobal.iosNoChongzhi) new Vip().open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    this.barWidth = ui.pn_bar.width;
    this.swipe = new PageSwipe(
      ui.spr_page,
      (dir) => this.hasPage(dir),
      (dir) => this.turn(dir),
    );
    TopResShow.create(this, [AttrId.YuanBao]);
    // The arrows use swipe directions, so they look reversed: drawing the page to the right brings
    // the one before, which is what the left arrow does.
    UIHelp.AddClick(ui.btn_left, this, this.turn, [VipSwipeDir.RIGHT], true);
    UIHelp.AddClick(ui.btn_right, this, this.turn, [VipSwipeDir.LEFT], true);
    UIHelp.AddClick(ui.btn_buy, this, this.buy, [], true);
    PBvip.reqGifts();
    this.showPage();
    this.shows(() => {
      this.showProgress();
      this.showGift();
    });
  }

  override dispose(): void {
    // The swipe is made in init, so it may be missing here. Its stage listeners have to go even if
    // the window closes while the page is held.
    this.swipe?.dispose();
    super.dispose();
  }

  private pageAt(dir: VipSwipeDir): number {
    return this.level + (dir === VipSwipeDir.LEFT ? 1 : -1);
  }

  private hasPage(dir: VipSwipeDir): boolean {
    const page = this.pageAt(dir);
    return page >= FIRST_LEVEL && page <= VipHelp.getMaxVipLv();
  }

  private turn(dir: VipSwipeDir): void {
    // At the first and last page nothing happens, so level stays within 1 and the highest VIP
    // level.
    if (!this.hasPage(dir)) return;
    this.level = this.pageAt(dir);
    this.showPage();
    this.swipe.slideIn(dir);
  }

  private showProgress(): void {
    const { ui } = this;
    const isMax = VipHelp.isVipMax(PBrole.getVipLv());
    // At the highest level there is no next row, so the bar measures against the last one.
    const needed = TableMng.v_n('vip', isMax ? VipHelp.getMaxVipLv() : VipHelp.getNextVip(), 'ex');
    const held = Math.min(PBrole.getVIPEXP(), needed);
    ui.lb_vip.text = `VIP ${PBrole.getVipLv()}`;
    // With 250 of 300 the bar is 250/300 of its full width. A need of 0 counts as full and avoids
    // dividing by zero.
    ui.pn_bar.width = this.barWidth * Math.min(1, needed > 0 ? held / needed : 1);
    ui.lb_bar.text = `${held}/${needed}`;
    ui.lb_next.text = isMax ? text('max') : text('next', VipHelp.yuanbaoFor(needed - held), VipHelp.getNextVip());
  }

  private showPage(): void {
    const { ui, level } = this;
    ui.lb_level.text = text('level', level);
    ui.btn_left.visible = this.hasPage(VipSwipeDir.RIGHT);
    ui.btn_right.visible = this.hasPage(VipSwipeDir.LEFT);
    // The box is reused for each level, so the rows of the page before have to go first.
    ui.box_rows.destroyChildren();
    for (const desc of TableMng.v_s('vip', level, 'desc').split('|')) {
      ui.box_rows.addChild(new VipItem()).setData({ desc, srctype: BULLET });
    }
    // The gift lies under the rows and can be placed only after they are in: with the box at 156
    // and rows 200 high it goes to 156 + 200 + 48 = 404.
    ui.img_gift.y = ui.box_rows.y + ui.box_rows.height + ABOVE_GIFT;
    ui.lb_gift.text = text('gift', level);
    GoodsItemMng.CreateAndUpdate(ui.spr_items, TableMng.v_s('vip', level, 'gift'), ITEM);
    this.showGift();
  }

  private showGift(): void {
    const { ui, level, price } = this;
    const isBought = PBvip.vipGifts?.includes(level) ?? false;
    // While the gift list is null, neither the button nor the note that the gift was taken is
    // shown.
    ui.btn_buy.visible = PBvip.vipGifts !== null && !isBought;
    ui.btn_buy.disabled = PBrole.getVipLv() < level;
    ui.btn_buy.label = text(price === 0 ? 'lingqu' : 'goumai');
    ui.lb_bought.text = isBought ? text('yilingqu') : '';
    ui.lb_price.text = text(price === 0 ? 'mianfei' : 'jiage', TableMng.v_n('vip', level, 'OldPrice'), price);
  }

  private get price(): number {
    return TableMng.v_n('vip', this.level, 'NowPrice');
  }

  private buy(): void {
    // Both are taken at the click, so the answer buys the gift that was asked about, even if the
    // page has turned since.
    const { level, price } = this;
    if (price === 0) {
      PBvip.buyGift(level);
      return;
    }
    ask(this, text('buy_ask', price), () => {
      // Checked after the yes, against the yuanbao held at that moment; having exactly the price
      // is enough.
      if (PBrole.getYB() < price) ConsumeHelp.openChongZhiTip(this);
      else PBvip.buyGift(level);
    });
  }
}
