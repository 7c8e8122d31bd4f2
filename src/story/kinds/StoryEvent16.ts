import { StoryConst } from '../../defs/StoryConst';
import type { Node } from '../../engine';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';
import { tellHost } from './tellHost';
import { addTouchEffect } from './touchMarks';

const CROSSED_SWORDS = 4_000_628;
const OVER_NAME = 86;

/** An enemy stands there, and a touch on him opens the challenge. The host moves the story on after the fight. */
export class StoryEvent16 extends NpcEvent {
  override stop = true;
  private btn_click: Node | null = null;

  override awake(): void {
    const parent = this.getNpc(this.content)?.GetParent();
    if (!parent) return;
    const place = { x: 0, y: StoryConst.npcNameH - OVER_NAME };
    this.btn_click = addTouchEffect(parent, place, CROSSED_SWORDS, this, () => this.challenge());
    console.log('战斗类型剧情==》', this.tbid);
    StoryMng.gInst().uiLayer?.setJumpStatus?.(false);
  }

  override dispose(): void {
    super.dispose();
    this.btn_click?.destroy();
    this.btn_click = null;
  }

  private challenge(): void {
    StoryMng.gInst().jumpTag = false;
    tellHost(StoryConst.fubenbattle);
  }
}
