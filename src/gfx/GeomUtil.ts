import { GameUtil } from '../core/text/GameUtil';
import { DirectionCode } from '../defs/GameEnum';
import type { Point } from '../engine';

/** For a fan of few buttons: the angle between two and the shift of all, in degrees. */
const FANS: Readonly<Record<number, readonly [step: number, offset: number]>> = { 3: [40, 30], 4: [40, 10] };

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Distances, angles and areas on the screen: x to the right, y downward. */
export class GeomUtil {
  /** Taken up to the next whole number. */
  static getPointDist(x1: number, y1: number, x2: number, y2: number): number {
    return Math.ceil(GameUtil.dist(x1, y1, x2, y2));
  }

  /** Whether a press that moved so far still counts as a tap. */
  static getMouseStatus(x1: number, y1: number, x2: number, y2: number, limit = 5): boolean {
    return GeomUtil.getPointDist(x1, y1, x2, y2) < limit;
  }

  /** How long a unit is on its way. */
  static getPointDistTime(x1: number, y1: number, x2: number, y2: number, stepTime: number, step: number): number {
    return Math.floor(GeomUtil.getPointDist(x1, y1, x2, y2) / step) * stepTime;
  }

  static getPointSlideArrows(x1: number, y1: number, x2: number, y2: number, deadZone = 10): DirectionCode {
    if (GeomUtil.getPointDist(x1, y1, x2, y2) < deadZone) return DirectionCode.Center;
    const degrees = (GeomUtil.getPointAngle(x1, y1, x2, y2) + 360) % 360;
    if (degrees >= 225 && degrees < 315) return DirectionCode.Top;
    if (degrees >= 45 && degrees < 135) return DirectionCode.Bottom;
    return degrees >= 135 && degrees < 225 ? DirectionCode.Left : DirectionCode.Right;
  }

  static getPointCenterPos(x1: number, y1: number, x2: number, y2: number): Point {
    return { x: Math.floor((x1 + x2) / 2), y: Math.floor((y1 + y2) / 2) };
  }

  /** Clockwise degrees of the direction from point 1 to point 2, from the right or from straight up. */
  static getPointAngle(x1: number, y1: number, x2: number, y2: number, fromUp = false): number {
    const degrees = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
    return fromUp ? degrees + 90 : degrees;
  }

  /** Points on a circle, clockwise from straight above the centre. */
  static getCirclePoints(cx: number, cy: number, r: number, count: number): Point[] {
    return Array.from({ length: count }, (_, index) => {
      const angle = toRadians((index * 360) / count);
      return { x: Math.floor(cx + Math.sin(angle) * r), y: Math.floor(cy - Math.cos(angle) * r) };
    });
  }

  /** Points on the upper half of a circle, from left to right. */
  static getPiePointList(cx: number, cy: number, r: number, count: number): Point[] {
    const [step, offset] = FANS[count] ?? [180 / count, 0];
    return Array.from({ length: count }, (_, index) => {
      const angle = toRadians(index * step + step / 2 + offset);
      return { x: cx - Math.cos(angle) * r, y: cy - Math.sin(angle) * r };
    });
  }

  /** A corner counts as outside. */
  static pointInsidePolygon(x: number, y: number, polygon: readonly Point[]): boolean {
    let inside = false;
    let last = polygon.at(-1);
    for (const corner of polygon) {
      if (corner.x === x && corner.y === y) return false;
      if (last && corner.y > y !== last.y > y) {
        const crossing = corner.x + ((y - corner.y) * (last.x - corner.x)) / (last.y - corner.y);
        if (x < crossing) inside = !inside;
      }
      last = corner;
    }
    return inside;
  }

  static pointInsideCircle(x: number, y: number, cx: number, cy: number, r: number): boolean {
    return r !== 0 && GeomUtil.getPointDist(x, y, cx, cy) <= r;
  }

  /** Whether a corner of one lies inside the other. */
  static isPointInPolygonBidirectional(a: readonly Point[], b: readonly Point[]): boolean {
    return (
      a.some((corner) => GeomUtil.pointInsidePolygon(corner.x, corner.y, b)) ||
      b.some((corner) => GeomUtil.pointInsidePolygon(corner.x, corner.y, a))
    );
  }

  /** A whole point between the two corners, both included. */
  static getRandomPos(x1: number, y1: number, x2: number, y2: number): Point {
    return { x: GameUtil.random(x1, x2), y: GameUtil.random(y1, y2) };
  }
}
