/*
 * Reverses the way that the row's character faces, in quick play as well.
 */
import { NpcEvent } from './NpcEvent';

/** A character turns around. */
export class StoryEvent4 extends NpcEvent {
  override awake(): void {
    this.getNpc(this.arr_content[0])?.actionUnit?.reverseWay();
  }

  override quickPlay(): void {
    this.logQuick();
    this.awake();
  }
}
