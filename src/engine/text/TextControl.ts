import type { Rect } from '../display/geometry';
import { Node } from '../display/Node';
import { fonts } from './fonts';
import { layoutText, type Run, type TextLayout, type TextRules } from './layoutText';
import { paintAhead } from './paintAhead';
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
  overflow: 'visible',
};

/** The smallest part of its font size that a shrinking text keeps. */
const SMALLEST = 0.4;

/**
 * Base of the labels: style, size and place of a text. The size is known as soon as a text or style is set; the
 * characters are drawn before the next frame, and only when they are to be seen.
 */
export abstract class TextControl extends Node implements TextOwner {
  declare protected readonly view: TextView;
  protected readonly style: TextStyleFields = { ...PLAIN };
  private layout: TextLayout | null = null;
  private fontsVersion = 0;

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

  /** What becomes of a text that is larger than the own size. */
  get overflow(): TextStyleFields['overflow'] {
    return this.style.overflow;
  }
  set overflow(value: TextStyleFields['overflow']) {
    this.restyle('overflow', value);
  }

  get textLayout(): TextLayout {
    if (!this.layout || this.fontsVersion !== fonts.version) {
      this.fontsVersion = fonts.version;
      this.layout = this.fit();
    }
    return this.layout;
  }

  get textPlace(): { x: number; y: number; clip: Rect | null } {
    const { align, valign, overflow } = this.style;
    const { width, height } = this.textLayout;
    const across = align === 'left' ? 0 : this.width - width;
    const down = valign === 'top' ? 0 : this.height - height;
    return {
      x: align === 'center' ? across / 2 : across,
      y: valign === 'middle' ? down / 2 : down,
      clip: overflow === 'hidden' ? { x: 0, y: 0, width: this.width, height: this.height } : null,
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

  /** The text in stretches of equal style. */
  protected abstract runs(): readonly Run[];

  /** To be called when the text changed: its size is measured when somebody asks, and it will be drawn again. */
  protected textChanged(): void {
    this.lookChanged();
    this.contentChanged();
  }

  /** The same for changes that leave the size as it is. */
  protected lookChanged(): void {
    this.layout = null;
    this.view.repaint();
  }

  protected override get drawsItself(): boolean {
    return true;
  }

  protected override createView(): TextView {
    return new TextView(this);
  }

  protected override measureWidth(): number {
    return this.textLayout.width;
  }

  protected override measureHeight(): number {
    return this.textLayout.height;
  }

  protected override sizeChanged(): void {
    if (this.style.wordWrap || this.style.overflow === 'shrink') this.lookChanged();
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

  private fit(): TextLayout {
    const { ownWidth = Infinity, ownHeight = Infinity, style } = this;
    const runs = this.runs();
    const rules: TextRules = { ...style, maxWidth: style.wordWrap ? ownWidth : Infinity, scale: 1 };
    let layout = layoutText(runs, rules);
    while (style.overflow === 'shrink' && rules.scale > SMALLEST) {
      const factor = Math.min(ownWidth / layout.width, ownHeight / layout.height);
      if (!(factor < 1)) break;
      // Wrapped lines break anew at each size, so it is approached in steps.
      rules.scale *= style.wordWrap ? 0.94 : Math.min(factor, 0.99);
      layout = layoutText(runs, rules);
    }
    return layout;
  }
}
