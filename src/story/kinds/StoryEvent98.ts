import { StoryEvent } from '../StoryEvent';

/** A mark for whoever lays out stories; nothing happens there in the game. */
export class StoryEvent98 extends StoryEvent {
  override awake(): void {
    this.endGroup();
  }
}
