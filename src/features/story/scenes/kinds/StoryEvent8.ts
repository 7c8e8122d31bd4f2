/*
 * Plays a character's action and moves his name plate along with it; quick play moves the plate in
 * no time.
 */
import { parseNumbers } from '../parsePoint';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

/** A character plays an action that lifts his name plate, such as a jump. */
export class StoryEvent8 extends NpcEvent {
  override awake(): void {
    this.play(false);
  }

  override quickPlay(): void {
    this.play(true);
  }

  override preloadRes(): void {
    const [action = '', key = ''] = this.arr_content;
    StoryMng.gInst().preloadNpcRes(key, action);
  }

  private play(atOnce: boolean): void {
    const npc = this.playAction();
    const plate = this.arr_content[3];
    if (!npc || !plate) return;
    // For example "0,-80,500,0" moves the plate to (0,-80) in 500 and calls `SetShadow(true)`;
    // without a third number the action's own time counts.
    const [x = 0, y = 0, time = this.actionTime, shadow] = parseNumbers(plate);
    npc.SetNamePos(x, y, atOnce ? 0 : time);
    if (shadow !== undefined) npc.SetShadow(shadow === 0);
  }
}
