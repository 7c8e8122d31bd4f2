/*
 * Shows a picture near the middle of the screen by two tweens on its alpha, the second delayed
 * until the first and the pause are over. Both the row's length and the tweens come from `times`,
 * so they agree.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { StageLayers } from '../../../../core/host/StageLayers';
import { Image, tweens } from '../../../../engine';
import { parsePoint } from '../parsePoint';
import { StoryCycleInfo } from '../StoryCycleInfo';
import { StoryEvent } from '../StoryEvent';

/** A picture that comes up over the screen and fades again; written "picture|(x,y)|in_stay_out". */
export class StoryEvent37 extends StoryEvent {
  private targetImg: Image | null = null;

  override init(id: string, table: string): void {
    super.init(id, table);
    // The row lasts as long as its picture: "300_2000_500" gives 2800.
    this.cycleInfo = new StoryCycleInfo(this.times.reduce((sum, time) => sum + time, 0));
  }

  override awake(): void {
    const [picture = '', point = ''] = this.content.split('|');
    const offset = parsePoint(point);
    const image = new Image(`res/story/fuben/${picture}.png`);
    image.pos(ScreenInfo.width / 2 + offset.x, ScreenInfo.height / 2 + offset.y);
    image.anchorX = image.anchorY = 0.5;
    image.alpha = 0;
    this.targetImg = StageLayers.plotLayer.addChild(image);
    const [fadeIn = 0, stay = 0, fadeOut = 0] = this.times;
    tweens.to(image, { alpha: 1 }, fadeIn);
    // With the same times, the fade-out starts after 2300 and destroys the picture when it ends.
    tweens.to(image, { alpha: 0 }, fadeOut, null, () => image.destroy(), fadeIn + stay);
  }

  override dispose(): void {
    super.dispose();
    // Covers a row that is disposed while its picture is still showing.
    this.targetImg?.destroy();
    this.targetImg = null;
  }

  private get times(): number[] {
    const [, , times = ''] = this.content.split('|');
    return times.split('_').map((time) => Number.parseInt(time, 10) || 0);
  }
}
