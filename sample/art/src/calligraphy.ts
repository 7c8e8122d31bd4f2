/** Brush writing: an ordinary glyph, slanted and gently bent, with a few dry streaks in the ink. */

import {
  across,
  alpha,
  brush,
  chance,
  down,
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

export interface InkStyle {
  colours: readonly string[];
  /** A soft light behind dark ink on a busy picture. */
  halo?: string;
}

function rawGlyph(letter: string, size: number, side: number): Picture {
  const canvas = newCanvas(side, side);
  const pen = penOf(canvas);
  pen.translate(side / 2, side / 2);
  pen.transform(1, -0.085, -0.1, 1.03, 0, 0);
  pen.rotate((chance(hash(letter))() - 0.5) * 0.05);
  setFont(pen, size, false, 900);
  // Other scripts have a word in the place of a character.
  if (letter.length > 1) setFont(pen, size * Math.min(1, (size * 0.95) / pen.measureText(letter).width), false, 900);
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
  const side = source.width;
  const canvas = newCanvas(side, side);
  const pen = penOf(canvas);
  const noise = smoothNoise(seed);
  for (let i = 0; i < side; i++) {
    const shift =
      (noise((i / size) * 4.2 + (upright ? 31 : 0)) - 0.5) * size * 0.075 +
      (noise((i / size) * 15 + 9) - 0.5) * size * 0.012;
    if (upright) pen.drawImage(source, i, 0, 1, side, i, shift, 1, side);
    else pen.drawImage(source, 0, i, side, 1, shift, i, side, 1);
  }
  return canvas;
}

function dryStreaks(pen: Pen, size: number, side: number, letter: string): void {
  const next = chance(hash(letter) + 3);
  pen.globalCompositeOperation = 'destination-out';
  for (let i = 0; i < 11; i++) {
    const x = side * (0.2 + next() * 0.6);
    const y = side * (0.2 + next() * 0.6);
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
  // Rows are moved pixel by pixel, so the glyph is made at the size it will have on the screen.
  const scale = Math.max(0.5, pixelScale(pen));
  const pixels = size * scale;
  const side = Math.ceil(pixels * 1.5);
  const seed = hash(letter);
  const canvas = bent(bent(rawGlyph(letter, pixels, side), pixels, false, seed), pixels, true, seed);
  const ink = penOf(canvas);
  dryStreaks(ink, pixels, side, letter);
  ink.globalCompositeOperation = 'source-in';
  ink.fillStyle = down(ink, side * 0.15, side * 0.85, ...style.colours);
  ink.fillRect(0, 0, side, side);
  pen.save();
  if (style.halo) shadow(pen, style.halo, size * 0.1);
  pen.drawImage(canvas, x - side / scale / 2, y - side / scale / 2, side / scale, side / scale);
  noShadow(pen);
  pen.restore();
}

/** Writes a short title from left to right, or from top to bottom when the space is tall. */
export function inkTitle(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  width: number,
  height: number,
  style: InkStyle,
): void {
  const letters = /\p{Script=Han}/u.test(text) ? [...text] : text.split(' ');
  const upright = height > width * 1.4;
  const along = upright ? height : width;
  const size = Math.min((upright ? width : height) * 0.86, (along / letters.length) * 0.98);
  letters.forEach((letter, i) => {
    const shift = (i - (letters.length - 1) / 2) * size * 0.99;
    const sway = (i % 2 ? 1 : -1) * size * 0.035;
    inkLetter(
      pen,
      letter,
      x + width / 2 + (upright ? sway : shift),
      y + height / 2 + (upright ? shift : sway),
      size,
      style,
    );
  });
}

/** One wide, dry stroke of the brush, as a ground for words over a picture. */
export function brushBand(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string,
  id: string | number = 2,
): void {
  const next = chance(hash(id));
  for (let row = 0; row < height; row += 2) {
    const swell = Math.sin((Math.PI * row) / height);
    const left = x + (1 - swell) * width * 0.05 + next() * width * 0.03;
    const right = x + width - (1 - swell) * width * 0.1 - next() * width * 0.16;
    pen.fillStyle = across(
      pen,
      left,
      right,
      alpha(colour, 0.96),
      alpha(colour, 0.96),
      alpha(colour, 0.5 + next() * 0.45),
      alpha(colour, 0),
    );
    pen.fillRect(left, y + row, right - left, 2.4);
  }
}
