/*
 * Lets a character walk between the row's two points in the row's time. Quick play runs the same
 * walk with a time of 0, so that he still ends up where later rows expect him.
 */
import { ActionName } from '../../../../gfx/model/ActionName';
import { parsePoint } from '../parsePoint';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

/** A character walks. */
export class StoryEvent6 extends NpcEvent {
  override awake(): void {
    this.walk(this.getTimeLen(0));
  }

  override quickPlay(): void {
    this.logQuick();
    this.walk(0);
  }

  override preloadRes(): void {
    const [key = ''] = this.arr_content;
    for (const action of [ActionName.stand, ActionName.run]) StoryMng.gInst().preloadNpcRes(key, action);
  }

  private walk(time: number): void {
    const [key, from = '', to = ''] = this.arr_content;
    this.getNpc(key)?.WalkTo(parsePoint(from), parsePoint(to), time);
  }
}
