import { AttrId } from '../../defs/GameEnum';
import { clock, type PointerEvent, type Timer } from '../../engine';
import type { GongFaItem } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GongFaHelp } from '../../state/manuals/GongFaHelp';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GenGongfaDress } from './GenGongfaDress';
import { GenGongfaItemUI } from './GenGongfaItem.ui';
import type { Wearer } from './Wearer';

/** A second tap within this time makes a double tap. */
const DOUBLE_TAP = 250;
/** A release so far above or below its press was a scroll. */
const SCROLLED = 30;

/** What the taps on a cell do. */
interface Taps {
  single(): void;
  double(): void;
}

/** A shut slot is there, but nobody looks at it first. */
const SHUT = 0.55;

const NO_TAPS: Taps = { single: () => {}, double: () => {} };

interface SlotState {
  /** Why the slot is shut; empty when it doesn't exist at all. */
  readonly lock?: string | null;
  readonly isRed?: boolean;
  readonly choose?: () => void;
}

/** One manual slot, or one manual to choose. Where it stands decides what its taps do. */
export class GenGongfaItem extends GenGongfaItemUI {
  private readonly goods = GoodsItem.of(this.item, { opensTips: false });
  private manual: GongFaItem | null = null;
  private taps = NO_TAPS;
  private pressY = 0;
  private waiting: Timer | null = null;

  constructor() {
    super();
    this.btn_tap.on('mousedown', this, ({ stageY }: PointerEvent) => {
      this.pressY = stageY;
    });
    this.btn_tap.on('mouseup', this, this.release);
  }

  getGongfa(): GongFaItem | null {
    return this.manual;
  }

  /** A slot and what is worn there. Without a choice the taps on an empty one open the list of manuals. */
  showSlot(wearer: Wearer, slot: number, { lock = null, isRed = false, choose }: SlotState = {}): void {
    const isOpen = lock === null;
    const manual = isOpen ? wearer.worn(slot) : null;
    this.showManual(manual, true);
    this.img_bg.alpha = isOpen ? 1 : SHUT;
    this.box_lock.visible = !isOpen;
    this.img_lockbg.visible = Boolean(lock);
    this.lb_lock.text = lock ?? '';
    this.img_add.visible = isOpen && !manual;
    this.img_red.visible = isRed;
    if (!isOpen) this.taps = NO_TAPS;
    else if (manual) this.taps = { single: () => wearer.tell(manual), double: () => wearer.takeOff(manual) };
    else this.taps = { single: choose ?? (() => GenGongfaDress.create(wearer, slot)), double: () => {} };
  }

  /** A manual that can be worn. */
  showFree(wearer: Wearer, manual: GongFaItem): void {
    this.showManual(manual, false);
    this.taps = { single: () => wearer.tell(manual), double: () => wearer.wear(manual) };
  }

  /** The guide opens the list for this slot. */
  newbieClick(): void {
    this.taps.single();
  }

  private showManual(manual: GongFaItem | null, withName: boolean): void {
    this.manual = manual;
    this.item.visible = manual !== null;
    this.box_name.visible = manual !== null && withName;
    this.box_lock.visible = this.img_add.visible = this.img_red.visible = false;
    if (!manual) return;
    this.goods.UpdateByItem(ItemCreateHelp.createItem(AttrId.GongFa, manual.id, 1));
    this.goods.SetNumNull();
    GongFaHelp.setGfName(this.lb_name, manual.id);
    this.lb_name.color = XiakeHelp.getShowPinzColor(GongFaHelp.getPinz(manual.id), true);
  }

  private release({ stageY }: PointerEvent): void {
    if (Math.abs(stageY - this.pressY) > SCROLLED) return;
    const { taps } = this;
    if (this.waiting?.active) {
      this.waiting.stop();
      taps.double();
      return;
    }
    this.waiting = clock.once(DOUBLE_TAP, this, taps.single);
  }
}
