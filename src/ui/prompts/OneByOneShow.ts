/*
 * Hides all cells at the start and sets a timer for each, which shows it and lets it bounce. If
 * the parent is a panel whose content doesn't fit, further timers scroll it line by line. All
 * timers belong to the instance, so `clickEnd` and `dispose` can clear them in one call. `endtime`
 * decides whether a touch finishes the show or finds it finished.
 */
import { clock, type Node, Panel, tweens } from '../../engine';
import { TweenRunner } from '../../gfx/tween/TweenRunner';

/** What can be revealed: an item cell. */
export interface RevealedCell {
  readonly body: Node;
  ResetPosToCenter(): void;
  Visible(visible: boolean): void;
  GetH(): number;
}

/** Reveals item cells one after another; a long list scrolls along. */
export class OneByOneShow {
  private static readonly slotT = 1000 / 12;

  isdelete = false;
  private readonly rootPn: Panel | null;
  private endtime: number;

  private constructor(
    private rootSpr: Node | null,
    private items: readonly RevealedCell[],
    private readonly maxLineNum: number,
    private readonly spaceY: number,
    delay: number,
  ) {
    this.rootPn = rootSpr instanceof Panel ? rootSpr : null;
    // Hidden cells would not count, and jumping ones would change it.
    if (this.rootPn) this.rootPn.contentHeight = this.overflow + this.rootPn.height;
    const { slotT } = OneByOneShow;
    for (const [index, cell] of items.entries()) {
      cell.ResetPosToCenter();
      cell.Visible(false);
      clock.once(delay + index * 2 * slotT, this, this.reveal, [cell]);
    }
    // The last cell starts two slots after the one before it and bounces for four: three cells
    // with a delay of 500 take 500 + 8 slots, about 1167 ms.
    this.endtime = clock.now + delay + (Math.max(0, items.length - 1) * 2 + 4) * slotT;
    this.scrollAlong(delay);
  }

  static append(
    parent: Node,
    cells: readonly RevealedCell[],
    perLine: number,
    spaceY: number,
    delay = 0,
  ): OneByOneShow {
    return new OneByOneShow(parent, cells, perLine, spaceY, delay);
  }

  /** Shows everything at once; answers whether that was so already. */
  clickEnd(): boolean {
    if (clock.now >= this.endtime) return true;
    this.endtime = clock.now;
    // Pending scrolls go too, and the running one is stopped below; otherwise they would move the
    // list away from its end again.
    clock.clearAll(this);
    for (const cell of this.items) cell.Visible(true);
    if (this.rootPn && this.overflow > 1) {
      tweens.clearAll(this.rootPn);
      this.rootPn.scrollY = this.overflow;
    }
    return false;
  }

  dispose(): void {
    clock.clearAll(this);
    this.isdelete = true;
    this.rootSpr = null;
    this.items = [];
  }

  private get overflow(): number {
    return this.rootPn?.maxScrollY ?? 0;
  }

  private reveal(cell: RevealedCell): void {
    // The parent may be destroyed without a call of `dispose`; the next cell due then ends the
    // whole show.
    if (!this.rootSpr || this.rootSpr.destroyed) {
      this.dispose();
      return;
    }
    cell.Visible(true);
    const { body } = cell;
    const steps = [1, 1.2, 1.025, 0.85, 1];
    // The factors apply to the scale the cell already has: one at 0.8 swells to 0.96 and ends at
    // 0.8 again.
    const scaleX = steps.map((step) => step * body.scaleX);
    const scaleY = steps.map((step) => step * body.scaleY);
    TweenRunner.to(body, 4 * OneByOneShow.slotT, { scaleX, scaleY, alpha: [0.5, 1] });
  }

  /** Each line that does not fit comes into sight with its first cell. */
  private scrollAlong(delay: number): void {
    const panel = this.rootPn;
    const [first] = this.items;
    if (!panel || !first || this.overflow <= 1) return;
    const step = first.GetH() + this.spaceY;
    const lines = Math.ceil(this.items.length / this.maxLineNum);
    const fitting = Math.floor((panel.height + this.spaceY) / step);
    const { slotT } = OneByOneShow;
    for (let line = fitting; line < lines; line++) {
      // Counted back from the end, so the last line always lands on `overflow`. With a step of
      // 174, five lines, two of them fitting, and an overflow of 502, the targets are 154, 328 and
      // 502.
      const target = this.overflow - (lines - 1 - line) * step;
      const scroll = () => tweens.to(panel, { scrollY: target }, 2 * slotT);
      clock.once(delay + this.maxLineNum * line * 2 * slotT, this, scroll);
    }
  }
}
