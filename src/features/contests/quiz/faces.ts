import { TableMng } from '../../../core/data/TableMng';

/** The faces that players make at a right and at a wrong answer. */
export function facesByMood(): { cheers: string[]; jeers: string[] } {
  const rows = TableMng.getTB('datibiaoqing');
  const faces = (cheer: boolean) =>
    rows.aIds.filter((id) => (rows.v_n(id, 'leixing') === 1) === cheer).map((id) => rows.v_s(id, 'biaoqing'));
  return { cheers: faces(true), jeers: faces(false) };
}
