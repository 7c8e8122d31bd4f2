/*
 * Moves the camera between two points, or straight to the end point if the time is 0. The system
 * that hosts the story decides how: one gets a message with the raw content, one gets it with
 * parsed points, and for the rest the map layer itself is moved.
 */
import { StoryConst } from '../../../../defs/StoryConst';
import { SysId } from '../../../../defs/SysId';
import { type Point, tweens } from '../../../../engine';
import { StoryLayerType } from '../../../../framework/UIType';
import { parsePoint } from '../parsePoint';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';
import { tellHost } from './tellHost';

/** From further away the camera jumps to the start of its way first. */
const NEAR = 500;

/** The camera moves. Hosts with a map of their own move it themselves. */
export class StoryEvent10 extends StoryEvent {
  override awake(): void {
    this.pan(this.getTimeLen(0));
  }

  override quickPlay(): void {
    this.pan(0);
  }

  private pan(time: number): void {
    const { sysType } = StoryMng.gInst();
    if (sysType === SysId.ZHANYI_FUBEN) {
      tellHost(StoryConst.movecamera, this.content, time);
      return;
    }
    const [from = '', to = ''] = this.arr_content;
    if (sysType === SysId.FUBEN) tellHost(StoryConst.movecamera, parsePoint(from), parsePoint(to), time);
    else this.moveLayer(parsePoint(from), parsePoint(to), time);
  }

  private moveLayer(from: Point, to: Point, time: number): void {
    const layer = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
    if (!layer) return;
    // An older move still under way would go on pulling at the same layer.
    tweens.clearAll(layer);
    if (time <= 0) {
      layer.x = -to.x;
      return;
    }
    // With the layer at -100, a start of 700 is 600 away, so it jumps to -700; a start of 500 is
    // 400 away, and it slides from where it is.
    if (Math.abs(Math.abs(layer.x) - Math.abs(from.x)) > NEAR) layer.x = -from.x;
    tweens.to(layer, { x: -to.x }, time);
  }
}
