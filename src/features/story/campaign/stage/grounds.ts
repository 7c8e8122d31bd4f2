import { TableMng } from '../../../../core/data/TableMng';
import { type FileRequest, loader } from '../../../../engine';

export const STAGE_PICTURES = 'res/fuben/newmap/';
/** The kind of the rows of table `trunk_map` that are pictures. */
export const PICTURE = 2;
/** After what the player looks at now. */
const LATER = 4;

/** The rows that make up a ground. */
export function partsOf(mapId: number | string): string[] {
  const table = TableMng.getTB('trunk_map');
  return table.aIds.filter((id) => table.v_s(id, 'chapter_id') === String(mapId));
}

export function picturesOf(mapId: number | string): FileRequest[] {
  const table = TableMng.getTB('trunk_map');
  const pictures = partsOf(mapId).filter((id) => table.v_n(id, 'eff') === PICTURE);
  return pictures.map((id) => ({ url: STAGE_PICTURES + table.v_s(id, 'bg'), type: 'image' }));
}

/** So that the ground is there when the story comes to it. */
export function fetchGround(mapId: number | string): void {
  loader.load(picturesOf(mapId), null, LATER);
}
