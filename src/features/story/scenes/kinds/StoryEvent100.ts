import { StoryConst } from '../../../../defs/StoryConst';
import { StoryEvent } from '../StoryEvent';
import { tellHost } from './tellHost';

/** The campaign on the hexagonal map lets an event of its own follow. */
export class StoryEvent100 extends StoryEvent {
  override awake(): void {
    tellHost(StoryConst.zhanyifbeff, this.content);
  }

  override quickPlay(): void {
    this.awake();
  }
}
