/*
 * Works out where the parts of a skeleton stand at a moment and moves their pictures there. For
 * each part, in rising order, it blends the two keys around the time into a matrix and an alpha,
 * joins these with the finished values of the parent, and hands the result to the picture. All
 * parts share one flat array, in which a child finds its parent's values. So a parent must come
 * before its children, which the file reader enforces.
 */
import type { FrameImage } from '../../engine';
import type { SkeletonAnimation, SkeletonKey, SkeletonPart } from './SkeletonFile';

const DEGREES = Math.PI / 180;
/** Numbers kept for each part: its matrix a, b, c, d, x, y and its alpha. */
const SIZE = 7;
/**
 * Stands in for a part without keys, which then follows its parent unchanged.
 */
const STILL: SkeletonKey = { time: 0, x: 0, y: 0, degrees: 0, scaleX: 1, scaleY: 1, alpha: 1 };

/**
 * Puts the parts of a skeleton into their places. The pictures lie beside each other, in the order in which they are
 * drawn, so the places are worked out here and not by nesting.
 */
export class Pose {
  private readonly places: Float64Array;

  constructor(
    private readonly parts: readonly SkeletonPart[],
    private readonly pictures: readonly FrameImage[],
  ) {
    this.places = new Float64Array(parts.length * SIZE);
  }

  take(animation: SkeletonAnimation, time: number): void {
    for (let part = 0; part < this.parts.length; part++) {
      this.placePart(part, animation.keys[part]!, time);
      this.movePicture(part);
    }
  }

  private placePart(part: number, keys: readonly SkeletonKey[], time: number): void {
    let next = 0;
    while (next < keys.length && keys[next]!.time <= time) next++;
    // Outside the keys both ends are the same key, so the first or last pose is held.
    const from = keys[Math.max(0, next - 1)] ?? STILL;
    const to = keys[next] ?? from;
    // With keys at 0 and 100, time 50 gives 0.5; equal times give 0 and avoid dividing by zero.
    const share = to.time > from.time ? Math.max(0, (time - from.time) / (to.time - from.time)) : 0;
    const turn = (from.degrees + (to.degrees - from.degrees) * share) * DEGREES;
    const scaleX = from.scaleX + (to.scaleX - from.scaleX) * share;
    const scaleY = from.scaleY + (to.scaleY - from.scaleY) * share;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    const { places } = this;
    const at = part * SIZE;
    places[at] = cos * scaleX;
    places[at + 1] = sin * scaleX;
    places[at + 2] = -sin * scaleY;
    places[at + 3] = cos * scaleY;
    places[at + 4] = from.x + (to.x - from.x) * share;
    places[at + 5] = from.y + (to.y - from.y) * share;
    places[at + 6] = from.alpha + (to.alpha - from.alpha) * share;
    const { parent } = this.parts[part]!;
    if (parent >= 0) this.hangOn(at, parent * SIZE);
  }

  private hangOn(at: number, parent: number): void {
    const { places } = this;
    const a = places[parent]!;
    const b = places[parent + 1]!;
    const c = places[parent + 2]!;
    const d = places[parent + 3]!;
    // Multiplies three columns by the parent's matrix: (a, b), (c, d) and the position. The
    // parent's own position is added afterwards, to the last column alone.
    for (let column = at; column < at + 6; column += 2) {
      const x = places[column]!;
      const y = places[column + 1]!;
      places[column] = a * x + c * y;
      places[column + 1] = b * x + d * y;
    }
    places[at + 4] = places[at + 4]! + places[parent + 4]!;
    places[at + 5] = places[at + 5]! + places[parent + 5]!;
    places[at + 6] = places[at + 6]! * places[parent + 6]!;
  }

  private movePicture(part: number): void {
    const { places } = this;
    const at = part * SIZE;
    const a = places[at]!;
    const b = places[at + 1]!;
    const c = places[at + 2]!;
    const d = places[at + 3]!;
    const picture = this.pictures[part]!;
    picture.pos(places[at + 4]!, places[at + 5]!);
    picture.scale(Math.hypot(a, b), Math.hypot(c, d));
    // A plain turn gives both skews the same angle. The scales above are lengths and so not
    // negative; a mirrored part keeps its mirroring in the angles: scaleX -1 without a turn gives
    // skewY 180 and skewX 0.
    picture.skewX = -Math.atan2(c, d) / DEGREES;
    picture.skewY = Math.atan2(b, a) / DEGREES;
    picture.alpha = places[at + 6]!;
  }
}
