import { StoryEvent } from '../StoryEvent';
import { StoryBlackMulEff } from '../screens/StoryBlackMulEff';

/** Effects one after another on black. */
export class StoryEvent26 extends StoryEvent {
  override awake(): void {
    StoryBlackMulEff.create(this.content, null, this.getTimeLen(0), this.maopaodit !== '');
  }
}
