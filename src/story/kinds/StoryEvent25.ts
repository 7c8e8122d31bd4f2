/*
 * Hides the title while a card shows and restores it before the event ends. Subclasses can
 * override showCard, but must call `ended`, or the story stays here.
 */
import { StoryChaHua } from '../cards/StoryChaHua';
import { StoryEvent } from '../StoryEvent';
import { showTitle } from './tellHost';

/** An illustration card. */
export class StoryEvent25 extends StoryEvent {
  override stop = true;

  override awake(): void {
    showTitle(false);
    this.showCard(() => {
      showTitle(true);
      this.endByView();
    });
  }

  protected showCard(ended: () => void): void {
    StoryChaHua.create(this.content, ended);
  }
}
