import { Box } from '../display/Box';
import { Image } from '../display/Image';
import type { ImageRun, Line, Run, Span } from './layoutText';
import { isText } from './layoutText';
import { type MarkupPiece, parseMarkup } from './markup';
import { TextControl, type TextStyleFields } from './TextControl';

/** A text with markup: stretches of other styles, inline pictures, links. Sends `link` with the address of a touched one. */
export class HtmlLabel extends TextControl {
  private markup = '';
  private pieces: readonly MarkupPiece[] = [];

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
    return this.textLayout.width;
  }
  get contentHeight(): number {
    return this.textLayout.height;
  }

  protected override runs(): readonly Run[] {
    return this.pieces.map((piece) => toRun(piece, this.style));
  }

  protected override lookChanged(): void {
    super.lookChanged();
    this.layoutLater();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.layoutLater();
  }

  /** Pictures and the areas of links are nodes in the text. */
  protected override layoutNow(): void {
    this.destroyChildren();
    for (const line of this.textLayout.lines) {
      for (const span of line.spans) this.placeSpan(line, span);
    }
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
    this.addChild(picture);
  }

  private addLink(href: string, x: number, y: number, width: number, height: number): void {
    const area = new Box().size(width, height).pos(x, y);
    area.on('click', this, () => this.event('link', href));
    this.addChild(area);
  }
}

function toRun(piece: MarkupPiece, label: TextStyleFields): Run {
  const { color, size, bold, stroke, strokeColor, href = '' } = piece.style;
  if (piece.kind === 'image') return { src: piece.src, width: piece.width, height: piece.height, href };
  return {
    text: piece.kind === 'text' ? piece.text : '\n',
    color: color ?? label.color,
    fontSize: size ?? label.fontSize,
    bold: bold ?? label.bold,
    font: label.font,
    stroke: stroke ?? label.stroke,
    strokeColor: strokeColor ?? label.strokeColor,
    href,
  };
}
