import { addLayouts, loader, platform } from '../../engine';
import { ResLoader } from '../data/ResLoader';

declare global {
  interface ImportMetaEnv {
    /** Names of the packed layouts beside the built code. */
    readonly LAYOUT_FILE?: string;
    readonly LATER_LAYOUT_FILE?: string;
  }
}

/** The layouts of the first views: in a build the ones that belong to this very code, else all that the world has packed. */
export const LAYOUT_FILE = builtFile(import.meta.env?.LAYOUT_FILE) ?? 'res/ui.json';
/** Those of the screens behind the login. */
const LATER_LAYOUT_FILE = builtFile(import.meta.env?.LATER_LAYOUT_FILE);

function builtFile(name: string | undefined): string | undefined {
  return name && new URL(name, import.meta.url).href;
}

/** Fails when the file doesn't come. */
export function loadLaterLayouts(): Promise<void> {
  const file = LATER_LAYOUT_FILE;
  if (!file) return Promise.resolve();
  return new Promise((resolve, reject) => {
    loader.load(file, (arrived) => {
      if (!ResLoader.checkLoadLen0(arrived, file)) {
        // The browser may remember a damaged answer.
        void platform.renew(file);
        return reject(new Error(`no layouts from ${file}`));
      }
      addLayouts(loader.get(file));
      loader.release(file);
      resolve();
    });
  });
}
