import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';
import type { LayoutFile } from '../src/engine/layout/LayoutNode';
import { packLayoutsInParts } from './layouts';

/** So long a part of the content's hash tells two layout files apart. */
const HASH_LENGTH = 8;

interface File {
  readonly name: string;
  readonly source: string;
}

function toFile(layouts: LayoutFile): File {
  const source = JSON.stringify(layouts);
  return { name: `ui-${createHash('sha256').update(source).digest('hex').slice(0, HASH_LENGTH)}.json`, source };
}

/**
 * Writes the packed layouts into the production build, those of the login apart from the others, and takes their
 * definitions out of the code. What only they use is unused then, and dropped. The code knows the files by names that
 * change with their content, so that new code never meets old layouts.
 */
export function layoutFile(): Plugin {
  let files: readonly File[] = [];
  return {
    name: 'layout-file',
    apply: 'build',
    enforce: 'post',
    async config() {
      const { first, later } = await packLayoutsInParts();
      files = [toFile(first), toFile(later)];
      return {
        define: {
          'import.meta.env.LAYOUT_FILE': JSON.stringify(files[0]!.name),
          'import.meta.env.LATER_LAYOUT_FILE': JSON.stringify(files[1]!.name),
        },
      };
    },
    transform: {
      filter: { id: /\.ui\.ts$/ },
      handler(code) {
        const packed = this.parse(code)
          .body.map((statement) => (statement.type === 'ExportNamedDeclaration' ? statement.declaration : statement))
          .flatMap((statement) => (statement?.type === 'VariableDeclaration' ? statement.declarations : []))
          .map(({ init }) => init)
          .filter((init) => init?.type === 'CallExpression')
          .filter(({ callee }) => callee.type === 'Identifier' && callee.name === 'layout')
          .reduceRight((rest, { start, end }) => {
            // The lines below keep their numbers, for the source map.
            const lines = rest.slice(start, end).replace(/[^\n]/g, '');
            return `${rest.slice(0, start)}undefined${lines}${rest.slice(end)}`;
          }, code);
        return { code: packed, map: null };
      },
    },
    generateBundle() {
      for (const { name, source } of files) this.emitFile({ type: 'asset', fileName: `assets/${name}`, source });
    },
  };
}
