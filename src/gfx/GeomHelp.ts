import type { Node, Point, Rect } from '../engine';

/** Plane geometry: x to the right, y downwards. A polygon is a flat list x, y, x, y … of its corners. */
export class GeomHelp {
  static distance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }

  static apart(a: Readonly<Point>, b: Readonly<Point>): number {
    return Math.hypot(a.x - b.x, a.y - b.y);
  }

  /** The point that lies `part` of the way from one point to another. */
  static along(from: Readonly<Point>, to: Readonly<Point>, part: number): Point {
    return { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
  }

  /** The stage's point in the middle of a node. */
  static middleOf(node: Node): Point {
    return node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  }

  static possToPoints(points: readonly Readonly<Point>[]): number[] {
    return points.flatMap(({ x, y }) => [x, y]);
  }

  /** Holds the origin too, so that width and height end at the largest coordinates. */
  static possToRect(points: readonly Readonly<Point>[]): Rect {
    const xs = [0, ...points.map(({ x }) => x)];
    const ys = [0, ...points.map(({ y }) => y)];
    const [x, y] = [Math.min(...xs), Math.min(...ys)];
    return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
  }

  /** Counts the edges to the right; an edge has its upper end and not its lower one. */
  static inPolygon(x: number, y: number, polygon: readonly number[]): boolean {
    let inside = false;
    let xa = polygon.at(-2) ?? 0;
    let ya = polygon.at(-1) ?? 0;
    for (let i = 0; i < polygon.length; i += 2) {
      const xb = polygon[i]!;
      const yb = polygon[i + 1]!;
      if (ya > y !== yb > y && ((y - ya) * (xb - xa)) / (yb - ya) + xa > x) inside = !inside;
      xa = xb;
      ya = yb;
    }
    return inside;
  }

  /** The whole point of a line at a column, or at a height when there is no column. */
  static getCrossPos(x1: number, y1: number, x2: number, y2: number, x: number | null, y: number): Point {
    if (x !== null) return { x: Math.floor(x), y: Math.floor(((y2 - y1) / (x2 - x1)) * (x - x1) + y1) };
    return { x: Math.floor(((y - y1) * (x2 - x1)) / (y2 - y1) + x1), y: Math.floor(y) };
  }
}
