import { TableMng } from '../../../core/data/TableMng';
import type { WheelCell } from '../../../kits/kinds/wheel';
import { setting } from '../../../ui/widgets/rows';

const SHARES = 8;
/** Behind each rare prize stand two ordinary ones. */
const ORDINARY = 2;

/** Entries may say more than what it is and how many. */
const itemIn = (entry: string): string => entry.split('_').slice(0, 3).join('_');

const entriesOf = (id: number, column: 'rare' | 'ordinary'): string[] =>
  TableMng.v_s('turntable', id, column).split(';').filter(Boolean).map(itemIn);

/** "10%" for a prize that is a share of the pool. */
function shareOf(item: string): string | undefined {
  const [type, id] = item.split('_');
  const entry = setting('turntablecl', SHARES)
    .split(',')
    .map((share) => share.split('_'))
    .find((share) => share[0] === type && share[1] === id);
  return Number(entry?.[3]) > 0 ? `${entry?.[3]}%` : undefined;
}

/** The wheel from the top clockwise. */
export function cellsOf(wheel: number): readonly WheelCell[] {
  const ordinary = entriesOf(wheel, 'ordinary');
  const prizes = entriesOf(wheel, 'rare').flatMap((rare, index) => [
    { reward: rare, isRare: true },
    ...ordinary.slice(index * ORDINARY, (index + 1) * ORDINARY).map((reward) => ({ reward, isRare: false })),
  ]);
  return prizes.map((prize, index) => {
    const label = shareOf(prize.reward);
    return { ...prize, id: index + 1, ...(label ? { label } : {}) };
  });
}

/** The cells that a turn has hit: each prize at most one of those that hold it. */
export function hitBy(rewards: string, cells: readonly WheelCell[]): readonly number[] {
  const left = rewards.split(',').filter(Boolean).map(itemIn);
  return cells.flatMap(({ id, reward }) => {
    const index = left.indexOf(reward);
    if (index < 0) return [];
    left.splice(index, 1);
    return [id];
  });
}
