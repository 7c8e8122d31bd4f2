/*
 * Runs the shop window: a strip of shop tabs below, the goods of the chosen shop above, and clocks
 * for new goods. The window keeps just the shop's system id and the sub-tab; goods and counts live
 * in `PBshop`, and table rows come from `ShopHelp`. `init` sets up lists and listeners before it
 * asks the server, and each answer ends in `updateView`, which redraws from the store. Choosing a
 * tab arrives as an event at `selectPage`, which changes the id and takes the same path. Tabs stay
 * dead until the first answer.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { UISound } from '../../../core/host/UISound';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { sayOf } from '../../../core/text/sayOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import type { RoomKind } from '../../../framework/places/rooms';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UIType } from '../../../framework/UIType';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { Saiji2Help } from '../../../state/season/SaijiHelp';
import { moreBeside } from '../../../ui/widgets/moreBeside';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { PBshop, ShopRefresh } from './PBshop';
import { KEEPER, ShopUI } from './Shop.ui';
import { ShopConst } from './ShopConst';
import { ShopGoodsItem } from './ShopGoodsItem';
import { ShopHelp, ShopLock, type ShopPageRow, ShopUpdateKind } from './ShopHelp';
import { ShopPageItem } from './ShopPageItem';
import { ShopRefreshButton } from './ShopRefreshButton';

const DESIGN = { width: 900, height: 1600 };
/** What the strip of shops leaves free at its ends. */
const BESIDE_PAGES = 24;
/** From one pair of goods to the next, and the bar at the lower edge. */
const PITCH = 184;
/**
 * PITCH is the cell height 170 plus the gap 14, and BAR the height of the lower bar's picture.
 * Both repeat numbers of the layout and must change with it, or the room for the keeper comes out
 * wrong.
 */
const BAR = 124;
/** The keeper may be a little smaller than his picture. */
const SMALLEST = 0.8;
const SECOND = 1000;
const TYPE_X = 601;
const TYPE_WIDTH = 205;
const REFRESHED = 3733;

const fly = sayOf('shop');

/** All shops of the game, one page each. */
export class Shop extends TopAdapLayer<ShopUI> {
  protected override readonly place: RoomKind = 'counting';
  override uiType = UIType.FullUI;
  /** The sub-tab, from 0. */
  private typeIndex = 0;
  /** What a tall screen has more than the design. */
  private refreshButton!: ShopRefreshButton;
  private showMorePages!: () => void;

  constructor(private sysId: number) {
    super(ShopUI);
  }

  /** Opens a shop, or the first one when this one is closed. */
  static create(sysId = 0): void {
    // The id needs both a row in the table and an open system. The default 0 is meant for callers
    // without a wish and falls through to the first page.
    const isOpen = ShopHelp.getShopTBLineById(sysId) && SysOpenMng.gInst().checkOpenSys(sysId, false);
    const page = isOpen ? sysId : ShopHelp.getShopPageDatas(sysId)[0]?.tbLine.v_n('gnkf');
    // With no open shop there is no page, and no window opens.
    if (!page) return;
    new Shop(page).open();
    // A window that was open already shows another shop.
    EventMng.instance.event(EventMng.ShopPageSelect, page);
  }

  override init(): void {
    super.init();
    // The store may be out of date after one of these commands, so the shops are asked for again;
    // the redraw follows with the answer 3731.
    this.hear(RENEWALS, () => PBshop.lookShops());
    // All three answers redraw everything, as a purchase, a refresh or a new list can each change
    // goods, price and clock.
    this.hear([REFRESHED, 3731, 3732], () => this.updateView());
    // Some goods are sold more often to a higher VIP level.
    this.hear(1002, () => PBshop.shops.length > 0 && this.showGoods());
    // Timed refreshes also answer with 3733, so the store's `updateOperate` tells whether the
    // player asked and should be told.
    this.hear(REFRESHED, () => {
      if (PBshop.updateOperate === ShopRefresh.player) fly('pop_update_suc');
    });
    this.changeTileImg('res/shop/market_jishi.png');
    this.addRoleInfo(null, null, []);
    const { ui } = this;
    UIHelp.ListCommonInit(ui.list_pages, ShopPageItem, {
      rows: 1,
      horizontal: true,
      onRender: (cell, index) => cell.setData(ui.list_pages.array[index]!),
    });
    UIHelp.ListCommonInit(ui.list_items, ShopGoodsItem, {
      columns: 2,
      onRender: (cell, index) => this.renderGoods(cell, index),
    });
    // Switched on by `updateView`. Until the server has answered there are no counts to show for
    // another shop.
    ui.list_pages.mouseEnabled = false;
    this.showMorePages = moreBeside(ui.list_pages);
    ui.tab_type.selectHandler = (index) => this.selectType(index);
    this.refreshButton = new ShopRefreshButton(ui);
    // Comes after `refreshButton` and `showMorePages` are set, because `selectPage` uses both
    // through `updateView`.
    EventMng.instance.on(EventMng.ShopPageSelect, this, this.selectPage);
    this.fitScreen();
    this.showType();
    this.showPages();
    // Runs once more a frame later; `scrollToPage` checks `isdelete` because the window may be
    // gone by then.
    clock.afterFrames(1, this, this.scrollToPage);
    this.every(SECOND, () => this.showClock());
    this.every(SECOND, () => this.askTimedRefresh());
    // Asked last, when the listeners that draw the answer are in place.
    PBshop.lookShops();
  }

  override resize(): void {
    super.resize();
    this.fitScreen();
  }

  override refreshRedTip(): void {
    this.ui.list_pages.refresh();
  }

  // ---- the whole window ----

  /** The middle stays in the middle of a wide screen. */
  private fitScreen(): void {
    const { posRoot, ui } = this;
    if (!posRoot) return;
    // A screen 1140 wide moves the root by 120, and the bar goes back by 120 so that it still
    // begins at the left edge. On a screen of 900 both are 0.
    posRoot.x = (ScreenInfo.width - DESIGN.width) / 2;
    ui.spr_bottom.x = -posRoot.x;
    this.showKeeper();
  }

  /** Where few goods leave room, whoever sells them greets the player. */
  private showKeeper(): void {
    const { sp_keeper, img_keeper, lb_keeper, lb_greeting, list_items } = this.ui;
    const top = list_items.localToGlobal({ x: 0, y: 0 }).y;
    // What remains between the last row of goods and the bar. With the list at 546 on a screen
    // 1600 high and six goods, that is 1600 - 124 - 546 - 3 * 184 = 378, and 378 / 430 gives a
    // scale of about 0.88. Eight goods leave 194, a scale of 0.45, and the keeper stays away.
    const room = ScreenInfo.height - BAR - top - Math.ceil(list_items.array.length / 2) * PITCH;
    const scale = Math.min(1, room / KEEPER.height);
    const row = this.row();
    sp_keeper.visible = list_items.array.length > 0 && scale >= SMALLEST && row.v_s('zhanggui') !== '';
    if (!sp_keeper.visible) return;
    sp_keeper.scale(scale, scale);
    // Scaling works from the left edge, so half of the lost width is added to keep the group in
    // the middle: about 54 at a scale of 0.88.
    sp_keeper.x = ((1 - scale) * DESIGN.width) / 2;
    img_keeper.skin = `res/shop/keeper_${row.v_n('id')}.png`;
    lb_keeper.text = row.v_s('zhanggui');
    lb_greeting.text = row.v_s('zhaohu');
  }

  private updateView(): void {
    // Comes before `showPages`, so the strip is filled after the mark of this shop is gone.
    this.clearRedDots();
    this.showGoods();
    this.refreshButton.show(this.sysId);
    this.showClock();
    this.ui.list_pages.mouseEnabled = true;
    this.showPages();
    const currencies = ItemCreateHelp.itemsIn(this.row().v_s('dyhb'));
    // Two lists in step: the type and the id at the same place belong to one currency.
    this.changeCommonResIcon(
      currencies.map(({ type }) => type),
      currencies.map(({ id }) => id),
    );
  }

  /** The player has seen what is new here. */
  private clearRedDots(): void {
    if (RedTipMng.getRedStatus(this.sysId)) {
      RedTipMng.setRedStatu(this.sysId, 0);
      ClientRedMng.updataSomeSys(SysId.SHOP, 0);
    }
    RedTipMng.sendNewRed(this.sysId);
  }

  private row(): ShopPageRow {
    // Relies on `sysId` having a row in the shop table; `create` checks this for the id it is
    // given.
    return ShopHelp.getShopTBLineById(this.sysId)!;
  }

  // ---- the strip of shops ----

  private showPages(): void {
    const { list_pages } = this.ui;
    const pages = ShopHelp.getShopPageDatas(this.sysId);
    const width = this.stripWidth(pages.length);
    // Compared before the new width is set. A changed width calls for scrolling to the tab again;
    // otherwise the player's own scroll position is kept.
    const isNew = width !== list_pages.ownWidth;
    list_pages.width = width;
    list_pages.array = pages;
    if (isNew) this.scrollToPage();
    else this.showMorePages();
  }

  /** All shops, or as many as there is room for. */
  private stripWidth(pages: number): number {
    return Math.min(pages * ShopConst.PAGE_W, ScreenInfo.width - BESIDE_PAGES);
  }

  /** Brings the shown shop's tab into view. */
  private scrollToPage(): void {
    if (this.isdelete) return;
    const pages = ShopHelp.getShopPageDatas(this.sysId);
    const width = this.stripWidth(pages.length);
    const index = ShopHelp.getShopPageScrollIndex(pages, Math.floor(width / ShopConst.PAGE_W));
    // Puts the right edge of the tab at the right edge of the strip. For index 5 at 147 a tab and
    // a strip of 876 that is 882 - 876 = 6; early tabs would give less than 0 and stay at 0.
    this.ui.list_pages.scrollTo(Math.max((index + 1) * ShopConst.PAGE_W - width, 0), 0);
    this.showMorePages();
  }

  private selectPage(sysId: number): void {
    // Also ends the event that `create` sends after opening a new window, as that window already
    // has this id.
    if (sysId === this.sysId || !SysOpenMng.gInst().checkOpenSys(sysId)) return;
    UISound.playUISound(UISound.qhan_7);
    this.sysId = sysId;
    // Set before the tab bar's index, so that `selectType`, if the change calls it, finds the same
    // index and does not draw twice.
    this.typeIndex = 0;
    this.ui.tab_type.selectedIndex = 0;
    this.ui.list_items.scrollTo(0, 0);
    this.updateView();
    const index = this.ui.list_pages.array.findIndex((page) => page.isSelect);
    // Scrolls only if the list has no cell for the tab, so that a tab just tapped does not jump.
    if (!this.ui.list_pages.getCell(index)) this.scrollToPage();
  }

  // ---- goods ----

  private selectType(index: number): void {
    if (index === this.typeIndex) return;
    this.typeIndex = index;
    this.showGoods();
    this.showClock();
  }

  private showType(): void {
    const { spr_type, tab_type, img_select_type } = this.ui;
    spr_type.visible = ShopHelp.getIsShowShopTab(this.sysId);
    img_select_type.x = TYPE_X + (TYPE_WIDTH + tab_type.space) * this.typeIndex;
  }

  private showGoods(): void {
    this.showType();
    const { list_items } = this.ui;
    const isSeason = Saiji2Help.shengbingRZ_status() > 0;
    // The sub-tabs count from 0 here and from 1 in the goods' data.
    const goods = ShopHelp.getShopGoodsDatas(this.sysId, this.typeIndex + 1);
    // Goods that the server hands out stand still; a shop that lists its goods from the table, or
    // has no answer yet, can be scrolled.
    list_items.touchScroll = !ShopHelp.getShopDataById(this.sysId)?.goods.length;
    // Outside the season, goods under the season lock are left out altogether instead of being
    // shown as locked.
    list_items.array = goods.filter(
      (entry) => isSeason || ShopHelp.getGoodsNumber(entry, 'exchan') !== ShopLock.season,
    );
    // Needs the new list, as the number of goods decides whether the keeper has room.
    this.showKeeper();
  }

  private renderGoods(cell: ShopGoodsItem, index: number): void {
    cell.setData(this.ui.list_items.array[index]!);
    // The guide points into the list.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ShopList);
  }

  // ---- new goods ----

  private showClock(): void {
    const { lb_cd, lb_time } = this.ui;
    const kind = this.row().v_n('type');
    const seconds = ShopHelp.getNextUpdateTimeS(kind, this.sysId);
    const isServer = kind === ShopUpdateKind.server;
    // Both labels stand at the same place, so `isServer` lets at most one of them show. At 0
    // seconds neither does.
    lb_cd.visible = isServer && seconds > 0;
    // Shown on the first sub-tab alone, which is why `selectType` calls this method too.
    lb_time.visible = !isServer && seconds > 0 && this.typeIndex === 0;
    const time = ServerTime.getUpdateTimeHMStr(seconds);
    if (lb_cd.visible) lb_cd.text = GameUtil.format(Lang.v('shop', 'lb_cd'), time);
    if (lb_time.visible) lb_time.text = GameUtil.format(Lang.v('shop', 'lb_time'), time);
  }

  /** Asks once for each shop whose time has come. */
  private askTimedRefresh(): void {
    for (const shop of PBshop.shops) {
      // A time of 0 or less means nothing is due. The loop covers all shops, not just the one on
      // show.
      if (shop.nextTime <= 0 || shop.nextTime > ServerTime.GetServerTimeSec()) continue;
      // Cleared before the request, or the next tick would ask again while the answer is on its
      // way. The answer replaces the shop in the store and brings its next time.
      shop.nextTime = 0;
      PBshop.updateShop(shop.id, ShopRefresh.timed);
    }
  }
}
