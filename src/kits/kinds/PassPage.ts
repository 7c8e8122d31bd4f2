/*
 * Shows a pass as rows of free and paid goods, with buttons to claim, buy or go on. draw() reads
 * the steps and the product afresh, turns the steps into rows and hands these to the list. A
 * product above 0 means the paid side is still locked. isNew and sold outlive a draw and decide
 * whether the list scrolls; pressing a choice sets isNew through order() and then draws again.
 */
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { PageView } from '../events/PageView';
import { fillGoods } from './fillGoods';
import { PassChoiceUI, PassPageUI, PassRowUI } from './PassPage.ui';
import { firstStep, isReady, type Pass, type PassChoice, type PassStep } from './pass';

/** The tabs of several passes push the rest down. */
const CHOICES = 78;

interface Row extends PassStep {
  readonly isLocked: boolean;
  /** The word on its button, which sells the paid side; "" when it only takes what is ready. */
  readonly sells: string;
  /**
   * Called as a method of the row, so a function put here must not count on the pass being its
   * this.
   */
  press(): void;
}

class PassRow extends PassRowUI {
  private row: Row | null = null;
  /**
   * Starts as "", which no key equals because a key holds at least "|", so the first row fills its
   * cells.
   */
  private shown = '';
  /**
   * The order matches states: 0 is the free side, 1 the paid one.
   */
  private cells: readonly [free: readonly GoodsItem[], paid: readonly GoodsItem[]] = [[], []];

  constructor() {
    super();
    // Bound once; the row is looked up at the press, so a view that was given another row acts for
    // the new one.
    UIHelp.AddClick(this.btn_take, this, () => this.row?.press(), [], true);
  }

  refreshData(row: Row): void {
    this.row = row;
    const { label, states, isLocked, sells } = row;
    const calls = isReady(row);
    this.lb_step.text = label;
    this.btn_take.visible = calls || sells !== '';
    // sells wins over the claim word. PassPage sets it only when the free side is done, and press
    // then pays.
    this.btn_take.label = sells || Lang.v('activity', 'btn_lq');
    this.img_red.visible = calls;
    this.img_lock.visible = isLocked;
    this.img_gold.visible = !isLocked;
    // Comes before the marks below, since it may replace the cells they are put on.
    this.showGoods(row);
    this.cells.forEach((cells, side) => {
      for (const cell of cells) {
        cell.showEff_Klq(states[side] === Claim.ready);
        cell.showEff_Ylq(states[side] === Claim.done);
      }
    });
  }

  private showGoods({ free, paid }: Row): void {
    const goods = `${free}|${paid}`;
    if (goods === this.shown) return;
    this.shown = goods;
    this.cells = [fillGoods(this.pn_free, this.sp_free, free), fillGoods(this.pn_paid, this.sp_paid, paid)];
  }
}

/** The open one is paper like the page; red is for what can be claimed. */
const CHOICE = {
  open: { skin: 'res/common/button/vq_smallbtn_05.png', labelColors: '#b33b2b' },
  closed: { skin: 'res/common/button/vq_smallbtn_02.png', labelColors: '#f6eedb' },
};
const BUY = { main: 'res/common/button/vq_mainbtn_04.png', other: 'res/common/button/vq_mainbtn_02.png' };

class ChoiceButton extends PassChoiceUI {
  private choose: (() => void) | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.choose?.(), [], true);
  }

  refreshData({ name, isRed, isChosen, choose }: PassChoice & { isChosen: boolean; choose(): void }): void {
    this.choose = choose;
    this.btn_ok.label = name;
    Object.assign(this.btn_ok, isChosen ? CHOICE.open : CHOICE.closed);
    this.img_red.visible = isRed;
  }
}

/** The steps of a pass below each other. */
export class PassPage extends PageView<PassPageUI> {
  private isNew = true;
  /** What was for sale when the list was drawn last. */
  private sold = 0;

  constructor(private readonly pass: Pass) {
    super(PassPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, pass } = this;
    if (pass.choices) {
      // With choices the body moves from 422 to 500 and the list shrinks from 846 to 768, so its
      // lower end stays where it was.
      ui.sp_body.y += CHOICES;
      ui.lst_steps.height -= CHOICES;
    }
    ui.lst_choices.visible = pass.choices !== undefined;
    UIHelp.AddClick(ui.btn_go, this, () => pass.go?.(), [], true);
    UIHelp.AddClick(ui.btn_buy, this, () => VexGlobal.Pay(pass.product()), [], true);
  }

  /** Shown again, the list begins where there is something to do. */
  override order(): void {
    this.isNew = true;
  }

  draw(): void {
    const { ui, pass } = this;
    const steps = pass.steps();
    const product = pass.product();
    // Who buys the pass has presents waiting from its first step on.
    if (product !== this.sold) this.isNew = true;
    this.sold = product;
    ui.sp_body.visible = steps.length > 0;
    // An empty pass says so only once its data is known; a pass without isKnown counts as known.
    ui.lb_empty.visible = steps.length === 0 && (pass.isKnown?.() ?? true);
    this.showChoices();
    this.showButtons(product, steps);
    this.showProgress(steps);
    ui.lb_paid.text = Lang.v('act2307', product > 0 ? 'pass_locked' : 'pass_open');
    const rows = steps.map((step): Row => {
      // While a product is for sale, a step whose free side is done offers the sale on its own
      // button, if the pass has a word for it. Otherwise "" leaves the button to claiming.
      const sells = product > 0 && step.states[0] === Claim.done ? (pass.sellsAt?.() ?? '') : '';
      const press = sells ? () => VexGlobal.Pay(product) : pass.claim;
      return { ...step, isLocked: product > 0, sells, press };
    });
    UIHelp.fillList(ui.lst_steps, PassRow, rows);
    // isNew survives an empty list, so the scroll waits for the first draw that has steps.
    if (!this.isNew || steps.length === 0) return;
    this.isNew = false;
    ui.lst_steps.scrollTo(firstStep(steps));
  }

  /** Without a product the pass is bought already. */
  private showButtons(product: number, steps: readonly PassStep[]): void {
    const { ui, pass } = this;
    // every() is true for an empty list, so without a way btn_go stays hidden until there is a
    // locked step.
    const isWalked = steps.every(({ states }) => states[0] !== Claim.locked);
    ui.btn_go.visible = pass.go !== undefined && (pass.way !== undefined || !isWalked);
    if (pass.way) ui.btn_go.label = pass.way.text;
    ui.img_go.visible = pass.way?.isRed() ?? false;
    ui.btn_buy.visible = product > 0;
    // While something can be claimed, that is the next step.
    ui.btn_buy.skin = steps.some(isReady) ? BUY.other : BUY.main;
    ui.btn_buy.label = product > 0 ? CommonHelp.PayMoneyWithSym(product) : '';
    ui.img_bought.visible = product <= 0;
  }

  private showProgress(steps: readonly PassStep[]): void {
    const { ui, pass } = this;
    // A step counts once its free side is no longer locked: free states of ready, done and locked
    // give 2 of 3.
    const done = steps.filter(({ states }) => states[0] !== Claim.locked).length;
    ui.lb_done.text = pass.progress?.() ?? GameUtil.format(Lang.v('act2307', 'pass_steps'), done, steps.length);
    const worth = pass.worth?.() ?? '';
    ui.lb_worth.text = worth ? GameUtil.format(Lang.v('act2307', 'pass_worth'), worth) : (pass.note?.() ?? '');
  }

  private showChoices(): void {
    const { choices } = this.pass;
    if (!choices) return;
    const rows = choices.all().map((choice) => ({
      ...choice,
      isChosen: choice.id === choices.chosen(),
      choose: () => {
        choices.choose(choice.id);
        this.order();
        this.draw();
      },
    }));
    UIHelp.fillList(this.ui.lst_choices, ChoiceButton, rows);
  }
}
