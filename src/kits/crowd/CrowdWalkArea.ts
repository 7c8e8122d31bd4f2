import { TableMng } from '../../core/data/TableMng';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { type Point, platform } from '../../engine';
import { GeomHelp } from '../../gfx/GeomHelp';
import { freePlace, roomAt } from '../walk/freePlace';
import { CrowdWalkConf } from './CrowdWalkConf';

/** A walk between two turning points, until its length is used up. */
export interface CrowdWalkPath {
  readonly limit_first: Point;
  readonly limit_second: Point;
  /** 0 and 1 keep their depth, 2 and 3 change it. */
  readonly walk_type: number;
  readonly sum_distace: number;
}

interface Forbidden {
  readonly left: number;
  readonly width: number;
  readonly bottom: number;
}

/** So many walks somebody thinks of before he sets out. */
const WALKS = 4;

type Corners = readonly [leftBottom: Point, leftTop: Point, rightBottom: Point, rightTop: Point];

function parseCorners(text: string): Corners | null {
  if (text.length <= 1) return null;
  const corners = text.split(',').map((pair) => {
    const [x = 0, y = 0] = pair.split('|').map(Number);
    return { x, y };
  });
  return corners.length === 4 ? (corners as unknown as Corners) : null;
}

/** The road on which the people of a map walk. */
export class CrowdWalkArea {
  private left = 110;
  private right = 1690;
  private top = 1652;
  private bottom = 2004;
  private forbidden: Forbidden | null = null;

  InitArea(mapId: string): void {
    const corners = parseCorners(TableMng.v_s('zhucxzqy', mapId, 'name'));
    if (corners) this.InitAreaByV(corners);
    const closed = parseCorners(TableMng.v_s('zhucxzqy', mapId, 'jinzhi'));
    if (!closed) return;
    const [, leftTop, rightBottom, rightTop] = closed;
    this.forbidden = { left: leftTop.x, width: rightTop.x - leftTop.x, bottom: rightBottom.y };
  }

  InitAreaByV([, leftTop, rightBottom, rightTop]: Corners): void {
    this.left = leftTop.x;
    this.right = rightTop.x;
    this.top = rightTop.y;
    this.bottom = rightBottom.y;
    this.forbidden = null;
  }

  GetRandPos(): Point {
    const length = this.right - this.left - (this.forbidden?.width ?? 0);
    return { x: this.left + platform.random() * length, y: this.randomY() };
  }

  /** Where somebody comes to stand, beside the `others` and their names. */
  placeFor(isSelf: boolean, others: readonly Point[]): Point {
    return freePlace(others, () => (isSelf ? this.GetMyRandPos() : this.GetRandPos()));
  }

  /** The own role starts on the first screen, as far from one edge as from the other. */
  GetMyRandPos(): Point {
    const right = Math.min(ScreenInfo.width - this.left, this.right);
    return { x: this.left + platform.random() * (right - this.left), y: this.randomY() };
  }

  /** A walk that ends beside the `others` and their names. */
  walkAmong(others: readonly Point[], from: Point): CrowdWalkPath {
    const walks = Array.from({ length: WALKS }, () => this.GetWalkPath(from));
    const room = (walk: CrowdWalkPath) => roomAt(endOf(walk, from), others);
    return walks.reduce((best, walk) => (room(walk) > room(best) ? walk : best));
  }

  GetWalkPath(from: Point): CrowdWalkPath {
    const walk_type = Math.floor(platform.random() * 4);
    const goesLeftFirst = walk_type === 0 || (walk_type > 1 && from.x >= (this.left + this.right) / 2);
    const at = (x: number): Point => ({ x, y: walk_type < 2 ? from.y : this.freshDepth() });
    const first = at(goesLeftFirst ? this.left : this.right);
    const second = at(goesLeftFirst ? this.right : this.left);
    const limit_first = this.aroundForbidden(from, first);
    const limit_second = this.aroundForbidden(limit_first, second);
    return { limit_first, limit_second, walk_type, sum_distace: CrowdWalkConf.drawDistance() };
  }

  /** The point of the road to which a role goes that is sent to `point`. */
  getRoleWalkPos(from: Point, point: Point): Point {
    const x = Math.min(Math.max(point.x, this.left), this.right);
    const y = Math.min(Math.max(point.y, this.top), this.bottom);
    return this.aroundForbidden(from, { x, y });
  }

  inWalkRange({ x, y }: Point): boolean {
    return x >= this.left && x <= this.right && y >= this.top && y <= this.bottom;
  }

  /** People are smaller towards the back. */
  getScale(y: number): number {
    const { backScale, frontScale } = CrowdWalkConf;
    const depth = (Math.min(Math.max(y, this.top), this.bottom) - this.top) / (this.bottom - this.top);
    return (backScale + (1 - backScale) * depth) * frontScale;
  }

  private randomY(): number {
    return this.top + platform.random() * (this.bottom - this.top);
  }

  private freshDepth(): number {
    const height = this.bottom - this.top;
    return this.top + (platform.random() * height) / 4 + (platform.random() < 0.5 ? height / 2 : 0);
  }

  private aroundForbidden(from: Point, to: Point): Point {
    const closed = this.forbidden;
    if (!closed || to.x <= closed.left || to.y >= closed.bottom) return to;
    return from.y > closed.bottom ? { x: to.x, y: closed.bottom } : { x: closed.left, y: to.y };
  }
}

function endOf({ limit_first, limit_second, sum_distace }: CrowdWalkPath, from: Point): Point {
  const far = GeomHelp.apart(from, limit_first);
  if (sum_distace <= far) return GeomHelp.along(from, limit_first, sum_distace / far);
  const rest = (sum_distace - far) / GeomHelp.apart(limit_first, limit_second);
  return GeomHelp.along(limit_first, limit_second, Math.min(1, rest));
}
