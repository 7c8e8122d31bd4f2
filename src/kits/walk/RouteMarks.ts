import { Image, type Node, type Point } from '../../engine';
import { GeomHelp } from '../../gfx/GeomHelp';
import { GeomUtil } from '../../gfx/GeomUtil';

const SPACING = 50;
const SIZE = { width: 40, height: 30 } as const;
const END = { width: 80, height: 100 } as const;

interface Mark {
  /** The number of the point to which its part of the way leads. */
  readonly part: number;
  readonly x: number;
  readonly y: number;
  readonly toward: Point;
}

/** The marks along a way, in equal steps across its corners. */
export function marksAlong(points: readonly Readonly<Point>[], spacing = SPACING): Mark[] {
  const marks: Mark[] = [];
  let walked = 0;
  for (let part = 1; part < points.length; part++) {
    const [from, to] = [points[part - 1]!, points[part]!];
    const length = GeomHelp.apart(to, from);
    if (length === 0) continue;
    const toward = { x: (to.x - from.x) / length, y: (to.y - from.y) / length };
    for (let at = spacing - walked; at <= length; at += spacing) {
      marks.push({ part, x: from.x + toward.x * at, y: from.y + toward.y * at, toward });
    }
    walked = (walked + length) % spacing;
  }
  return marks;
}

export interface RouteLook {
  /** The picture of a mark, which points to the right. */
  readonly step: string;
  /** The picture whose lower tip stands on the last place. */
  readonly end?: string;
  readonly spacing?: number;
}
const OWN_WAY: RouteLook = { step: 'res/wendingjh/arrow_02.png', end: 'res/wendingjh/arrow_01.png' };

/** Shows a way on the ground; what lies behind whoever goes there vanishes. */
export class RouteMarks {
  private marks: (Mark & { readonly image: Image })[] = [];

  constructor(
    private readonly layer: Node,
    private readonly look = OWN_WAY,
  ) {}

  show(points: readonly Readonly<Point>[]): void {
    this.clear();
    const end = points.at(-1);
    if (points.length < 2 || !end) return;
    const { step, end: endSkin, spacing } = this.look;
    this.marks = marksAlong(points, spacing).map((mark) => ({ ...mark, image: this.add(step, mark, SIZE) }));
    for (const { image, toward } of this.marks) image.rotation = GeomUtil.getPointAngle(0, 0, toward.x, toward.y);
    // The tip of the arrow stands on the place.
    if (endSkin) this.add(endSkin, end, END).anchorY = 0.82;
  }

  /** Drops the marks that somebody here has passed on his way to the point with this number. */
  pass(at: Readonly<Point>, part: number): void {
    this.marks = this.marks.filter((mark) => {
      const isAhead = (mark.x - at.x) * mark.toward.x + (mark.y - at.y) * mark.toward.y >= 0;
      const remains = mark.part > part || (mark.part === part && isAhead);
      if (!remains) mark.image.destroy();
      return remains;
    });
  }

  clear(): void {
    this.marks = [];
    this.layer.destroyChildren();
  }

  private add(skin: string, { x, y }: Readonly<Point>, { width, height }: typeof SIZE | typeof END): Image {
    const image = this.layer.addChild(new Image(skin));
    image.size(width, height).pos(x, y);
    image.anchorX = image.anchorY = 0.5;
    return image;
  }
}
