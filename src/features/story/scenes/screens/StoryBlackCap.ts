/*
 * Shows a caption as upright columns of text over black or over the shaded scene. `create` opens
 * the screen or, when the content is empty, lets the story go on at once. `init` splits the
 * content, builds a label for each column and leaves the timing to TimedScreen. The time to leave
 * runs from `init`, so a slow reveal does not prolong it.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { type Callback, Label, type Node, tweens } from '../../../../engine';
import { StoryBlackCapUI } from './StoryBlackCap.ui';
import { Ground, showGround } from './showGround';
import { openFilled, parseCourse, TimedScreen } from './TimedScreen';

const GAP = 20;
const ABOVE_MIDDLE = 120;

/** Captions in columns, read from right to left; written "size_reveal_leave_fade_column_column…". */
export class StoryBlackCap extends TimedScreen<StoryBlackCapUI> {
  private constructor(
    private readonly content: string,
    ended: Callback | null,
    showTime: number,
    private readonly overScene: boolean,
  ) {
    super(StoryBlackCapUI, ended, showTime);
  }

  static create(content: string, ended: Callback | null, showTime: number, overScene = false): void {
    openFilled(content, ended, () => new StoryBlackCap(content, ended, showTime, overScene));
  }

  override init(): void {
    super.init();
    showGround(this.ui, this.overScene ? Ground.scene : Ground.black);
    const [size, reveal, leave, time, ...texts] = this.content.split('_');
    const course = parseCourse(reveal, leave, time);
    const columns = this.addColumns(texts, Number(size));
    // Measured before the reveal, because `unroll` shrinks a column to 1 and needs the full height
    // as its goal.
    const heights = new Map<Node, number>(columns.map((column) => [column, column.textHeight]));
    const first = columns[0]?.textHeight || 1;
    this.reveal(columns, course, (column) => {
      const height = heights.get(column) ?? 0;
      // Columns open at one speed: with a fade of 800, a first column of 240 takes 800 ms and one
      // of 120 takes 400. This counts only one by one; otherwise `reveal` fades them all in
      // together.
      return unroll(column, height, (course.fade * height) / first);
    });
    this.leaveInTime(course);
  }

  private addColumns(texts: readonly string[], size: number): Label[] {
    const { scene, ui } = this;
    const { width, color, font, bold } = ui.lb_exp;
    const all = width * texts.length + GAP * (texts.length - 1);
    const columns = texts.map((text, index) => {
      const column = new Label(text);
      const look = { width, color, font, bold, fontSize: size, align: 'center', upright: true, overflow: 'hidden' };
      Object.assign(column, look);
      // The row is centred and starts at the right: on a width of 900, two columns of 44 with
      // their gap make 108, so they stand at 460 and 396.
      column.x = ScreenInfo.width / 2 + all / 2 - width - index * (width + GAP);
      return column;
    });
    const top = ScreenInfo.height / 2 - (columns[0]?.textHeight ?? 0) / 2 - ABOVE_MIDDLE;
    for (const column of columns) column.y = top;
    for (const column of columns) scene?.addChild(column);
    return columns;
  }
}

/** Opens a node from its upper edge down; answers how long that takes. */
export function unroll(node: Node, height: number, time: number): number {
  node.height = 1;
  tweens.to(node, { height }, time);
  return time;
}
