/*
 * Runs the hub as a window with one tab for each open system and one page shown at a time. create
 * picks the tabs and opens the window, init builds the bar, and the bar calls showPage with the
 * chosen system. Pages are made when first shown, kept in a map and hidden while another is up;
 * waking, leaving and messages reach only the shown page. All of them are disposed with the
 * window.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import type { Button, Node } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UILayer } from '../../../../framework/UILayer';
import type { PeiyangPage } from '../../../../kits/PeiyangPage';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { PBmingwang } from '../../../../state/role/PBmingwang';
import { BtnTextType, SecondBtnBar } from '../../../../ui/widgets/SecondBtnBar';
import { MingWang } from './MingWang';
import { PAPER_Y, PeiyangViewUI } from './PeiyangView.ui';

const FIRST_PET = 1;
/** Where the tabs expect the paper. */
const TABS_ON = 256;

interface Tab {
  readonly sysId: SysId;
  /** The page's class; none while its feature isn't there. */
  readonly pageClass: (new () => PeiyangPage) | undefined;
  /**
   * A function, because the answer is asked anew at each refresh of the red marks.
   */
  readonly isRed: () => boolean;
}

/** The open pages, in the order of their tabs. */
function openTabs(): Tab[] {
  const tabs: Tab[] = [
    { sysId: SysId.MINGWANG, pageClass: MingWang, isRed: () => use('ItemHelp')?.isMingWangUpRed() ?? false },
    { sysId: SysId.ZHAN_QI, pageClass: use('Zhanqi'), isRed: () => false },
    {
      sysId: SysId.PET,
      pageClass: PBpet.pet_unlock ? use('PetMain') : undefined,
      // Either a red mark from petRed or a skin that can be activated is enough; without the
      // helper both count as no.
      isRed: () => (use('PetHelp')?.petRed() ?? 0) > 0 || (use('PetHelp')?.actSkinStatus ?? false),
    },
    {
      sysId: SysId.YUAN_JUN_PLUS,
      pageClass: use('YuanJunPlus'),
      isRed: () => use('YJPlusHelp')?.checkRed() ?? false,
    },
  ];
  // A tab needs both a page class and an open system. The list is made once per opening, so a
  // system that opens meanwhile shows up the next time the hub is opened.
  return tabs.filter(({ sysId, pageClass }) => pageClass && SysOpenMng.gInst().checkOpenSys(sysId, false));
}

/** The cultivation hub: fame, war banner, pet and reinforcement, one page each. */
export class PeiyangView extends UILayer<PeiyangViewUI> {
  /**
   * Holds the pages made so far, so going back to a tab finds its page again instead of building a
   * second one.
   */
  private readonly pages = new Map<SysId, PeiyangPage>();
  private page: PeiyangPage | undefined;
  private bar!: SecondBtnBar;

  private constructor(
    private readonly tabs: readonly Tab[],
    private readonly firstTab: SysId,
  ) {
    super(PeiyangViewUI);
  }

  static create(sysId = SysId.MINGWANG): void {
    const tabs = openTabs();
    if (tabs.length === 0) say(Lang.v('playerinfo', 'peiyangwu'));
    else new PeiyangView(tabs, sysId).open();
  }

  override init(): void {
    super.init();
    const systems = this.tabs.map(({ sysId }) => sysId);
    this.bar = SecondBtnBar.create(this.ui.spr_tabs).setCallFunc(this, this.showPage);
    this.bar.setBtnNameType(BtnTextType.system, systems, this.firstTab).build();
    this.refreshRedTip();
  }

  override resize(): void {
    super.resize();
    this.placeTabs();
  }

  override onEnter(): void {
    super.onEnter();
    this.page?.onEnter();
  }

  override onExit(): void {
    super.onExit();
    this.page?.onExit();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    // Hidden pages miss this message; they catch up through enterInit when they are shown again.
    // The red marks are refreshed for all tabs.
    this.page?.netResponse(cmd);
    this.refreshRedTip();
  }

  override refreshRedTip(): void {
    // The marks go by position, so they must keep the order of the systems given to the bar in
    // init. Before the bar exists the call does nothing.
    this.bar?.refreshRedTip(this.tabs.map(({ isRed }) => isRed()));
  }

  override dispose(): void {
    for (const page of this.pages.values()) page.dispose();
    this.pages.clear();
    this.page = undefined;
    // This value lives on PBrole and outlasts the hub, so it is set back to 0 on closing.
    PBrole.showPowerOffY = 0;
    super.dispose();
  }

  // ---- for the guide ----

  get newbieMingwang(): Button | undefined {
    const page = this.pages.get(SysId.MINGWANG);
    // Undefined until the fame page has been shown once, since pages are made on demand.
    return page instanceof MingWang ? page.scene?.btn_act : undefined;
  }

  newbieAskMw(): void {
    PBmingwang.reqUpdrade();
  }

  get newbiePeiyang(): Node | undefined {
    const page = this.pages.get(SysId.PET);
    const PetMain = use('PetMain');
    return PetMain && page instanceof PetMain ? page.btn_peiyang : undefined;
  }

  newbieAskPeiyang(): void {
    PBpet.reqDevelop(FIRST_PET);
  }

  private showPage(sysId: SysId): void {
    // The old page is hidden before this.page changes. The tabs are placed after the change,
    // because their height comes from the new page, and enterInit comes last, when the scene is
    // already in place.
    if (this.page?.scene) this.page.scene.visible = false;
    this.page = this.pages.get(sysId) ?? this.makePage(sysId);
    if (this.page?.scene) this.page.scene.visible = true;
    this.placeTabs();
    this.page?.enterInit();
  }

  private placeTabs(): void {
    // The fame page gives 966 - 256 = 710 plus its spare height; with no page the tabs stand at
    // 204 - 256 = -52.
    this.ui.spr_tabs.y = (this.page?.paperY ?? PAPER_Y) - TABS_ON;
  }

  private makePage(sysId: SysId): PeiyangPage | undefined {
    const Page = this.tabs.find((tab) => tab.sysId === sysId)?.pageClass;
    // A system without a tab gets no page; this.page is then undefined, which the callers allow
    // for.
    if (!Page) return undefined;
    const page = new Page();
    // init creates the scene, so it has to run before the scene can be added to the window.
    page.init();
    if (page.scene) this.ui.spr_page.addChild(page.scene);
    this.pages.set(sysId, page);
    return page;
  }
}
