import { platform } from '../platform/current';
import { cssFont, FONT_SIZE } from './cssFont';
import { fonts } from './fonts';
import { isText, type Line, type Span, type TextRun } from './layoutText';

type Pen = CanvasRenderingContext2D;

/** In fewer pixels the thin strokes of a serif drown in its outline: such texts are drawn without serifs. */
const SMALLEST_OUTLINED_SERIF = 18;

/**
 * Draws lines into a canvas whose transform is set. All outlines come first, so that none covers a neighbour's
 * characters. Pictures are left out: they are nodes of their own.
 */
export function paintText(pen: Pen, lines: readonly Line[], scale: number): void {
  const place = pen.getTransform();
  const pixels = scale * Math.hypot(place.a, place.b);
  pen.textBaseline = 'alphabetic';
  pen.lineJoin = 'round';
  eachText(lines, (span, run, x, y) => {
    if (run.stroke <= 0 || !useFont(pen, run, span.text, pixels)) return;
    putPen(pen, place, x, y, run.fontSize * scale);
    pen.lineWidth = (run.stroke / run.fontSize) * FONT_SIZE;
    pen.strokeStyle = '#000000';
    pen.strokeStyle = cssColor(run.strokeColor);
    pen.strokeText(span.text, 0, 0);
  });
  eachText(lines, (span, run, x, y) => {
    if (!useFont(pen, run, span.text, pixels)) return;
    putPen(pen, place, x, y, run.fontSize * scale);
    // A colour that is none leaves the one before.
    pen.fillStyle = '#000000';
    pen.fillStyle = cssColor(run.color);
    pen.fillText(span.text, 0, 0);
  });
}

/** Width of the widest outline, which reaches beyond the characters by half of it. */
export function widestStroke(lines: readonly Line[]): number {
  let widest = 0;
  for (const line of lines) {
    for (const { run } of line.spans) if (isText(run) && run.stroke > widest) widest = run.stroke;
  }
  return widest;
}

function eachText(lines: readonly Line[], draw: (span: Span, run: TextRun, x: number, y: number) => void): void {
  for (const line of lines) {
    for (const span of line.spans) {
      if (isText(span.run)) draw(span, span.run, line.x + span.x, line.y + line.baseline);
    }
  }
}

/** False while the font of this text is still on its way. */
function useFont(pen: Pen, run: TextRun, text: string, pixels: number): boolean {
  const isTiny = run.stroke > 0 && run.fontSize * pixels < SMALLEST_OUTLINED_SERIF;
  const family = fonts.resolve(isTiny && run.font === 'serif' ? '' : run.font);
  pen.font = cssFont({ family, size: FONT_SIZE, bold: run.bold });
  pen.fontKerning = 'none';
  pen.textRendering = 'geometricPrecision';
  return platform.isReadable(pen.font, text);
}

/** The next text begins at `x`, `y` and has this size. */
function putPen(pen: Pen, { a, b, c, d, e, f }: DOMMatrix, x: number, y: number, size: number): void {
  const part = size / FONT_SIZE;
  pen.setTransform(a * part, b * part, c * part, d * part, e + a * x + c * y, f + b * x + d * y);
}

/** Tables write colours with and without "#". */
function cssColor(color: string): string {
  return /^[\da-f]{6}$/i.test(color) ? `#${color}` : color;
}
