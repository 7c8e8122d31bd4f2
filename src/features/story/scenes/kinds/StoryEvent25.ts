/*
 * Shows a card while the host's title is hidden, and holds the story until the card reports its
 * end. Subclasses exchange the card through `pictures` and showCard(); preloading, title and
 * ending stay here.
 */
import { loader } from '../../../../engine';
import type { UILayer } from '../../../../framework/UILayer';
import { StoryChaHua } from '../cards/StoryChaHua';
import { StoryEvent } from '../StoryEvent';
import { showTitle } from './tellHost';

/** An illustration card. */
export class StoryEvent25 extends StoryEvent {
  override stop = true;

  override preloadRes(): void {
    loader.load(this.pictures);
  }

  override awake(): void {
    showTitle(false);
    this.box = this.showCard(() => {
      showTitle(true);
      this.endByView();
    });
  }

  protected get pictures(): string[] {
    return StoryChaHua.picturesOf(this.content);
  }

  protected showCard(ended: () => void): UILayer {
    return StoryChaHua.create(this.content, ended);
  }
}
