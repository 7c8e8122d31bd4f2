/** Brush writing: an ordinary glyph, slanted and gently bent, with a few dry streaks in the ink. */

import {
  across,
  alpha,
  brush,
  chance,
  down,
  fill,
  hash,
  newCanvas,
  noShadow,
  type Pen,
  type Picture,
  penOf,
  pixelScale,
  setFont,
  shadow,
  smoothNoise,
} from './canvas';
import { GOLD } from './palette';
import { isChinese, said } from './wording';

export interface InkStyle {
  colours: readonly string[];
  /** A soft light behind dark ink on a busy picture. */
  halo?: string;
}

/** A character, or a line of another script, which rises less the longer it is. */
function rawGlyph(letter: string, size: number, width: number, height: number): Picture {
  const canvas = newCanvas(width, height);
  const pen = penOf(canvas);
  const slope = height / width;
  pen.translate(width / 2, height / 2);
  pen.transform(1, -0.085 * slope, -0.1, 1.03, 0, 0);
  pen.rotate((chance(hash(letter))() - 0.5) * 0.05 * slope);
  setFont(pen, size, false, 900);
  pen.textAlign = 'center';
  pen.textBaseline = 'middle';
  pen.lineJoin = 'round';
  pen.lineWidth = size * 0.03;
  pen.fillStyle = pen.strokeStyle = '#000000';
  pen.strokeText(letter, 0, 0);
  pen.fillText(letter, 0, 0);
  return canvas;
}

/** Shifts every row, then every column, along a slow wave. */
function bent(source: Picture, size: number, upright: boolean, seed: number): Picture {
  const { width, height } = source;
  const canvas = newCanvas(width, height);
  const pen = penOf(canvas);
  const noise = smoothNoise(seed);
  for (let i = 0; i < (upright ? width : height); i++) {
    const shift =
      (noise((i / size) * 4.2 + (upright ? 31 : 0)) - 0.5) * size * 0.075 +
      (noise((i / size) * 15 + 9) - 0.5) * size * 0.012;
    if (upright) pen.drawImage(source, i, 0, 1, height, i, shift, 1, height);
    else pen.drawImage(source, 0, i, width, 1, shift, i, width, 1);
  }
  return canvas;
}

function dryStreaks(pen: Pen, size: number, width: number, height: number, letter: string): void {
  const next = chance(hash(letter) + 3);
  pen.globalCompositeOperation = 'destination-out';
  for (let i = 0; i < (11 * width) / height; i++) {
    const x = width * (0.2 + next() * 0.6);
    const y = height * (0.2 + next() * 0.6);
    const length = size * (0.16 + next() * 0.24);
    for (let hair = 0; hair < 3; hair++) {
      const top = y + hair * size * 0.013;
      brush(
        pen,
        x + hair * 3,
        top,
        x + length / 2,
        top - length * 0.05,
        x + length - hair * 4,
        top - length * 0.1,
        size * 0.0035,
        'rgba(0,0,0,.75)',
      );
    }
  }
}

/** Writes one character with its middle at (x, y). */
export function inkLetter(pen: Pen, letter: string, x: number, y: number, size: number, style: InkStyle): void {
  inkLine(pen, said(letter), x, y, size, size, style);
}

function inkLine(pen: Pen, line: string, x: number, y: number, length: number, size: number, style: InkStyle): void {
  // Rows are moved pixel by pixel, so the glyph is made at the size it will have on the screen.
  const scale = Math.max(0.5, pixelScale(pen));
  const pixels = size * scale;
  const width = Math.ceil(pixels * 1.5 + (length - size) * scale);
  const height = Math.ceil(pixels * 1.5);
  const seed = hash(line);
  const canvas = bent(bent(rawGlyph(line, pixels, width, height), pixels, false, seed), pixels, true, seed);
  const ink = penOf(canvas);
  dryStreaks(ink, pixels, width, height, line);
  ink.globalCompositeOperation = 'source-in';
  ink.fillStyle = down(ink, height * 0.15, height * 0.85, ...style.colours);
  ink.fillRect(0, 0, width, height);
  pen.save();
  if (style.halo) shadow(pen, style.halo, size * 0.1);
  pen.drawImage(canvas, x - width / scale / 2, y - height / scale / 2, width / scale, height / scale);
  noShadow(pen);
  pen.restore();
}

/** Writes characters side by side, `pitch` apart, round `x`, as on a board; other scripts fill the same room. */
export function inkRow(
  pen: Pen,
  words: string,
  x: number,
  y: number,
  size: number,
  pitch: number,
  style: InkStyle,
): void {
  const letters = [...words];
  if (!isChinese(said(words))) {
    const [width, height] = [letters.length * pitch, size * 1.3];
    inkTitle(pen, words, x - width / 2, y - height / 2, width, height, style);
    return;
  }
  for (const [i, letter] of [...said(words)].entries())
    inkLetter(pen, letter, x + (i - (letters.length - 1) / 2) * pitch, y, size, style);
}

/** Writes a short title from left to right, or from top to bottom when the space is tall. */
export function inkTitle(
  pen: Pen,
  original: string,
  x: number,
  y: number,
  width: number,
  height: number,
  style: InkStyle,
): void {
  const text = said(original);
  if (!isChinese(text)) {
    const { lines, size } = fitted(pen, text, width, height);
    for (const [row, line] of lines.entries()) {
      const middle = y + height / 2 + (row - (lines.length - 1) / 2) * size * PITCH;
      inkLine(pen, line, x + width / 2, middle, pen.measureText(line).width, size, style);
    }
    return;
  }
  const letters = [...text];
  const upright = height > width * 1.4;
  const along = upright ? height : width;
  const size = Math.min((upright ? width : height) * 0.86, (along / letters.length) * 0.98);
  letters.forEach((letter, i) => {
    const shift = (i - (letters.length - 1) / 2) * size * 0.99;
    const sway = (i % 2 ? 1 : -1) * size * 0.035;
    const middle = [x + width / 2 + (upright ? sway : shift), y + height / 2 + (upright ? shift : sway)] as const;
    inkLine(pen, letter, ...middle, size, size, style);
  });
}

/** From one line to the next, for letters with accents above and below. */
const PITCH = 1.12;

/** Other scripts as large as they can be in a box, on as many lines as that takes. The pen keeps their font. */
export function fitted(pen: Pen, text: string, width: number, height: number) {
  for (let size = height * 0.78; ; size *= 0.94) {
    setFont(pen, size, false, 900);
    const lines: string[] = [];
    for (const word of text.split(' ')) {
      const longer = lines.length > 0 ? `${lines.at(-1)} ${word}` : word;
      if (lines.length > 0 && pen.measureText(longer).width <= width) lines[lines.length - 1] = longer;
      else lines.push(word);
    }
    const longest = Math.max(...lines.map((line) => pen.measureText(line).width));
    if (longest <= width && lines.length * size * PITCH <= height) return { lines, size, longest };
  }
}

/** The outline of one wide, dry stroke of the brush. */
function brushStroke(pen: Pen, x: number, y: number, width: number, height: number, id: string | number = 2): void {
  const next = chance(hash(id));
  const [top, bottom] = [y + height * 0.06, y + height * 0.94];
  const TONGUES = 7;
  pen.beginPath();
  pen.moveTo(x + width * 0.07, top);
  // Where the brush was set down it leaves a few soft tongues.
  for (let i = 0, from = top; i < TONGUES; i++) {
    const part = i + 1 < TONGUES ? (i + 0.6 + next() * 0.8) / TONGUES : 1;
    const to = top + (bottom - top) * part;
    pen.quadraticCurveTo(x + next() * width * 0.045, (from + to) / 2, x + width * (0.03 + next() * 0.035), to);
    from = to;
  }
  pen.bezierCurveTo(x + width * 0.3, y + height, x + width * 0.5, y + height * 0.88, x + width * 0.76, bottom);
  // It ends in streaks: a slow fade would show in steps once the picture is packed.
  const STREAKS = 9;
  for (let i = 0; i < STREAKS; i++) {
    const line = bottom + ((top - bottom) * (i + 0.5)) / STREAKS;
    const thick = (bottom - top) / STREAKS / 2;
    const tip = x + width * (0.84 + next() * 0.16);
    pen.quadraticCurveTo(x + width * 0.82, line + thick * 0.4, tip, line);
    pen.quadraticCurveTo(x + width * 0.82, line - thick * 0.4, x + width * (0.7 + next() * 0.08), line - thick);
  }
  pen.bezierCurveTo(x + width * 0.5, y, x + width * 0.3, y + height * 0.12, x + width * 0.07, top);
}

/** A stroke from the left edge of a picture to its bottom, where a thin line of gold ends it. */
export function edgedStroke(
  pen: Pen,
  { width, height, name }: { readonly width: number; readonly height: number; readonly name: string },
  colour: string,
): void {
  brushStroke(pen, -width * 0.06, -height * 0.06, width * 1.06, height * 1.13, name);
  fill(pen, alpha(colour, 0.92));
  pen.beginPath();
  pen.moveTo(0, height - 6);
  pen.lineTo(width * 0.7, height);
  pen.lineTo(0, height);
  fill(pen, GOLD.base);
}

/** A stroke of the brush as a ground for words over a picture. */
export function brushBand(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string,
  id?: string | number,
): void {
  brushStroke(pen, x, y, width, height, id);
  fill(
    pen,
    across(pen, x, x + width, alpha(colour, 0.94), alpha(colour, 0.94), alpha(colour, 0.7), alpha(colour, 0.4)),
  );
}
