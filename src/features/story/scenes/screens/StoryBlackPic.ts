/*
 * Shows a column of pictures over black or over the bare scene. `create` skips empty content and
 * lets the story go on; `init` stacks the pictures, has them fade in together or in turn, and sets
 * the time to leave, which already runs during the reveal.
 */
import { type Callback, Image } from '../../../../engine';
import { parsePictures } from './pictures';
import { StoryBlackPicUI } from './StoryBlackPic.ui';
import { Ground, showGround } from './showGround';
import { fadeIn, openFilled, parseCourse, TimedScreen } from './TimedScreen';

/** Pictures one below the other; written "reveal|leave|fade|gap|(picture,width_height,…)". */
export class StoryBlackPic extends TimedScreen<StoryBlackPicUI> {
  private constructor(
    private readonly content: string,
    ended: Callback | null,
    showTime: number,
    private readonly overScene: boolean,
  ) {
    super(StoryBlackPicUI, ended, showTime);
  }

  static create(content: string, ended: Callback | null, showTime: number, overScene = false): void {
    openFilled(content, ended, () => new StoryBlackPic(content, ended, showTime, overScene));
  }

  override init(): void {
    super.init();
    showGround(this.ui, this.overScene ? Ground.none : Ground.black);
    const [reveal, leave, time, gap, list = ''] = this.content.split('|');
    const course = parseCourse(reveal, leave, time);
    this.reveal(this.addPictures(list, Number(gap)), course, (picture) => fadeIn(picture, course.fade));
    this.leaveInTime(course);
  }

  private addPictures(list: string, gap: number): Image[] {
    const { spr_bg } = this.ui;
    let bottom = 0;
    const images = parsePictures(list, false).map(({ url, width, height }) => {
      const image = spr_bg.addChild(new Image(url).size(width, height).pos(0, bottom));
      // Centres each picture on the axis of the column, whatever its width.
      image.anchorX = 0.5;
      bottom += height + gap;
      return image;
    });
    // The gap after the last picture counts too: heights of 300 and 200 with gaps of 100 make 700,
    // so the column starts at -350.
    spr_bg.y = -bottom / 2;
    return images;
  }
}
