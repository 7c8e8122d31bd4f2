/*
 * Loads the letter's pictures ahead, then opens the letter. The event stops the story, and the
 * letter's callback ends it through endByView().
 */
import { loader } from '../../../../engine';
import { StoryLetter } from '../cards/StoryLetter';
import { StoryEvent } from '../StoryEvent';
import { pointOut } from './tellHost';

/** A letter to open and read. */
export class StoryEvent17 extends StoryEvent {
  override stop = true;

  override preloadRes(): void {
    loader.load(StoryLetter.picturesOf(this.content));
  }

  override awake(): void {
    StoryLetter.create(this.content, () => this.endByView(), Number(this.tbid));
    pointOut(this);
  }
}
