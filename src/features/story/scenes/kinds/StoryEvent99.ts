import { StoryConst } from '../../../../defs/StoryConst';
import { StoryEvent } from '../StoryEvent';
import { tellHost } from './tellHost';

/** The host hides its controls while the story moves the camera, or shows them again. */
export class StoryEvent99 extends StoryEvent {
  override awake(): void {
    this.lock(false);
  }

  override quickPlay(): void {
    this.lock(true);
  }

  private lock(atOnce: boolean): void {
    tellHost(StoryConst.lockrole, this.arr_content[0] === '1', atOnce);
  }
}
