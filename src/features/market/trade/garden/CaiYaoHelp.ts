import { ConstHelp } from '../../../../core/data/ConstHelp';
import { PBrole } from '../../../../core/data/PBrole';
import { GameUtil } from '../../../../core/text/GameUtil';
import { type Point, platform } from '../../../../engine';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import { create, type YaoYuanPlayer } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { CaiYaoConst } from './CaiYaoConst';
import { GardenGrid } from './GardenGrid';
import { PBcaiyao } from './PBcaiyao';

/** Rows of table `const`. */
const GATHERING_MARGIN = 683;
const EDGE_PART = 684;
const FIELD_PLACES = 685;
const FIELD_AREAS = 686;
const WALK_AREA = 687;
const HERB_POINTS = 689;

const { MAP_BLOCK_WH, PLAYER_HALF_W } = CaiYaoConst;
const LOWEST_QUALITY = 2;
const OUTSIDE = -1;

/** Where nobody can walk: the corners left, top, right and bottom on the map. */
export interface FieldGround {
  readonly noWalkPoints: readonly Readonly<Point>[];
}

/** The garden's plan, and the ways through it. */
export class CaiYaoHelp {
  static getYaoYuanStatus(gardenId: number): number {
    return PBcaiyao.getStatus().find(({ id }) => id === gardenId)?.status ?? 0;
  }

  static getInitWalkArea(): Point[] {
    return CaiYaoHelp.routeToPoss(ConstHelp.getConstString(WALK_AREA));
  }

  /** Where herbs stand on a field. */
  static getYaoPoints(): Point[] {
    return CaiYaoHelp.routeToPoss(ConstHelp.getConstString(HERB_POINTS));
  }

  static getFieldUIPoss(): Point[] {
    return entries(FIELD_PLACES).flatMap((entry) => CaiYaoHelp.routeToPoss(entry.split(',')[1] ?? ''));
  }

  /** Each with its corners left, top, right and bottom, seen from the field's place. */
  static getFieldAreas(): Point[][] {
    return entries(FIELD_AREAS).map((entry) => CaiYaoHelp.routeToPoss(entry.split('|')[1] ?? ''));
  }

  /** From there a player reaches the herbs. */
  static getFieldCaiYaoPoints(corners: readonly Readonly<Point>[], withoutMargin = false): Point[] {
    const margin = withoutMargin ? 0 : ConstHelp.getConstNumber(GATHERING_MARGIN);
    return grow(corners, PLAYER_HALF_W + margin);
  }

  static getFieldNoWalkPoints(corners: readonly Readonly<Point>[], x: number, y: number): Point[] {
    return CaiYaoHelp.getFieldCaiYaoPoints(corners, true).map((corner) => ({ x: corner.x + x, y: corner.y + y }));
  }

  static getWalkMapDatas(walkArea: readonly Readonly<Point>[], fields: readonly FieldGround[]): GardenGrid {
    const { width, height } = GeomHelp.possToRect(walkArea);
    const area = GeomHelp.possToPoints(walkArea);
    const closed = fields.map(({ noWalkPoints }) => GeomHelp.possToPoints(noWalkPoints));
    const valueAt = (x: number, y: number) =>
      GeomHelp.inPolygon(x, y, area) ? closed.findIndex((field) => GeomHelp.inPolygon(x, y, field)) + 1 : OUTSIDE;
    const rows = Math.floor(height / MAP_BLOCK_WH);
    const values = Array.from({ length: Math.floor(width / MAP_BLOCK_WH) }, (_, column) =>
      Int8Array.from({ length: rows }, (_, row) => valueAt(column * MAP_BLOCK_WH, row * MAP_BLOCK_WH)),
    );
    return new GardenGrid(values);
  }

  static getCanWalkPoss({ values }: GardenGrid): [column: number, row: number][] {
    const cells: [number, number][] = [];
    for (const [column, rows] of values.entries()) {
      for (let row = 0; row < rows.length; row++) if (rows[row] === 0) cells.push([column, row]);
    }
    return cells;
  }

  /** The own player, somewhere in the garden. */
  static getSelfEnterData(cells: readonly (readonly [column: number, row: number])[]): YaoYuanPlayer {
    const [column, row] = GameUtil.oneOf(cells) ?? [0, 0];
    return create('YaoYuanPlayer', {
      rid: PBrole.getRid(),
      name: PBrole.getName(),
      model: XiakeHelp.getRoleModelID(),
      quality: XiakeHelp.getRolePinz() || LOWEST_QUALITY,
      pos: CaiYaoHelp.possToRoute([{ x: column * MAP_BLOCK_WH, y: row * MAP_BLOCK_WH }]),
    });
  }

  /** The way to a point, or to a field when there is none; nothing when no way is needed or possible. */
  static getTargetRoute(
    from: Readonly<Point>,
    fields: readonly FieldGround[],
    grid: GardenGrid,
    to: Readonly<Point> | null,
    fieldIndex = 0,
  ): string | null {
    if (to && to.x === from.x && to.y === from.y) return null;
    const value = to ? grid.valueAt(to) : fieldIndex;
    const field = fields[(value ?? 0) - 1];
    const target = field ? pointAtField(field, from) : to;
    // A tap on the garden's very edge leads nowhere.
    if (!target || value === undefined || value === OUTSIDE) return null;
    return CaiYaoHelp.possToRoute(grid.routeTo(from, target));
  }

  /** "x_y,x_y" as points. */
  static routeToPoss(route: string): Point[] {
    if (!route) return [];
    return route.split(',').map((point) => {
      const [x = 0, y = 0] = point.split('_').map(Number);
      return { x, y };
    });
  }

  static possToRoute(points: readonly Readonly<Point>[]): string {
    return points.map(({ x, y }) => `${x}_${y}`).join(',');
  }
}

const entries = (row: number): string[] => ConstHelp.getConstString(row).split(';').filter(Boolean);

/** Moves the corners left, top, right and bottom outwards. */
function grow(corners: readonly Readonly<Point>[], by: number): Point[] {
  const outwards = [
    [-by, 0],
    [0, -by],
    [by, 0],
    [0, by],
  ] as const;
  return outwards.map(([x, y], index) => ({ x: corners[index]!.x + x, y: corners[index]!.y + y }));
}

/** A point in the middle part of the edge that faces the walker. */
function pointAtField({ noWalkPoints }: FieldGround, from: Readonly<Point>): Point {
  const [left, top, right, bottom] = noWalkPoints as readonly [Point, Point, Point, Point];
  const part = ConstHelp.getConstNumber(EDGE_PART);
  const share = ((100 - part) / 2 + platform.random() * part) / 100;
  const leftEdge = from.y < left.y ? [left, top] : [left, bottom];
  const rightEdge = from.y < right.y ? [top, right] : [right, bottom];
  const [start, end] = (from.x < top.x ? leftEdge : rightEdge) as [Point, Point];
  return GeomHelp.getCrossPos(start.x, start.y, end.x, end.y, null, start.y + share * (end.y - start.y));
}
