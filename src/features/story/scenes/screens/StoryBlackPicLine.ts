/*
 * Shows a row of pictures, after an effect if one is given. `init` reads the course and the
 * ground, starts the effect and calls `showPictures` at once or after the wait. That method builds
 * the panels leftward from 0 inside `spr_bg`, and `placeRow` then moves the whole row to its side
 * of the screen. The time to leave runs from `init`, so the wait is taken out of it.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { type Callback, Image, Panel } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { type PicturePart, parsePictures } from './pictures';
import { unroll } from './StoryBlackCap';
import { StoryBlackPicLineUI } from './StoryBlackPicLine.ui';
import { Ground, showGround } from './showGround';
import { type Course, parseCourse, TimedScreen } from './TimedScreen';

const GROUNDS: Readonly<Record<string, Ground>> = { 1: Ground.black, 2: Ground.scene };
const SOON = 0.1;

enum Place {
  top = 1,
  middle = 2,
}

enum Side {
  left = 1,
  right = 3,
}

const UP = 1;

/**
 * Pictures side by side, unrolled from right to left; written
 * "ground|reveal|leave|fade|gap|(picture,place,width_height,…)|side_offset|way_offset".
 */
export class StoryBlackPicLine extends TimedScreen<StoryBlackPicLineUI> {
  private constructor(
    private readonly content: string,
    ended: Callback | null,
    showTime: number,
    private readonly effect: string,
  ) {
    super(StoryBlackPicLineUI, ended, showTime);
  }

  /** `effect` is "effect_wait": it plays first, and the pictures come after the wait. */
  static create(content: string, ended: Callback | null, showTime: number, effect = ''): void {
    new StoryBlackPicLine(content, ended, showTime, effect).open();
  }

  override init(): void {
    super.init();
    const [ground = '', reveal, leave, time] = this.content.split('|');
    const course = parseCourse(reveal, leave, time);
    // An unlisted ground shows neither black nor shade, and the scene stays as it is.
    showGround(this.ui, GROUNDS[ground] ?? Ground.none);
    const [effect, wait = '0'] = this.effect.split('_');
    if (effect) EffectMng.addEffect(effect, this.ui.spr_eff);
    if (Number(wait) < SOON) this.showPictures(course);
    else this.after(Number(wait), () => this.showPictures(course));
    this.leaveInTime(course);
  }

  private showPictures(course: Course): void {
    const [, , , , gap = '0', list = '', side = '', shift = ''] = this.content.split('|');
    const parts = parsePictures(list, true);
    // The tallest picture sets the band in which the others are aligned. At least 1, because times
    // are divided by it and the list may be empty.
    const band = Math.max(1, ...parts.map(({ height }) => height));
    const panels = this.addPanels(parts, Number(gap), band);
    this.placeRow(
      parts.reduce((sum, { width }) => sum + width + Number(gap), 0),
      side,
      shift,
    );
    this.reveal(panels, course, (panel) => {
      // Panels and parts have the same order, so the index leads back to the full height; the
      // panel's own height is changed while it unrolls.
      const height = parts[panels.indexOf(panel as Panel)]?.height ?? 0;
      // The tallest picture takes the whole fade, the others their share: 200 in a band of 300
      // with a fade of 600 takes 400 ms.
      return unroll(panel, height, (course.fade * height) / band);
    });
  }

  private addPanels(parts: readonly PicturePart[], gap: number, band: number): Panel[] {
    let left = 0;
    return parts.map(({ url, place, width, height }) => {
      // Each panel's right edge is where the last one's left edge was, less the gap: widths of 100
      // with a gap of 30 stand at -100 and -230.
      left -= width;
      const panel = this.ui.spr_bg.addChild(new Panel().size(width, height).pos(left, topOf(place, height, band)));
      // The picture keeps its full size inside the panel, so unrolling changes the panel's height
      // and does not squash the picture.
      panel.addChild(new Image(url).size(width, height));
      left -= gap;
      return panel;
    });
  }

  /**
   * Moves the row by its right end, which is 0 in `spr_bg`. `length` holds a gap after every
   * picture, so two of 100 with gaps of 30 count 260: the middle gives 130, the left edge of a 900
   * screen with offset 20 gives -170, the right edge 430. An offset has no effect in the middle.
   */
  private placeRow(length: number, sideText: string, shiftText: string): void {
    const { spr_bg } = this.ui;
    const [side, offset = 0] = sideText.split('_').map(Number);
    const edge = ScreenInfo.width / 2;
    if (side === Side.left) spr_bg.x = -edge + length + offset;
    else if (side === Side.right) spr_bg.x = edge - offset;
    else spr_bg.x = length / 2;
    const [way, shift = 0] = shiftText.split('_').map(Number);
    spr_bg.y = way === UP ? -shift : shift;
  }
}

/**
 * Upper edge of a picture in a band centred on 0. In a band of 300, a picture 200 high gets -150
 * at the top, -100 in the middle and -50 at the bottom.
 */
function topOf(place: number, height: number, band: number): number {
  if (place <= Place.top) return -band / 2;
  return place === Place.middle ? -height / 2 : band / 2 - height;
}
