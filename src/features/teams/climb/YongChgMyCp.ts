/*
 * Draws the relic slots of the climb as cards and adds up how many are open and filled. `show`
 * reads a fresh grid and hands each slot to a card, which keeps it for its two buttons. Those
 * buttons change nothing here: one opens the unlock window, the other asks first and then sends a
 * request through `PByongchuang`.
 */
import { askOnce, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Uncheck } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { BraveJewelPosInfo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { PByongchuang } from './PByongchuang';
import { nextSlot, RelicSlot, relicGrid, relicIcon, relicInk, rerollPrice } from './relics';
import { YongChgMyCpUI, YongChgMyCpUnitUI } from './relics.ui';
import { YongChgUnlock } from './YongChgUnlock';
import { text } from './YongChuangHelp';

const EMPTY_SLOT = 'res/common/element/vq_itembg_grey.png';
/**
 * A filled slot has no entry, because its card shows the text of the relic instead.
 */
const WORDS = {
  [RelicSlot.locked]: 'weijiesuo',
  [RelicSlot.affordable]: 'kejiesuo',
  [RelicSlot.free]: 'kepeizhi',
} as const;

class RelicCard extends YongChgMyCpUnitUI {
  private slot: BraveJewelPosInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_click, this, this.unlock);
    UIHelp.AddClick(this.btn_fresh, this, this.reroll, [], true);
  }

  /**
   * A card may be filled again with another slot, so each look is set in both directions and the
   * slot is kept for the buttons.
   */
  refreshData(slot: BraveJewelPosInfo): void {
    this.slot = slot;
    const { state, jewel } = slot;
    const row = TableMng.getTB('cangpin');
    const isHeld = state === RelicSlot.filled;
    this.img_frame.skin = isHeld ? CommonHelp.getQuaBgSkin2(row.v_n(jewel, 'pz')) : EMPTY_SLOT;
    this.img_icon.skin = isHeld ? relicIcon(jewel) : '';
    // Relies on the order of the states: up to `affordable` a slot is closed, from `free` on it is
    // open.
    this.img_lock.visible = state <= RelicSlot.affordable;
    this.img_add.visible = state === RelicSlot.free;
    this.btn_fresh.visible = isHeld;
    this.btn_click.visible = !isHeld;
    this.lb_name.text = isHeld ? row.v_s(jewel, 'name') : '';
    this.lb_name.color = relicInk(jewel);
    this.lb_txt.html = isHeld ? row.v_s(jewel, 'ms') : text(WORDS[state as keyof typeof WORDS]);
  }

  /**
   * The button also shows on a free slot, where a touch does nothing. Closed slots open in order,
   * so one that isn't next gets a message instead of the window.
   */
  private unlock(): void {
    const { slot } = this;
    if (!slot || slot.state > RelicSlot.affordable) return;
    if (slot.pos === nextSlot(relicGrid())) YongChgUnlock.create(slot.pos);
    else say(text('xianjiesqmcw'));
  }

  private reroll(): void {
    const { slot } = this;
    if (!slot) return;
    // The price is worked out at the touch, so the question names the one that holds now. The
    // answer uses the slot read above, even if the card has been filled anew meanwhile.
    const price = rerollPrice();
    const question = text('huafybsx', ConsumeHelp.getConsumeStr(price));
    askOnce(Uncheck.SHUAXIN_CP, PByongchuang, question, () => PByongchuang.freshCP(slot.pos));
  }
}

/** The relics of this week's climb, and what they give together. */
export class YongChgMyCp extends view(YongChgMyCpUI) {
  override init(): void {
    super.init();
    this.shows(() => this.show());
  }

  private show(): void {
    const grid = relicGrid();
    UIHelp.fillList(this.ui.list_rank, RelicCard, grid);
    const held = grid.filter(({ state }) => state === RelicSlot.filled).length;
    // Held relics, then open slots: two filled, one free and three locked give 2 and 3.
    this.ui.lb_sum.text = text('jiujianshu', held, grid.filter(({ state }) => state >= RelicSlot.free).length);
  }
}
