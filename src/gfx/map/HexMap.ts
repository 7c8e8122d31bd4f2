import type { Point } from '../../engine';
import type { AstarItem } from './AstarItem';
import { HexGrid } from './HexGrid';
import type { HexWalker } from './HexWalker';
import type { MapVo } from './MapVo';
import type { PathMover } from './PathMover';
import { type MapPath, PolygonAstar } from './PolygonAstar';
import { TiledMap } from './TiledMap';

/** A map of hexagons with a search of its own. Who walks on it tells it, and no other map. */
export abstract class HexMap extends TiledMap {
  readonly paths = new PolygonAstar();
  protected record: MapVo | null = null;

  /** Follows `open`; maps put there what stands on them. */
  setMapVo(record: MapVo): void {
    this.record = record;
    this.paths.init(record);
  }

  getPoint(column: number, row: number): Point {
    return HexGrid.getPoint(column, row, this.record?.offX ?? 0, this.record?.offY ?? 0);
  }

  getIndex(x: number, y: number): Point {
    return HexGrid.getIndex(x, y, this.record?.offX ?? 0, this.record?.offY ?? 0);
  }

  getAstarItem(id: number): AstarItem | undefined {
    return this.record?.astarItems?.find((item) => item.id === id);
  }

  /** Empty when he is there already, none when he cannot get there. */
  wayOf(walker: PathMover, goal: Readonly<Point>): MapPath | null {
    return this.paths.find(walker.getPosX(), walker.getPosY(), goal.x, goal.y);
  }

  /** Hook: somebody sets out. */
  walkBegins(_walker: HexWalker): void {}

  /** Hook: in each frame of a walk. */
  walks(_walker: HexWalker): void {}

  /** Hook: a cell on his way is reached, and another one follows. */
  cellReached(_walker: HexWalker): void {}

  /** Hook: he has arrived. */
  walkEnds(_walker: HexWalker): void {}
}
