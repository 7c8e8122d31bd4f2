import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { type FontSlice, fontSlices } from './drawing';

/** The names under which the page knows the fonts: the client's default font and the one of titles. */
const FAMILIES: Record<FontSlice['family'], string> = { 'Noto Sans SC': 'fzlb', 'Noto Serif SC': 'Noto Serif SC' };

const addressOf = ({ file }: FontSlice) => `fonts/${basename(file)}`;

/** A style sheet in which every font is split into small files that load when their characters are needed. */
export function fontStyles(): string {
  return fontSlices()
    .map(
      (slice) =>
        `@font-face{font-family:"${FAMILIES[slice.family]}";font-weight:100 900;src:url(/${addressOf(slice)}) format("woff2");unicode-range:${slice.range}}`,
    )
    .join('\n');
}

let files: Map<string, () => Uint8Array> | undefined;

/** The font files by their address on the page. */
export function fontFiles(): ReadonlyMap<string, () => Uint8Array> {
  files ??= new Map(fontSlices().map((slice) => [addressOf(slice), () => readFileSync(slice.file)]));
  return files;
}
