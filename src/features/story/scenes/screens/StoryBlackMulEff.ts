/*
 * Plays a list of effects over black or over the shaded scene and then leaves in one of two ways.
 * `init` reads the placing and starts a timer for each effect, every delay counting from `init`
 * and not from the effect before. Empty content still opens the screen, which is then black and
 * ends after its time.
 */
import { type Callback, runCallback } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { StoryBlackMulEffUI } from './StoryBlackMulEff.ui';
import { Ground, showGround } from './showGround';
import { TimedScreen } from './TimedScreen';

const FADE = 1000;
const ON_SCENE = 1;

enum Way {
  left = 1,
  down = 2,
}

/** Effects that start one after another; written "ground,x,y,way,step|effect_length_delay,…". */
export class StoryBlackMulEff extends TimedScreen<StoryBlackMulEffUI> {
  private constructor(
    private readonly content: string,
    ended: Callback | null,
    showTime: number,
    private readonly likexiaos: boolean,
  ) {
    super(StoryBlackMulEffUI, ended, showTime);
  }

  /** With `atOnce` the effects go in one moment, and the ground stays a little under what follows. */
  static create(content: string, ended: Callback | null, showTime: number, atOnce = false): void {
    new StoryBlackMulEff(content, ended, showTime, atOnce).open();
  }

  override init(): void {
    super.init();
    const [placing = '', effects = ''] = this.content.split('|');
    const [ground, x = 0, y = 0, way, step = 0] = placing.split(',').map(Number);
    showGround(this.ui, ground === ON_SCENE ? Ground.scene : Ground.black);
    // Empty entries are dropped before counting, so a stray comma leaves no hole in the row.
    for (const [index, entry] of effects.split(',').filter(Boolean).entries()) {
      const [id = '', , delay] = entry.split('_');
      // With a step of 50 the third effect stands 100 further left, or 100 lower for `Way.down`;
      // any other way puts them all in one place.
      const left = x - this.dw / 2 - (way === Way.left ? index * step : 0);
      const top = y - this.dh / 2 + (way === Way.down ? index * step : 0);
      this.after(Number(delay) || 0, () => {
        EffectMng.addEffect(id, this.ui.spr_eff, { x: left, y: top, loop: true, stopOnLast: true });
      });
    }
    if (this.likexiaos) this.after(this.showTime, () => this.clear());
    else this.after(this.showTime - FADE, () => this.leave(FADE));
  }

  /**
   * Calls `ended` itself and later only closes: going through `end` would tell the story a second
   * time.
   */
  private clear(): void {
    this.ui.spr_eff.destroyChildren();
    this.after(FADE, () => this.close());
    runCallback(this.ended);
  }
}
