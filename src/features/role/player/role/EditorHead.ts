/*
 * Lets the player look through heads, frames, titles and badges, see a preview and put one on.
 * Each tab is a LookKind that supplies its list, the worn id and its requests, so the view handles
 * all of them alike. A tab or a touch sets kind and touchedId and then calls showLooks, which
 * fetches the list anew and draws the preview from chosen. Wearing only sends a request.
 */
import { say } from '../../../../core/data/registry/prompts';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameColor } from '../../../../core/text/GameColor';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { BtnTextType, SecondBtnBar } from '../../../../ui/widgets/SecondBtnBar';
import { EditorHeadUI } from './EditorHead.ui';
import { LookBadge, type LookItem, LookPortrait } from './LookItem';
import { type LookKind, lookKinds, type RoleLook } from './looks';

const PORTRAITS_PER_LINE = 5;
const BADGES_PER_LINE = 1;
const FIGURE_SCALE = 0.46;
const HEAD_SIZE = 150;

/** Heads, head frames, titles and honour badges: all there are, and what the role wears of them. */
export class EditorHead extends UILayer<EditorHeadUI> {
  /**
   * The order of the kinds is the order of the tabs and of their red marks; the first serves until
   * a tab is chosen.
   */
  private readonly kinds = lookKinds();
  private kind: LookKind = this.kinds[0]!;
  private tabs!: SecondBtnBar;
  private head!: ReturnType<typeof HeadItemHelp.Create2>;
  private looks: RoleLook[] = [];
  /**
   * The id, not the position, since the list may be sorted differently after an answer; 0 means
   * that nothing was touched.
   */
  private touchedId = 0;

  private constructor(private readonly firstTab: SysId) {
    super(EditorHeadUI);
  }

  /** `tab` is the system of the tab. */
  static create(tab: SysId = SysId.ROLE_HEAD): void {
    new EditorHead(tab).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // Both stay hidden until showChosen decides, which doesn't happen while the list is empty.
    ui.btn_wear.visible = ui.btn_jump.visible = false;
    this.head = HeadItemHelp.Create2(ui.spr_head, HEAD_SIZE);
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), ui.spr_hero, 0, 0, FIGURE_SCALE);
    // The look is found at the time of the click, so the button needs no new listener when the
    // choice changes.
    UIHelp.AddClick(ui.btn_wear, this, () => this.kind.wear(this.chosen?.id ?? 0), [], true);
    UIHelp.AddClick(ui.btn_jump, this, this.jump, [], true);
    const systems = this.kinds.map(({ sysId }) => sysId);
    this.tabs = SecondBtnBar.create(ui.spr_tabs).setCallFunc(this, this.showTab);
    this.tabs.setBtnNameType(BtnTextType.system, systems, this.firstTab).build();
    this.shows(() => this.showLooks());
    // Nothing here tells which badge is worn.
    this.hear(1027, ({ change }) => change && say('戴上了，旁人翻你的名帖就看得见'));
  }

  override refreshRedTip(): void {
    this.tabs?.refreshRedTip(this.kinds.map(({ sysId }) => RedTipMng.getRedStatus(sysId)));
  }

  /** What the player touched last, else what the role wears. */
  private get chosen(): RoleLook | undefined {
    const find = (wanted: number) => this.looks.find(({ id }) => id === wanted);
    // A touched look that has left the list gives way to the worn one, and that to the first; only
    // an empty list leaves nothing chosen.
    return find(this.touchedId) ?? find(this.kind.worn()) ?? this.looks[0];
  }

  private showTab(sysId: SysId): void {
    this.kind = this.kinds.find((kind) => kind.sysId === sysId) ?? this.kind;
    // The touched id belonged to the former kind, so the new tab starts from what the role wears.
    this.touchedId = 0;
    const { isPortrait } = this.kind;
    const list = this.ui.list_look;
    // The list is set up anew for each tab, because portraits and badges differ in cell class and
    // in columns, 5 against 1.
    UIHelp.ListCommonInit(list, isPortrait ? LookPortrait : LookBadge, {
      columns: isPortrait ? PORTRAITS_PER_LINE : BADGES_PER_LINE,
      onRender: (cell, index) => this.renderLook(cell, index),
      onSelect: (index) => this.choose(index),
    });
    list.scrollTo(0);
    this.showLooks();
    // What is known already is shown first; the request then asks for the current state.
    this.kind.request();
  }

  private renderLook(cell: LookItem, index: number): void {
    const look = this.looks[index]!;
    // Comparing the objects works because chosen is taken from this same array.
    cell.show(look, look === this.chosen, look.id === this.kind.worn());
  }

  private choose(index: number): void {
    const look = this.looks[index];
    // Clearing the selection sets index -1, which finds no look; should it be reported here, it
    // ends at this check.
    if (!look) return;
    // The same cell may be touched again after the list has changed.
    this.ui.list_look.selectedIndex = -1;
    this.touchedId = look.id;
    if (look.isNew) this.kind.see(look.id);
    this.showLooks();
  }

  private showLooks(): void {
    // The list must be replaced before chosen is read, as chosen searches in it.
    this.looks = this.kind.list();
    this.ui.list_look.array = this.looks;
    if (this.chosen) this.showChosen(this.chosen);
  }

  private showChosen({ id, name, quality, about, owned, jump, headId, frameId, picture }: RoleLook): void {
    const { ui, kind } = this;
    const isWorn = id === kind.worn();
    // What is worn can't be put on again, and for heads the UNEDITE_TEXT switch blocks wearing
    // altogether.
    const canWear = owned && !isWorn && !(kind.sysId === SysId.ROLE_HEAD && VexGlobal.UNEDITE_TEXT);
    this.head.setBody(kind.isPortrait);
    this.head.updateIcon(headId);
    this.head.updateFrame(frameId);
    ui.img_badge.visible = !kind.isPortrait;
    ui.img_badge.skin = picture;
    ui.lb_name.text = name;
    ui.lb_name.color = GameColor.getColor(quality);
    ui.lb_about.text = about;
    ui.btn_wear.visible = canWear;
    // A missing look shows either this button or the state text: with jump 72 the button, with
    // jump 0 the text. An owned look that isn't worn shows neither.
    ui.btn_jump.visible = !owned && jump > 0;
    ui.lb_state.visible = isWorn || (!owned && jump === 0);
    // The second wording is also set for owned looks that aren't worn, but the label is hidden for
    // them.
    ui.lb_state.text = Lang.v('playerinfo', isWorn ? 'zhengchuan' : 'weiyongyou');
    this.showTime();
  }

  private showTime(): void {
    const { expireTime = 0, owned = false } = this.chosen ?? {};
    // A look that isn't owned passes 0 as its time, as does an empty choice through the defaults
    // above.
    this.countDown(this.ui.lb_time, owned ? expireTime : 0, Lang.v('playerinfo', 'shengyu'));
  }

  private jump(): void {
    if (this.chosen) SysOpenMng.gInst().OpenSys(this.chosen.jump);
  }
}
