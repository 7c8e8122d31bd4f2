declare global {
  interface ImportMetaEnv {
    /** Name of the packed layouts beside the built code. */
    readonly LAYOUT_FILE?: string;
  }
}

/** The layouts of all views: in a build the ones that belong to this very code, else those that the world has packed. */
export const LAYOUT_FILE = builtFile(import.meta.env?.LAYOUT_FILE) ?? 'res/ui.json';

function builtFile(name: string | undefined): string | undefined {
  return name && new URL(name, import.meta.url).href;
}
