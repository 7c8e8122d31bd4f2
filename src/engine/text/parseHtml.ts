import { parseMarkup } from './markup';

/** One stretch of equal colour, or a line break, of some markup. */
export interface HtmlElement {
  text: string;
  color: string;
  lineBreak: boolean;
}

const DEFAULT_COLOR = '#000000';

/** The texts and line breaks of markup in reading order, for those that show it piece by piece. */
export function parseHtml(markup: string): HtmlElement[] {
  const elements: HtmlElement[] = [];
  for (const piece of parseMarkup(markup)) {
    if (piece.kind === 'image') continue;
    const text = piece.kind === 'text' ? piece.text : '';
    elements.push({ text, color: piece.style.color ?? DEFAULT_COLOR, lineBreak: piece.kind === 'break' });
  }
  return elements;
}
