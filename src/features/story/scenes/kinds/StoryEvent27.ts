import { StoryEvent } from '../StoryEvent';
import { changeMap } from './StoryEvent18';

/** The map changes by itself. */
export class StoryEvent27 extends StoryEvent {
  override stop = true;

  override awake(): void {
    changeMap(this.content);
    this.endGroup();
  }

  override quickPlay(): void {
    changeMap(this.content);
  }
}
