/*
 * Moves an empty carrier sprite from one point to the other while the effect plays inside it, so
 * that a single tween is enough for the flight. Without a layer for characters nothing is built.
 */
import { Sprite, tweens } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { parsePoint } from '../parsePoint';
import { NpcEvent } from './NpcEvent';

const IN_FRONT = 10_000;

/** An effect that flies from one place to another. */
export class StoryEvent33 extends NpcEvent {
  override awake(): void {
    const [effect = '', from = '', to = '', loops, front, scale = '1'] = this.arr_content;
    const layer = this.npcLayer;
    if (!layer) return;
    const start = parsePoint(from);
    const carrier = layer.addChild(new Sprite().pos(start.x, start.y));
    if (front === '1') carrier.zOrder = IN_FRONT;
    // An unreadable scale and a scale of 0 both become 1.
    const size = Number(scale) || 1;
    const stays = loops === '1';
    EffectMng.addEffect(effect, carrier, { loop: stays, stopOnLast: stays, scaleX: size, scaleY: size });
    // The carrier goes when the flight ends, even if its effect loops.
    tweens.to(carrier, { ...parsePoint(to) }, this.getTimeLen(0), null, () => carrier.destroy());
  }

  override preloadRes(): void {
    EffectSprite.preloadRes(this.arr_content[0] ?? '');
  }
}
