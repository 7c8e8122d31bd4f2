import type { Rect } from '../display/geometry';
import { Node } from '../display/Node';
import { fitColumn, fitLine, fitLines, type Room } from './fitText';
import { fonts } from './fonts';
import { layoutText, type Run, type TextLayout, type TextRules } from './layoutText';
import { paintAhead } from './paintAhead';
import { CLEAR_OF_FRAMES, frameBeside, roomBelow, roomBeside } from './roomAround';
import { type TextOwner, TextView } from './TextView';

export interface TextStyleFields {
  color: string;
  fontSize: number;
  bold: boolean;
  font: string;
  stroke: number;
  strokeColor: string;
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'middle' | 'bottom';
  leading: number;
  letterSpacing: number;
  wordWrap: boolean;
  upright: boolean;
  overflow: 'visible' | 'hidden' | 'shrink';
}

const PLAIN: Readonly<TextStyleFields> = {
  color: '#2b3538',
  fontSize: 24,
  bold: false,
  font: '',
  stroke: 0,
  strokeColor: '#000000',
  align: 'left',
  valign: 'top',
  leading: 0,
  letterSpacing: 0,
  wordWrap: false,
  upright: false,
  overflow: 'visible',
};

/** A text that has to shrink keeps this distance from what stands beside it. */
const GAP = 8;
const HAN = /\p{Script=Han}/u;
/** Where a text stands in its size. */
const PARTS = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

/**
 * Base of the labels: style, size and place of a text. The size is known as soon as a text or style is set; the
 * characters are drawn before the next frame, and only when they are to be seen. A line shrinks to its own width, or
 * without one to the room beside it; other languages take twice as much as Chinese.
 */
export abstract class TextControl extends Node implements TextOwner {
  declare protected readonly view: TextView;
  protected readonly style: TextStyleFields = { ...PLAIN };
  /** As the text would like to stand, and as it is drawn. */
  private wanted: TextLayout | null = null;
  private drawn: TextLayout | null = null;
  /** What a text without a size has beside and below it; unknown where it needs no more than it has. */
  private room: Partial<Room> = {};
  /** What it leaves free of its own width on each side. */
  private frame = 0;
  private fontsVersion = 0;
  private widest = Infinity;

  get color(): TextStyleFields['color'] {
    return this.style.color;
  }
  set color(value: TextStyleFields['color']) {
    this.restyle('color', value);
  }

  get fontSize(): TextStyleFields['fontSize'] {
    return this.style.fontSize;
  }
  set fontSize(value: TextStyleFields['fontSize']) {
    this.restyle('fontSize', value);
  }

  get bold(): TextStyleFields['bold'] {
    return this.style.bold;
  }
  set bold(value: TextStyleFields['bold']) {
    this.restyle('bold', value);
  }

  /** A family, "serif" for the one of titles and names, or "" for the one of all other texts. */
  get font(): TextStyleFields['font'] {
    return this.style.font;
  }
  set font(value: TextStyleFields['font']) {
    this.restyle('font', value);
  }

  /** Line width of the outline; half of it shows outside the characters. */
  get stroke(): TextStyleFields['stroke'] {
    return this.style.stroke;
  }
  set stroke(value: TextStyleFields['stroke']) {
    this.restyle('stroke', value);
  }

  get strokeColor(): TextStyleFields['strokeColor'] {
    return this.style.strokeColor;
  }
  set strokeColor(value: TextStyleFields['strokeColor']) {
    this.restyle('strokeColor', value);
  }

  get align(): TextStyleFields['align'] {
    return this.style.align;
  }
  set align(value: TextStyleFields['align']) {
    this.restyle('align', value);
  }

  get valign(): TextStyleFields['valign'] {
    return this.style.valign;
  }
  set valign(value: TextStyleFields['valign']) {
    this.restyle('valign', value);
  }

  /** Points between lines. */
  get leading(): TextStyleFields['leading'] {
    return this.style.leading;
  }
  set leading(value: TextStyleFields['leading']) {
    this.restyle('leading', value);
  }

  /** Points between characters. */
  get letterSpacing(): TextStyleFields['letterSpacing'] {
    return this.style.letterSpacing;
  }
  set letterSpacing(value: TextStyleFields['letterSpacing']) {
    this.restyle('letterSpacing', value);
  }

  /** Breaks lines at the own width. */
  get wordWrap(): TextStyleFields['wordWrap'] {
    return this.style.wordWrap;
  }
  set wordWrap(value: TextStyleFields['wordWrap']) {
    this.restyle('wordWrap', value);
  }

  /** One character stands below the other, as on a board; words of letters lie on their side. */
  get upright(): TextStyleFields['upright'] {
    return this.style.upright;
  }
  set upright(value: TextStyleFields['upright']) {
    this.restyle('upright', value);
  }

  /** What becomes of a text that is higher than the own size; a line that is too wide shrinks in any case. */
  get overflow(): TextStyleFields['overflow'] {
    return this.style.overflow;
  }
  set overflow(value: TextStyleFields['overflow']) {
    this.restyle('overflow', value);
  }

  /** How long a line without a width may become, in a row that makes room for it. */
  get maxWidth(): number {
    return this.widest;
  }
  set maxWidth(value: number) {
    this.widest = value;
    this.textChanged();
  }

  get textLayout(): TextLayout {
    const wanted = this.wantedLayout;
    this.drawn ??= this.fit(wanted);
    return this.drawn;
  }

  get textPlace(): { x: number; y: number; clip: Rect | null } {
    const { align, valign, overflow } = this.style;
    const { width, height, textLayout: shown } = this;
    const across = this.ownWidth === undefined ? (this.anchorX ?? 0) : PARTS[align];
    const down = this.ownHeight === undefined ? 0 : PARTS[valign];
    // A line that has shrunk keeps its middle, for the sake of what stands beside it.
    const line = this.wraps ? shown.height : Math.max(shown.height, Math.min(height, this.wantedLayout.height));
    const x = (width - shown.width) * across;
    // Letters on their side need more than the width of a column of characters.
    const shownWidth = shown.turned ? { x: Math.min(0, x), width: Math.max(width, shown.width) } : { x: 0, width };
    return {
      x,
      y: (height - line) * down + (line - shown.height) / 2,
      clip: overflow === 'hidden' ? { ...shownWidth, y: 0, height } : null,
    };
  }

  /** To be called for a hidden text that will appear where frames have much to do. */
  paintAhead(): void {
    paintAhead(this.view);
  }

  fontsChanged(affected: (text: string) => boolean): void {
    const texts = this.runs().map((run) => ('text' in run ? run.text : ''));
    if (affected(texts.join(''))) this.textChanged();
  }

  override onEnable(): void {
    this.layoutLater();
  }

  /** The text in stretches of equal style. */
  protected abstract runs(): readonly Run[];

  /** To be called when the text changed: its size is measured when somebody asks, and it will be drawn again. */
  protected textChanged(): void {
    this.lookChanged();
    this.layoutLater();
    this.contentChanged();
  }

  /** The same for changes that leave the size as it is. */
  protected lookChanged(): void {
    this.wanted = null;
    this.drawn = null;
    this.view.repaint();
  }

  protected override get drawsItself(): boolean {
    return true;
  }

  protected override createView(): TextView {
    return new TextView(this);
  }

  protected override measureWidth(): number {
    return Math.min(this.wantedLayout.width, this.widest);
  }

  protected override measureHeight(): number {
    return this.wantedLayout.height;
  }

  /** What stands around the text has its place by now. */
  protected override layoutNow(): void {
    const { width, below } = this.findRoom();
    const frame = this.findFrame();
    if (width === this.room.width && below === this.room.below && frame === this.frame) return;
    this.room = { ...(width && { width }), ...(below && { below }) };
    this.frame = frame;
    this.lookChanged();
  }

  protected override sizeChanged(): void {
    if (this.wraps || this.style.overflow !== 'hidden') this.lookChanged();
    else this.view.move();
    super.sizeChanged();
  }

  /** What lies in a text does not change its size. */
  protected override childChanged(): void {}

  private restyle<K extends keyof TextStyleFields>(key: K, value: TextStyleFields[K]): void {
    if (this.style[key] === value) return;
    this.style[key] = value;
    if (key === 'color' || key === 'stroke' || key === 'strokeColor') this.lookChanged();
    else this.textChanged();
  }

  /** Nothing where the text has all that it wants. */
  private findRoom(): Partial<Room> {
    const { ownWidth, ownHeight, wantedLayout: wanted } = this;
    const line = wanted.lines[0]?.height;
    if (!line || this.style.upright || this.style.overflow === 'hidden') return {};
    if (this.wraps) {
      const below = ownHeight === undefined ? roomBelow(this, line, false) : Infinity;
      return below < wanted.height ? { below } : {};
    }
    const width = ownWidth || Math.min(this.widest, roomBeside(this, line));
    if (width >= wanted.width) return {};
    const gap = width === this.widest ? 0 : this.style.align === 'center' ? 2 * GAP : GAP;
    return { width: ownWidth || width - gap, below: ownHeight ?? roomBelow(this, line, true) };
  }

  /** Only a line that fills its width comes near the frame of a plate. */
  private findFrame(): number {
    const { ownWidth, wantedLayout: wanted } = this;
    if (!ownWidth || this.wraps || this.style.overflow === 'hidden') return 0;
    if (wanted.width <= ownWidth - 2 * CLEAR_OF_FRAMES) return 0;
    const frame = frameBeside(this);
    return wanted.width > ownWidth - 2 * frame ? frame : 0;
  }

  private get wantedLayout(): TextLayout {
    if (!this.wanted || this.fontsVersion !== fonts.version) {
      this.fontsVersion = fonts.version;
      this.drawn = null;
      this.wanted = this.layoutWanted(this.runs());
    }
    return this.wanted;
  }

  private layoutWanted(runs: readonly Run[]): TextLayout {
    if (this.style.upright && !runs.some((run) => 'text' in run && HAN.test(run.text))) {
      const highest = this.style.overflow === 'hidden' ? undefined : this.ownHeight;
      return fitColumn(runs, { ...this.rules, maxWidth: Infinity }, highest);
    }
    return this.wraps ? fitLines(runs, this.rules, this.highest) : layoutText(runs, this.rules);
  }

  private get wraps(): boolean {
    return (this.style.wordWrap || this.style.upright) && this.ownWidth !== undefined;
  }

  private get rules(): TextRules {
    return { ...this.style, maxWidth: (this.wraps && this.ownWidth) || Infinity, scale: 1 };
  }

  private get highest(): number | undefined {
    return this.style.overflow === 'shrink' ? this.ownHeight : undefined;
  }

  private fit(wanted: TextLayout): TextLayout {
    const { room, highest } = this;
    if (this.style.overflow === 'hidden') return wanted;
    if (this.wraps) return room.below ? fitLines(this.runs(), this.rules, room.below) : wanted;
    // Until its picture has come, a button has no size.
    const width = (highest === undefined && room.width) || this.ownWidth || room.width || Infinity;
    return fitLine(wanted, this.runs(), this.rules, { ...room, width: width - 2 * this.frame, height: highest });
  }
}
