/** The reward of a place: rows of ranges such as "2_3" in column `rank`, the first that holds it decides. */
export function rankReward(
  table: {
    readonly aIds: readonly string[];
    v_s(id: string, column: 'rank' | 'reward'): string;
  },
  place: number,
): string {
  const row = table.aIds.find((id) => {
    const [first = 0, last = 0] = table.v_s(id, 'rank').split('_').map(Number);
    return place > 0 && place >= first && place <= last;
  });
  return row === undefined ? '' : table.v_s(row, 'reward');
}
