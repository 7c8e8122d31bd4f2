import { StoryEvent } from '../StoryEvent';
import { StoryBlackPic } from '../screens/StoryBlackPic';
import { showTitle } from './tellHost';

/** Pictures on black. The host begins such a story without its title. */
export class StoryEvent22 extends StoryEvent {
  override awake(): void {
    StoryBlackPic.create(this.content, () => showTitle(true), this.getTimeLen(0));
  }
}
