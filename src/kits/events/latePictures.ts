import { loader, type Node } from '../../engine';

const skinOf = (node: Node): string => ('skin' in node && typeof node.skin === 'string' ? node.skin : '');

/** The pictures of what is shown in a node that haven't been loaded yet. */
export function latePictures(node: Node): string[] {
  if (!node.visible) return [];
  const skin = skinOf(node);
  const own = skin && !loader.get(skin) ? [skin] : [];
  return [...new Set([...own, ...node.children.flatMap(latePictures)])];
}
