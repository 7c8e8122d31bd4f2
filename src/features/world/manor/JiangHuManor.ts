/*
 * Holds the guild's manor window: a tab bar over four pages that are all created in init and then
 * shown one at a time. Network answers go to the base class and to the selected page. Awards are
 * asked for on opening and on each renewal, and the red dot on the tabs is worked out again from
 * ManorHelp. The pages belong to this window, so it disposes of them before itself.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UISound } from '../../../core/host/UISound';
import { RENEWALS } from '../../../core/net/commands';
import { AttrId } from '../../../defs/GameEnum';
import { Sprite } from '../../../engine';
import type { RoomKind } from '../../../framework/places/rooms';
import { BottomShowType, UIType } from '../../../framework/UIType';
import { PBfaction } from '../../../state/guild/PBfaction';
import type { SubPanel } from '../../../ui/widgets/SubPanel';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { JiangHuManorUI } from './JiangHuManor.ui';
import { JiangHuManorAward } from './JiangHuManorAward';
import { JiangHuManorInfo } from './JiangHuManorInfo';
import { JiangHuManorMng } from './JiangHuManorMng';
import { JiangHuOffice } from './JiangHuOffice';
import { ManorHelp } from './ManorHelp';

/** The pages by the numbers that openers give. */
export enum ManorTab {
  Info = 1,
  Mng = 2,
  Award = 3,
  Office = 4,
}

/**
 * Order of the tabs on screen, which differs from the numbers: Office is 4 but stands at index 2.
 * The page classes in init and the labels in the layout must keep the same order.
 */
const ORDER = [ManorTab.Info, ManorTab.Mng, ManorTab.Office, ManorTab.Award];

/** The cities that the player's guild holds. */
export class JiangHuManor extends TopAdapLayer<JiangHuManorUI> {
  override uiType = UIType.FullUI;
  override mainBottomShow = BottomShowType.Hide;
  protected override readonly place: RoomKind = 'guild';
  private pages: readonly SubPanel[] = [];

  constructor(private readonly firstTab: number) {
    super(JiangHuManorUI);
  }

  static create(tab: number): void {
    // A tab of 0 or less opens nothing.
    if (tab > 0) new JiangHuManor(tab).open();
  }

  override init(): void {
    super.init();
    this.changeTileImg('res/jianghu/title_lingdi.png');
    this.addRoleInfo(null, null, [AttrId.JiangHuLing, AttrId.YuanJunLing, AttrId.YuanBao]);
    const { sp_main, tab_pages } = this.ui;
    this.pages = [JiangHuManorInfo, JiangHuManorMng, JiangHuOffice, JiangHuManorAward].map(
      (Page) => new Page(sp_main.addChild(new Sprite()), this),
    );
    this.hear(RENEWALS, () => this.askAwards());
    // A number that is no ManorTab gives -1 from indexOf, and the maximum makes that 0, the Info
    // page.
    tab_pages.selectedIndex = Math.max(0, ORDER.indexOf(this.firstTab));
    // Set after the first selection, so opening the window plays no tab sound. The first page is
    // therefore shown by hand below.
    tab_pages.selectHandler = (index: number) => {
      UISound.playUISound(UISound.qhan_7);
      this.showPage(index);
    };
    this.showPage(tab_pages.selectedIndex);
    this.shows(() => this.showRed());
    this.askAwards();
  }

  private askAwards(): void {
    // Without a guild there are no awards to ask for.
    if (PBrole.getSect()) PBfaction.LingDiInfo();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.pages[this.ui.tab_pages.selectedIndex]?.netResponse(cmd);
  }

  override dispose(): void {
    for (const page of this.pages) page.dispose();
    super.dispose();
  }

  private showPage(index: number): void {
    // Every page is visited, so the one left behind is hidden in the same pass that shows the new
    // one.
    for (const [i, page] of this.pages.entries()) {
      if (i === index) page.show();
      page.setVisible(i === index);
    }
  }

  private showRed(): void {
    this.ui.img_red.visible = ManorHelp.getManorAwardRed();
  }
}
