import { ObjCopyHelp } from '../../../core/data/ObjCopyHelp';
import { UISound } from '../../../core/host/UISound';
import { ShowBagType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { spareHeight } from '../../../framework/places/spareHeight';
import { UIHelp } from '../../../framework/UIHelp';
import { create, type Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { leadOn } from '../../../ui/widgets/leadOn';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { BagUI } from './Bag.ui';
import { BagBtn } from './BagBtn';
import { BagUnit } from './BagUnit';
import { ItemHelp } from './ItemHelp';

/** The tabs with their labels. Equipment has a screen of its own. */
const TABS = [
  [ShowBagType.Tools, 'daoju'],
  [ShowBagType.GongFa, 'gongfa'],
  [ShowBagType.Other, 'cailiao'],
  [ShowBagType.ShenBing, 'shenbing'],
] as const;
/** Tabs of items, which carry marks until the player has seen them. */
const MARKED: readonly ShowBagType[] = [ShowBagType.Tools, ShowBagType.Other];
const TAB = { width: 216, pitch: 220 };
const CELL = 160;
const CHANGES = [1001, 1201, 1204, 1205] as const;

/** The bag: a grid of what the player owns, with a tab for each kind. */
export class Bag extends TopAdapLayer<BagUI> {
  private choiceType = ShowBagType.Tools;
  /** What the open tab showed when it was opened; its marks go when the player leaves the tab. */
  private saveArr: readonly number[] = [];
  private arrBtn: readonly BagBtn[] = [];
  private rows = 0;

  constructor() {
    super(BagUI);
  }

  static create(): void {
    ItemHelp.justOpenGfTips = false;
    new Bag().open();
  }

  override init(): void {
    super.init();
    leadOn(this.ui.lb_none, { label: '去集市', system: SysId.SHOP, place: 'counting' });
    this.hear(CHANGES, () => this.SetArray());
    this.changeTileImg('res/bag/title_beibao.png');
    this.arrBtn = TABS.map(([type, label], index) => this.addTab(type, label, index));
    this.openTab(this.choiceType);
    UISound.playUISound(UISound.dkbb_4);
  }

  override onEnter(): void {
    const isBack = this.onenterCallOnce;
    super.onEnter();
    if (isBack && !ItemHelp.justOpenGfTips) this.SetArray();
    ItemHelp.justOpenGfTips = false;
  }

  override refreshRedTip(): void {
    for (const button of this.arrBtn) button.refRedTip(PBbag.getTabMark(button.type));
  }

  override dispose(): void {
    this.leaveTab();
    super.dispose();
  }

  protected override adapterUI(): void {
    super.adapterUI();
    this.rows = Math.ceil((this.ui.lst_items.height + spareHeight(this.ui)) / CELL);
    console.log('showNum_zx===>', this.rows);
  }

  private addTab(type: ShowBagType, label: string, index: number): BagBtn {
    const button = this.ui.spr_tabs.addChild(new BagBtn(type, label));
    button.x = index * TAB.pitch - ((TABS.length - 1) * TAB.pitch + TAB.width) / 2;
    UIHelp.AddClick(button, this, this.tapTab, [type]);
    return button;
  }

  private tapTab(type: ShowBagType): void {
    UISound.playUISound(UISound.qhan_7);
    this.openTab(type);
  }

  private openTab(type: ShowBagType): void {
    this.leaveTab();
    this.choiceType = type;
    for (const button of this.arrBtn) button.refChoice(type);
    const items = this.SetArray();
    this.ui.lst_items.scrollTo(0, 0);
    if (MARKED.includes(type)) this.saveArr = items.map(({ id }) => id);
    this.refreshRedTip();
    PBbag.viewBagTable(type);
  }

  private leaveTab(): void {
    if (this.saveArr.length === 0) return;
    PBbag.setSeen(this.saveArr);
    this.saveArr = [];
    PBbag.checkRed();
  }

  /** Shows the open tab, with empty places up to a full grid. The list keeps its place. */
  private SetArray(): readonly Item[] {
    const { lst_items, lb_none } = this.ui;
    const items = PBbag.getBagDataByType(this.choiceType);
    lb_none.visible = items.length === 0;
    if (items.length > 0) ObjCopyHelp.fillArray(items, () => create('Item'), lst_items.repeatX, this.rows);
    UIHelp.fillList(lst_items, BagUnit, items);
    return items;
  }
}
