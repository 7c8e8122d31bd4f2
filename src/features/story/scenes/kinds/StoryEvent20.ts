/*
 * Zooms the camera layer to a point, or back to normal if the scale isn't above 100 percent. aim()
 * stops older moves and works out the target; then awake() slides there, while quickPlay() jumps.
 * runEnd() and dispose() go through arrive(), so a slide that is cut short still ends exactly at
 * its target.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { type Node, tweens } from '../../../../engine';
import { StoryLayerType } from '../../../../framework/UIType';
import { parsePoint } from '../parsePoint';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

const ZOOM_TIME = 1000;

/** Where the camera layer ends. */
interface CameraTarget {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
}

/** The camera comes closer to a point, or back. */
export class StoryEvent20 extends StoryEvent {
  private target: CameraTarget | null = null;

  override awake(): void {
    const camera = this.aim();
    // The tween gets a copy, so `target` stays as it is for arrive().
    if (camera && this.target) tweens.to(camera, { ...this.target }, this.getTimeLen(ZOOM_TIME));
  }

  override quickPlay(): void {
    this.aim();
    this.arrive();
  }

  override runEnd(): void {
    this.arrive();
  }

  override dispose(): void {
    super.dispose();
    this.arrive();
  }

  private aim(): Node | null {
    const camera = StoryMng.GetStoryLayer(StoryLayerType.Camera);
    if (!camera) {
      console.log('镜头缩放层没赋值');
      return null;
    }
    tweens.clearAll(camera);
    const [point = '', percent = ''] = this.arr_content;
    // "150" gives 1.5. Text without a number gives NaN, which fails the test `scale > 1` and so
    // means no zoom.
    this.target = closeUp(point, Number.parseInt(percent, 10) / 100);
    return camera;
  }

  /** Only once: later events move the camera on. */
  private arrive(): void {
    const { target } = this;
    this.target = null;
    const camera = target && StoryMng.GetStoryLayer(StoryLayerType.Camera);
    if (!camera) return;
    tweens.clearAll(camera);
    camera.pos(target.x, target.y).scale(target.scaleX, target.scaleY);
  }
}

function closeUp(text: string, scale: number): CameraTarget {
  const map = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
  if (!(scale > 1) || !map) return { x: 0, y: 0, scaleX: 1, scaleY: 1 };
  const point = parsePoint(text);
  // With scale 2, point x 400, screen width 640 and the map at 0 this is -(800 - 320) = -480,
  // which brings the point to the middle, at 320. Vertically a point at 300 gives -300 and so
  // keeps its height.
  const x = -(point.x * scale - ScreenInfo.width / 2 + map.x);
  return { x, y: -point.y * (scale - 1) + map.y, scaleX: scale, scaleY: scale };
}
