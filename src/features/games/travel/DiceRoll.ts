/*
 * Animates a single die through waiting, rolling and showing its face. `hop` repeats itself until
 * `lie` stops it and puts the die back, and `start` plays the roll as a chain of timed steps and
 * calls `done` at the end. `start` doesn't end a hop, so `lie` has to come first. The timers
 * belong to the owner, who passes them in as `after`.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { UISound } from '../../../core/host/UISound';
import { type Image, type Node, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../gfx/effect/EffectSprite';

const ROLLING = 4000119;
const SHINE = 4000120;
/**
 * Milliseconds of one frame at 12 frames a second, about 83.
 */
const FRAME = 1000 / 12;
const LENGTH = 14 * FRAME;
const HOP = { height: 34, ms: 190 };
/** Row of table `const` with the speed of the dice in percent. */
const SPEED = 1100;

interface Places {
  readonly sp_effect: Node;
  readonly sp_effect_bg: Node;
  readonly sp_roll: Node;
  readonly sp_roll_bg: Node;
  readonly img_roll: Image;
  readonly img_die: Image;
}

export const dicePicture = (face: number): string => `res/travel/bg_sz_${face}.png`;

/** The die rolls in its bowl, shows its face and lies still. */
export class DiceRoll {
  /** Where the die lies, while it hops. */
  private rest: number | null = null;
  /**
   * Durations are multiplied by this, so 150 in the table makes the roll last half as long again.
   * A 0 counts as 1. The hop isn't scaled.
   */
  private readonly scale = ConstHelp.getConstNumber(SPEED) / 100 || 1;

  constructor(
    private readonly places: Places,
    private readonly after: (ms: number, call: () => void) => void,
  ) {
    for (const effect of [ROLLING, SHINE]) EffectSprite.preloadRes(effect);
  }

  /** The die hops in its bowl until the server has answered, however long that takes. */
  hop(): void {
    const { img_die } = this.places;
    // Only the first hop notes the height: if `hop` is called again while the die is in the air,
    // its position then must not become the new resting place.
    this.rest ??= img_die.y;
    const { rest } = this;
    tweens.to(img_die, { y: rest - HOP.height }, HOP.ms, null, () =>
      tweens.to(img_die, { y: rest }, HOP.ms, null, () => this.hop()),
    );
  }

  lie(): void {
    if (this.rest === null) return;
    const { img_die } = this.places;
    // Clearing comes before the reset, since a running tween would move the die again and its end
    // would start the next hop.
    tweens.clearAll(img_die);
    img_die.y = this.rest;
    this.rest = null;
  }

  start(face: number, done: () => void): void {
    const { places, scale } = this;
    const { sp_effect, sp_effect_bg, sp_roll, sp_roll_bg, img_roll, img_die } = places;
    // Counts in frames from the start of the roll: at scale 1, 4 frames are about 333 ms, 10 are
    // 833 and 20 are 1667.
    const later = (frames: number, call: () => void) => this.after(frames * FRAME * scale, call);
    const show = (parent: Node, effect: number) => {
      parent.destroyChildren();
      EffectMng.addEffect(effect, parent, { time: LENGTH * scale });
    };
    UISound.playUISound(UISound.tzsz_29);
    sp_effect.visible = sp_effect_bg.visible = true;
    img_die.visible = img_roll.visible = false;
    show(sp_roll, ROLLING);
    later(4, () => show(sp_roll_bg, SHINE));
    // The face replaces the rolling effect while the shine still plays; `img_die` gets the same
    // picture now but stays hidden until frame 20.
    later(10, () => {
      sp_roll.destroyChildren();
      img_roll.skin = img_die.skin = dicePicture(face);
      img_roll.visible = true;
    });
    later(20, () => {
      sp_effect.visible = sp_effect_bg.visible = false;
      img_die.visible = true;
    });
    // Leaves the face in view for 300 ms before the owner goes on, so `done` comes after about
    // 1967 ms at scale 1.
    this.after((20 * FRAME + 300) * scale, done);
  }
}
