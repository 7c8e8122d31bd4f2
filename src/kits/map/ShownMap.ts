import type { Node, Point } from '../../engine';
import type { CityVo } from '../../gfx/map/CityVo';
import type { MapVo } from '../../gfx/map/MapVo';

/** The maps with cities, by whose name markers choose where they stand. */
export type MapName = 'classic' | 'season' | 'wulin';

/** What strip, small maps, markers and guide know of the map on the screen. */
export interface ShownMap {
  readonly mapVo: MapVo | null;
  /** Under the cities, for the ways of what moves between them. */
  readonly pathSprite: Node;
  /** The point of the map at the upper left corner of the screen. */
  getWathPos(): [x: number, y: number];
  /** Looks at what the map's store asks for, once. */
  watchMapPoint(): void;
  getCityById(cityId: number): Node | undefined;
  getCityVoById(cityId: number): (Readonly<Point> & Pick<CityVo, 'cityId'>) | undefined;
  /** Does what a tap on the city does: mostly its panel opens. */
  addCityPanel(cityId: number): void;
  delCityPanel(): void;
}
