import { TableMng } from '../../../core/data/TableMng';

/** The city over which the war is fought. */
export const BIG_CITY = 61;

export const bigWarSetting = (row: number): string => TableMng.v_s('qinglfincl', row, 'args');
