import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import type { Plugin } from 'vite';

const pack = promisify(brotliCompress);
const TEXTS = /\.(js|json|html)$/;

/** Writes a packed copy beside every script and layout file of the production build, for web servers that send such. */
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
