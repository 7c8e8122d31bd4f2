/*
 * Lets the player fill a pack's slots in a popup. UpdateInfo draws the slot at `current`: a filled
 * one shows its choices and the details of the chosen thing, an empty one first takes choice 0 and
 * asks the server to store it. A pick is sent too, and the picture changes when message 4342 comes
 * back and UpdateInfo runs again. The button walks through the slots and closes the popup once all
 * are filled.
 */
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { textsOf } from '../../../../core/text/textsOf';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { CustomCellIndex } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { CustomGiftSelUI } from './CustomGiftSel.ui';
import { CustomSlot } from './CustomSlot';
import { choicesOf, product } from './customGifts';
import { PBcustomgift } from './PBcustomgift';

const PITCH = 172;
const GAP = 40;
const NONE = -1;

const text = textsOf('activity');

/**
 * The click is bound once and calls whatever `pick` holds, so a row that is refreshed gets its new
 * action without a second handler.
 */
class Choice extends CustomSlot {
  private pick: () => void = () => {};

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.pick());
  }

  refreshData({ item, isChosen, pick }: { item: string; isChosen: boolean; pick: () => void }): void {
    this.pick = pick;
    this.showItem(item, isChosen);
  }
}

/** Fills the slots of a pack, one after the other. */
export class CustomGiftSel extends UILayer<CustomGiftSelUI> {
  private current = 0;

  private constructor(private readonly id: number) {
    super(CustomGiftSelUI);
  }

  static create(id: number): void {
    // An unknown pack, or one without slots, opens nothing.
    if (PBcustomgift.giftDict.get(id)?.cells.length) new CustomGiftSel(id).open();
  }

  override init(): void {
    super.init();
    this.hear([4341, 4342], () => this.UpdateInfo());
    this.ui.lb_what.html = GameUtil.format(text('selfSel'), HtmlText.font(this.priceText(), '#a62e24'));
    UIHelp.AddClick(this.ui.btn_next, this, this.next, [], true);
    this.UpdateInfo();
  }

  /**
   * Looked up anew each time, because message 4341 replaces giftDict and its packs; a kept
   * reference would go stale.
   */
  private get slots(): readonly CustomCellIndex[] {
    return PBcustomgift.giftDict.get(this.id)?.cells ?? [];
  }

  private get isComplete(): boolean {
    // Also true for an empty list, so `next` closes the popup if the pack is gone and never
    // divides by zero slots.
    return this.slots.every(({ index }) => index !== NONE);
  }

  private UpdateInfo(): void {
    const slot = this.slots[this.current];
    if (!slot) return;
    this.showSlots();
    this.ui.btn_next.label = text(this.isComplete ? 'wancheng' : 'nextOne');
    const isChosen = slot.index !== NONE;
    this.ui.lst_items.visible = this.ui.box_detail.visible = isChosen;
    if (isChosen) {
      this.showChoices(slot);
      return;
    }
    // An empty slot takes the first thing; the answer brings the rest of the picture.
    PBcustomgift.setIndex(this.id, slot.cell, 0);
    // The index was set locally first, so another UpdateInfo before the answer finds the slot
    // filled and does not ask again.
    PBcustomgift.askSel(this.id, slot.cell, 0);
  }

  private showSlots(): void {
    const { box_slots } = this.ui;
    // Centres the row on box_slots: two slots give 2 * 172 - 40 = 304, so they stand at -152 and
    // 20.
    const width = this.slots.length * PITCH - GAP;
    box_slots.destroyChildren();
    for (const [index, slot] of this.slots.entries()) {
      const cell = box_slots.addChild(new CustomSlot());
      cell.x = index * PITCH - width / 2;
      cell.showSlot(this.id, slot, index === this.current);
      UIHelp.AddClick(cell.btn_ok, this, this.turnTo, [index]);
    }
  }

  private showChoices({ cell, index }: CustomCellIndex): void {
    // The index sent counts within the choices open at drugLv, while showSlot looks it up among
    // all of them. Both mean the same thing as long as the table lists its tiers by rising level.
    const choices = choicesOf(this.id, cell, PBcustomgift.drugLv);
    const rows = choices.map((item, choice) => ({
      item,
      isChosen: choice === index,
      pick: () => PBcustomgift.askSel(this.id, cell, choice),
    }));
    UIHelp.fillList(this.ui.lst_items, Choice, rows);
    this.showDetail(choices[index] ?? '');
  }

  private showDetail(goods: string): void {
    const { box_shown, lb_name, lb_own, lb_des } = this.ui;
    const item = ItemCreateHelp.createItemByString(goods);
    const { name, quality, des } = GoodsInfoHelp.getNIQInfo(item.id, item.type, true);
    GoodsItem.of(box_shown).UpdateByItem(item);
    lb_name.text = name;
    lb_name.color = GameColor.getColor(quality);
    // Mind the order: type before id here, id before type in getNIQInfo.
    lb_own.text = GameUtil.format(text('hasNum'), GameUtil.numberShow(PBbag.getResouceNum(item.type, item.id)));
    lb_des.html = des;
  }

  private turnTo(index: number): void {
    this.current = index;
    this.UpdateInfo();
  }

  /** On to the next slot, until all are filled. */
  private next(): void {
    if (this.isComplete) this.close();
    else this.turnTo((this.current + 1) % this.slots.length);
  }

  private priceText(): string {
    if (VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN) return '';
    return product(this.id) ? PBcustomgift.getMoney(this.id) + text('yuan') : text('mianfei');
  }
}
