import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { HtmlText } from '../../core/text/HtmlText';
import { escapeHtml, type HtmlLabel, Sprite, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';

/** A text that flies over a screen. The colour is for stretches without one of their own. */
export interface BarrageText {
  readonly html: string;
  readonly color?: string;
}

export interface BarrageWay {
  readonly panelWidth: number;
  /** Milliseconds for a point. */
  readonly speed: number;
}

const WHITE = '#ffffff';
const BLACK = '#000000';
const OUTLINE = 2;
const SIZE = 36;

/** One flying text. */
export class BarrageItem extends Sprite {
  private readonly label: HtmlLabel;

  constructor() {
    super();
    this.label = UIHelp.createNewHDE({ color: WHITE, fontSize: SIZE, stroke: OUTLINE, strokeColor: BLACK, bold: true });
    this.addChild(this.label);
  }

  /** The common look of what a player wrote. */
  static comment(text: string, color = WHITE): BarrageText {
    return { html: HtmlText.font(escapeHtml(text), color, SIZE, false, '', BLACK, OUTLINE) };
  }

  updateData({ html, color = WHITE }: BarrageText): void {
    this.visible = false;
    this.label.color = color;
    this.label.html = HtmlColorHelp.addStrokeCol(html, OUTLINE);
  }

  /** Starts `extra` points beyond the right edge and ends when the text has left on the other side. */
  playAni(way: BarrageWay, done: (item: BarrageItem) => void, extra = 0): void {
    const { label } = this;
    const width = label.contentWidth;
    this.visible = true;
    label.x = way.panelWidth + extra;
    tweens.to(label, { x: -width }, (label.x + width) * way.speed, null, () => done(this));
  }

  /** How far the end of the text still is beyond the right edge. */
  getTextSpace(panelWidth: number): number {
    return this.label.x + this.label.contentWidth - panelWidth;
  }
}
