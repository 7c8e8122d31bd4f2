import { StoryConst } from '../../../../defs/StoryConst';
import { StoryMng } from '../StoryMng';
import { TouchEvent } from './TouchEvent';
import { tellHost } from './tellHost';
import { addTouchEffect, OVER_NAME } from './touchMarks';

const CROSSED_SWORDS = 4_000_628;

/** An enemy stands there, and a touch on him opens the challenge. The host moves the story on after the fight. */
export class StoryEvent16 extends TouchEvent {
  override awake(): void {
    const parent = this.getNpc(this.content)?.GetParent();
    if (!parent) return;
    this.btn_click = addTouchEffect(parent, OVER_NAME, CROSSED_SWORDS, this, () => this.challenge());
    console.log('战斗类型剧情==》', this.tbid);
    StoryMng.gInst().uiLayer?.setJumpStatus?.(false);
  }

  private challenge(): void {
    StoryMng.gInst().jumpTag = false;
    tellHost(StoryConst.fubenbattle);
  }
}
