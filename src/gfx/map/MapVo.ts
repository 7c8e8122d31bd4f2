import type { MapGridType } from '../../defs/GfxEnum';
import type { AstarItem } from './AstarItem';
import type { CityVo } from './CityVo';

/** What the files of a map say. All views of the map share one record and leave it as it is. */
export interface MapVo {
  readonly mapId: number;
  readonly mapWidth: number;
  readonly mapHeight: number;
  /** By id; walked in ascending order. */
  readonly cityVoDic: Readonly<Record<number, CityVo>>;
  /** Routes between cities by "from_to", each from the first to the last point. */
  readonly pathXYDic: Readonly<Record<string, readonly (readonly [x: number, y: number])[]>>;
  /** The grid; 0 without a file that brings one. */
  readonly bGridCol: number;
  readonly bGridRow: number;
  /** Values of the cells by row and column, both from 1. The lowest bit says that one can walk there. */
  readonly astarGridArr: readonly ArrayLike<number>[];
  /** In the order of the file; none without a file that brings them. */
  readonly astarItems?: readonly AstarItem[];
  /** Where the grid of hexagons or diamonds begins, and which of them it is. */
  readonly offX: number;
  readonly offY: number;
  readonly gridType?: MapGridType;
  /** The borders of cities by city id. */
  readonly belongsDic?: Readonly<Record<number, readonly (readonly [x: number, y: number])[]>>;
}
