import type { Plugin } from 'vite';

const NAMING_BLOCK = /\bstatic ?\{([\w$]+\(this, ?[`"'][\w$]+[`"']\));?\}/g;

/**
 * Phones of 2021 read all that the build holds but the static blocks in which the bundler keeps the names of classes. A
 * static field does the same.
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
