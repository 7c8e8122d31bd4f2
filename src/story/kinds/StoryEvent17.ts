/*
 * Hands over to a letter card whose callback ends the event; pointOut runs right after the card is
 * created.
 */
import { StoryLetter } from '../cards/StoryLetter';
import { StoryEvent } from '../StoryEvent';
import { pointOut } from './tellHost';

/** A letter to open and read. */
export class StoryEvent17 extends StoryEvent {
  override stop = true;

  override awake(): void {
    StoryLetter.create(this.content, () => this.endByView(), Number(this.tbid));
    pointOut(this);
  }
}
