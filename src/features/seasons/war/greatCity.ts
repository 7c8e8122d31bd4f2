import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';

/** Row of table `s2jianghuconst`. */
const GREAT_CITY = 68;

/** The city in the middle of the season's map, for which all powers fight. */
export const greatCity = (): number => TableMng.v_n('s2jianghuconst', GREAT_CITY, 'args');

/** Leaves the window and shows the city on the map. */
export function goToGreatCity(leave: () => void): void {
  leave();
  UIOpen.JiangHuSysShow?.(greatCity(), false);
}
