import { TableMng } from '../../core/data/TableMng';

/** The two heads that have no row in table `toux`. */
const ROLE_HEADS = [1, 2];

/** With `raw` the id is the picture's own. */
export function headIcon(headId: number, circular: boolean, raw = false): string {
  const isPicture = raw || ROLE_HEADS.includes(headId);
  const picture = isPicture ? headId : TableMng.v_s('toux', headId, 'touxid');
  return `res/icon/head/${circular ? 'round' : 'square'}/${picture}.png`;
}

export function frameSkin(frameId: number): string {
  return frameId > 0 ? `res/role/frame/${TableMng.v_s('headframe', frameId, 'picture')}.png` : '';
}

export function frameEffect(frameId: number): number {
  return frameId > 0 ? TableMng.v_n('headframe', frameId, 'effect') : 0;
}
