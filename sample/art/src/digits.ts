/** Digit sheets: equal cells in one row, cut apart by the game to write numbers. */

import { alpha, at, brush, down, outline, type Pen, setFont, stroke, write } from './canvas';
import { breadthOf, isChinese, said } from './wording';

export type DigitStyle = 'hit' | 'crit' | 'heal' | 'poison' | 'anger' | 'absorb' | 'gold' | 'pale';

/**
 * `digit` spends the three tones in this way: the edge for the wide outline, the light for the top
 * of the fill and the colour for its foot.
 */
const DIGIT_COLOURS: Record<DigitStyle, readonly [light: string, colour: string, edge: string]> = {
  hit: ['#FFF1E6', '#E4553F', '#5A120C'],
  crit: ['#FFF6CE', '#F0A030', '#6B2408'],
  heal: ['#F1FFE9', '#5DB274', '#123F24'],
  poison: ['#F3FFD8', '#9AB83E', '#33420C'],
  anger: ['#FFFFFF', '#8FC6F0', '#16384F'],
  absorb: ['#FFFFFF', '#B9A6DE', '#352556'],
  gold: ['#FFF8DC', '#E9B64C', '#5A3510'],
  pale: ['#FFFFFF', '#E7DABF', '#1F323B'],
};

interface DigitSheet {
  glyphs: string;
  style: DigitStyle;
  cell: readonly [width: number, height: number];
}

const BATTLE_CELL = [36, 46] as const;
const ALL_GLYPHS = '0123456789()*/,.+-abcd';

/** The order of the glyphs is fixed by the texts the game writes with each sheet. */
const SHEETS: Record<string, DigitSheet> = {
  fight_ptsh: { glyphs: '0123456789-.abcd', style: 'hit', cell: BATTLE_CELL },
  fight_huifu: { glyphs: '0123456789+.abcd', style: 'heal', cell: BATTLE_CELL },
  fight_zhongdu: { glyphs: '0123456789-.abcd', style: 'poison', cell: BATTLE_CELL },
  fight_baoji: { glyphs: '0123456789-.abcd', style: 'crit', cell: BATTLE_CELL },
  fight_nuqi: { glyphs: '0123456789+-', style: 'anger', cell: BATTLE_CELL },
  fight_xishang: { glyphs: '0123456789+.abcd', style: 'absorb', cell: BATTLE_CELL },
  vq_textnum_01: { glyphs: ALL_GLYPHS, style: 'hit', cell: [32, 42] },
  vq_textnum_02: { glyphs: ALL_GLYPHS, style: 'heal', cell: [32, 42] },
  vq_textnum_04: { glyphs: ALL_GLYPHS, style: 'gold', cell: [32, 42] },
  num_jiafen: { glyphs: '0123456789+', style: 'heal', cell: BATTLE_CELL },
  num_koufen: { glyphs: '0123456789-', style: 'hit', cell: BATTLE_CELL },
  qg_number: { glyphs: '0123456789', style: 'gold', cell: [90, 116] },
};

const PLAIN: DigitSheet = { glyphs: '0123456789', style: 'gold', cell: [32, 42] };

/**
 * An unlisted name gets plain gold digits instead of an error, so a caller that must know whether
 * a sheet is listed has to ask `isDigitSheet`.
 */
export const digitSheet = (name: string): DigitSheet => SHEETS[name] ?? PLAIN;

export const isDigitSheet = (name: string): boolean => name in SHEETS;

/** One leaning glyph with a dark and a light edge. */
export function digit(pen: Pen, glyph: string, x: number, y: number, size: number, style: DigitStyle): void {
  const [light, colour, edge] = DIGIT_COLOURS[style];
  const text = said(glyph);
  pen.save();
  pen.translate(x, y);
  // A shear of -0.14 moves points above the middle to the right and points below it to the left,
  // so the glyph leans forward while its centre stays at (x, y).
  pen.transform(1, 0, -0.14, 1, 0, 0);
  setFont(pen, size, false, 900);
  pen.textAlign = 'center';
  pen.textBaseline = 'middle';
  pen.lineJoin = 'round';
  // The strokes are centred on the contour and the fill covers their inner half. At size 40 the
  // dark stroke is 8 wide and shows 4 outside, and the pale one is 2 wide and shows 1. The wide
  // stroke must come first or it would bury the pale one.
  for (const [width, tone] of [
    [0.2, edge],
    [0.05, '#FFFDF2'],
  ] as const) {
    pen.strokeStyle = tone;
    pen.lineWidth = size * width;
    pen.strokeText(text, 0, 0);
  }
  pen.fillStyle = down(pen, -size * 0.4, size * 0.4, light, colour);
  pen.fillText(text, 0, 0);
  pen.restore();
}

/** Units of ten thousand and a hundred million are as wide as two digits, so each takes a pair of cells. */
const WIDE_GLYPHS: Record<string, string> = { a: '万', c: '亿' };
const SECOND_HALVES = 'bd';

export function drawDigitSheet(pen: Pen, name: string, width: number, height: number): void {
  const { glyphs, style } = digitSheet(name);
  // The cell follows from the given width, not from the sheet's own `cell`. For 16 glyphs on 576
  // by 46 it is 36 wide, and the size is the smaller of 37.72 and 46.08, so here the height
  // decides.
  const cell = width / glyphs.length;
  const size = Math.min(height * 0.82, cell * 1.28);
  [...glyphs].forEach((glyph, i) => {
    const wide = WIDE_GLYPHS[glyph];
    // The middle of a wide glyph is the border between its own cell and the next. In `fight_ptsh`
    // the `a` has index 12, so with cells of 36 it is centred at 468; the `b` after it draws
    // nothing, as its cell is already taken.
    if (wide) digit(pen, wide, (i + 1) * cell, height / 2, size * 0.94, style);
    else if (!SECOND_HALVES.includes(glyph))
      digit(pen, glyph === '*' ? '×' : glyph, (i + 0.5) * cell, height / 2 + 1, size, style);
  });
}

/** A short word over a fighter's head, in front of a number or alone. */
export function battleWord(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  width: number,
  height: number,
  style: DigitStyle,
): void {
  // Chinese text is set letter by letter, with odd letters 2 points lower than even ones for a
  // lively line. Other text stays one piece, because spacing its letters by a full size would tear
  // the word apart.
  const letters = isChinese(text) ? [...text] : [text];
  const size = Math.min(height * 0.8, (width * 0.94) / breadthOf(text));
  letters.forEach((letter, i) => {
    digit(
      pen,
      letter,
      x + width / 2 + (i - (letters.length - 1) / 2) * size * 1.02,
      y + height / 2 + (i % 2 ? 1 : -1),
      size,
      style,
    );
  });
}

/** The number of a countdown in a brushed ring. */
export function countdown(pen: Pen, text: string, x: number, y: number, size: number): void {
  at(
    pen,
    x,
    y,
    () => {
      stroke(
        pen,
        alpha('#14212A', 0.75),
        14,
        outline('M-2 -42C34 -44 48 -10 36 20C22 48 -26 46 -38 16C-46 -12 -30 -38 -6 -42'),
      );
      brush(pen, -8, -42, 10, -54, 32, -38, 5, alpha('#14212A', 0.75));
    },
    size / 100,
  );
  // Two or more characters are written smaller, 0.36 of the size against 0.6, to fit inside the
  // ring. This stands outside the `at` call, so it uses the caller's coordinates and not the
  // ring's scale of 100.
  if (text.length > 1) write(pen, text, x, y, size * 0.36, '#F0DDAC', { align: 'center', weight: 900 });
  else digit(pen, text, x, y, size * 0.6, 'gold');
}
