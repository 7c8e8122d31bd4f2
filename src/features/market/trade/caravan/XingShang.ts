/*
 * Holds the caravan's trade window together: tabs for buying, selling and the shop, around a page
 * that XsDealChild draws. The city and the side of the trade live in PBtrade, not in the window,
 * so each change is written there first and the page is redrawn after it. Replies from the server,
 * the ticks of each second and changes of screen size are passed on to the page. A new period
 * comes in as an event and may move the window to another city.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import type { Button } from '../../../../engine';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { UIType } from '../../../../framework/UIType';
import { PBtrade } from '../../../../state/trade/PBtrade';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { RoleInfoLayer } from '../../../../ui/widgets/RoleInfoLayer';
import { XingShangUI, XsDealChildUI } from './XingShang.ui';
import { XsDealChild } from './XsDealChild';

const BOTTOM_HEIGHT = 124;

/** The caravan's trade in a city: buying, selling, and the shop where its money is spent. */
export class XingShang extends RoleInfoLayer<XingShangUI> {
  override uiType = UIType.FullUI;
  private deal: XsDealChild | null = null;

  private constructor() {
    super(XingShangUI);
  }

  /** A window that is open already shows the goods of the new city. */
  static create(cityId: number): void {
    // The city must be set before either branch, since neither the open window nor a new one is
    // given it.
    PBtrade.visit(cityId);
    console.log('XingShang', cityId);
    const open = UILayerMng.gInst().getLayerByName(XingShangUI.path);
    if (open instanceof XingShang) open.showDeal();
    else new XingShang().open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    this.addRoleInfo(null, ui.sp_close, [AttrId.XingShang]);
    this.deal = new XsDealChild(ui.spr_child, this, XsDealChildUI);
    UIHelp.AddClick(ui.btn_mr, this, this.trade, [true]);
    UIHelp.AddClick(ui.btn_mc, this, this.trade, [false]);
    UIHelp.AddClick(ui.btn_dh, this, this.openShop);
    EventMng.instance.on(EventMng.JiangHuXingShangClose, this, this.close);
    EventMng.instance.on(EventMng.JiangHuXsGoShop, this, () => this.trade(true));
    EventMng.instance.on(EventMng.XingShangJumpDay, this, this.followRoute);
    this.every(1000, () => this.deal?.tick());
    this.fitScreen();
    PBtrade.reqInfo();
    // `goShopping` outlives the window, so it is set anew: the window opens on buying, whatever
    // was shown last.
    this.trade(true);
  }

  override onEnter(): void {
    // Read before the base method runs, to tell a return from the first entry. On a return, say
    // from the shop, the tab of the page below is marked again.
    const isBack = this.onenterCallOnce;
    super.onEnter();
    if (isBack) this.showTabs();
  }

  override resize(): void {
    super.resize();
    this.fitScreen();
    this.deal?.resize();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.deal?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    this.ui.btn_dh_red.visible = RedTipMng.getRedStatus(SysId.SHOP_XINGSHANG);
  }

  override dispose(): void {
    // A second call must stop here, or it would wipe the city that another window may have set in
    // PBtrade since.
    if (this.isdelete) return;
    this.deal?.dispose();
    this.deal = null;
    // Cleared before the event goes out, so its listeners no longer find a city being traded in.
    PBtrade.cityId = 0;
    EventMng.instance.event(EventMng.JinagHuXsUPdateRed);
    super.dispose();
  }

  private fitScreen(): void {
    this.ui.spr_bottom.y = ScreenInfo.height - BOTTOM_HEIGHT;
  }

  /** A new period has begun under the open window: its cities are others, and so are their prices. */
  private followRoute(): void {
    // From a route of cities 4 and 5 to one of 7 and 5, a player in 4 moves to 7, while one in 5
    // stays. New prices are asked for in both cases.
    if (!XingShangHelp.isOnRoute(PBtrade.cityId)) PBtrade.visit(XingShangHelp.firstCity());
    PBtrade.reqInfo();
    this.showDeal();
  }

  private trade(isBuying: boolean): void {
    // Set first, because the tabs are marked by it.
    PBtrade.goShopping = isBuying;
    this.showTabs();
    this.showDeal();
  }

  private showDeal(): void {
    this.deal?.show();
  }

  private openShop(): void {
    // Marks the tab without touching `goShopping`, so `showTabs` can later restore the right one.
    this.select(this.ui.btn_dh);
    UIOpen.ShopShow?.(SysId.SHOP_XINGSHANG);
  }

  /** The shop lies above the window; the page below stays what it was. */
  private showTabs(): void {
    this.select(PBtrade.goShopping ? this.ui.btn_mr : this.ui.btn_mc);
  }

  private select(tab: Button): void {
    const { btn_mr, btn_mc, btn_dh } = this.ui;
    for (const button of [btn_mr, btn_mc, btn_dh]) button.selected = button === tab;
  }
}
