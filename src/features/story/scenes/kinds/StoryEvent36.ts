import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

/** Removes an effect that an earlier row has put over the view. */
export class StoryEvent36 extends StoryEvent {
  override awake(): void {
    StoryMng.gInst().deleteCtrlEff(this.content);
  }

  override quickPlay(): void {
    this.awake();
  }
}
