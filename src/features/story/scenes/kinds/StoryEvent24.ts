import { StoryConst } from '../../../../defs/StoryConst';
import { StoryEvent } from '../StoryEvent';
import { tellHost } from './tellHost';

/** The host plays other music, or its own again. */
export class StoryEvent24 extends StoryEvent {
  override awake(): void {
    const [music = '', isUsed] = this.arr_content;
    tellHost(StoryConst.playOtherMusi, Number(music), isUsed === '1');
  }
}
