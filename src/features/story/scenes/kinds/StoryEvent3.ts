/*
 * Starts a character's action and, if the content names two points, moves him between them during
 * the same time. Quick play passes 0, which puts him straight at the goal.
 */
import { parsePoint } from '../parsePoint';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

/** A character plays an action, and may slide to another place meanwhile. */
export class StoryEvent3 extends NpcEvent {
  override awake(): void {
    this.play(this.actionTime);
  }

  override quickPlay(): void {
    this.play(0);
  }

  override preloadRes(): void {
    const [action = '', key = ''] = this.arr_content;
    StoryMng.gInst().preloadNpcRes(key, action);
  }

  private play(slideTime: number): void {
    const npc = this.playAction();
    // The first three entries are read by playAction().
    const [, , , from, to, shadow] = this.arr_content;
    if (npc && from && to) {
      const goal = parsePoint(to);
      npc.SetPos(slideTime > 0 ? parsePoint(from) : goal);
      if (slideTime > 0) npc.TweenTo({ ...goal }, slideTime);
    }
    // "0" passes true and any other value false; without a sixth entry the shadow stays as it is.
    if (shadow !== undefined) npc?.SetShadow(shadow === '0');
  }
}
