/*
 * Walks a layout's node tree, follows runtime paths into other layouts, and then asks the loader
 * which atlas packs each picture found. An unknown path gives an empty list, and atlases appear
 * only once the loader has its atlas index.
 */
import { loader } from '../load/loader';
import type { LayoutNode } from './LayoutNode';
import { findLayout } from './layouts';

/** The pictures that a layout shows, its inner layouts included, and the atlases that hold some of them. */
export function layoutResources(path: string): string[] {
  const pictures = new Set<string>();
  collect(path, pictures, new Set());
  const atlases = new Set<string>();
  for (const picture of pictures) {
    const atlas = loader.atlasOf(picture);
    if (atlas) atlases.add(atlas);
  }
  return [...pictures, ...atlases];
}

function collect(path: string, pictures: Set<string>, seen: Set<string>): void {
  const root = findLayout(path);
  // Marking a path as seen before its nodes are walked ends the recursion when layouts contain
  // each other.
  if (!root || seen.has(path)) return;
  seen.add(path);
  const waiting: LayoutNode[] = [root];
  for (let node = waiting.pop(); node; node = waiting.pop()) {
    const skin = node.props?.skin;
    if (typeof skin === 'string' && skin) pictures.add(skin);
    if (node.runtime) collect(node.runtime, pictures, seen);
    if (node.children) waiting.push(...node.children);
  }
}
