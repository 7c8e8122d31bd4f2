import { StoryEvent } from '../StoryEvent';
import { StoryAside } from '../screens/StoryAside';
import { showTitle } from './tellHost';

/** Narration over the scene; the host's title makes room. */
export class StoryEvent15 extends StoryEvent {
  override awake(): void {
    showTitle(false);
    StoryAside.create(this.content, () => showTitle(true), this.getTimeLen(0));
  }
}
