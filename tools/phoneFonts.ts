/*
 * Cuts the slices of one font family down to the given characters, writes them to a fresh
 * temporary folder and points fontconfig there through this process's environment.
 */
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { fontSlices } from '../sample/assets/drawing';
import { unicodeRange } from '../src/engine/text/unicodeRange';

/** Installs these Chinese characters for the browsers that start from now on, as every phone has them. */
export async function usePhoneFonts(text: string): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'phone-fonts-'));
  const characters = [...new Set(text)];
  for (const [index, { family, file, range }] of fontSlices().entries()) {
    // Slices of other families, and those that cover none of the characters, give an empty string
    // and no file.
    const wanted = family === 'Noto Sans SC' ? characters.filter(unicodeRange(range)).join('') : '';
    if (!wanted) continue;
    const font = await subsetFont(readFileSync(file), wanted, {
      targetFormat: 'truetype',
      variationAxes: { wght: 500 },
    });
    writeFileSync(join(folder, `${index}.ttf`), font);
  }
  const config = join(folder, 'fonts.conf');
  // This replaces the usual configuration, so the system's fonts must be listed again to stay
  // available.
  writeFileSync(
    config,
    `<?xml version="1.0"?><fontconfig><dir>${folder}</dir><dir>/usr/share/fonts</dir><cachedir>${folder}</cachedir></fontconfig>`,
  );
  process.env.FONTCONFIG_FILE = config;
}
