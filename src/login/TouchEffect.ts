/*
 * Plays one ring at the pointer on every press, reusing a single sprite for all touches. `start`
 * creates the sprite and the listener; each press then moves, shrinks and shows the ring, and a
 * tween widens and fades it until it is hidden.
 */
import { use } from '../core/data/registry/helpers';
import { StageLayers } from '../core/host/StageLayers';
import { type PointerEvent, Sprite, stage, tweens } from '../engine';

const RADIUS = 34;
const DURATION = 280;

/** A small ring where the player touches the screen. */
export class TouchEffect {
  private static ring: Sprite | null = null;

  /** Follows every touch from now on. */
  static start(): void {
    // A second call would otherwise add another ring and listener.
    if (TouchEffect.ring) return;
    const ring = new Sprite();
    // The ring lies above the game and must not catch the touches itself.
    ring.mouseEnabled = false;
    ring.visible = false;
    ring.graphics.drawCircle(0, 0, RADIUS, null, '#f0ddac', 4);
    StageLayers.powerLayer.addChild(ring);
    TouchEffect.ring = ring;
    stage.on('mousedown', TouchEffect, TouchEffect.onTouch);
  }

  private static onTouch({ stageX, stageY }: PointerEvent): void {
    use('NewbieFinger')?.gInst().clickBtn();
    const ring = TouchEffect.ring;
    if (!ring) return;
    // The radius grows from about 10 (34 × 0.3) to the full 34.
    ring.pos(stageX, stageY).scale(0.3, 0.3);
    ring.alpha = 0.9;
    ring.visible = true;
    const hide = () => {
      ring.visible = false;
    };
    tweens.to(ring, { scaleX: 1, scaleY: 1, alpha: 0 }, DURATION, null, hide, 0, true);
  }
}
