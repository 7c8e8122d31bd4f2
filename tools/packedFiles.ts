import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import type { Plugin } from 'vite';

const pack = promisify(brotliCompress);
const TEXTS = /\.(js|json)$/;

/**
 * Writes a packed copy beside every script and layout file of the production build, for web servers that send such. The page
 * has none: its name stays the same, and an old copy beside a new page would be sent for it.
 */
export function packedFiles(): Plugin {
  return {
    name: 'packed-files',
    apply: 'build',
    async writeBundle({ dir = 'dist' }, bundle) {
      const files = Object.keys(bundle).filter((file) => TEXTS.test(file));
      await Promise.all(
        files.map(async (file) => writeFile(join(dir, `${file}.br`), await pack(await readFile(join(dir, file))))),
      );
    },
  };
}
