/*
 * Runs the cultivation window, which holds one page object per tab and shows one at a time.
 * `create` is the way in: it builds the window, or reuses the one in `current` and turns it to the
 * wanted page. `curFun` decides which page's root is visible, which tab is marked, and which page
 * gets the ticks and network messages. Pages receive their roots in `init` and build their scenes
 * when first shown.
 */
import { UISound } from '../../../core/host/UISound';
import { SysId } from '../../../defs/SysId';
import { Sprite } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { LianDan } from './alchemy/LianDan';
import { LianGong } from './practice/LianGong';
import { LianGongResult } from './practice/LianGongResult';
import { PBliangong } from './practice/PBliangong';
import { XiuLianTabUI, XiuLianUI } from './XiuLian.ui';
import type { XiuLianChildPage } from './XiuLianChildPage';

interface Tab {
  readonly funId: SysId;
  readonly tabSkin: string;
  readonly page: XiuLianChildPage;
}

const SECOND = 1000;

class XiuLianTab extends XiuLianTabUI {
  refreshData({ funId, tabSkin, isSelected }: Tab & { isSelected: boolean }): void {
    this.btn_ok.skin = tabSkin;
    this.btn_ok.selected = isSelected;
    this.img_red.visible = RedTipMng.getRedStatus(funId);
    UIHelp.AddClick(this.btn_ok, this, () => XiuLian.onSelTab(funId));
  }
}

/** The cultivation window: alchemy and the practice room, one page each. */
export class XiuLian extends UILayer<XiuLianUI> {
  /**
   * The open window, set in `init` and cleared in `dispose`. It lets `create` turn the page
   * instead of opening a second window.
   */
  private static current: XiuLian | null = null;

  override keepForBattle = true;
  private readonly mapRoot = new Map<SysId, Sprite>();
  private curFun: SysId | 0 = 0;
  /** The result of the practice room shows once. */
  private canTisResult = true;

  /**
   * The tabs are fixed when the window is made, so a system that opens meanwhile gets its tab in
   * the next window.
   */
  private constructor(private readonly funList: readonly Tab[]) {
    super(XiuLianUI);
  }

  /** Opens the window, or brings the open one to the page of a system; without one the first page shows. */
  static create(sysId?: SysId): void {
    // Clears an earlier value, because `showPracticeResult` takes anything above 0 as a result to
    // show.
    PBliangong.recoverTime = 0;
    const window = XiuLian.current ?? new XiuLian(openTabs());
    const tab = sysId === undefined ? window.funList[0] : window.funList.find(({ funId }) => funId === sysId);
    // An unknown system, or one whose tab isn't open to the player, leaves everything as it is.
    if (!tab) return;
    if (XiuLian.current) {
      UILayerMng.gInst().romoveAfterUIByName(window.uiName);
      window.openFunId(tab.funId);
      return;
    }
    // Has to precede `open`, since `init` shows the page that `curFun` names.
    window.curFun = tab.funId;
    window.open();
  }

  /**
   * Doesn't turn the page itself: the request goes through `SysOpenMng`, and `curFun` stays as it
   * is until `openFunId` runs.
   */
  static onSelTab(funId: SysId): void {
    UISound.playUISound(UISound.qhan_7);
    SysOpenMng.gInst().OpenSys(funId);
  }

  override init(): void {
    super.init();
    this.hear(2601, () => this.showPracticeResult());
    XiuLian.current = this;
    for (const { funId, page } of this.funList) {
      const root = this.ui.sp_main.addChild(new Sprite());
      this.mapRoot.set(funId, root);
      // Every page needs its root before `updateSelChild` below, because `show` builds no scene
      // without one.
      page.init(root);
    }
    this.updateSelChild();
    this.shows(() => this.showTabs());
    // Hidden pages get no ticks. They catch up when `show` asks for their data again.
    this.every(SECOND, () => this.getCurChild()?.updateTime());
  }

  openFunId(sysId: SysId): void {
    if (sysId === this.curFun) return;
    this.curFun = sysId;
    this.updateSelChild();
  }

  getCurChild(): XiuLianChildPage | undefined {
    return this.funList.find(({ funId }) => funId === this.curFun)?.page;
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.getCurChild()?.netResponse(cmd);
  }

  override dispose(): void {
    // The check keeps a window that closes late from clearing the entry of a newer one.
    if (XiuLian.current === this) XiuLian.current = null;
    for (const { page } of this.funList) page.dispose();
    super.dispose();
  }

  private updateSelChild(): void {
    for (const [funId, root] of this.mapRoot) root.visible = funId === this.curFun;
    this.showTabs();
    this.getCurChild()?.show();
    RedTipMng.sendNewRed(this.curFun);
  }

  private showTabs(): void {
    const rows = this.funList.map((tab) => ({ ...tab, isSelected: tab.funId === this.curFun }));
    UIHelp.fillList(this.ui.list_btn, XiuLianTab, rows);
  }

  private showPracticeResult(): void {
    if (this.canTisResult && PBliangong.recoverTime > 0) LianGongResult.create();
    // The first 2601 uses up the chance, even when there was nothing to show.
    this.canTisResult = false;
  }
}

/** The pages that the player may see, in the order of their tabs. */
function openTabs(): Tab[] {
  const alchemy = { funId: SysId.XIULIAN_DANYAO, tabSkin: 'res/xiulian/liandan/tab_ld.png', page: new LianDan() };
  const practice = {
    funId: SysId.XIULIAN_LIANGONG,
    tabSkin: 'res/xiulian/liangong/tab_ng.png',
    page: new LianGong(),
  };
  // Alchemy has its tab without a check. The practice page is made either way, but gets a root and
  // a tab only if its system is open.
  return SysOpenMng.gInst().checkOpenSys(practice.funId, false) ? [alchemy, practice] : [alchemy];
}
