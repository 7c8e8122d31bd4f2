import { StoryConst } from '../../../../defs/StoryConst';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

const FADE_OUT = 600;
const OFF_SCENE = -30_000;

/** A character leaves: he fades, or is gone at once. The player's own role is kept for later rows. */
export class StoryEvent7 extends NpcEvent {
  override awake(): void {
    if (this.getTimeLen(0) > 1) this.getNpc(this.arr_content[0])?.TweenTo({ alpha: 0 }, FADE_OUT);
    else this.remove();
  }

  override quickPlay(): void {
    if (this.getTimeLen(0) <= 1) {
      this.remove();
      return;
    }
    const npc = this.getNpc(this.arr_content[0]);
    if (npc) npc.alpha = 0;
  }

  private remove(): void {
    const [key = ''] = this.arr_content;
    const npc = StoryMng.gInst().GetNpc(key);
    if (key === StoryConst.player) npc?.SetPos({ x: OFF_SCENE, y: npc.getPos().y });
    else StoryMng.gInst().DeleteNpc(key);
  }
}
