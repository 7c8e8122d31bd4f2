/*
 * Opens a window with the role's figure, name and power above a row of tabs, and shows one page at
 * a time below. The pages are made once in init and kept by number; the tab bar is then built from
 * the pages that exist, and its callback switches between them. Server messages go on to the page
 * being shown, and closing the window disposes of the hidden pages too.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { BtnTextType, SecondBtnBar } from '../../../../ui/widgets/SecondBtnBar';
import { RoleJingJie } from './RoleJingJie';
import { RoleJingJieUI } from './RoleJingJie.ui';
import { RolelInfo } from './RolelInfo';
import { RolelInfoUI } from './RolelInfo.ui';
import { RoleStrongSysUI } from './RoleStrongSys.ui';

const FIGURE_SCALE = 0.95;
/**
 * The position is the page number, so the order has to match the array in makePages.
 */
const TAB_TEXTS = ['shuxing', 'jingmai', 'jingjie'];

/**
 * What this window asks of a page. The meridian page comes from the registry, not from an import,
 * and has to offer these four methods as well.
 */
interface Page {
  show(): void;
  setVisible(visible: boolean): void;
  netResponse(cmd: number): void;
  dispose(): void;
}

/** The role's own hero: attributes and skills, meridian, realm. */
export class RoleStrongSys extends UILayer<RoleStrongSysUI> {
  /** By the number that the opener names; a page that isn't built yet is missing. */
  private pages = new Map<number, Page>();
  /**
   * The page on show; undefined until showPage has run for the first time.
   */
  private page: Page | undefined;

  private constructor(private readonly firstPage: number) {
    super(RoleStrongSysUI);
  }

  static create(page = 0): void {
    new RoleStrongSys(page).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_name.text = PBrole.getName();
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), ui.spr_role, 0, 0, FIGURE_SCALE);
    UIHelp.AddClick(ui.btn_shenbing, this, this.openWeapons, [], true);
    // The pages come before the tabs, because makeTabs takes its numbers and texts from the map.
    this.pages = this.makePages();
    this.makeTabs();
  }

  override refByNetData(): void {
    // Without a hero the power is shown as 0.
    this.ui.lb_power.text = GameUtil.numberShow(Number(XiakeHelp.getRole()?.zhanli ?? 0));
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.page?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    const role = XiakeHelp.getRole();
    this.ui.img_shenbingRed.visible = role !== undefined && (use('ShenBingHelp')?.getRedByXkId(role.id) ?? false);
  }

  override dispose(): void {
    // Goes through the map and not just the current page, since hidden pages stay alive until now.
    for (const page of this.pages.values()) page.dispose();
    super.dispose();
  }

  private makePages(): Map<number, Page> {
    const parent = this.ui.spr_content;
    const Meridian = use('RoleMeridianPage');
    const pages: (Page | undefined)[] = [
      new RolelInfo(parent, this, RolelInfoUI),
      Meridian && new Meridian(parent, this),
      new RoleJingJie(parent, this, RoleJingJieUI),
    ];
    // The numbers are taken before the gaps are filtered out, so they don't shift: without the
    // meridian page the keys are 0 and 2, and the realm stays page 2.
    return new Map([...pages.entries()].filter((entry): entry is [number, Page] => entry[1] !== undefined));
  }

  private makeTabs(): void {
    const numbers = [...this.pages.keys()];
    const texts = numbers.map((page) => Lang.v('playerinfo', TAB_TEXTS[page]!));
    // A first page that is missing gives -1 from indexOf, which becomes the first tab.
    const first = Math.max(0, numbers.indexOf(this.firstPage));
    SecondBtnBar.create(this.ui.spr_tabs)
      .setCallFunc(this, (index: number) => this.showPage(numbers[index]!))
      .setBtnNameType(BtnTextType.text, texts, first)
      .build();
  }

  private showPage(number: number): void {
    // The old page has to be hidden before the field is overwritten, or nothing here would know it
    // any more. On the first call there is none to hide.
    this.page?.setVisible(false);
    this.page = this.pages.get(number);
    this.page?.show();
    this.page?.setVisible(true);
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.GenStrongSysView);
  }

  private openWeapons(): void {
    const role = XiakeHelp.getRole();
    if (role && SysOpenMng.gInst().checkOpenSys(SysId.SHENBING)) UIOpen.ShenBingSysShow?.(role.id, [role]);
  }
}
