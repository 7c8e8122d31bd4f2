/*
 * Plays a looping effect around the middle of the current layer's scene and hands it to StoryMng,
 * which keeps it beyond this row. Quick play does the same in full, because later rows may still
 * count on the effect.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { parsePoint } from '../parsePoint';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

/** An effect over the whole view, which stays until a later row removes it. */
export class StoryEvent35 extends StoryEvent {
  override awake(): void {
    const scene = UILayerMng.gInst().gCLayer()?.scene;
    if (!scene) return;
    const [effect = '', point = ''] = this.arr_content;
    const offset = parsePoint(point);
    // The row's point is an offset from the centre: on a width of 900, an x of -100 gives 350.
    const x = ScreenInfo.width / 2 + offset.x;
    const y = ScreenInfo.height / 2 + offset.y;
    StoryMng.gInst().addCtrlEff(effect, EffectMng.addEffect(effect, scene, { x, y, loop: true, stopOnLast: true }));
  }

  override quickPlay(): void {
    this.awake();
  }

  override preloadRes(): void {
    EffectSprite.preloadRes(this.arr_content[0] ?? '');
  }
}
