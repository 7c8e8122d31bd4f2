import { GameUtil } from '../../../core/text/GameUtil';
import { clock, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import { BattleMagic } from './BattleMagic';

const FADE = 200;
const FAINT = 0.3;
const FALLING_STARS = 1;
const STAR = 30032;
const STAR_EVERY = 500;
const STAR_CYCLE = 1000;
const GROUND = 550;

/** An effect behind the units. It fades in, and stars may fall before it. */
export class BattleBgMagic extends BattleMagic {
  constructor(layer: number) {
    super();
    this.layer = layer;
    this.alpha = FAINT;
    glide(this, BattleSpeed.getTime(FADE), { alpha: [FAINT, 1] });
  }

  initEnvironment(kind: number): void {
    if (kind === FALLING_STARS) clock.loop(STAR_EVERY, this, this.addStar);
  }

  fadeOut(gone: () => void): void {
    glide(this, BattleSpeed.getTime(FADE), { alpha: [this.alpha, FAINT] }, gone);
  }

  /** Stars fall at 45 degrees to the lower left. */
  private addStar(): void {
    const [x, y] = [GameUtil.random(-600, 1200), GameUtil.random(-550, -250)];
    const size = GameUtil.random(7, 10) / 10;
    const star = EffectMng.addEffect(STAR, this, { x, y, time: STAR_CYCLE, loop: true, scaleX: size, scaleY: size });
    const end = { px: x + y - GROUND, py: GROUND };
    const time = (Math.hypot(end.px - x, end.py - y) / GameUtil.random(1000, 1500)) * 1000;
    tweens.to(star, end, BattleSpeed.getTime(time), null, () => star.dispose());
  }
}
