/*
 * Draws one row of the pack list and answers its button. refreshData works out the pack's
 * GiftState and keeps it with the id; label, skin, stamp and red dot follow from it, and onClick
 * later acts on the same state. Fixed items come first, then the slots, and a tap on a slot opens
 * CustomGiftSel just as the button does while something is still to be chosen.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { textsOf } from '../../../../core/text/textsOf';
import { UIHelp } from '../../../../framework/UIHelp';
import type { CustomGiftVo } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { CustomGiftSel } from './CustomGiftSel';
import { CustomGiftItemUI } from './CustomGiftSys.ui';
import { CustomSlot } from './CustomSlot';
import { GiftState, giftState, product } from './customGifts';
import { PBcustomgift } from './PBcustomgift';

/**
 * Width and spaceX add up to the 110 of PITCH, so slots continue the row of fixed items at the
 * same distance.
 */
const CELL = { w: 100, h: 100, spaceX: 10, center: false };
const PITCH = 110;
/** Slots are drawn for cells of 132 points, with an edge of 8. */
const SLOT_SCALE = CELL.w / 132;
/**
 * The edge of 8 shrinks with the slot: 8 * 100 / 132 is about 6.
 */
const SLOT_EDGE = 6;
/** By quality, from 2 on. */
const GROUNDS = ['gn', 'bu', 'vt', 'og', 'og'];

const text = textsOf('activity');

/** A pack with fixed items and slots to fill. */
export class CustomGiftItem extends CustomGiftItemUI {
  private id = 0;
  private state = GiftState.done;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.onClick, [], true);
  }

  refreshData(gift: CustomGiftVo): void {
    this.id = gift.id;
    // Must be set before showSlots, which reads the field to decide whether its slots can be
    // tapped.
    this.state = giftState(gift);
    const { id, state } = this;
    const column = (name: 'lbpz' | 'libaomc' | 'lbfl' | 'wp') => TableMng.v_s('dingzhilb', id, name);
    const isFree = product(id) === 0;
    // The names start at quality 2, so 4 takes index 2, 'vt'. A quality outside 2 to 6 finds no
    // name.
    this.img_quality.skin = `res/recharge/common/hd_textbg_${GROUNDS[Number(column('lbpz')) - 2]}.png`;
    this.lb_name.text = column('libaomc');
    this.lb_rebate.text = `${column('lbfl')}%`;
    this.btn_ok.label = labelOf(id, state, isFree);
    this.btn_ok.labelSize = state === GiftState.choose ? 26 : 28;
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${state === GiftState.claim ? 4 : 2}.png`;
    this.btn_ok.visible = state !== GiftState.done;
    this.img_stamp.visible = state === GiftState.done;
    // A free pack not yet taken keeps its dot even while its slots are empty.
    this.img_red.visible = state === GiftState.claim || (isFree && gift.obtain === 0);
    this.lb_limit.html = isFree ? '' : limitOf(gift);
    const fixed = GoodsItemMng.CreateAndUpdate(this.sp_goods, column('wp'), CELL);
    // With two fixed items this gives 28 + 220 - 6 = 242; the slot's own edge then brings its cell
    // to 248, where a third item would stand.
    this.showSlots(gift, this.sp_goods.x + fixed.length * PITCH - SLOT_EDGE);
  }

  private showSlots({ id, cells }: CustomGiftVo, x: number): void {
    const { box_slots, state } = this;
    box_slots.x = x;
    // The same row can be refreshed again, so the old slots must go first or they would pile up.
    box_slots.destroyChildren();
    for (const [index, slot] of cells.entries()) {
      const cell = box_slots.addChild(new CustomSlot());
      cell.scale(SLOT_SCALE, SLOT_SCALE);
      cell.x = index * PITCH;
      cell.showSlot(id, slot);
      // At the end a tap shows what the thing is.
      cell.btn_ok.visible = state !== GiftState.done;
      UIHelp.AddClick(cell.btn_ok, this, () => CustomGiftSel.create(id));
    }
  }

  private onClick(): void {
    if (this.state === GiftState.choose) CustomGiftSel.create(this.id);
    if (this.state === GiftState.claim) PBcustomgift.askGet(this.id);
    if (this.state === GiftState.pay) VexGlobal.Pay(product(this.id));
  }
}

function labelOf(id: number, state: GiftState, isFree: boolean): string {
  if (state === GiftState.choose) return text('gotoSel');
  if (state === GiftState.claim) return text(isFree ? 'mianfei' : 'btn_lq');
  return CommonHelp.moneyWithSym(PBcustomgift.getMoney(id));
}

/** How often the pack can still be bought. */
function limitOf({ id, buy }: CustomGiftVo): string {
  const limit = TableMng.v_n('dingzhilb', id, 'xgcs');
  // Counts purchases, while GiftState.done counts what was obtained. With a limit of 3 and one
  // bought, the text gets 2 and 3.
  if (buy >= limit) return '';
  return GameUtil.format(text('xiangou'), HtmlText.font(String(limit - buy), '#27693c', 28), limit);
}
