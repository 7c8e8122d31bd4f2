/*
 * Lets the player pick one of the offered relics and decide where it goes: into a free slot, in
 * place of another, or to raise one he holds. `choose` is the centre: it sets the relic, reads the
 * grid, works out the `take` and redraws. Touches on either list lead there, and `confirm` sends
 * what `take` says. The window closes right after sending, without waiting for the answer, and
 * `closed` tells its opener.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { BraveJewelPosInfo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PByongchuang } from './PByongchuang';
import { nextRelic, nextSlot, RelicSlot, relicGrid, relicIcon, relicInk, relicName, type Take, takeOf } from './relics';
import { YongChgCpTipsUI, YongChgSelCpUI, YongChgSelCpUnit1UI, YongChgSelCpUnit2UI } from './relics.ui';
import { YongChgUnlock } from './YongChgUnlock';
import { text } from './YongChuangHelp';

const EMPTY_SLOT = 'res/common/element/vq_itembg_grey.png';
const ROLE = 0.62;
const FADED = 0.45;
const INK = '#74746a';
const RAISED_INK = '#b33b2b';
/** Stands above the question, which tells what would happen. */
const TIP = { width: 568, y: 856, edge: 20 };

const frameOf = (relic: number): string => CommonHelp.getQuaBgSkin2(TableMng.v_n('cangpin', relic, 'pz'));

/**
 * What one card of the offers needs; a new one is made at each drawing, so `isChosen` is a
 * snapshot.
 */
interface Offered {
  readonly relic: number;
  readonly isChosen: boolean;
  press(): void;
}

class OfferedRelic extends YongChgSelCpUnit1UI {
  refreshData({ relic, isChosen, press }: Offered): void {
    UIHelp.AddClick(this, this, press);
    this.img_bg.skin = frameOf(relic);
    this.img_icon.skin = relicIcon(relic);
    this.lb_name.text = TableMng.v_s('cangpin', relic, 'name');
    this.lb_name.color = relicInk(relic);
    this.lb_text.html = TableMng.v_s('cangpin', relic, 'ms');
    this.img_sel.visible = isChosen;
  }
}

interface Held {
  readonly slot: BraveJewelPosInfo;
  /** What becomes of the chosen relic. */
  readonly take: Take | null;
  /**
   * Reports a touch on the slot, whatever its state; `selHaveJewel` sorts out what it means.
   */
  press(): void;
}

class HeldRelic extends YongChgSelCpUnit2UI {
  refreshData({ slot: { pos, state, jewel }, take, press }: Held): void {
    UIHelp.AddClick(this, this, press);
    this.img_bg.skin = jewel ? frameOf(jewel) : EMPTY_SLOT;
    this.img_icon.skin = jewel ? relicIcon(jewel) : '';
    this.img_lock.visible = state <= RelicSlot.affordable;
    // The lock is at full strength where the slot can be opened now, and faded where it can't yet.
    this.img_lock.alpha = state === RelicSlot.affordable ? 1 : FADED;
    this.img_add.visible = state === RelicSlot.free;
    // The mark follows the `take`, not the touch, so it also stands on a slot that was picked
    // without one.
    this.img_sel.visible = take?.slot === pos;
    const isRaised = take?.mode === 'raise' && take.slot === pos;
    const level = jewel ? text('dengji') + TableMng.v_s('cangpin', jewel, 'lv') : '';
    // The first that fits wins: the mark for raising, then the word for a slot that can be opened,
    // then the level, which is empty without a relic.
    this.lb_mark.text = isRaised ? text('keshengji') : state === RelicSlot.affordable ? text('kejiesuo') : level;
    this.lb_mark.color = isRaised ? RAISED_INK : INK;
  }
}

/** After a won floor the player takes one relic, or none; there is no way around it. */
export class YongChgSelCp extends UILayer<YongChgSelCpUI> {
  override clickBlankUnClose = true;
  override keepForBattle = true;
  /**
   * 0 means that none is chosen; then `take` is null too.
   */
  private relic = 0;
  private take: Take | null = null;
  /**
   * The slots as of the last `choose`. `take` was worked out from them, so the two have to be
   * renewed together.
   */
  private grid: BraveJewelPosInfo[] = [];
  private readonly tips = new YongChgCpTipsUI();

  private constructor(
    private readonly offered: readonly number[],
    private readonly closed: () => void,
  ) {
    super(YongChgSelCpUI);
  }

  static create(offered: readonly number[], closed: () => void): void {
    new YongChgSelCp(offered, closed).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.btn_close.visible = false;
    ui.sp_tips.addChild(this.tips).visible = false;
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), ui.spr_role, 0, 0, ROLE);
    // Wraps each action so that an open tip goes away before it runs.
    const press = (run: () => void) => () => {
      this.tips.visible = false;
      run();
    };
    // A touch on the background has no action of its own; it just hides the tip.
    UIHelp.AddClick(
      ui.btn_clickbg,
      this,
      press(() => {}),
    );
    UIHelp.AddClick(
      ui.btn_buyao,
      this,
      press(() => this.refuse()),
      [],
      true,
    );
    UIHelp.AddClick(
      ui.btn_queding,
      this,
      press(() => this.confirm()),
      [],
      true,
    );
    // Both buttons confirm. `draw` shows one at a time, depending on whether a relic would be
    // given up.
    UIHelp.AddClick(
      ui.btn_tihuan,
      this,
      press(() => this.confirm()),
      [],
      true,
    );
    // A slot has changed, so the grid and the `take` are worked out again for the same relic. A
    // slot picked by hand is forgotten.
    this.hear(5569, () => this.choose(this.relic));
    this.choose(0);
  }

  /**
   * `closed` runs before the base class tears the window down, and not if it is already marked as
   * deleted.
   */
  override dispose(): void {
    if (!this.isdelete) this.closed();
    super.dispose();
  }

  private selJewel(relic: number): void {
    this.tips.visible = false;
    this.choose(relic);
  }

  private selHaveJewel(slot: BraveJewelPosInfo): void {
    this.tips.visible = false;
    // A closed slot can't take a relic. A touch leads to the unlock window or to a message, and
    // the choice stays as it was.
    if (slot.state <= RelicSlot.affordable) {
      if (slot.pos === nextSlot(this.grid)) YongChgUnlock.create(slot.pos);
      else say(text('xianjiesqmcw'));
      return;
    }
    const take = this.relic ? takeOf(this.grid, this.relic, slot.pos) : null;
    // `takeOf` may settle on another slot than the one touched; then the earlier choice stays.
    if (take?.slot === slot.pos) this.choose(this.relic, slot.pos);
    // Only a piece of the same family, already at its best, can't be given up.
    if (this.relic && !take && slot.state === RelicSlot.filled) say(text('yimangjibnsj'));
    // Comes after `choose`, so the tip appears over the redrawn list. It shows even when the slot
    // can't be given up.
    if (slot.state === RelicSlot.filled) this.showTips(slot);
  }

  /** Nothing that was chosen before holds for another relic or another grid. */
  private choose(relic: number, slot = 0): void {
    this.relic = relic;
    // The grid has to be read before `takeOf`, which would otherwise judge by old slots.
    this.grid = relicGrid();
    this.take = relic ? takeOf(this.grid, relic, slot) : null;
    this.draw();
  }

  private draw(): void {
    const { ui, grid, take } = this;
    const offers = this.offered.map((relic) => ({
      relic,
      isChosen: relic === this.relic,
      press: () => this.selJewel(relic),
    }));
    UIHelp.fillList(ui.lst_sel, OfferedRelic, offers);
    // Each entry gets the same `take`; the card compares its position to see whether it is meant.
    const slots = grid.map((slot) => ({ slot, take, press: () => this.selHaveJewel(slot) }));
    UIHelp.fillList(ui.lst_my, HeldRelic, slots);
    const filled = grid.filter(({ state }) => state === RelicSlot.filled).length;
    ui.lb_count.text = `${filled}/${grid.filter(({ state }) => state >= RelicSlot.free).length}`;
    ui.lb_tips.html = this.question();
    ui.btn_tihuan.visible = take?.mode === 'replace';
    // Stays visible without a `take` as well, so that a touch can say what is still missing.
    ui.btn_queding.visible = !ui.btn_tihuan.visible;
    ui.btn_queding.label = text(take?.mode === 'raise' ? 'shengji' : 'queding');
  }

  private question(): string {
    const { relic, take, grid } = this;
    if (!relic) return text('qingxuanzcp');
    if (!take) return text('cyymxzth');
    // Positions count from 1 and the list from 0, so this needs a grid without gaps in the order
    // of the positions: slot 3 is entry 2.
    const { jewel } = grid[take.slot - 1]!;
    // Raising names the relic that the held one turns into, not the one chosen.
    if (take.mode === 'raise') return text('xuanzcpms1', relicName(nextRelic(jewel)));
    return take.mode === 'place'
      ? text('xuanzcpms0', relicName(relic))
      : text('xuanzcpms2', relicName(jewel), relicName(relic));
  }

  private refuse(): void {
    PByongchuang.refuseCP();
    this.close();
  }

  /**
   * Without a relic or a place for it, the player is told which is missing and the window stays
   * open.
   */
  private confirm(): void {
    const { relic, take } = this;
    if (!relic || !take) {
      say(text(relic ? 'qingxzygcp' : 'qingxuanzcp'));
      return;
    }
    // For a free slot the number is left out as 0; raising and replacing name the slot they
    // change.
    PByongchuang.tihuanCP(relic, take.mode === 'place' ? 0 : take.slot);
    this.close();
    UISound.playUISound(UISound.relicChosen_56);
  }

  private showTips({ pos, jewel }: BraveJewelPosInfo): void {
    const { tips } = this;
    const row = TableMng.getTB('cangpin');
    tips.visible = true;
    tips.img_bg.skin = frameOf(jewel);
    tips.img_icon.skin = relicIcon(jewel);
    tips.lb_name.text = row.v_s(jewel, 'name');
    tips.lb_lv.text = text('dengji') + row.v_s(jewel, 'lv');
    tips.lb_text.html = row.v_s(jewel, 'ms');
    tips.lb_tale.text = row.v_s(jewel, 'gushi');
    const { lst_my, root } = this.ui;
    // The middle of the slot: `pos` counts from 1, so half a slot is taken off. In a list at 90,
    // 720 wide with six slots, slot 1 lies at 150 and slot 6 at 750.
    const middle = lst_my.x + ((pos - 0.5) * lst_my.width) / this.grid.length;
    const { width, y, edge } = TIP;
    // Centred on the slot but held 20 from both sides. On a root 900 wide, slot 1 would give -134
    // and gets 20; slot 6 would give 466 and gets 312.
    tips.pos(Math.min(Math.max(edge, middle - width / 2), root.width - width - edge), y);
  }
}
