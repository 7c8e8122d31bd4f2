import { execFile } from 'node:child_process';
import { join, relative, sep } from 'node:path';
import type { Plugin } from 'vite';

/** What is written anew when which files change. */
const WRITERS: readonly (readonly [sources: RegExp, writer: string])[] = [
  [/^src\/proto\/\w+\.proto$/, 'tools/proto.ts'],
  [/^sample\/(tables|lang)\//, 'tools/tableTypes.ts'],
];

/** Types of messages, tables and texts follow their sources while the dev server runs. */
export function generatedTypes(): Plugin {
  return {
    name: 'generated-types',
    apply: 'serve',
    configureServer({ watcher, config: { root, logger } }) {
      const write = (writer: string) =>
        new Promise<void>((done) => {
          execFile(join(root, 'node_modules/.bin/tsx'), [writer], { cwd: root }, (error, _output, faults) => {
            if (error) logger.error(faults);
            done();
          });
        });
      // One at a time: another branch changes hundreds of files at once, and who began first might end last.
      let turn = Promise.resolve();
      const waiting = new Set<string>();
      watcher.on('all', (_event, file) => {
        const path = relative(root, file).split(sep).join('/');
        const writer = WRITERS.find(([sources]) => sources.test(path))?.[1];
        // Whoever still waits for his turn will see this change, too.
        if (!writer || waiting.has(writer)) return;
        waiting.add(writer);
        turn = turn.then(() => {
          waiting.delete(writer);
          return write(writer);
        });
      });
    },
  };
}
