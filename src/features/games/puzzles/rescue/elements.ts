/*
 * Turns the ids in a level's grid into elements with their place in the picture. `elementsIn`
 * gathers the distinct ids, and for each one `placedElement` reads a row of
 * `travel_rescue_element`, taking its packed texts apart with `pair`. Only the layer comes from a
 * second table, by the element's type.
 */
import { TableMng } from '../../../../core/data/TableMng';
import type { Element, Grid } from './rules';

/** An element of a level with its place in the picture. */
export interface Placed extends Element {
  readonly x: number;
  readonly y: number;
  readonly anchorX: number;
  readonly anchorY: number;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly width: number;
  readonly height: number;
  readonly layer: number;
  readonly contentIds: readonly number[];
  readonly imgRes: string;
  readonly roleDir: number;
  /** Where somebody stands on it, by column, if not in its middle. */
  readonly standX: ReadonlyMap<number, number>;
}

/** The rows of a level, joined by ",", with their cells. */
export const readGrid = (text: string): Grid => text.split(',').map((row) => row.split('_').map(Number));

/**
 * Empty text gives [0] and not [], as `Number('')` is 0; the second number is then undefined.
 */
const pair = (text: string): number[] => text.split('_').map(Number);

function placedElement(id: number): Placed {
  const table = TableMng.getTB('travel_rescue_element');
  const type = table.v_n(id, 'type');
  const [x = 0, y = 0] = pair(table.v_s(id, 'xy'));
  const [anchorX = 0, anchorY = 0] = pair(table.v_s(id, 'anchor_xy'));
  const [scaleX, scaleY] = pair(table.v_s(id, 'scale'));
  const [width = 0, height = 0] = pair(table.v_s(id, 'wh'));
  // Without the filter, empty text would put a place 0 for column 0 into the map. "2_40,3_10"
  // gives 2 → 40 and 3 → 10.
  const stands = table.v_s(id, 'stand_x').split(',').filter(Boolean).map(pair);
  return {
    id,
    type,
    x,
    y,
    anchorX,
    anchorY,
    scaleX: scaleX || 1,
    scaleY: scaleY || 1,
    width,
    height,
    rotation: table.v_n(id, 'rotation'),
    layer: TableMng.v_n('travel_rescue_type', type, 'layer'),
    contentIds: table.v_s(id, 'content_id').split(',').filter(Boolean).map(Number),
    imgRes: table.v_s(id, 'res'),
    roleDir: table.v_n(id, 'role_dir') || 1,
    standX: new Map(stands.map(([column = 0, place = 0]) => [column, place])),
  };
}

export function elementsIn(grid: Grid): Placed[] {
  // An element over several cells is taken once, and negative cells are no elements.
  const ids = new Set(grid.flat().filter((id) => id >= 0));
  return [...ids].sort((a, b) => a - b).map(placedElement);
}
