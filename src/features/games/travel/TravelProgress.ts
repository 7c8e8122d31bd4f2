/*
 * Shows on a bar how much of a region is done, either at once or with a light that flies to the
 * bar and fills it step by step. The percentage last shown is kept as the start of the next gain,
 * so show should come before the first gain. Each call also takes a new number, and delayed steps
 * with an older number do nothing.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { type Label, type Node, type Point, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { TravelHelp } from './TravelHelp';

/**
 * One frame at 12 a second, about 83 ms. The flight of 7 frames takes about 583 ms.
 */
const FRAME = 1000 / 12;
const FLIGHT = 7 * FRAME;
const STEPS = 6;
const RISE = 35;
const LIGHT = 4000572;

interface Places {
  readonly lb_progress: Label;
  readonly img_progress: Node;
  readonly pl_progress: Node;
  readonly sp_effect_progress: Node;
  readonly sp_ball: Node;
  readonly sp_frame: Node;
  readonly lb_add: Label;
}

/** How much of the way is done. */
export class TravelProgress {
  private before = 0;
  /** What was begun before the last change is no longer shown. */
  private latest = 0;

  constructor(
    private readonly region: number,
    private readonly places: Places,
    private readonly after: (ms: number, call: () => void) => void,
  ) {}

  show(block: number): void {
    this.latest++;
    this.before = TravelHelp.getProgress(this.region, block);
    this.places.sp_effect_progress.visible = false;
    this.showPercent(this.before);
  }

  /** A light flies from the block, whose middle is at `from` on the stage, to the bar, which fills. */
  gain(block: number, from: Point): void {
    const { sp_effect_progress, sp_ball, sp_frame, lb_add, lb_progress } = this.places;
    // Copied, because the field is overwritten below while the delayed steps still need the old
    // value.
    const { before } = this;
    const reached = TravelHelp.getProgress(this.region, block);
    const gain = reached - before;
    this.before = reached;
    const own = ++this.latest;
    // The call still comes when its time is up, but is dropped if show or gain has run since.
    const later = (ms: number, call: () => void) => this.after(ms, () => own === this.latest && call());
    // From the stage into the space of the ball's parent, where the tween to sp_frame also takes
    // place.
    const { x, y } = sp_effect_progress.globalToLocal(from);
    sp_effect_progress.visible = sp_ball.visible = true;
    const arrive = () => {
      sp_ball.visible = false;
      sp_frame.destroyChildren();
      EffectMng.addEffect(LIGHT, sp_frame);
    };
    tweens.to(sp_ball.pos(x, y), { x: sp_frame.x, y: sp_frame.y }, FLIGHT, null, arrive, 0, true);
    lb_add.text = `+${gain}%`;
    lb_add.y = lb_progress.y;
    tweens.to(lb_add, { y: lb_progress.y - RISE }, STEPS * FRAME, null, null, 0, true);
    // Rounded down, with the last step exact: from 10 with a gain of 8 the bar shows 11, 12, 14,
    // 15, 16 and 18.
    for (let step = 1; step <= STEPS; step++)
      later(FLIGHT + step * FRAME, () => this.showPercent(before + Math.floor((gain * step) / STEPS)));
    // Three frames after the last step, show hides the effect and sets the bar to its final value.
    later(FLIGHT + (STEPS + 3) * FRAME, () => this.show(block));
  }

  /**
   * Ends the movements only; the delayed steps are in the hands of whoever supplied the after
   * function.
   */
  stop(): void {
    tweens.clearAll(this.places.sp_ball);
    tweens.clearAll(this.places.lb_add);
  }

  private showPercent(percent: number): void {
    const { lb_progress, pl_progress, img_progress } = this.places;
    lb_progress.text = GameUtil.format(Lang.v('travel', 'lb_progress'), percent);
    // The fill is 4 narrower than its frame: with a frame of 320, 50 percent gives 158.
    pl_progress.width = ((img_progress.width - 4) * percent) / 100;
    pl_progress.visible = percent > 0;
  }
}
