/*
 * Adds an effect to the characters' layer at the point and depth that the row gives; `preloadRes`
 * names the same first field, so both concern one effect.
 */
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { parsePoint } from '../parsePoint';
import { NpcEvent } from './NpcEvent';

/** An effect on the scene. */
export class StoryEvent32 extends NpcEvent {
  override awake(): void {
    const [effect = '', point = '', loops, depth = '0'] = this.arr_content;
    const { x, y } = parsePoint(point);
    const stays = loops === '1';
    const sprite = EffectMng.addEffect(effect, this.npcLayer, { x, y, loop: stays, stopOnLast: stays });
    // A missing or unreadable depth ends as 0 instead of NaN.
    sprite.zOrder = Number.parseInt(depth, 10) || 0;
  }

  override preloadRes(): void {
    EffectSprite.preloadRes(this.arr_content[0] ?? '');
  }
}
