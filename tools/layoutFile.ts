import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';
import { packLayouts } from './layouts';

/** So long a part of the content's hash tells two layout files apart. */
const HASH_LENGTH = 8;

/**
 * Writes the packed layouts into the production build and takes their definitions out of the code. What only they use
 * is unused then, and dropped. The code knows the file by a name that changes with its content, so that new code never
 * meets old layouts.
 */
export function layoutFile(): Plugin {
  let name = '';
  let source = '';
  return {
    name: 'layout-file',
    apply: 'build',
    enforce: 'post',
    async config() {
      source = JSON.stringify(await packLayouts());
      name = `ui-${createHash('sha256').update(source).digest('hex').slice(0, HASH_LENGTH)}.json`;
      return { define: { 'import.meta.env.LAYOUT_FILE': JSON.stringify(name) } };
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
      this.emitFile({ type: 'asset', fileName: `assets/${name}`, source });
    },
  };
}
