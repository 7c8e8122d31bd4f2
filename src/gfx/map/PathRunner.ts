import { clock, type Point } from '../../engine';
import { GeomHelp } from '../GeomHelp';
import { PathPoint } from './PathPoint';
import { PathRunStatus } from './PathRunStatus';

/** Nearer than this, a unit stands on a point. */
const ON_POINT = 1;
/** A unit whose ways to both ends are together so much longer than the segment does not stand on it. */
const OFF_SEGMENT = 1.1;

/** Moves a unit along a route from the server, by the clock. The unit asks for its place and counts the segments on. */
export class PathRunner {
  leavePoint: PathPoint[] = [];
  /** The point that the unit goes to; the segment begins at the one before. */
  calcuIndex = 0;
  plyStatus = PathRunStatus.stand;
  b_pos = new PathPoint();
  e_pos = new PathPoint();
  beginMoveTime = 0;
  /** Milliseconds for the whole segment, and those that have passed. */
  moveAllTime = 0;
  moveTime = 0;
  private speed = 0;

  /** The text of a route: "x_y,x_y"; "" for less than two points. */
  static getSendPath(points: readonly Readonly<Point>[]): string {
    return points.length < 2 ? '' : points.map(({ x, y }) => `${x}_${y}`).join(',');
  }

  /**
   * Takes the route out of its record and goes on from the unit's place, at `speed` points per second. Gives 1 when the
   * unit already stands at the end, else 0.
   */
  checkRun(x: number, y: number, record: { route: string }, speed: number): 0 | 1 {
    this.leavePoint = parseRoute(record.route);
    record.route = '';
    this.speed = speed;
    if (this.leavePoint.length < 2) {
      this.resetData();
      return 0;
    }
    const next = this.nextPoint({ x, y });
    if (next === this.leavePoint.length) return 1;
    this.calcuIndex = next;
    this.calcuRunPar(x, y);
    return 0;
  }

  /** Begins the segment to the point `calcuIndex`, from its start or from the unit's place on it. */
  calcuRunPar(x: number, y: number): void {
    const from = this.leavePoint[this.calcuIndex - 1];
    const to = this.leavePoint[this.calcuIndex];
    if (!from || !to) return;
    this.b_pos = from;
    this.e_pos = to;
    const length = GeomHelp.apart(from, to);
    const covered = GeomHelp.apart(from, { x, y });
    const isOnSegment = covered + GeomHelp.apart({ x, y }, to) < length * OFF_SEGMENT;
    this.moveAllTime = (length / this.speed) * 1000;
    this.moveTime = isOnSegment ? (covered / this.speed) * 1000 : 0;
    this.beginMoveTime = clock.now - this.moveTime;
    this.plyStatus = PathRunStatus.move;
  }

  /** Never past the end of the segment. */
  getNowPos(now: number): Point {
    const { b_pos, e_pos, moveAllTime } = this;
    this.moveTime = Math.min(now - this.beginMoveTime, moveAllTime);
    const part = moveAllTime > 0 ? this.moveTime / moveAllTime : 1;
    return GeomHelp.along(b_pos, e_pos, part);
  }

  isLast(): boolean {
    return this.calcuIndex >= this.leavePoint.length;
  }

  resetData(): void {
    this.leavePoint = [];
    this.plyStatus = PathRunStatus.stand;
  }

  /** The number of the point that the unit goes to; behind the last one when it has arrived. */
  private nextPoint(unit: Point): number {
    const points = this.leavePoint;
    const distances = points.map((point) => GeomHelp.apart(point, unit));
    const next = Math.max(1, distances.indexOf(Math.min(...distances)));
    if (distances[next]! <= ON_POINT) return next + 1;
    const isPast = distances[next - 1]! > GeomHelp.apart(points[next - 1]!, points[next]!);
    return isPast && next + 1 < points.length ? next + 1 : next;
  }
}

/** Leaves out what is not two numbers. */
function parseRoute(route: string): PathPoint[] {
  const pairs = route.split(',').map((part) => part.split('_'));
  const points = pairs.filter((pair) => pair.length === 2 && pair.every(isNumber));
  return points.map(([x, y]) => new PathPoint(Number(x), Number(y)));
}

function isNumber(text: string): boolean {
  return text.trim() !== '' && Number.isFinite(Number(text));
}
