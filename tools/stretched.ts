import type { Node } from '../src/engine';

/** What of a picture's node is read here. */
type Picture = Node & {
  readonly skin?: string;
  readonly view: {
    readonly slices?: object | null;
    readonly texture?: { readonly orig: { width: number; height: number } };
  };
};

/**
 * The pictures on the screen that are drawn more than 1.3 times their size, and so blurred, or squashed by more than 5 %.
 * Runs in the page, and so stands on its own. Ribbons, bars and others with borders that keep their widths may stretch.
 */
export function stretched(): string[] {
  // Lights, shades, spots on the floor, plain bars and the small map under the large one's tiles have no edges that could
  // blur. Rooms and places come in steps of height, and the runner is past his houses and his ground at once.
  const soft =
    /light|touying|mask|edge|nightbg|bar|line_|progress|back_hd|listbg|thumb\.jpg|zr_grey|chbg|res\/room\/|season\/place_|(?:stage|view)_\d+x|\/build\/|(?:paoku|act\d+|longzhou)\/map\/1\.jpg/;
  /** On marks on a small map nobody sees it. */
  const SMALL = 40;
  const told = new Set<string>();
  const waiting = [{ node: window.client!.stage as Node, x: 1, y: 1 }];
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    const node = next.node as unknown as Picture;
    const x = next.x * Math.abs(node.scaleX);
    const y = next.y * Math.abs(node.scaleY);
    if (!node.visible || node.alpha === 0) continue;
    for (const child of node.children) waiting.push({ node: child, x, y });
    const size = node.view.texture?.orig;
    if (!node.skin || soft.test(node.skin) || !size || size.width <= 1 || node.view.slices) continue;
    const wide = (node.width * x) / size.width;
    const high = (node.height * y) / size.height;
    if (Math.max(node.width * x, node.height * y) < SMALL) continue;
    if (Math.max(wide, high) <= 1.3 && Math.max(wide / high, high / wide) <= 1.05) continue;
    told.add(
      `${node.skin}: ${size.width} x ${size.height} is drawn ${wide.toFixed(2)} x ${high.toFixed(2)} times as large`,
    );
  }
  return [...told].sort();
}
