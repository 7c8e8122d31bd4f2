/*
 * Puts a touchable sign on the map layer and sends the player's role to it. Touch and clickJump
 * both pass through go, which takes the sign away, starts the walk and sets a timer that ends the
 * group; quickPlay just puts the role at the goal.
 */
import { TimerMgr } from '../../core/TimerMgr';
import { StoryConst } from '../../defs/StoryConst';
import type { Node } from '../../engine';
import { StoryLayerType } from '../../ui/framework/UIType';
import { parsePoint } from '../parsePoint';
import { STEventRunType } from '../STEventRunType';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';
import { addTouchSign } from './touchMarks';

const WALK_TIME = 300;

/** A sign on the map; a touch on it lets the player's role walk there. */
export class StoryEvent21 extends NpcEvent {
  override stop = true;
  private btn_click: Node | null = null;

  override awake(): void {
    const layer = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
    if (layer) this.btn_click = addTouchSign(layer, parsePoint(this.content), this, () => this.go(this.walkTime));
  }

  override quickPlay(): void {
    this.getNpc(StoryConst.player)?.SetPos(parsePoint(this.content));
  }

  override clickJump(): void {
    this.go(0);
  }

  override dispose(): void {
    super.dispose();
    this.removeButton();
  }

  private get walkTime(): number {
    return this.getTimeLen(WALK_TIME);
  }

  private go(time: number): void {
    this.removeButton();
    const role = this.getNpc(StoryConst.player);
    // Without a role there is no walk, but the timer below still runs, so the story doesn't hang.
    role?.WalkTo(role.getPos(), parsePoint(this.content), time);
    TimerMgr.AddTimer(this.walkTime, 1, this, this.arrived);
  }

  private arrived(): void {
    // The event may have ended by another way while the timer ran; the group must not end twice.
    if (this.runType < STEventRunType.end) this.endGroup();
  }

  private removeButton(): void {
    this.btn_click?.destroy();
    this.btn_click = null;
  }
}
