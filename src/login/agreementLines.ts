/**
 * Turns an agreement into separate label lines. A web page first loses what only a browser needs,
 * then its blocks become line breaks; other text goes to the splitting as it is. Styles still open
 * at the end of a line are repeated at the start of the next, so that each line can be shown
 * alone.
 */
const FOR_BROWSERS = /<!--[\s\S]*?-->|<(head|style|script|title|nav|noscript)\b[\s\S]*?<\/\1\s*>|<!doctype[^>]*>/gi;
const BLOCK =
  /<\/?(?:address|article|body|div|dl|dd|dt|footer|h[1-6]|header|hr|html|li|main|ol|p|section|table|tr|ul)\b[^>]*>/gi;

/**
 * A run of edges such as `</td><td>` becomes one space, which keeps a table row on one line.
 */
const CELL_EDGES = /(?:<\/?t[dh]\b[^>]*>\s*)+/gi;
const SIGN = /&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi;
/** Labels know the others. */
const SIGNS: Readonly<Record<string, string>> = {
  copy: '©',
  reg: '®',
  trade: '™',
  middot: '·',
  bull: '•',
  hellip: '…',
  ndash: '–',
  mdash: '—',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
};
const ASCII = 128;

const BREAK = /\r?\n|<br\s*\/?>/i;
const STYLE = /<(\/?)(?:font|span|a)\b[^>]*>/gi;

/** The lines of an agreement as labels show them. It may be an ordinary web page: then its blocks are the lines. */
export function agreementLines(text: string): string[] {
  const isPage = /<(?:!doctype|html|body|p|div)\b/i.test(text);
  const lines = isPage ? linesOf(text).replace(/\s*\n\s*/g, '\n') : text;
  let open: string[] = [];
  return lines
    .trim()
    .split(BREAK)
    .map((line) => {
      const whole = open.join('') + line;
      // A closing tag drops the newest open one without comparing names, so this relies on proper
      // nesting.
      for (const [tag, closes] of line.matchAll(STYLE)) open = closes ? open.slice(0, -1) : [...open, tag];
      return whole;
    });
}

function linesOf(page: string): string {
  // Source line breaks must become spaces before the blocks turn into breaks, or the real breaks
  // would be lost with them.
  const text = page.replace(FOR_BROWSERS, '').replace(/\s+/g, ' ').replace(SIGN, readSign);
  return text.replace(CELL_EDGES, ' ').replace(BLOCK, '\n');
}

function readSign(sign: string, decimal?: string, hex?: string, name?: string): string {
  if (name) return SIGNS[name] ?? sign;
  const code = decimal ? Number(decimal) : Number.parseInt(hex!, 16);
  // ASCII signs stay encoded, so `&#60;` cannot turn into the start of a tag; above 0x10ffff
  // `fromCodePoint` would throw.
  return code >= ASCII && code <= 0x10ffff ? String.fromCodePoint(code) : sign;
}
