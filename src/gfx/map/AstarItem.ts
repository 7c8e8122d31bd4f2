/** Something that is placed on a map: mist, a person, an event. */
export interface AstarItem {
  /** The effect that shows it; 0 for none. */
  readonly effId: number;
  readonly id: number;
  readonly type: number;
  /** Points of the map; column and row on maps of hexagons and diamonds. */
  readonly x: number;
  readonly y: number;
}
