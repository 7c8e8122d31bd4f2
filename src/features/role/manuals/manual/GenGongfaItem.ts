import { use } from '../../../../core/data/registry/helpers';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { clock, type PointerEvent, type Timer } from '../../../../engine';
import type { GongFaItem, XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../state/heroes/XiakeHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { GenGongfaItemUI } from './GeneralGongfa.ui';
import { GenGongfaDress } from './GenGongfaDress';
import { GenGongfaTip } from './GenGongfaTip';

/** A second tap within this time makes a double tap. */
const DOUBLE_TAP = 250;
/** A release so far above or below its press was a scroll. */
const SCROLLED = 30;
/** Tells where manuals come from. */
const MANUAL_SOURCE = 3000013;

/** What the taps on a cell do. */
interface Taps {
  single(): void;
  double(): void;
}

const NO_TAPS: Taps = { single: () => {}, double: () => {} };

/** One manual slot, or one manual to choose. Where it stands decides what its taps do. */
export class GenGongfaItem extends GenGongfaItemUI {
  private readonly goods = new GoodsItem(this.item);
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

  /** A slot of a hero, counted from 0. */
  setData1(hero: XiaKeInfo, manual: GongFaItem | null, index: number): void {
    const slot = index + 1;
    const exists = slot <= GongFaHelp.slotCountOf(hero);
    const talent = GongFaHelp.isOpenKong(hero, slot);
    const isOpen = exists && talent > 0;
    this.showManual(isOpen ? manual : null, true);
    this.box_lock.visible = !isOpen;
    this.img_lockbg.visible = exists;
    this.lb_lock.text = exists && !isOpen ? GameUtil.format(Lang.v('xiake', 'tianfuOpen'), Math.abs(talent)) : '';
    this.img_add.visible = isOpen && !manual;
    this.img_red.visible = isOpen && canImprove(hero, manual);
    this.taps = isOpen ? slotTaps(hero, manual, slot) : NO_TAPS;
  }

  /** An unworn manual beside the hero's slots. */
  setData2(hero: XiaKeInfo, manual: GongFaItem): void {
    this.showManual(manual, false);
    this.taps = {
      single: () => GenGongfaTip.create(hero, manual),
      double: () => GongFaHelp.askDressGf(hero, manual),
    };
  }

  /** A slot in a group of the peak duel. */
  setData3(group: number, manual: GongFaItem | null, index: number): void {
    const slot = index + 1;
    this.showManual(manual, true);
    this.img_add.visible = !manual;
    this.taps = {
      single: () => {
        if (manual) use('DuijueGongfaTip')?.create(group, manual);
        else use('DuijueGongfaDress')?.create(group, slot);
      },
      double: () => manual && use('PBduijue')?.askOffDress(group, slot),
    };
  }

  /** A manual that a group of the peak duel can take. */
  setData4(group: number, manual: GongFaItem): void {
    this.showManual(manual, false);
    this.taps = {
      single: () => use('DuijueGongfaTip')?.create(group, manual),
      double: () => use('DuijueHelp')?.askDressGf(group, manual.id),
    };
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

/** Heroes of the formation show what can be done for them. */
function canImprove(hero: XiaKeInfo, manual: GongFaItem | null): boolean {
  if (!PBxiake.isInZhen(hero.sysId)) return false;
  return manual ? GongFaHelp.isCanUpLevel(manual) : GongFaHelp.getCanDressList(hero).length > 0;
}

function slotTaps(hero: XiaKeInfo, manual: GongFaItem | null, slot: number): Taps {
  if (manual) {
    return { single: () => GenGongfaTip.create(hero, manual), double: () => PBgongfa.askDown(manual.unitId) };
  }
  const choose = () => {
    if (GongFaHelp.getNoDressList().length > 0) GenGongfaDress.create(hero, slot);
    else use('ToolsHelp')?.GetLocal(AttrId.Tool, MANUAL_SOURCE);
  };
  return { single: choose, double: () => {} };
}
