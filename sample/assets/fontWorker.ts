/** Cuts characters out of the title font; a message is their row, the answer a style sheet that holds their pictures. */

import { readFileSync } from 'node:fs';
import { parentPort } from 'node:worker_threads';
import subsetFont from 'subset-font';
import { unicodeRange } from '../../src/engine/text/unicodeRange';
import { fontSlices } from './drawing';
import { fontFace, rangeOf } from './fonts';

const BOLD = { targetFormat: 'woff2', variationAxes: { wght: 700 } } as const;

/**
 * A font slice without any of the characters adds no face, so the answer is an empty string when
 * the font covers none of them.
 */
async function cut(characters: string): Promise<string> {
  const faces: string[] = [];
  for (const { family, file, range } of fontSlices()) {
    if (family !== 'Noto Serif SC') continue;
    // Spreading splits by code points, which keeps a character outside the basic plane in one
    // piece.
    const wanted = [...characters].filter(unicodeRange(range)).join('');
    if (!wanted) continue;
    const font = await subsetFont(readFileSync(file), wanted, BOLD);
    faces.push(fontFace(family, `data:font/woff2;base64,${font.toString('base64')}`, rangeOf(wanted)));
  }
  return faces.join('\n');
}

// Calls overlap while a font is being cut, so answers may come out of order; the returned path
// tells which request each belongs to.
parentPort?.on('message', async (path: string) => {
  try {
    parentPort?.postMessage({ path, file: Buffer.from(await cut(path)) });
  } catch (error) {
    parentPort?.postMessage({ path, error: String(error) });
  }
});
