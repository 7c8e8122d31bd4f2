// What layout files see as the engine while they are packed: the builders alone, without anything that draws.
import * as builders from '../src/engine/layout/define';

export * from '../src/engine/layout/define';
export { definedLayouts } from '../src/engine/layout/layouts';

const paths = new Set<string>();

export const layout: typeof builders.layout = (path, width, height, children) => {
  if (paths.has(path)) throw new Error(`Two layouts are called "${path}".`);
  paths.add(path);
  return builders.layout(path, width, height, children);
};

export function layoutClass(path: string): { readonly path: string } {
  return class {
    static readonly path = path;
  };
}
