/*
 * Shows the gifts for activity while the draw is waiting, and the draw itself otherwise. `draw`
 * refreshes from the store, but while the reels turn it leaves prize, ticket, digits and countdown
 * alone. A roll begins when 5992 is heard: `roll` sets `isRolling`, the reel that takes longest
 * calls `rest`, and that draws the rest of the page. The server is also told when the page is
 * entered and left, with `isHere` keeping the two in pairs.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ServerTime } from '../../../core/time/ServerTime';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PageView } from '../../../kits/events/PageView';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { StepBar } from '../../../ui/widgets/StepBar';
import {
  activeGifts,
  DrawState,
  drawState,
  hasTicket,
  lastWin,
  nextPrize,
  prizeIds,
  prizeOf,
  prizeText,
  reels,
} from './lottery';
import { NumberPageUI } from './NumberPage.ui';
import { PBact231123 as store } from './PBact231123';
import { PrizeBoard } from './PrizeBoard';
import { Reel } from './Reel';

const PITCH = 109;
/** One button stands in the middle, two beside each other; so does one line on its band. */
const PREVIEW = { alone: 310, beside: 150 };
const OWN = { alone: 780, above: 758 };
const GIFTS = 660;
/** The reel on the right turns least. */
const TURNS = 2;
const LAST_DAY = 6;
/** Behind the prize that is drawn. */
const LIGHTS = [4_001_329, 4_001_330];
/** The prize floats up and down. */
const FLOAT = { far: 30, takes: 1500 };

/** Presents for the active by day, and the draw of their tickets in the evening. */
export class NumberPage extends PageView<NumberPageUI> {
  private reels: readonly Reel[] = [];
  private gifts!: StepBar;
  private prize!: GoodsItem;
  private isRolling = false;
  private isHere = false;

  constructor() {
    super(NumberPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setStage(ui.img_stage);
    this.reels = reels().map((_, index) => ui.sp_reels.addChild(new Reel()).pos(index * PITCH, 0));
    this.gifts = ui.sp_gifts.addChild(new StepBar(GIFTS, activeGifts));
    this.prize = GoodsItem.of(ui.box_prize);
    UIHelp.AddClick(ui.btn_preview, this, this.preview, [], true);
    UIHelp.AddClick(ui.btn_go, this, () => UIOpen.TaskDailyShow?.(), [], true);
    this.hear(5992, () => this.roll());
    for (const light of LIGHTS) EffectMng.addEffect(light, ui.sp_light, { loop: true });
    this.float(-FLOAT.far);
  }

  private float(far: number): void {
    const { sp_prize } = this.ui;
    // Each tween ends by starting the next with the sign turned. The first goes 30 up from where
    // the layout put the prize, the second 30 back, so the place does not drift.
    tweens.to(sp_prize, { y: sp_prize.y + far }, FLOAT.takes, null, () => this.float(-far));
  }

  override askServer(): void {
    this.isHere = true;
    store.reqDJEnter();
  }

  override hide(): void {
    super.hide();
    // `dispose` calls `hide` as well, so the flag keeps the exit from being sent twice or without
    // an entry.
    if (this.isHere) store.reqDJExit();
    this.isHere = false;
  }

  override dispose(): void {
    this.hide();
    super.dispose();
  }

  draw(): void {
    const { ui, window } = this;
    const isDay = drawState() === DrawState.waiting;
    ui.sp_day.visible = isDay;
    ui.sp_draw.visible = !isDay;
    ui.btn_go.visible = isDay;
    ui.btn_preview.x = isDay ? PREVIEW.beside : PREVIEW.alone;
    ui.lb_text.text = window.text(hasTicket() ? 'lb_djtip4' : 'lb_djtip0');
    ui.lb_points.text = window.text('points', store.info?.activePoint ?? 0);
    this.gifts.update();
    // The next prize, and what one has won, are told when the reels stand still.
    if (this.isRolling) return;
    this.showPrize();
    this.showTicket();
    reels().forEach((digit, index) => {
      this.reels[index]!.show(digit);
    });
    this.updateTime();
  }

  private showPrize(): void {
    const { ui } = this;
    const id = nextPrize();
    this.prize.UpdateByStr(prizeText(id, 'reward').split(',')[0]!);
    ui.lb_prize.text = prizeText(id, 'name');
    ui.lb_about.html = prizeText(id, 'miaoshu');
  }

  private showTicket(): void {
    const { ui, window } = this;
    const number = store.info?.number ?? 0;
    const isOver = drawState() === DrawState.over;
    // Once there is a last win, the ticket's number is shown, or a text in its place; before that
    // only a hint, chosen by whether the player has a ticket.
    if (lastWin()) ui.lb_own.text = window.text('ticket', hasTicket() ? number : window.text('lb_wu'));
    else ui.lb_own.text = window.text(hasTicket() ? 'lb_fqjx' : 'lb_nofq');
    // 0 stands for no prize, and a ticket without one gets a text of its own when the draw is
    // over.
    const won = isOver && hasTicket() ? prizeOf(number) : 0;
    const prize = won ? prizeText(won, 'name') : window.text('lb_cyj');
    ui.lb_result.text = isOver && hasTicket() ? window.text('lb_zhongjiang') + prize : '';
    ui.lb_own.y = ui.lb_result.text ? OWN.above : OWN.alone;
  }

  override updateTime(): void {
    const { ui, window } = this;
    // `rest` draws again, and so catches up on the countdown that is left alone here during a
    // roll.
    if (!this.scene || this.isRolling) return;
    // Clamped, so a time already past counts as 0 and not as a negative wait.
    const left = Math.max(0, (store.info?.nextTime ?? 0) - ServerTime.GetServerTimeSec());
    const isOver = drawState() === DrawState.over;
    const over = (store.info?.actDay ?? 0) > LAST_DAY ? 'draws_end' : 'draws_today';
    ui.lb_wait.text = isOver ? window.text(over) : window.text('draws_in', left);
  }

  private preview(): void {
    if (drawState() !== DrawState.waiting) {
      PrizeBoard.create();
      return;
    }
    PrizeGroups.create(prizeIds().map((id) => ({ name: prizeText(id, 'name'), rewards: prizeText(id, 'reward') })));
  }

  /** Only the reels that have a digit turn; the one on the left takes longest and ends it. */
  private roll(): void {
    const digits = reels();
    const first = digits.findIndex((digit) => digit !== null);
    // Without a digit no reel would turn and nothing would call `rest`, so `isRolling` must stay
    // false.
    if (first < 0) return;
    this.isRolling = true;
    this.ui.lb_wait.text = this.window.text('drawing');
    digits.forEach((digit, index) => {
      if (digit === null) return;
      const done = index === first ? () => this.rest() : () => {};
      // With four digits and the first missing, the reels at 1, 2 and 3 get 4, 3 and 2 turns; the
      // one at 1 ends last, and it alone calls `rest`.
      this.reels[index]!.roll(this, digit, TURNS + digits.length - 1 - index, done);
    });
  }

  private rest(): void {
    // Cleared first, since `draw` would otherwise stop halfway.
    this.isRolling = false;
    this.draw();
  }
}
