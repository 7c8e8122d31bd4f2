import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { UISound } from '../../core/host/UISound';
import { RENEWALS } from '../../core/net/commands';
import { Lang } from '../../core/text/Lang';
import { ResPos } from '../../defs/GameEnum';
import { type Button, type Image, type Label, type LayoutView, type List, type Node, Sprite } from '../../engine';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { TopResShow } from '../../ui/widgets/TopResShow';
import type { ActivityChildBase } from './ActivityChildBase';
import { ActivityTab, type ActivityTabData } from './ActivityTab';
import { checkSysFunId } from './checkSysFunId';

const TICK = 1000;

/** The tabs of a window: their cell, the width of one, and the room for all of them. */
export interface TabRow {
  readonly cell: new () => ActivityTab;
  readonly width: number;
  readonly room: number;
}

const TABS: TabRow = { cell: ActivityTab, width: 160, room: 800 };

/** The nodes that a window's layout has from `activityFrame`. */
export interface ActivityWindowNodes {
  btn_close: Node;
  btn_sm: Button;
  lb_title: Label;
  img_title: Image;
  sp_main: Node;
  list_tab: List<ActivityTab>;
}

/**
 * A window with a row of tabs and a page for each:
 *
 *     export class ActivityFuLi extends ActivityLayer<ActivityFuLiUI> {
 *       constructor() {
 *         super(ActivityFuLiUI);
 *       }
 *       static create(sysId?: number): void {
 *         new ActivityFuLi().openPage(sysId);
 *       }
 *       override setAllChildList(): void {
 *         this.allChildList = [[SysId.SIGN_IN, new SignIn()], [SysId.LV_REWARD, new LvReward()]];
 *       }
 *     }
 */
export abstract class ActivityLayer<
  UI extends LayoutView & ActivityWindowNodes = LayoutView & ActivityWindowNodes,
> extends UILayer<UI> {
  /** All pages that the window may have, with their ids. */
  allChildList: (readonly [id: number, page: ActivityChildBase])[] = [];
  /** The tabs that it shows, in order, and their pages. */
  funList: ActivityTabData[] = [];
  readonly childBaseDict = new Map<number, ActivityChildBase>();
  readonly mapRoot = new Map<number, Sprite>();
  curFun = 0;
  curIndex = 0;
  lastSelFunID = -1;
  /** Tabs switch inside the window, and their ids need not be systems. */
  simuChildOpenId = false;
  /** How far the pages move down; windows set it in `setAdaptive`. */
  offY = 0;
  protected topRes: TopResShow | null = null;
  private onesClick = false;

  constructor(private readonly windowLayout: LayoutClass<UI>) {
    super(windowLayout);
    this.keepForBattle = true;
  }

  // ---- what a window adds ----

  /** Fills `allChildList`. */
  abstract setAllChildList(): void;

  protected get tabs(): TabRow {
    return TABS;
  }

  /** Whether the page is to be had now. */
  protected isListed(_id: number, page: ActivityChildBase): boolean {
    return page.checkValid();
  }

  protected tabOf(funId: number, page: ActivityChildBase): ActivityTabData {
    return { funId, tabSkin: page.tabSkin, isRed: () => page.isRed() };
  }

  /** Whether the window's activity runs; asked before it opens. */
  isRunning(): boolean {
    return true;
  }

  /** Fits the window's own nodes to the screen. */
  setAdaptive(): void {}

  // ---- opening ----

  /** Opens the window on a page, by default the first; an open window switches to it. */
  openPage(id = 0): void {
    if (!this.isRunning()) {
      say(Lang.v('activity', 'tip_0'));
      return;
    }
    const path = this.viewPath;
    const open = UILayerMng.gInst().getLayerByName(path);
    if (open instanceof ActivityLayer) {
      UILayerMng.gInst().romoveAfterUIByName(path);
      open.askedAgain(id);
      return;
    }
    this.setAllChildList();
    this.pushOpenAct();
    const { status, curFun, curIndex } = checkSysFunId(this.funList, id);
    if (!status) return;
    this.curFun = curFun;
    this.curIndex = curIndex;
    this.open(false, path);
  }

  /** Somebody wants the window that is open. It keeps its page unless another one is meant. */
  protected askedAgain(id: number): void {
    if (id) this.openFunId(id);
  }

  /** The name under which the window is known. */
  protected get viewPath(): string {
    return this.windowLayout.path;
  }

  /** Keeps the pages that are valid now; those of systems are ordered by the tables, the highest first. */
  pushOpenAct(): void {
    const systems = SysOpenMng.gInst();
    if (!this.simuChildOpenId) this.allChildList.sort(([a], [b]) => systems.getSysSort(b) - systems.getSysSort(a));
    for (const [funId, page] of this.allChildList) page.funId ||= funId;
    this.listPages();
  }

  /** The page that the player looks at stays until he leaves it. */
  private listPages(): void {
    const listed = this.allChildList.filter(([id, page]) => id === this.curFun || this.isListed(id, page));
    this.funList = listed.map(([id, page]) => this.tabOf(id, page));
    for (const [id, page] of listed) this.childBaseDict.set(id, page);
  }

  /** Activities begin and end while the window is open. */
  private followPages(): void {
    const before = this.funList;
    this.listPages();
    const isSame =
      before.length === this.funList.length && before.every((tab, i) => tab.funId === this.funList[i]!.funId);
    if (isSame) return;
    this.curIndex = this.funList.findIndex((tab) => tab.funId === this.curFun);
    this.holdPages();
    this.layTabs();
    this.selectTab();
  }

  override init(): void {
    super.init();
    this.hear(RENEWALS, () => this.renew());
    UIHelp.AddClick(this.ui.btn_close, this, this.onClick, ['btn_close'], true);
    UIHelp.AddClick(this.ui.btn_sm, this, this.onClick, ['btn_sm'], true);
    this.setAdaptive();
    this.listLabInit();
    this.holdPages();
    this.updateSelChild();
    this.updateTime();
    this.every(TICK, () => this.updateTime());
  }

  private holdPages(): void {
    for (const [funId, page] of this.childBaseDict) {
      if (this.mapRoot.has(funId)) continue;
      const holder = this.ui.sp_main.addChild(new Sprite());
      this.mapRoot.set(funId, holder);
      page.init(holder, this.offY);
    }
  }

  // ---- the current page ----

  getCurChild(): ActivityChildBase | undefined {
    return this.childBaseDict.get(this.curFun);
  }

  /** A tab was tapped. */
  onSelTab(index: number): void {
    const tab = this.funList[index];
    if (!tab || index === this.curIndex) return;
    UISound.playUISound(UISound.qhan_7);
    this.onesClick = true;
    if (this.simuChildOpenId) this.openSimuFunId(index, tab.funId);
    else SysOpenMng.gInst().OpenSys(tab.funId, tab.funId);
    this.onesClick = false;
    // The rules for open systems may have refused.
    this.ui.list_tab.selectedIndex = this.curIndex;
  }

  /** Switches to a page by its id. */
  openFunId(id: number): void {
    const { status, curFun, curIndex } = checkSysFunId(this.funList, id);
    if (status) this.openSimuFunId(curIndex, curFun);
  }

  openSimuFunId(index: number, id: number): void {
    if (id === this.curFun) return;
    this.lastSelFunID = this.curFun;
    this.curFun = id;
    this.curIndex = index;
    this.followPages();
    this.updateSelChild();
  }

  onClick(button: string): void {
    const rules = this.getCurChild()?.smId ?? 0;
    if (button === 'btn_close') this.close();
    else if (rules > 0) UIOpen.WanFaShouMShow?.(rules);
  }

  override onEnter(): void {
    super.onEnter();
    this.getCurChild()?.onEnter();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.getCurChild()?.netResponse(cmd);
    this.ui.list_tab.refresh();
  }

  override refreshRedTip(): void {
    this.ui.list_tab.refresh();
    this.getCurChild()?.refreshRedTip();
  }

  override resize(): void {
    super.resize();
    for (const page of this.childBaseDict.values()) if (page.scene) page.resize();
  }

  override dispose(): void {
    if (this.isdelete) return;
    for (const page of this.childBaseDict.values()) page.dispose();
    super.dispose();
  }

  /** The page asks for its data again; others do when they are shown. */
  protected renew(): void {
    this.getCurChild()?.show();
  }

  protected updateTime(): void {
    this.getCurChild()?.updateTime();
    this.followPages();
    // What the page has counted down may have changed the red dots.
    this.ui.list_tab.refresh();
  }

  private listLabInit(): void {
    UIHelp.ListCommonInit(this.ui.list_tab, null, {
      vertical: false,
      onSelect: (index) => this.onSelTab(index),
      onRender: (cell, index) => cell.setData(this.funList[index]!, this.curFun),
    });
    this.layTabs();
  }

  protected layTabs(): void {
    const list = this.ui.list_tab;
    const { cell, room } = this.tabs;
    const width = this.funList.length * this.tabs.width;
    list.cellClass = cell;
    list.repeatX = this.funList.length;
    list.horizontal = width > room;
    list.width = Math.min(width, room);
    list.array = this.funList;
  }

  protected updateSelChild(): void {
    const page = this.getCurChild();
    if (!page) return;
    this.selectTab();
    this.layerPages();
    page.show();
    for (const other of this.childBaseDict.values()) if (other !== page) other.hide();
    this.showTitle(page);
    this.ui.btn_sm.visible = page.smId > 0;
    this.showResources(page);
    if (!this.simuChildOpenId) RedTipMng.sendNewRed(this.curFun);
  }

  protected showTitle({ titleSkin }: ActivityChildBase): void {
    const { img_title, lb_title } = this.ui;
    img_title.skin = titleSkin;
    // Each stands in a row with its own ornaments.
    img_title.parent!.visible = titleSkin !== '';
    lb_title.parent!.visible = !titleSkin;
  }

  private selectTab(): void {
    const list = this.ui.list_tab;
    list.selectedIndex = this.curIndex;
    list.refresh();
    // Tabs that end outside the row come into sight.
    const isHidden = (this.curIndex + 1) * this.tabs.width > this.tabs.room;
    if (!this.onesClick && isHidden) list.scrollTo(this.curIndex);
  }

  /** The page shown before stays visible below the current one, so that nothing flashes while pictures arrive. */
  protected layerPages(): void {
    for (const [id, holder] of this.mapRoot) {
      const isCurrent = id === this.curFun;
      const isLast = id === this.lastSelFunID;
      holder.visible = isCurrent || isLast;
      holder.mouseEnabled = isCurrent;
      holder.zOrder = isCurrent ? 2 : isLast ? 1 : 0;
    }
  }

  protected showResources({ resList, resIds }: ActivityChildBase): void {
    if (resList.length > 0) {
      this.topRes ??= TopResShow.create(this, [], ResPos.Right_down);
      this.topRes.changeResIcon(resList, resIds);
    }
    this.topRes?.setVisible(resList.length > 0);
  }
}
