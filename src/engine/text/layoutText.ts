import { breakLines, type Glyph, type GlyphRange } from './breakLines';
import { characterWidths } from './characterWidths';
import { fonts } from './fonts';
import { splitCharacters } from './splitCharacters';

/** Text of one style; line feeds break the line. */
export interface TextRun {
  text: string;
  color: string;
  fontSize: number;
  bold: boolean;
  font: string;
  stroke: number;
  strokeColor: string;
  href: string;
}

export interface ImageRun {
  src: string;
  width: number;
  height: number;
  href: string;
}

export type Run = TextRun | ImageRun;

export interface TextRules {
  /** Lines are broken at this width; Infinity for none. */
  maxWidth: number;
  align: 'left' | 'center' | 'right';
  /** Points between lines. */
  leading: number;
  letterSpacing: number;
  /** Shrinks characters, pictures and gaps together. */
  scale: number;
}

/** A stretch of one run in one line. */
export interface Span {
  run: Run;
  /** Empty for pictures. */
  text: string;
  x: number;
  width: number;
}

export interface Line {
  x: number;
  y: number;
  width: number;
  height: number;
  /** From the top of the line. */
  baseline: number;
  spans: Span[];
}

/** Where everything of a text stands, in points from its top left corner. */
export interface TextLayout {
  width: number;
  height: number;
  scale: number;
  lines: readonly Line[];
  /** A line ends inside a word. */
  torn: boolean;
  /** The lines go from top to bottom, the first on the right; they and their places are as if they didn't. */
  turned?: boolean;
}

interface RunGlyph extends Glyph {
  run: Run;
  /** The next character is placed by itself. */
  apart: boolean;
}

/** Equal for all families, so that no text changes its height when a font arrives. */
export const LINE_HEIGHT = 1.45;
/** How far the middle of a character lies above the baseline. */
const MIDDLE = 0.38;
const PICTURE = '\ufffc';
/** More characters than anybody reads in one text. What comes from outside may have no end, and would hold the game. */
const LONGEST = 10_000;
/** Full-width marks in a row share the blank halves between them. */
const TIGHT = /[，。、．：」』）】》〉〕｝][，。、．：」』）】》〉〕｝「『（【《〈〔｛]|[「『（【《〈〔｛]{2}/;

const emptyLayout: TextLayout = { width: 0, height: 0, scale: 1, lines: [], torn: false };

export function isText(run: Run): run is TextRun {
  return 'text' in run;
}

export function layoutText(runs: readonly Run[], rules: TextRules): TextLayout {
  const glyphs = glyphsOf(runs, rules);
  const lines: Line[] = [];
  let width = 0;
  let y = 0;
  const ranges = breakLines(glyphs, rules.maxWidth);
  for (const range of ranges) {
    const line = toLine(glyphs, range, rules, y);
    lines.push(line);
    width = Math.max(width, line.width);
    y += line.height + rules.leading * rules.scale;
  }
  if (lines.length === 0) return emptyLayout;
  width = Math.ceil(width - 0.01);
  if (rules.align !== 'left')
    for (const line of lines) line.x = (width - line.width) / (rules.align === 'center' ? 2 : 1);
  const torn = ranges.some((range) => range.torn);
  return { width, height: Math.max(0, y - rules.leading * rules.scale), scale: rules.scale, lines, torn };
}

function glyphsOf(runs: readonly Run[], rules: TextRules): RunGlyph[] {
  const glyphs: RunGlyph[] = [];
  for (const run of runs) {
    const room = LONGEST - glyphs.length;
    if (room <= 0) break;
    glyphs.push(...toGlyphs(run, rules, room));
  }
  return glyphs;
}

function toGlyphs(run: Run, { scale, letterSpacing }: TextRules, room: number): RunGlyph[] {
  if (!isText(run)) return [{ run, text: PICTURE, width: run.width * scale, apart: true }];
  const widthOf = characterWidths(fonts.resolve(run.font), run.bold);
  const size = run.fontSize * scale;
  const gap = letterSpacing * scale;
  const glyphs = splitCharacters(run.text.slice(0, room)).map((text) => ({
    run,
    text,
    width: widthOf(text) * size + gap,
    apart: gap !== 0,
  }));
  if (TIGHT.test(run.text)) tighten(glyphs, size);
  return glyphs;
}

/** Browsers do this by themselves, but not all of them; characters that are placed apart are safe from it. */
function tighten(glyphs: RunGlyph[], size: number): void {
  for (let i = 1; i < glyphs.length; i++) {
    const glyph = glyphs[i - 1]!;
    if (!TIGHT.test(glyph.text + glyphs[i]!.text)) continue;
    glyph.width -= size / 2;
    glyph.apart = true;
  }
}

function toLine(glyphs: readonly RunGlyph[], { from, to }: GlyphRange, rules: TextRules, y: number): Line {
  const spans: Span[] = [];
  let width = 0;
  let last: Span | undefined;
  for (let i = from; i < to; i++) {
    const { run, text, width: glyphWidth } = glyphs[i]!;
    if (last && last.run === run && !glyphs[i - 1]!.apart) {
      last.text += text;
      last.width += glyphWidth;
    } else {
      last = { run, text: isText(run) ? text : '', x: width, width: glyphWidth };
      spans.push(last);
    }
    width += glyphWidth;
  }
  if (last && isText(last.run)) width -= rules.letterSpacing * rules.scale;
  // An empty line is as high as the text around it.
  const present = spans.length > 0 ? spans.map((span) => span.run) : [(glyphs[to] ?? glyphs[from - 1]!).run];
  const fontSize = Math.max(0, ...present.map((run) => (isText(run) ? run.fontSize * rules.scale : 0)));
  const pictures = Math.max(0, ...present.map((run) => (isText(run) ? 0 : run.height * rules.scale)));
  const height = Math.max(Math.round(fontSize * LINE_HEIGHT), pictures);
  return { x: 0, y, width, height, baseline: height / 2 + fontSize * MIDDLE, spans };
}
