import { TableMng } from '../../../core/data/TableMng';
import { PBxiakeshilian } from './PBxiakeshilian';

export const stageIds = (): number[] =>
  TableMng.getTB('xiaksl')
    .aIds.map(Number)
    .filter((id) => TableMng.v_n('xiaksl', id, 'qis') === PBxiakeshilian.curPeriod);

/** The last stage passed within the period; what was passed in an earlier one counts for nothing. */
export function passedOf(stages: readonly number[], progress: number): number {
  return progress < (stages[0] ?? 0) ? 0 : Math.min(progress, stages.at(-1) ?? 0);
}

/** The stage to fight next, or the last one. */
export function nextStage(stages: readonly number[], progress: number): number {
  return stages.find((id) => id > passedOf(stages, progress)) ?? stages.at(-1) ?? 0;
}
