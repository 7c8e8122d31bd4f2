import type { LayoutFile, LayoutNode } from './LayoutNode';

/** Layouts defined by the modules that are loaded. A production build has none: there the layout file holds them. */
const defined = new Map<string, LayoutNode>();
let packed: LayoutFile = {};

export function rememberLayout(path: string, root: LayoutNode): void {
  defined.set(path, root);
}

/** What the packer writes into the layout file. */
export function definedLayouts(): LayoutFile {
  return Object.fromEntries(defined);
}

/** Takes over the packed layout file. */
export function setLayouts(file: unknown): void {
  if (typeof file !== 'object' || file === null || Array.isArray(file)) {
    console.error('The layout file holds no layouts.');
    return;
  }
  packed = file as LayoutFile;
}

/** Takes over another packed file beside the first. */
export function addLayouts(file: unknown): void {
  const before = packed;
  setLayouts(file);
  packed = { ...before, ...packed };
}

export function hasLayout(path: string): boolean {
  return findLayout(path) !== undefined;
}

/** As it was designed, in points. */
export function layoutHeight(path: string): number {
  return Number(findLayout(path)?.props?.height ?? 0);
}

export function findLayout(path: string): LayoutNode | undefined {
  const root = Object.hasOwn(packed, path) ? packed[path] : defined.get(path);
  return typeof root?.type === 'string' ? root : undefined;
}
