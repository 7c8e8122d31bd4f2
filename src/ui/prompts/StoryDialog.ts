import { TableMng } from '../../core/data/TableMng';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { TimerMgr } from '../../core/time/TimerMgr';
import { StoryConst } from '../../defs/StoryConst';
import { drawLater, escapeHtml, type Node, type Rect } from '../../engine';
import { StoryDialogUI } from './StoryDialog.ui';

/** Room between a set height and the bubble. */
const LIFT = 20;
/** Room between the bubble and the edge of the screen. */
const EDGE = 10;

/** A speech bubble over a character. */
export class StoryDialog {
  readonly bg_size_max = { x: 280, y: 122 };
  readonly bg_size_min = { x: 100, y: 58 };
  /** Margin around the text. */
  readonly bg_size_max_pos = { x: 26, y: 19 };
  /** The widest text on one line. */
  text_max_w = 228;
  showtime = 1000;
  /** The bubble's place over the model's feet; 0 means the default. */
  npcNameH = 0;
  nameX = 0;
  private body: StoryDialogUI | null = null;
  private timer = 0;

  setNpcNameH(modelId: number): void {
    this.npcNameH = -TableMng.v_n('modelheight', modelId, 'name_height') || StoryConst.npcNameH;
  }

  setH(height: number): void {
    this.npcNameH = height;
  }

  setNameHInFight(height: number, x: number): void {
    this.npcNameH = height;
    this.nameX = x;
  }

  /** Text with coloured stretches is taken as markup, any other as it stands. */
  build(parent: Node | null, text: string, showtime = this.showtime, widest = 0): void {
    if (!parent || parent.destroyed) return;
    this.dispose();
    if (widest > 1) this.text_max_w = widest;
    const body = new StoryDialogUI();
    this.body = body;
    parent.addChild(body);
    body.pos(this.nameX, this.npcNameH === 0 ? StoryConst.npcNameH : this.npcNameH - LIFT);
    const isMarkup = text.includes('<font color');
    body.lb_content.html = isMarkup ? text : escapeHtml(text);
    this.fit(body, isMarkup);
    this.keepOnScreen(body, parent);
    drawLater(body);
    this.timer = TimerMgr.AddTimer(showtime, 1, this, this.dispose);
  }

  /** What the bubble covers, seen from the speaker's feet; his own name right below it is free. */
  get area(): Rect | null {
    if (!this.body) return null;
    const { x, y, img_bg } = this.body;
    return { x: x - img_bg.width / 2, y: y - img_bg.height, width: img_bg.width, height: img_bg.height - LIFT };
  }

  /** Rises until it covers none of these heads, seen from the speaker's feet. */
  riseOver(heads: readonly Rect[]): void {
    // From the lowest up: a bubble over one head may still cover the next.
    for (const head of [...heads].sort((one, other) => other.y - one.y)) {
      const { area, body } = this;
      if (!area || !body) return;
      const isBeside = area.x >= head.x + head.width || head.x >= area.x + area.width;
      const isApart = area.y >= head.y + head.height || head.y >= area.y + area.height;
      if (!isBeside && !isApart) body.y -= area.y + area.height - head.y;
    }
  }

  dispose(): void {
    TimerMgr.RemoveTimer(this.timer);
    this.body?.destroy();
    this.body = null;
  }

  private fit({ img_bg, lb_content }: StoryDialogUI, isMarkup: boolean): void {
    const { bg_size_max: max, bg_size_min: min, bg_size_max_pos: margin } = this;
    const width = lb_content.contentWidth;
    if (isMarkup || width < this.text_max_w) {
      img_bg.size(Math.max(min.x, width + 2 * margin.x), min.y);
    } else {
      lb_content.wordWrap = true;
      lb_content.width = max.x - 2 * margin.x;
      const room = max.y - 2 * margin.y;
      // A text that is still too long becomes smaller instead of leaving the bubble.
      if (lb_content.contentHeight > room) lb_content.height = room;
      img_bg.size(max.x, lb_content.height + 2 * margin.y);
    }
    lb_content.y = -img_bg.height / 2;
  }

  /** Whoever stands at the edge of the screen is heard to the last word. */
  private keepOnScreen(body: StoryDialogUI, parent: Node): void {
    const speaker = parent.localToGlobal({ x: 0, y: 0 });
    if (speaker.x < 0 || speaker.x > ScreenInfo.width) return;
    const { x, y } = body.localToGlobal({ x: 0, y: 0 });
    const half = Math.abs(body.localToGlobal({ x: body.img_bg.width / 2, y: 0 }).x - x) + EDGE;
    const inside = Math.max(half, Math.min(x, ScreenInfo.width - half));
    if (inside !== x) body.x = parent.globalToLocal({ x: inside, y }).x;
  }
}
