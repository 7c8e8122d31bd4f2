import type { Plugin } from 'vite';

/** The first versions with `findLast`, the newest of what the code and its libraries need. OPERATING.md names them, too. */
export const OLDEST_BROWSERS = ['chrome97', 'firefox104', 'safari15.4'];
const NAMING_BLOCK = /\bstatic ?\{([\w$]+\(this, ?[`"'][\w$]+[`"']\));?\}/g;

/**
 * The oldest browsers read all that the build holds but the static blocks in which the bundler keeps the names of classes.
 * A static field does the same.
 */
export function olderBrowsers(): Plugin {
  return {
    name: 'older-browsers',
    apply: 'build',
    generateBundle(_, bundle) {
      for (const output of Object.values(bundle)) {
        if (output.type === 'chunk') output.code = output.code.replace(NAMING_BLOCK, 'static _=$1;');
        if (output.type === 'chunk' && /\bstatic ?\{/.test(output.code))
          this.error(`${output.fileName}: a static block`);
      }
    },
  };
}
