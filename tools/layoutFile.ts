import type { Plugin } from 'vite';
import { packLayouts } from './layouts';

/**
 * Writes the packed layouts into the production build and takes their definitions out of the code. What only they use
 * is unused then, and dropped.
 */
export function layoutFile(): Plugin {
  return {
    name: 'layout-file',
    apply: 'build',
    enforce: 'post',
    transform: {
      filter: { id: /\.ui\.ts$/ },
      handler(code) {
        return this.parse(code)
          .body.map((statement) => (statement.type === 'ExportNamedDeclaration' ? statement.declaration : statement))
          .flatMap((statement) => (statement?.type === 'VariableDeclaration' ? statement.declarations : []))
          .map(({ init }) => init)
          .filter((init) => init?.type === 'CallExpression')
          .filter(({ callee }) => callee.type === 'Identifier' && callee.name === 'layout')
          .reduceRight((rest, { start, end }) => `${rest.slice(0, start)}undefined${rest.slice(end)}`, code);
      },
    },
    async generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'res/ui.json', source: JSON.stringify(await packLayouts()) });
    },
  };
}
