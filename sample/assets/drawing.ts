import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { createCanvas, GlobalFonts, Path2D as NodePath } from '@napi-rs/canvas';
import { type Picture, useCanvasFactory } from '../art/src/canvas';

const require = createRequire(import.meta.url);

/** The font packages; their slices together cover every Chinese text. */
const FONT_PACKAGES = {
  'Noto Sans SC': dirname(require.resolve('@fontsource-variable/noto-sans-sc/package.json')),
  'Noto Serif SC': dirname(require.resolve('@fontsource-variable/noto-serif-sc/package.json')),
} as const;

const VIETNAMESE = /-vietnamese-/;

export interface FontSlice {
  family: keyof typeof FONT_PACKAGES;
  file: string;
  /** As in a style sheet: "U+4e00-4e0f,U+4e12". */
  range: string;
}

/** Every font file with the characters it draws. */
export function fontSlices(): FontSlice[] {
  return Object.entries(FONT_PACKAGES).flatMap(([family, folder]) => {
    const css = readFileSync(join(folder, 'index.css'), 'utf8');
    return [...css.matchAll(/url\(\.\/files\/([^)]+)\)[^;]*;\s*unicode-range: ([^;]+);/g)].map((found) => ({
      family: family as FontSlice['family'],
      file: join(folder, 'files', found[1] as string),
      range: found[2] as string,
    }));
  });
}

let ready = false;

/** Lets the art library draw in Node, with the same fonts as the page. */
export function prepareDrawing(): void {
  if (ready) return;
  ready = true;
  useCanvasFactory({
    canvas: (width, height) => createCanvas(width, height) as unknown as Picture,
    path: (outline) => new NodePath(outline) as unknown as Path2D,
  });
  // The slice registered last is asked first. Others lack "ờ", and would write its letter and its accent one after the other.
  const slices = fontSlices().sort((a, b) => Number(VIETNAMESE.test(a.file)) - Number(VIETNAMESE.test(b.file)));
  for (const { family, file } of slices) GlobalFonts.register(readFileSync(file), family);
}
