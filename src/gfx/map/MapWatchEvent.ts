import { EventDispatcher } from '../../engine';

/** The talk between a map and its thumbnail. Each event carries one object. */
export class MapWatchEvent {
  /** The map has moved: a `MapView`. */
  static readonly WACTH_BY_BIG = 'WACTH_BY_BIG';
  /** The map has to move: a `MapAim`. */
  static readonly WACTH_BY_SMALL = 'WACTH_BY_SMALL';

  static readonly instance = new EventDispatcher();
}

/** The point of the map at the upper left corner of the screen. */
export interface MapView {
  readonly x: number;
  readonly y: number;
}

/** A point of the map that the screen shall show at its upper left corner, or in its middle. */
export interface MapAim {
  readonly x: number;
  readonly y: number;
  readonly centre: boolean;
}
