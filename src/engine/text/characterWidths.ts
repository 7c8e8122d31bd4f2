import { platform } from '../platform/current';
import { FONT_SIZE } from './cssFont';

/** Widths of single characters in em, by family and weight. */
const tables = new Map<string, Map<string, number>>();
const wide = /[\u3000-\u30ff\u3400-\u4dbf\u4e00-\u9fff\uac00-\ud7a3\uff01-\uff60]/;

/** Measures characters of one family; Chinese characters are as wide as they are high in every family. */
export function characterWidths(family: string, bold: boolean): (character: string) => number {
  const key = bold ? `bold ${family}` : family;
  const table = tables.get(key) ?? new Map<string, number>();
  tables.set(key, table);
  return (character) => {
    const known = table.get(character);
    if (known !== undefined) return known;
    if (wide.test(character)) return 1;
    const width = platform.measureText(character, { family, size: FONT_SIZE, bold }) / FONT_SIZE;
    table.set(character, width);
    return width;
  };
}

/** Drops the widths of characters that look different now; false when there were none. */
export function forgetWidths(affected: (character: string) => boolean): boolean {
  let dropped = false;
  for (const table of tables.values()) {
    for (const character of table.keys()) if (affected(character)) dropped = table.delete(character) || dropped;
  }
  return dropped;
}
