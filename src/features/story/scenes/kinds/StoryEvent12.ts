import { StoryEvent } from '../StoryEvent';

/** Holds the story until something outside moves it on. */
export class StoryEvent12 extends StoryEvent {
  override stop = true;

  /** Nobody moves it on a second time. */
  override beginAgain(): void {
    this.endGroup();
  }
}
