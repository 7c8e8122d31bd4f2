import { StoryEvent } from '../StoryEvent';
import { StoryBlackPicLine } from '../screens/StoryBlackPicLine';

/** Pictures side by side, perhaps after an effect. */
export class StoryEvent23 extends StoryEvent {
  override awake(): void {
    const effect = this.maopaodit.length > 1 ? this.maopaodit.split('_').slice(1, 3).join('_') : '';
    StoryBlackPicLine.create(this.content, null, this.getTimeLen(0), effect);
  }
}
