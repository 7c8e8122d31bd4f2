/*
 * Lists rungs, each with a free and a paid side that open when the rung is reached. draw() puts
 * the rungs in order and pairs each id with its paper; the rows then ask the rungs for texts and
 * states themselves. A press on the paid button reads the state again instead of relying on what
 * was drawn, and leads to a claim, a payment or the early way.
 */
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { numberOf, textOf } from '../../ui/widgets/rows';
import { wearPaper } from '../../ui/widgets/wearPaper';
import { PageView } from '../events/PageView';
import { fillGoods } from './fillGoods';
import { RungPageUI, RungRowUI } from './RungPage.ui';
import { type Rungs, rungOrder } from './rungs';

const REACHED = '#27693c';
const OPEN = '#a62e24';

interface Row {
  readonly rungs: Rungs;
  readonly id: number;
  readonly paper: string;
}

class RungRow extends RungRowUI {
  private row: Row | null = null;
  /**
   * The goods the cells were last filled with; the cells stay in place while these are the same.
   */
  private shown = '';
  private free: readonly GoodsItem[] = [];
  private paid: readonly GoodsItem[] = [];

  constructor() {
    super();
    // The flag tells claim() the side: true for free here, false for paid in pressPaid().
    UIHelp.AddClick(this.btn_free, this, () => this.row?.rungs.claim(this.row.id, true), [], true);
    UIHelp.AddClick(this.lb_wait, this, () => this.row?.rungs.earlyFree?.(this.row.id));
    UIHelp.AddClick(this.btn_paid, this, this.pressPaid, [], true);
    UIHelp.AddClick(this.btn_choice, this, () => this.row?.rungs.choice?.choose(this.row.id), [], true);
  }

  refreshData(row: Row): void {
    // Set first, because labelOf() and the button handlers read it.
    this.row = row;
    const { rungs, id, paper } = row;
    this.lb_name.html = this.nameOf(row);
    this.lb_worth.text = textOf(rungs, id, 'worth');
    this.img_ribbon.visible = this.lb_worth.text !== '';
    wearPaper(this.img_paper, paper, this.img_ribbon.visible);
    // May replace the cells, so it runs before their marks are set.
    this.showGoods(row);
    const isReached = rungs.reached(id);
    const free = rungs.free(id);
    // A claim needs all three: rungs known, rung reached and free side ready. A known rung that
    // isn't reached shows lb_wait instead.
    this.btn_free.visible = this.img_freeRed.visible = rungs.isKnown() && isReached && free === Claim.ready;
    this.lb_wait.visible = rungs.isKnown() && !isReached;
    this.img_freeDone.visible = free === Claim.done;
    for (const cell of this.free) cell.showEff_Ylq(free === Claim.done);
    this.showPaid(row, isReached);
  }

  private nameOf({ rungs, id }: Row): string {
    const goal = numberOf(rungs, id, 'goal');
    const text = GameUtil.format(rungs.text(), goal);
    const progress = rungs.progress?.(id);
    if (progress === undefined || !rungs.isKnown()) return text;
    // Capped at the goal: with a goal of 10, progress 12 reads 10/10 in the reached colour and 7
    // reads 7/10 in the open one.
    return `${text}　${HtmlText.font(`${Math.min(progress, goal)}/${goal}`, progress >= goal ? REACHED : OPEN)}`;
  }

  private showPaid({ rungs, id }: Row, isReached: boolean): void {
    const state = rungs.paid(id);
    const { btn_paid } = this;
    const isReady = isReached && state === 'ready';
    btn_paid.visible = rungs.isKnown() && state !== 'taken';
    btn_paid.label = this.labelOf(isReached, state);
    // Where no way leads on from it, it looks closed; a press says why.
    btn_paid.gray = !isReached && !rungs.earlyLabel;
    btn_paid.skin = `res/common/button/vq_smallbtn_0${isReady ? 4 : 2}.png`;
    this.img_paidRed.visible = btn_paid.visible && isReady;
    this.img_paidDone.visible = state === 'taken';
    for (const cell of this.paid) cell.showEff_Ylq(state === 'taken');
  }

  private labelOf(isReached: boolean, state: 'sale' | 'ready' | 'taken'): string {
    const { rungs, id } = this.row!;
    const product = numberOf(rungs, id, 'product');
    // The order decides: an unreached rung shows the early word even if it costs nothing, and a
    // product of 0 or less reads as free even when it is ready.
    if (!isReached && rungs.earlyLabel) return rungs.earlyLabel();
    if (product <= 0) return Lang.v('activity', 'mianfei');
    return state === 'ready' ? Lang.v('activity', 'btn_lq') : CommonHelp.PayMoneyWithSym(product);
  }

  private showGoods({ rungs, id }: Row): void {
    const free = textOf(rungs, id, 'free');
    const paid = textOf(rungs, id, 'paid');
    const hasChoice = rungs.choice?.isOn(id) ?? false;
    // Set before the early return, so the button follows isOn() even when the goods are the same.
    this.btn_choice.visible = hasChoice;
    if (`${free}|${paid}` === this.shown) return;
    this.shown = `${free}|${paid}`;
    this.free = fillGoods(this.pn_free, this.sp_free, free);
    this.paid = fillGoods(this.pn_paid, this.sp_paid, paid, hasChoice ? 1 : 0);
  }

  private pressPaid(): void {
    if (!this.row) return;
    const { rungs, id } = this.row;
    const product = numberOf(rungs, id, 'product');
    // An unreached rung takes the early way whatever its price. A reached one is claimed if it is
    // ready or has no product above 0, and only what is left is paid for.
    if (!rungs.reached(id)) rungs.early(id);
    else if (rungs.paid(id) === 'ready' || product <= 0) rungs.claim(id, false);
    else VexGlobal.Pay(product);
  }
}

/** Rungs below each other. */
export class RungPage extends PageView<RungPageUI> {
  constructor(private readonly rungs: Rungs) {
    super(RungPageUI);
  }

  override createNode(): void {
    super.createNode();
  }

  draw(): void {
    const { rungs } = this;
    const rows = rungOrder(rungs).map((id, index): Row => ({ rungs, id, paper: this.rowPaper(index) }));
    UIHelp.fillList(this.ui.lst_rungs, RungRow, rows);
  }
}
