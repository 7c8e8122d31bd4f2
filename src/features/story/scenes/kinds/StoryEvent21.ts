/*
 * Lets the player's role walk to a sign, after a touch in the event's time or after a skip with
 * time 0. Both ways run through go(), where a timer, not the walk itself, ends the group. Quick
 * play just sets the role down at the goal.
 */
import { TimerMgr } from '../../../../core/time/TimerMgr';
import { StoryConst } from '../../../../defs/StoryConst';
import { StoryLayerType } from '../../../../framework/UIType';
import { parsePoint } from '../parsePoint';
import { STEventRunType } from '../STEventRunType';
import { StoryMng } from '../StoryMng';
import { TouchEvent } from './TouchEvent';
import { addTouchSign } from './touchMarks';

const WALK_TIME = 300;

/** A sign on the map; a touch on it lets the player's role walk there. */
export class StoryEvent21 extends TouchEvent {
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

  private get walkTime(): number {
    return this.getTimeLen(WALK_TIME);
  }

  private go(time: number): void {
    // The sign goes first, so a second touch can't start another walk.
    this.removeButton();
    const role = this.getNpc(StoryConst.player);
    // Without a role nobody walks, but the timer still ends the group.
    role?.WalkTo(role.getPos(), parsePoint(this.content), time);
    TimerMgr.AddTimer(this.walkTime, 1, this, this.arrived);
  }

  private arrived(): void {
    // The group may have ended before the timer fires; it must not end twice.
    if (this.runType < STEventRunType.end) this.endGroup();
  }
}
