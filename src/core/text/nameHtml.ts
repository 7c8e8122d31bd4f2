import { escapeHtml } from '../../engine';

const COLORED = /^<font [^>]*?(#[\da-f]{3,6})[^>]*>(.*)<\/font>$/is;
const ENTITIES: Readonly<Record<string, string>> = { lt: '<', gt: '>', quot: '"', '#39': "'", amp: '&' };

/** Somebody's name as markup: a server may give it a colour, anything else in it is text. */
export function nameHtml(name: string): string {
  const [, color, colored = ''] = COLORED.exec(name) ?? [];
  if (!color) return escapeHtml(name);
  const text = colored.replace(/&(lt|gt|quot|#39|amp);/g, (_, entity: string) => ENTITIES[entity]!);
  return `<font color='${color}'>${escapeHtml(text)}</font>`;
}
