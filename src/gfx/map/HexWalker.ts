import type { Point } from '../../engine';
import type { HexMap } from './HexMap';
import { PathMover } from './PathMover';
import type { MapPath } from './PolygonAstar';

/** Somebody who walks on a map of hexagons, and tells it. */
export abstract class HexWalker extends PathMover {
  constructor(protected readonly map: HexMap) {
    super();
  }

  /** Where he stands on the map, without his own offset. */
  get place(): Point {
    return { x: this.getPosX(), y: this.getPosY() };
  }

  get cell(): Point {
    return this.map.getIndex(this.getPosX(), this.getPosY());
  }

  setOrder(order: number): void {
    this._horsePart.zOrder = order;
    this._sprite.zOrder = order;
  }

  override StartMove(path: MapPath): void {
    this.map.walkBegins(this);
    super.StartMove(path);
  }

  override runMoveIng(): void {
    this.map.walks(this);
  }

  override moveNodeEnd(): void {
    this.map.cellReached(this);
  }

  override moveEnd(): void {
    this.map.walkEnds(this);
  }
}
