import type { Script } from './Script';

const scripts = new Map<string, new () => Script>();

/** Makes a script known to the layouts under its key, for example "script/plugins/PlugAnchor". */
export function registerScript(key: string, type: new () => Script): void {
  scripts.set(key, type);
}

export function findScript(key: string): (new () => Script) | undefined {
  return scripts.get(key);
}
