/*
 * Hands the content and the event's time to the caption, without a callback.
 */
import { StoryEvent } from '../StoryEvent';
import { StoryBlackCap } from '../screens/StoryBlackCap';

/** A caption over the scene. */
export class StoryEvent13 extends StoryEvent {
  override awake(): void {
    StoryBlackCap.create(this.content, null, this.getTimeLen(0), true);
  }
}
