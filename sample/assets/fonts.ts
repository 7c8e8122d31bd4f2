import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { type FontSlice, fontSlices } from './drawing';

/** The names under which the page knows the fonts: the client's default font and the one of titles. */
const FAMILIES: Record<FontSlice['family'], string> = { 'Noto Sans SC': 'fzlb', 'Noto Serif SC': 'Noto Serif SC' };

const addressOf = ({ file }: FontSlice) => `fonts/${basename(file)}`;

export const fontFace = (family: FontSlice['family'], address: string, range: string): string =>
  `@font-face{font-family:"${FAMILIES[family]}";font-weight:100 900;src:url(${address}) format("woff2");unicode-range:${range}}`;

/** A style sheet in which a font is split into small files that load when their characters are needed. */
export function fontStyles(family: FontSlice['family']): string {
  const slices = fontSlices().filter((slice) => slice.family === family);
  return slices.map((slice) => fontFace(family, `/${addressOf(slice)}`, slice.range)).join('\n');
}

let files: Map<string, () => Uint8Array> | undefined;

/** The font files by their address on the page. */
export function fontFiles(): ReadonlyMap<string, () => Uint8Array> {
  files ??= new Map(fontSlices().map((slice) => [addressOf(slice), () => readFileSync(slice.file)]));
  return files;
}

export const rangeOf = (characters: string): string =>
  [...characters].map((character) => `U+${character.codePointAt(0)?.toString(16)}`).join(',');
