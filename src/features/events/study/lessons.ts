import { TableMng } from '../../../core/data/TableMng';
import { setting } from '../../../ui/widgets/rows';
import { PBact230901 as store } from './PBact230901';

export enum Side {
  left = 1,
  right = 2,
}

export const needed = () => Number(setting('xhcont', 1));
/** Seconds before each question. */
export const pause = () => Number(setting('xhcont', 5));
/** None before the first answer. */
export const gamesLeft = () => (store.info ? Number(setting('xhcont', 7)) - store.info.todayCnt : 0);

export const sentenceOf = (id: number) => TableMng.v_s('xhanswer', id, 'neirong');
export const sideOf = (id: number): Side => TableMng.v_n('xhanswer', id, 'panduan');

const CHEERS = 1;
/** Faces for a right answer, or for a wrong one. */
export const facesOf = (isRight: boolean): readonly string[] =>
  TableMng.getTB('xhdatibiaoqing')
    .aIds.filter((id) => (TableMng.v_n('xhdatibiaoqing', id, 'leixing') === CHEERS) === isRight)
    .map((id) => TableMng.v_s('xhdatibiaoqing', id, 'biaoqing'));
