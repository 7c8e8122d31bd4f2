import { TableMng } from '../../../../core/data/TableMng';
import { loader } from '../../../../engine';

export const STAGE_PICTURES = 'res/fuben/newmap/';
/** After what the player looks at now. */
const LATER = 4;

/** What a row of table `trunk_map` puts on the map. */
export enum ElementKind {
  story = 1,
  picture = 2,
  effect = 3,
  skeleton = 4,
}

/** The rows that make up a ground. */
export function partsOf(mapId: number | string): string[] {
  const table = TableMng.getTB('trunk_map');
  return table.aIds.filter((id) => table.v_s(id, 'chapter_id') === String(mapId));
}

export function picturesOf(mapId: number | string): string[] {
  const table = TableMng.getTB('trunk_map');
  const pictures = partsOf(mapId).filter((id) => table.v_n(id, 'eff') === ElementKind.picture);
  return pictures.map((id) => STAGE_PICTURES + table.v_s(id, 'bg'));
}

/** So that the ground is there when the story comes to it. */
export function fetchGround(mapId: number | string): void {
  loader.load(picturesOf(mapId), null, LATER);
}
