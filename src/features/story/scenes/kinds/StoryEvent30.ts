/*
 * Keeps the whole course of StoryEvent25, with title, hold and ending, and exchanges just the card
 * and its single picture.
 */
import type { UILayer } from '../../../../framework/UILayer';
import { StoryChaHua2 } from '../cards/StoryChaHua2';
import { StoryEvent25 } from './StoryEvent25';

/** A large illustration. */
export class StoryEvent30 extends StoryEvent25 {
  protected override get pictures(): string[] {
    return [StoryChaHua2.pictureOf(this.content)];
  }

  protected override showCard(ended: () => void): UILayer {
    return StoryChaHua2.create(this.content, ended);
  }
}
