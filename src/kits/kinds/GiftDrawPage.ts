/*
 * Lays out the gifts of a draw as a grid and lets a light run over those still left until it stops
 * on the one that was won. A touch goes through tryDraw() to gifts.draw, its answer starts play(),
 * and step() then calls itself by timer until the light is there. The finish field marks a run
 * under way: while it is set, draw() leaves the cells as they are and tryDraw() does nothing.
 * Calling it ends the run at once, on whatever step it stands, as hide() and dispose() do.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { PageView } from '../events/PageView';
import { GiftCellUI, GiftDrawPageUI } from './GiftDrawPage.ui';
import { type GiftDraw, hasAllGifts } from './giftDraw';

const ACROSS = 4;
const CELL = { x: 200, y: 182 };
const FAST = 100;
const SLOW = 200;
const FAST_LAPS = 2;
const WON = 4_001_160;
const FADED = 0.5;

class GiftCell extends GiftCellUI {
  constructor(
    readonly no: number,
    item: string,
    ground: string,
  ) {
    super();
    this.img_ground.skin = ground;
    GoodsItem.of(this.box_cell).UpdateByStr(item);
  }

  /**
   * Fades the goods alone, so the stamp over them stays at full strength.
   */
  set isWon(value: boolean) {
    this.img_won.visible = value;
    this.sp_goods.alpha = value ? FADED : 1;
  }
}

/** Twelve gifts, each of which is drawn once, and a great one for all of them. */
export class GiftDrawPage extends PageView<GiftDrawPageUI> {
  private cells: readonly GiftCell[] = [];
  private best!: GoodsItem;
  /** The gifts among which the light runs: those that hadn't come before the draw. */
  private open: readonly GiftCell[] = [];
  private finish: (() => void) | null = null;
  private timer = 0;

  constructor(private readonly gifts: GiftDraw) {
    super(GiftDrawPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, gifts, window } = this;
    this.setStage(ui.img_stage, 'stage_afloat');
    this.cells = gifts.gifts().map(({ no, item }, index) => {
      const cell = ui.sp_gifts.addChild(new GiftCell(no, item, window.art('thing_carrier_180x172.png')));
      // Index 5 falls in column 1 of row 1, so its cell stands at 200, 182.
      return cell.pos((index % ACROSS) * CELL.x, Math.floor(index / ACROSS) * CELL.y);
    });
    this.best = GoodsItem.of(ui.box_best);
    this.best.UpdateByStr(gifts.best().item);
    ui.lb_best.text = Lang.v('act2307', 'allgifts');
    ui.btn_draw.label = Lang.v('act2306', 'btn_chou');
    UIHelp.AddClick(ui.btn_draw, this, this.tryDraw, [], true);
    UIHelp.AddClick(ui.btn_best, this, gifts.takeBest);
    this.hear(gifts.answer, () => this.play());
  }

  draw(): void {
    const { ui, gifts } = this;
    const all = gifts.gifts();
    const hasAll = hasAllGifts(gifts);
    const { isTaken } = gifts.best();
    const canDraw = gifts.draws() > 0 && !hasAll;
    // During a run the cells keep their old look, or the won gift would be stamped before the
    // light got there. The open list must stay too, because step() walks it by place.
    if (!this.finish) {
      this.cells.forEach((cell, index) => {
        cell.isWon = all[index]?.isWon ?? false;
      });
      this.open = this.cells.filter((_, index) => !all[index]?.isWon);
    }
    ui.lb_draws.text = hasAll ? Lang.v('act2306', 'lb_allhas') : `${Lang.v('act2306', 'lb_count')}${gifts.draws()}`;
    ui.btn_draw.gray = !canDraw;
    ui.img_red.visible = canDraw;
    const waits = hasAll && !isTaken;
    ui.btn_best.visible = ui.img_bestred.visible = waits;
    this.best.showEff_Klq(waits);
    this.best.showEff_Ylq(isTaken);
  }

  override hide(): void {
    super.hide();
    this.finish?.();
  }

  override dispose(): void {
    // Comes before super.dispose(), since finish() still works on the cells and gives back its
    // hold on the window.
    this.finish?.();
    super.dispose();
  }

  private tryDraw(): void {
    const { gifts } = this;
    if (this.finish) return;
    if (hasAllGifts(gifts)) say(Lang.v('act2306', 'lb_allhas'));
    else if (gifts.draws() > 0) this.window.once(gifts.draw);
    else say(Lang.v('act2306', 'btn_gift'));
  }

  // ---- the light ----

  private play(): void {
    // Searches the gifts that were open before the draw; a number that isn't among them starts no
    // run.
    const won = this.open.find(({ no }) => no === this.gifts.won());
    if (!won) return;
    const release = this.window.hold(true);
    this.finish = () => {
      // Cleared first, so that a hide() or draw() set off by the lines below finds no run under
      // way.
      this.finish = null;
      this.deleteBaseTimer(this.timer);
      this.light(null);
      this.showWon(won);
      release();
    };
    // A single gift left needs no run and is shown at once.
    if (this.open.length > 1) this.step(0, 0, won);
    else this.finish();
  }

  /** Two quick laps over the gifts that are left, then slowly to the one that was won. */
  private step(lap: number, place: number, won: GiftCell): void {
    const cell = this.open[place]!;
    this.light(cell);
    // With five gifts left and the third one won, ten steps of 100 ms and three of 200 ms make
    // 1600 ms.
    this.timer = this.after(lap < FAST_LAPS ? FAST : SLOW, () => {
      if (lap >= FAST_LAPS && cell === won) this.finish?.();
      else if (place + 1 < this.open.length) this.step(lap, place + 1, won);
      else this.step(lap + 1, 0, won);
    });
  }

  private light(lit: GiftCell | null): void {
    for (const cell of this.cells) cell.img_light.visible = cell === lit;
  }

  private showWon(cell: GiftCell): void {
    // The end of a run can also come from hide() or dispose(); without a scene there is no stamp,
    // effect or flying goods.
    if (!this.scene) return;
    cell.isWon = true;
    EffectMng.addEffect(WON, cell, { x: cell.width / 2, y: cell.height / 2 });
    const gift = this.gifts.gifts().find(({ no }) => no === cell.no);
    if (gift) UIOpen.GoodsFlyOneShowAll?.([ItemCreateHelp.createItemByString(gift.item)]);
  }
}
