import { ConstHelp } from '../../core/data/ConstHelp';
import { Drawing } from '../../core/data/changes';
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { AttrId, ResPos } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import type { Point } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import type { ResourceBar, UILayer } from '../../framework/UILayer';
import type { Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { costIcon } from './costIcon';
import { TopResShowUI, TopResSlotUI } from './TopResShow.ui';

const MAX_SHOW = 4;
const FULL_COLOR = '#8fd29b';

/** Where the slots stand: the right edge, the width of one, the pitch, and how many fit in a line. */
const PLACES = {
  /** Beside the role's plaque; a fourth resource takes a second line. */
  beside: { right: 888, top: 16, width: 148, pitch: 157, perLine: 3 },
  /** Below the title of a window, in its middle. */
  below: { right: 0, top: 128, width: 190, pitch: 206, perLine: MAX_SHOW },
} as const;
const LINE = 48;

interface ResourceRule {
  /** Row of table `const` with the amount up to which it grows by itself. */
  readonly capRow?: number;
  /** Row of table `const` with the amount that shows in green. */
  readonly greenRow?: number;
  /** Must be open before more can be had. */
  readonly sysId?: number;
  /** Nothing leads to more of it. */
  readonly isFixed?: boolean;
  /** Leads to more of it. */
  readonly open?: (item: Item) => void;
}

const showSources = (item: Item) => UIOpen.ToolsGetLocalShow?.(item);

const RULES: Readonly<Record<number, ResourceRule>> = {
  [AttrId.TiLi]: { capRow: 62, greenRow: 62, sysId: SysId.TILI_USE, open: () => UIOpen.PowerShow?.() },
  [AttrId.TongBi]: { sysId: SysId.YAOQIANSHU, open: () => UIOpen.YBTreeShow?.() },
  [AttrId.Travel]: { capRow: 92, greenRow: 92, sysId: SysId.JINLI_USE, open: () => UIOpen.BuyJinLi?.() },
  [AttrId.JiangHuLing]: { greenRow: 533, isFixed: true },
  [AttrId.YuanJunLing]: { isFixed: true },
  [AttrId.FactionGongXian]: { isFixed: true },
  [AttrId.YuanBao]: { open: () => SysOpenMng.gInst().OpenSys(SysId.CHARGE) },
  [AttrId.SaijiBi]: { open: showSources },
  [AttrId.Tool]: { open: showSources },
};

/** Up to four resources at the top of a view, each with a way to get more. */
export class TopResShow implements ResourceBar {
  /** Slot 0, on the right, shows the last resource that was given. */
  showResArr: readonly Item[] = [];
  status = true;
  /** The guide has hidden the bar for good. */
  newbieHide = false;
  private readonly body = new TopResShowUI();
  private readonly amounts = new Drawing(this.body, () => this.showAmounts());
  /** Where the bar ends, when its window has a place of its own for it. */
  private end: Point | null = null;
  /** Made with the first resource that needs them. */
  private readonly slots: TopResSlotUI[] = [];

  private constructor(private readonly resPos: ResPos) {}

  static create(view: UILayer, types: readonly number[], resPos = ResPos.Default): TopResShow {
    const bar = new TopResShow(resPos);
    view.setTopResShow(bar);
    // Beside the role's plaque the bar keeps to the screen's upper edge, otherwise it moves with the window.
    const parent = resPos === ResPos.MainInfo ? view.scene : view.posRoot;
    if (parent && !view.isdelete) parent.addChild(bar.body);
    else bar.dispose();
    bar.changeResIcon(types);
    return bar;
  }

  changeResIcon(types: readonly number[], ids: readonly number[] = []): void {
    this.showResArr = types.map((type, index) => ItemCreateHelp.createItem(type, ids[index] ?? 0)).reverse();
    const shown = this.showResArr.slice(0, MAX_SHOW);
    while (this.slots.length < shown.length) this.addSlot(this.slots.length);
    for (const [index, slot] of this.slots.entries()) {
      const item = shown[index];
      slot.visible = item !== undefined;
      if (!item) continue;
      slot.img_res.skin = costIcon(item);
      slot.img_add.visible = !RULES[item.type]?.isFixed;
    }
    this.updateShow();
    this.place();
  }

  updateShow(): void {
    this.amounts.renew();
  }

  private showAmounts(): void {
    for (const [index, { lb_res, red_res, img_add }] of this.slots.entries()) {
      const item = this.showResArr[index];
      if (!item) continue;
      lb_res.html = amountText(item);
      red_res.visible = img_add.visible && hasFreePurchase(item.type);
    }
  }

  hideAdd(hidden: readonly boolean[]): void {
    for (const [index, { img_add }] of this.slots.entries()) if (hidden[index]) img_add.visible = false;
    this.updateShow();
  }

  /** Lets the bar end at a place of the window. */
  moveTo(right: number, y: number): void {
    this.end = { x: right, y };
    this.place();
  }

  setVisible(visible: boolean): void {
    this.status = visible;
    this.body.visible = this.status && !this.newbieHide;
  }

  dispose(): void {
    this.showResArr = [];
    this.body.destroy();
  }

  /** Its parts are known by their numbers. */
  private addSlot(index: number): void {
    const slot = this.body.spr_resroot.addChild(new TopResSlotUI());
    for (const part of slot.children) part.name += index;
    UIHelp.AddClick(slot.btn_res, this, this.openSlot, [index]);
    this.slots.push(slot);
  }

  /** The bar keeps below what the host shows on tall screens. */
  place(): void {
    const count = Math.min(this.showResArr.length, MAX_SHOW);
    const isMain = this.resPos === ResPos.MainInfo;
    const { top, width, pitch, perLine, ...place } = isMain ? PLACES.beside : PLACES.below;
    const centred = 450 + (count * pitch - (pitch - width)) / 2;
    const right = this.end?.x ?? (isMain ? place.right : centred);
    for (const [index, slot] of this.slots.entries()) {
      slot.pos(right - width - (index % perLine) * pitch, Math.floor(index / perLine) * LINE);
      resize(slot, width);
    }
    const belowHost = VexGlobal.adaptui_weixin && this.resPos === ResPos.Right_down;
    const besideRole = isMain ? top + ScreenAdapt.getTopBarH() : top;
    this.body.y = this.end?.y ?? (belowHost ? ScreenAdapt.getMiniResTop() : besideRole);
  }

  private openSlot(index: number): void {
    const item = this.showResArr[index];
    const { sysId, open } = (item && RULES[item.type]) ?? {};
    if (!item || !open) return;
    if (!sysId || SysOpenMng.gInst().checkOpenSys(sysId, false)) {
      open(item);
      return;
    }
    const condition = UIOpen.OpenSpeGetWord?.(SysOpenMng.gInst().readTbValue(sysId, 'testj')) ?? '';
    const reason = condition ? GameUtil.format(Lang.v('common', 'xxshijhkq'), condition) : '';
    say(reason || SysOpenMng.gInst().getOpenDes(sysId));
  }
}

function resize({ img_pill, img_add, lb_res, red_res, btn_res }: TopResSlotUI, width: number): void {
  const isNarrow = width < PLACES.below.width;
  img_pill.width = width;
  btn_res.width = width;
  // On the corner of the icon it leaves the amount its room.
  if (isNarrow) img_add.size(24, 24).pos(20, 20);
  else img_add.x = width - 37;
  lb_res.width = (img_add.visible && !isNarrow ? img_add.x : width - 8) - lb_res.x;
  red_res.x = width - 16;
}

function amountText({ type, id }: Item): string {
  const amount = CommonHelp.getItemOrPropNum(type, id);
  const { greenRow, capRow } = RULES[type] ?? {};
  const green = greenRow ? ConstHelp.getConstNumber(greenRow) : 0;
  const text = type === AttrId.YuanBao ? String(amount) : GameUtil.numberShow(amount);
  const shown = green > 0 && amount >= green ? HtmlText.font(text, FULL_COLOR) : text;
  const cap = Math.max(capRow ? ConstHelp.getConstNumber(capRow) : 0, PBrole.upResMaxNum(type));
  return cap > 0 ? `${shown}/${GameUtil.numberShow(cap)}` : shown;
}

/** The resource can be had for nothing today. */
function hasFreePurchase(type: number): boolean {
  const sysId = RULES[type]?.sysId;
  const isFree = PBrole.resRed.get(type) ?? false;
  return isFree && (!sysId || SysOpenMng.gInst().checkOpenSys(sysId, false));
}
