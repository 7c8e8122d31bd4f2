/** One character, picture or line feed on its way into a line. */
export interface Glyph {
  /** The character; a picture counts as a Chinese one. */
  text: string;
  width: number;
}

/** Glyphs `from` up to `to`; blanks at a break belong to no line. */
export interface GlyphRange {
  from: number;
  to: number;
  /** The line ends inside a word. */
  torn?: boolean;
}

const NEVER_FIRST = '!),.:;?]}%、。，．！？：；）」』】》〉〕｝”’…—·～％';
const NEVER_LAST = '([{（「『【《〈〔｛“‘￥$';
const FIRST_EAST_ASIAN = 0x2e80;

/** A shorter line gives nothing away to the one below it. */
const SHARES_FROM = 3;

/**
 * Fills lines up to `maxWidth`. A line may end between any two Chinese characters, but not inside a word or number,
 * and no line begins with a closing mark; where a line is too narrow for that, it ends anywhere. No character is left
 * alone in the last line.
 */
export function breakLines(glyphs: readonly Glyph[], maxWidth: number): GlyphRange[] {
  const lines: GlyphRange[] = [];
  let from = 0;
  let width = 0;
  let lastBreak = 0;
  for (let i = 0; i < glyphs.length; i++) {
    const glyph = glyphs[i]!;
    if (glyph.text === '\n') {
      lines.push(withCompany(glyphs, maxWidth, lines.at(-1), { from, to: i }));
      from = lastBreak = i + 1;
      width = 0;
      continue;
    }
    if (i > from && mayBreak(glyphs[i - 1]!.text, glyph.text)) lastBreak = i;
    while (width + glyph.width > maxWidth + 0.01 && i > from && glyph.text !== ' ') {
      const next = lastBreak > from ? lastBreak : i;
      const torn = next !== lastBreak && isLetter(glyphs[i - 1]!.text) && isLetter(glyph.text);
      lines.push({ from, to: withoutBlanks(glyphs, from, next), torn });
      from = next;
      width = 0;
      for (let k = from; k < i; k++) width += glyphs[k]!.width;
    }
    width += glyph.width;
  }
  if (from < glyphs.length) lines.push(withCompany(glyphs, maxWidth, lines.at(-1), { from, to: glyphs.length }));
  return lines;
}

/** The last line; a character that is alone there takes over one of the line above. */
function withCompany(
  glyphs: readonly Glyph[],
  maxWidth: number,
  above: GlyphRange | undefined,
  last: GlyphRange,
): GlyphRange {
  const { from, to } = last;
  if (to - from !== 1 || above?.to !== from || from - above.from < SHARES_FROM) return last;
  const [before, moved, alone] = glyphs.slice(from - 2, to);
  if (!mayBreak(before!.text, moved!.text) || moved!.width + alone!.width > maxWidth) return last;
  above.to = from - 1;
  return { from: from - 1, to };
}

function withoutBlanks(glyphs: readonly Glyph[], from: number, to: number): number {
  let end = to;
  while (end > from && glyphs[end - 1]!.text === ' ') end--;
  return end;
}

function mayBreak(before: string, after: string): boolean {
  if (after === ' ' || after === '\u00a0' || before === '\u00a0') return false;
  if (before === ' ') return true;
  if (NEVER_FIRST.includes(after) || NEVER_LAST.includes(before)) return false;
  return !isLetter(before) || !isLetter(after);
}

function isLetter(character: string): boolean {
  return character.charCodeAt(0) < FIRST_EAST_ASIAN;
}
