import { STEventRunType } from '../STEventRunType';
import { StoryEvent } from '../StoryEvent';
import { StoryBlackCap } from '../screens/StoryBlackCap';

/** A caption on black. The story may go on while it shows. */
export class StoryEvent14 extends StoryEvent {
  override awake(): void {
    StoryBlackCap.create(this.content, null, this.getTimeLen(0));
    if (this.maopaodit.length > 1) this.runType = STEventRunType.runtowait;
  }
}
