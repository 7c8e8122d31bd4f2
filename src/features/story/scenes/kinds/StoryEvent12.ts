import { StoryEvent } from '../StoryEvent';

/** Holds the story until something outside moves it on. */
export class StoryEvent12 extends StoryEvent {
  override stop = true;
}
