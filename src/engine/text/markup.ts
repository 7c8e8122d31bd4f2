/** What a stretch of markup changes in the style of its label; what is missing comes from the label. */
export interface MarkupStyle {
  color?: string;
  size?: number;
  bold?: boolean;
  stroke?: number;
  strokeColor?: string;
  href?: string;
}

/** Markup in reading order: text with the style that holds there, inline pictures and line breaks. */
export type MarkupPiece =
  | { kind: 'text'; text: string; style: MarkupStyle }
  | { kind: 'image'; src: string; width: number; height: number; style: MarkupStyle }
  | { kind: 'break'; style: MarkupStyle };

interface Tag {
  name: string;
  closing: boolean;
  /**
   * Keys are in lower case and values decoded; a key without a value holds 'true', and a repeated
   * one keeps its last value.
   */
  attributes: Map<string, string>;
  end: number;
}

interface OpenTag {
  name: string;
  /**
   * The style that held before the tag, brought back when it closes.
   */
  style: MarkupStyle;
}

const IMAGE_SIZE = 35;
const TAG_START = /^<[a-z/!?]/i;
const ATTRIBUTE = /([a-z][\w-]*)(?:\s*=\s*(?:"([^"]*)"?|'([^']*)'?|([^\s"'>]+)))?/gi;
/**
 * Replaced in a single pass, so "&amp;lt;" ends as "&lt;". Whatever this matches needs an entry in
 * CHARACTERS, "&nbsp" without its semicolon too.
 */
const ENTITY = /&(?:nbsp;?|lt;|gt;|amp;|quot;|#39;)/g;
const CHARACTERS: Readonly<Record<string, string>> = {
  '&nbsp;': '\u00a0',
  '&nbsp': '\u00a0',
  '&lt;': '<',
  '&gt;': '>',
  '&amp;': '&',
  '&quot;': '"',
  '&#39;': "'",
};
/** Pictures come from the game's own resources only; a path that could climb out of them is none. */
const RESOURCE_PATH = /^(?:res|resself|comp)\/(?!.*\.\.)[^\\%?#:]+$/;

/** Reads markup of any quality: what is no tag stays text, what is never closed lasts to the end. */
export function parseMarkup(markup: string): MarkupPiece[] {
  const pieces: MarkupPiece[] = [];
  const open: OpenTag[] = [];
  let style: MarkupStyle = {};
  let from = 0;
  // Runs ahead of `from` when a "<" begins no tag: in "1 < 2" it moves to 3 while `from` stays 0,
  // so the text remains one piece.
  let search = 0;
  while (search < markup.length) {
    const start = markup.indexOf('<', search);
    if (start < 0) break;
    const tag = readTag(markup, start);
    if (!tag) {
      search = start + 1;
      continue;
    }
    addText(pieces, markup.slice(from, start), style);
    // Set before the tag's name is looked at, so an unknown tag vanishes but the text inside it
    // stays.
    from = search = tag.end;
    if (tag.name === 'br') pieces.push({ kind: 'break', style });
    else if (tag.name === 'img') addImage(pieces, tag, style);
    else if (tag.name !== 'font' && tag.name !== 'span' && tag.name !== 'a') continue;
    else if (tag.closing) style = closeTag(open, tag.name, style);
    else {
      open.push({ name: tag.name, style });
      style = nestedStyle(style, tag.attributes);
    }
  }
  addText(pieces, markup.slice(from), style);
  return pieces;
}

function readTag(markup: string, start: number): Tag | null {
  if (!TAG_START.test(markup.slice(start, start + 2))) return null;
  const end = tagEnd(markup, start);
  if (end < 0) return null;
  const inner = markup.slice(start + 1, end);
  const name = /^\/?\s*([\w-]*)/i.exec(inner)!;
  const attributes = new Map<string, string>();
  for (const [, key, double, single, bare] of inner.slice(name[0].length).matchAll(ATTRIBUTE)) {
    // An empty quoted value stays empty, since ?? doesn't pass over it. Decoding waits until the
    // tag is split, so an encoded quote can't end a value.
    attributes.set(key!.toLowerCase(), decode(double ?? single ?? bare ?? 'true'));
  }
  return { name: name[1]!.toLowerCase(), closing: inner.startsWith('/'), attributes, end: end + 1 };
}

/** The closing ">", passing over those in quotes; a quote that never ends inside the tag does not count. */
function tagEnd(markup: string, start: number): number {
  let quote = '';
  // The first ">" inside an open quote, used if the quote doesn't close. `<a href='x>y'>` has one
  // at 10 but returns 13; `<font color='#f00>` meets the next "<" and returns 17.
  let quoted = -1;
  for (let i = start + 1; i < markup.length; i++) {
    const character = markup[i]!;
    if (character === '<') break;
    if (quote && character === '>' && quoted < 0) quoted = i;
    else if (quote) quote = character === quote ? '' : quote;
    else if (character === '>') return i;
    else if ((character === '"' || character === "'") && markup[i - 1] === '=') quote = character;
  }
  return quoted;
}

function closeTag(open: OpenTag[], name: string, style: MarkupStyle): MarkupStyle {
  const index = open.findLastIndex((tag) => tag.name === name);
  // Also drops the tags opened inside this one: in `<font><a>甲</font>乙</a>` the first closing tag
  // removes both, and the last finds nothing and leaves the style as it is.
  return index < 0 ? style : open.splice(index)[0]!.style;
}

function addText(pieces: MarkupPiece[], source: string, style: MarkupStyle): void {
  const lines = source.split(/\r?\n/);
  lines.forEach((line, index) => {
    // Empty lines give a break but no text, so two line feeds between "a" and "b" become text,
    // break, break, text.
    if (index > 0) pieces.push({ kind: 'break', style });
    if (line) pieces.push({ kind: 'text', text: decode(line), style });
  });
}

function addImage(pieces: MarkupPiece[], tag: Tag, style: MarkupStyle): void {
  const src = tag.attributes.get('src') ?? '';
  if (!RESOURCE_PATH.test(src)) {
    if (src) console.warn(`Markup picture left out, not a resource path: ${src}`);
    return;
  }
  const values = withStyleAttribute(tag.attributes);
  pieces.push({
    kind: 'image',
    src,
    width: positive(values.get('width')) ?? IMAGE_SIZE,
    height: positive(values.get('height')) ?? IMAGE_SIZE,
    style,
  });
}

/**
 * Builds a new object, because `outer` is shared with pieces already pushed and with the open
 * tags.
 */
function nestedStyle(outer: MarkupStyle, attributes: Map<string, string>): MarkupStyle {
  const values = withStyleAttribute(attributes);
  const weight = values.get('font-weight') ?? values.get('bold');
  // Without a number this is NaN, which fails the test below and keeps the outer stroke. Zero
  // passes, so an inner tag can remove an outline.
  const stroke = Number.parseFloat(values.get('stroke') ?? '');
  return {
    color: values.get('color') || outer.color,
    size: positive(values.get('fontsize') ?? values.get('font-size') ?? values.get('size')) ?? outer.size,
    bold: weight === undefined ? outer.bold : weight === 'bold' || weight === 'true',
    stroke: stroke >= 0 ? stroke : outer.stroke,
    strokeColor: values.get('strokecolor') || outer.strokeColor,
    href: values.get('href') || outer.href,
  };
}

/**
 * Entries of the style attribute win over attributes of the same name.
 */
function withStyleAttribute(attributes: Map<string, string>): Map<string, string> {
  const values = new Map(attributes);
  for (const entry of (attributes.get('style') ?? '').split(';')) {
    const colon = entry.indexOf(':');
    if (colon > 0) values.set(entry.slice(0, colon).trim().toLowerCase(), entry.slice(colon + 1).trim());
  }
  return values;
}

/**
 * Reads the number at the start, so "20px" gives 20. Zero, negative, infinite and unreadable
 * values become undefined, which lets the caller's ?? fall back.
 */
function positive(text: string | undefined): number | undefined {
  const value = Number.parseFloat(text ?? '');
  return value > 0 && value < Number.POSITIVE_INFINITY ? value : undefined;
}

function decode(text: string): string {
  return text.includes('&') ? text.replace(ENTITY, (entity) => CHARACTERS[entity]!) : text;
}
