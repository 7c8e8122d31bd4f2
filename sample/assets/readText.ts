import { readFileSync } from 'node:fs';

/** A text as editors and spreadsheets save it: in UTF-8, with or without a mark at its beginning, or in marked UTF-16. */
export function readText(file: string): string {
  const bytes = readFileSync(file);
  const isWide = bytes[0] === 0xff && bytes[1] === 0xfe;
  return new TextDecoder(isWide ? 'utf-16le' : 'utf-8').decode(bytes);
}
