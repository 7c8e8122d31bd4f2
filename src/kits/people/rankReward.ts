import { rangeOf } from './Bands';

interface RewardTable {
  readonly aIds: readonly string[];
  v_s(id: string, column: 'rank' | 'reward'): string;
}

/** The reward of a place: the first row whose places hold it. Nobody is in place 0. */
export function rankReward(table: RewardTable, place: number): string {
  if (place <= 0) return '';
  const row = table.aIds.find((id) => {
    const [first, last] = rangeOf(table.v_s(id, 'rank'));
    return place >= first && place <= last;
  });
  return row === undefined ? '' : table.v_s(row, 'reward');
}
