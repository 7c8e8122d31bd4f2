import { Box } from '../display/Box';
import { Image } from '../display/Image';
import type { Node } from '../display/Node';
import { layoutText as translated } from '../layout/texts';
import { type ImageRun, isText, type Line, type Run, type Span } from './layoutText';
import { type MarkupPiece, parseMarkup } from './markup';
import { TextControl, type TextStyleFields } from './TextControl';

/**
 * A text with markup: stretches of other styles, inline pictures, links. Each stretch is shown in the language of the
 * pack. Sends `link` with the address when a link is
 * touched; the rest of the text takes no input unless somebody listens to its pointer events.
 */
export class HtmlLabel extends TextControl {
  /** So far above and below their lines do links take touches. */
  linkReach = 0;
  private markup = '';
  private pieces: readonly MarkupPiece[] = [];
  /** Pictures and the areas of links. */
  private parts: Node[] = [];

  constructor(html = '') {
    super();
    this.style.wordWrap = true;
    this.html = html;
  }

  get html(): string {
    return this.markup;
  }
  set html(value: string) {
    const html = String(value ?? '');
    if (html === this.markup) return;
    this.markup = html;
    this.pieces = parseMarkup(html);
    this.textChanged();
  }

  /** Size of what is written, whatever size the label was given. */
  get contentWidth(): number {
    return this.ownWidth === undefined ? this.width : this.textLayout.width;
  }
  get contentHeight(): number {
    return this.textLayout.height;
  }

  protected override runs(): readonly Run[] {
    return this.pieces.map((piece) => toRun(piece, this.style));
  }

  protected override lookChanged(): void {
    super.lookChanged();
    this.placePartsLater();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.placePartsLater();
  }

  protected override layoutNow(): void {
    super.layoutNow();
    const old = this.parts;
    this.parts = [];
    for (const line of this.textLayout.lines) for (const span of line.spans) this.placeSpan(line, span);
    // Last, so that pictures which are shown again stay loaded.
    for (const part of old) part.destroy();
  }

  private placePartsLater(): void {
    const needsParts = this.pieces.some(({ kind, style }) => kind === 'image' || style.href);
    if (needsParts || this.parts.length > 0) this.layoutLater();
  }

  private placeSpan(line: Line, span: Span): void {
    const { x, y } = this.textPlace;
    const left = x + line.x + span.x;
    if (!isText(span.run)) this.addPicture(span.run, left, y + line.y, line.height);
    if (span.run.href) this.addLink(span.run.href, left, y + line.y, span.width, line.height);
  }

  private addPicture(run: ImageRun, x: number, top: number, lineHeight: number): void {
    const { scale } = this.textLayout;
    const picture = new Image(run.src);
    picture.size(run.width * scale, run.height * scale);
    picture.pos(x, top + (lineHeight - picture.height) / 2);
    this.parts.push(this.addChild(picture));
  }

  private addLink(href: string, x: number, y: number, width: number, height: number): void {
    const area = new Box().size(width, height + 2 * this.linkReach).pos(x, y - this.linkReach);
    area.on('click', this, this.event, ['link', href]);
    this.parts.push(this.addChild(area));
  }
}

function toRun(piece: MarkupPiece, label: TextStyleFields): Run {
  const { color, size, bold, stroke, strokeColor, href = '' } = piece.style;
  if (piece.kind === 'image') return { src: piece.src, width: piece.width, height: piece.height, href };
  return {
    text: piece.kind === 'text' ? translated(piece.text) : '\n',
    color: color ?? label.color,
    fontSize: size ?? label.fontSize,
    bold: bold ?? label.bold,
    font: label.font,
    stroke: stroke ?? label.stroke,
    strokeColor: strokeColor ?? label.strokeColor,
    href,
  };
}
