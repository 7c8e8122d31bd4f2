import { Image } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { JiangHuHelp } from '../JiangHuHelp';

/** A city on a small map, with an effect while it is locked or fought over. */
export class JiangHuMinMapCity extends Image {
  private effId = 0;
  private eff: EffectSprite | null = null;

  constructor(
    readonly cityId: number,
    /** Sets picture and size. */
    private readonly draw: (image: Image, cityId: number) => void,
  ) {
    super();
    this.anchorX = this.anchorY = 0.5;
    this.update();
  }

  update(): void {
    this.draw(this, this.cityId);
    const effect = JiangHuHelp.getCityMinEffeId(this.cityId);
    if (effect === this.effId) return;
    EffectMng.removeEffect(this.eff);
    this.effId = effect;
    const [x, y] = [Math.trunc(this.width / 2), Math.trunc(this.height / 2)];
    this.eff = effect > 0 ? EffectMng.addEffect(effect, this, x, y, 0, true) : null;
  }
}
