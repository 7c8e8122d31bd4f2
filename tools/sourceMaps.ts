import { mkdir, rm, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import type { Plugin } from 'vite';

/**
 * Writes the source maps beside the production build and not into it, "dist-maps" beside "dist": they lead from an error
 * report to the line in the source, and no player gets them.
 */
export function sourceMaps(): Plugin {
  const maps = new Map<string, string | Uint8Array>();
  return {
    name: 'source-maps',
    apply: 'build',
    config: () => ({ build: { sourcemap: 'hidden' } }),
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const [file, output] of Object.entries(bundle)) {
          if (!file.endsWith('.map') || output.type !== 'asset') continue;
          maps.set(basename(file), output.source);
          delete bundle[file];
        }
      },
    },
    async writeBundle({ dir = 'dist' }) {
      const folder = `${dir}-maps`;
      await rm(folder, { recursive: true, force: true });
      await mkdir(folder);
      await Promise.all([...maps].map(([file, source]) => writeFile(join(folder, file), source)));
    },
  };
}
