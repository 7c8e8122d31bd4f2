/*
 * Draws the three seats of the hall, the bar of star boxes and the sum of stars. SeatHall builds
 * its units and the bar once, and refresh() then has them read the store again, so a change of
 * holder or stars shows after the next refresh. A unit remembers its figure and its glow, and
 * replaces them just when they differ from what is wanted. Taps ask for the holder at that moment
 * rather than using what was last drawn.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { StepBar } from '../../../ui/widgets/StepBar';
import { starRow } from '../../../ui/widgets/starRow';
import { SJQunYingDianTZ } from './SJQunYingDianTZ';
import { SJShouWeiAwardShow } from './SJShouWeiAwardShow';
import { type SaijiShilianMainUI, SJQunYingDianUnitUI } from './trial.ui';
import { allStars, holderOf, MOST_STARS, SEATS, sayTrial, starChests, starsOn, titleOf } from './trialRows';

const OPEN_SEAT = 30168;
const BAR = 660;
/** Where the feet of the holders stand, and how large they are. */
const PLACES = [
  { x: 450, y: 730, size: 0.5 },
  { x: 172, y: 890, size: 0.47 },
  { x: 728, y: 890, size: 0.47 },
] as const;
/**
 * Where the feet are inside a unit; it is taken off the place in the hall. The first seat's unit
 * thus goes to x 450 - 125 = 325 and y 730 - 320 = 410.
 */
const FEET = { x: 125, y: 320 };

/** A seat of the hall with its holder; a tap challenges him. */
class SJQunYingDianUnit extends SJQunYingDianUnitUI {
  /**
   * Model that stands there now; 0 for nobody.
   */
  private model = 0;
  private effect: EffectSprite | null = null;

  constructor(
    private readonly seat: number,
    private readonly figure: number,
  ) {
    super();
    UIHelp.AddClick(this.btn_seat, this, () => {
      if (holderOf(seat)) SJQunYingDianTZ.create(seat);
      else say(`${titleOf(seat)}${sayTrial('empty')}`);
    });
  }

  update(): void {
    const { seat } = this;
    const holder = holderOf(seat);
    const stars = starsOn(seat);
    this.lb_title.text = titleOf(seat);
    this.lb_name.text = holder?.name ?? '虚位以待';
    this.lb_name.color = GameColor.getColorScene(holder?.quality ?? 1);
    this.img_nobody.visible = holder === null;
    starRow(this.sp_stars, stars, MOST_STARS);
    this.stand(holder?.model ?? 0);
    // Glows for a seat held by somebody else on which the player has fewer than MOST_STARS stars.
    // With 4 stars it glows, with 5 it stops; an empty seat and the player's own stay dark.
    this.glow(holder !== null && holder.rid !== PBrole.getRid() && stars < MOST_STARS);
  }

  private stand(model: number): void {
    // Without this a refresh would build the same skeleton again each time.
    if (model === this.model) return;
    this.model = model;
    // The old figure goes first, also when model is 0, so a seat that has lost its holder is left
    // empty.
    this.sp_model.destroyChildren();
    if (model) SkeletonMng.addXiaKeZS(model, this.sp_model, 0, 0, this.figure);
  }

  /** The seat is still to be won. */
  private glow(isOn: boolean): void {
    // The effect field is itself the record of on and off, so a repeated call neither stacks a
    // second loop nor restarts the running one.
    if (isOn === (this.effect !== null)) return;
    EffectMng.removeEffect(this.effect);
    this.effect = isOn ? EffectMng.addEffect(OPEN_SEAT, this.sp_eff, { loop: true }) : null;
  }
}

/** Three seats behind the stages, and the boxes that stars open. */
export class SeatHall {
  private readonly seats: readonly SJQunYingDianUnit[];
  private readonly bar: StepBar;

  constructor(private readonly ui: SaijiShilianMainUI) {
    this.seats = SEATS.map((seat, index) => {
      // Seats and places are matched by index, so a further entry in SEATS needs one in PLACES
      // too; the exclamation mark keeps the compiler from noticing a gap.
      const { x, y, size } = PLACES[index]!;
      const unit = ui.sp_seats.addChild(new SJQunYingDianUnit(seat, size));
      unit.pos(x - FEET.x, y - FEET.y);
      return unit;
    });
    this.bar = ui.sp_bar.addChild(new StepBar(BAR, starChests()));
    UIHelp.AddClick(ui.btn_award, this, SJShouWeiAwardShow.create, [], true);
  }

  refresh(): void {
    for (const seat of this.seats) seat.update();
    this.bar.update();
    this.ui.lb_stars.text = String(allStars());
  }
}
