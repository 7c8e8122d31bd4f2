import { StoryEvent12 } from './StoryEvent12';

/** Holds the story until the player skips. */
export class StoryEvent19 extends StoryEvent12 {
  override clickJump(): void {
    this.endGroup();
  }
}
