/*
 * Shows a row of tabs and tells a listener which one was chosen. The setters only store values and
 * return the bar for chaining; build turns them into tabs, chooses the default and calls the
 * listener, so the listener and the entries have to be set before it. Entries are either systems,
 * which may be closed and are named from tables, or plain texts. Clicks and the default tab go
 * through the same chooseTab, so both obey the same check.
 */
import { TableMng } from '../../core/data/TableMng';
import { SafeHandler } from '../../core/time/SafeHandler';
import { type Method, type Node, Sprite } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { UIType } from '../../framework/UIType';
import { SecondBtn1UI } from './SecondBtn1.ui';

/** What the entries of a bar are. */
export enum BtnTextType {
  /**
   * Entries are ids of systems: named from a table, grey while closed, and passed to the listener
   * as they are.
   */
  system = 1,
  text = 2,
}

/**
 * Height of the row when setOffY gave none.
 */
const OFF_Y: Readonly<Record<UIType, number>> = {
  [UIType.FullUI]: 157,
  [UIType.HalfUI]: 1180,
  [UIType.PopUI]: 85,
};
const POPUP_OFF_X = 11;
/** The notched corner of the paper, beside which the first tab stands. */
const PAPER_EDGE = 34;

/**
 * A row of tabs under the title of a view:
 *
 *     SecondBtnBar.create(this.posRoot).setCallFunc(this, this.onTab).setBtnNameType(1, [SysId.BAG, SysId.MAIL]).build();
 */
export class SecondBtnBar extends Sprite {
  btnWidth = 191;
  /** Not positive: the height of the layout. */
  btnHeight = -1;
  /**
   * Gap between two tabs; none follows the last.
   */
  btnOffx = 17;
  txtType = BtnTextType.system;
  btnNameArr: readonly (number | string)[] = [];
  /**
   * For texts an index. For systems a positive value is the id of a system, and 0 means the first
   * tab.
   */
  defIndex = 0;
  uiType = UIType.FullUI;
  /**
   * Negative means not set, in offX and offY alike, so that 0 can be asked for.
   */
  offX = -1;
  offY = -1;
  centerXBuild = false;
  skin = '';
  labelColors = '';
  caller: object | null = null;
  listener: Method | null = null;
  listBtns: SecondBtn1UI[] = [];
  /**
   * Kept apart from the tabs, so the dots outlive a rebuild and can be set before the first one.
   */
  reds: readonly boolean[] = [];

  static create(parent: Node): SecondBtnBar {
    return parent.addChild(new SecondBtnBar());
  }

  // ---- settings ----

  setBtnWidth(width: number): this {
    this.btnWidth = width;
    return this;
  }

  setBtnHeight(height: number): this {
    this.btnHeight = height;
    return this;
  }

  setBtnOffx(gap: number): this {
    this.btnOffx = gap;
    return this;
  }

  /** The listener gets the system of the chosen tab, or its index when the entries are texts. */
  setCallFunc(caller: object, listener: Method): this {
    this.caller = caller;
    this.listener = listener;
    return this;
  }

  setBtnNameType(txtType: BtnTextType, entries: readonly (number | string)[], defIndex = 0): this {
    this.txtType = txtType;
    this.btnNameArr = entries;
    this.defIndex = defIndex;
    return this;
  }

  setFullUI(uiType: UIType): this {
    this.uiType = uiType;
    return this;
  }

  setOffY(offset: number): this {
    // A negative offset is ignored and doesn't reset an earlier one, which lets set_btn1_half pass
    // on its default of -1.
    if (offset >= 0) this.offY = offset;
    return this;
  }

  setOffX(offset: number): this {
    if (offset >= 0) this.offX = offset;
    return this;
  }

  setCenterXBuild(on = true): this {
    this.centerXBuild = on;
    return this;
  }

  setSkin(skin: string): void {
    this.skin = skin;
  }

  setlabelColors(colors: string): void {
    this.labelColors = colors;
  }

  set_btn1_half(
    caller: object,
    listener: Method,
    width: number,
    txtType: BtnTextType,
    entries: readonly (number | string)[],
    defIndex = 0,
    offY = -1,
  ): this {
    this.setBtnWidth(width).setCallFunc(caller, listener).setBtnNameType(txtType, entries, defIndex);
    return this.setFullUI(UIType.HalfUI).setOffY(offY);
  }

  /**
   * Takes the settings of the half window and then replaces the kind, which changes the height and
   * the left edge.
   */
  set_btn1_pop(...settings: Parameters<SecondBtnBar['set_btn1_half']>): this {
    return this.set_btn1_half(...settings).setFullUI(UIType.PopUI);
  }

  // ---- the bar ----

  build(): void {
    // Can be called again after a change of settings: the old row is destroyed first. The tabs
    // have to be in listBtns before one is chosen, because the selection is drawn through that
    // list. The listener is called before build returns.
    if (this.destroyed) return;
    this.destroyChildren();
    const row = this.addChild(new Sprite());
    row.pos(this.rowX(), this.offY >= 0 ? this.offY : OFF_Y[this.uiType]);
    this.listBtns = this.btnNameArr.map((entry, index) => this.addTab(row, entry, index));
    this.chooseTab(this.defaultTab());
    this.refreshRedTip(this.reds);
  }

  /**
   * Changes only the look: it neither asks whether a system is open nor calls the listener.
   */
  setSelectIndex(index: number): void {
    for (const [other, tab] of this.listBtns.entries()) tab.btn_img.selected = other === index;
  }

  refreshRedTip(flags: readonly boolean[]): void {
    // An empty list means no news and keeps the dots; a list shorter than the row hides the dots
    // of the remaining tabs.
    if (flags.length === 0) return;
    this.reds = flags;
    for (const [index, tab] of this.listBtns.entries()) tab.img_red.visible = flags[index] ?? false;
  }

  dispose(): void {
    this.destroy();
  }

  /**
   * The listener is let go before the nodes are, and build does nothing on a destroyed bar.
   */
  override destroy(): void {
    this.caller = null;
    this.listener = null;
    this.listBtns = [];
    super.destroy();
  }

  /**
   * An offset that was set wins over everything. Otherwise a popup with tabs from the left starts
   * at 11 + 34 = 45; centred tabs skip the 34, as they are laid out around the row's zero point.
   */
  private rowX(): number {
    if (this.offX >= 0) return this.offX;
    return (this.uiType === UIType.PopUI ? POPUP_OFF_X : 0) + (this.centerXBuild ? 0 : PAPER_EDGE);
  }

  private addTab(row: Node, entry: number | string, index: number): SecondBtn1UI {
    const { btnWidth, btnHeight, btnOffx } = this;
    const tab = row.addChild(new SecondBtn1UI());
    const { btn_click, btn_img, img_red } = tab;
    // Width of the whole row without a gap at its end: three tabs of 191 give 3 * 208 - 17 = 607.
    const total = this.btnNameArr.length * (btnWidth + btnOffx) - btnOffx;
    tab.x = index * (btnWidth + btnOffx) - (this.centerXBuild ? total / 2 : 0);
    // Keeps the dot at the right edge by moving it as far as the tab grows: 9 points for a width
    // of 200 against 191. It must come before the resizing, after which the difference would be 0.
    img_red.x += btnWidth - btn_img.width;
    // Without a height of its own the bar leaves each node the one from the layout.
    for (const node of [btn_click, btn_img]) node.size(btnWidth, btnHeight > 0 ? btnHeight : node.height);
    // The box is anchored at its middle, so half the width brings its left edge to 0.
    btn_click.x = btnWidth / 2;
    btn_img.label = this.labelOf(entry);
    // Worked out once for each build, so a system that opens later stays grey until the next one.
    // A grey tab still takes clicks, and chooseTab asks again.
    btn_img.gray = this.txtType === BtnTextType.system && !SysOpenMng.gInst().checkOpenSys(Number(entry), false);
    if (this.skin) btn_img.skin = this.skin;
    if (this.labelColors) btn_img.labelColors = this.labelColors;
    UIHelp.AddClick(btn_click, this, this.chooseTab, [index], true);
    return tab;
  }

  private labelOf(entry: number | string): string {
    if (this.txtType === BtnTextType.text) return String(entry);
    // Ids from childMix upwards are named in openchild, the lower ones in open.
    return TableMng.v_s(Number(entry) >= SysOpenMng.gInst().childMix ? 'openchild' : 'open', entry, 'name');
  }

  /** With systems as entries the default is a system; one that isn't in the bar gives way to the first tab. */
  private defaultTab(): number {
    if (this.txtType === BtnTextType.text || this.defIndex <= 0) return this.defIndex;
    // With 5, 10001, 6 a default of 6 gives index 2. The comparison is strict, so an id written as
    // a string isn't found and the first tab is taken.
    return Math.max(0, this.btnNameArr.indexOf(this.defIndex));
  }

  private chooseTab(index: number): void {
    const entry = this.btnNameArr[index];
    // An empty bar or an index outside it chooses nothing and leaves the listener uncalled.
    if (entry === undefined) return;
    const isSystem = this.txtType === BtnTextType.system;
    // Has to come before the selection changes, so that a closed system leaves the former tab
    // selected.
    if (isSystem && !SysOpenMng.gInst().checkOpenSys(Number(entry))) return;
    this.setSelectIndex(index);
    // A system is passed as its entry, a text as its index, since texts may repeat.
    SafeHandler.create(this.caller, this.listener, [isSystem ? entry : index]).run();
  }
}
