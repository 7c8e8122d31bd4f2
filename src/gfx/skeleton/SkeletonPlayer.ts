/*
 * Plays one skeleton animation by the clock. Creating a player asks the template for its files and
 * joins the frame loop; each frame then tries to build the pose until the files are there. From
 * then on the time since the start picks the moment that the pose shows. A finished animation
 * costs no more work until play is called again.
 */
import { clock, FrameImage, Sprite } from '../../engine';
import { frameLoop, type Moving } from '../FrameLoop';
import { Pose } from './Pose';
import type { SkeletonTemplate } from './SkeletonTemplate';

/** A skeleton that plays. It is empty until its files are there. */
export class SkeletonPlayer extends Sprite implements Moving {
  private pose: Pose | null = null;
  private animation = 0;
  private loops = true;
  /**
   * Counts from creation or play, not from the arrival of the files, so a late skeleton appears in
   * mid-movement.
   */
  private startTime = clock.now;
  /** Nothing changes any more. */
  private still = false;

  constructor(
    private readonly template: SkeletonTemplate,
    private readonly ended: () => void,
  ) {
    super();
    template.load();
    frameLoop.add(this);
  }

  get active(): boolean {
    return !this.destroyed;
  }

  /** The files that it shows. */
  get loadList(): readonly string[] {
    return this.template.loadList;
  }

  getSkeleton(): this {
    return this;
  }

  /** Plays an animation from its start; without `loop` its end stays. */
  play(animation: number, loop: boolean): void {
    this.animation = animation;
    this.loops = loop;
    this.startTime = clock.now;
    this.still = false;
  }

  move(now: number): void {
    if (this.still) return;
    this.pose ??= this.build();
    const animation = this.template.file?.animations[this.animation];
    if (!this.pose || !animation) return;
    const { length } = animation;
    const passed = now - this.startTime;
    // With a length of 200, 250 ms shows moment 50 when looping, else 200 for good. A length of 0
    // is drawn once, which also avoids a remainder by zero.
    this.still = length === 0 || (!this.loops && passed >= length);
    this.pose.take(animation, this.still ? length : passed % length);
  }

  dispose(): void {
    this.destroy();
  }

  override destroy(): void {
    // Lets the end be reported just once, however often the player is destroyed.
    if (this.destroyed) return;
    super.destroy();
    this.ended();
  }

  private build(): Pose | null {
    const { ready, file, frames } = this.template;
    if (!ready || !file) return null;
    // Children join in the order of the parts: that is the drawing order, and Pose matches
    // pictures to parts by index.
    const pictures = frames.map((frame) => {
      const picture = this.addChild(new FrameImage());
      picture.frame = frame;
      return picture;
    });
    return new Pose(file.parts, pictures);
  }
}
