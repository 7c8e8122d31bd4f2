/*
 * Shows narration as a block of lines that fade in by the course written in the content and leave
 * in time. The labels are built and placed first, because the fading needs their measured widths.
 */
import { type Callback, Label } from '../../../../engine';
import { StoryAsideUI } from './StoryAside.ui';
import { fadeIn, parseCourse, TimedScreen } from './TimedScreen';

const LEADING = 10;

/** Narration over the scene; written "size_reveal_leave_fade_line_line…". */
export class StoryAside extends TimedScreen<StoryAsideUI> {
  private constructor(
    private readonly content: string,
    ended: Callback | null,
    showTime: number,
  ) {
    super(StoryAsideUI, ended, showTime);
  }

  static create(content: string, ended: Callback | null, showTime: number): void {
    new StoryAside(content, ended, showTime).open();
  }

  override init(): void {
    super.init();
    const [, reveal, leave, time, ...texts] = this.content.split('_');
    const course = parseCourse(reveal, leave, time);
    const lines = this.addLines(texts);
    // The first line is the measure for all, and 1 stands in for an empty one to avoid dividing by
    // zero. A line half as wide as the first fades in half the time.
    const widest = lines[0]?.textWidth || 1;
    this.reveal(lines, course, (line) => fadeIn(line, (course.fade * line.width) / widest));
    this.leaveInTime(course);
  }

  /** The last line ends where the layout's own label stands. */
  private addLines(texts: readonly string[]): Label[] {
    const { lb_word, spr_words } = this.ui;
    const pitch = lb_word.fontSize + LEADING;
    // With a font size of 30, three lines and lb_word at y 500, the pitch is 40 and the top 390;
    // the lines stand at 390, 430 and 470.
    const top = lb_word.y - (pitch * texts.length - LEADING);
    const lines = texts.map((text, index) => {
      const line = spr_words.addChild(new Label(text));
      line.fontSize = lb_word.fontSize;
      line.color = lb_word.color;
      line.stroke = lb_word.stroke;
      line.strokeColor = lb_word.strokeColor;
      line.y = top + index * pitch;
      return line;
    });
    // All lines share the left edge that centres the first one: a width of 300 gives -150.
    for (const line of lines) line.x = -(lines[0]?.textWidth ?? 0) / 2;
    return lines;
  }
}
