import { chancesOf } from '../../../kits/kinds/kit/chances';
import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { numberOf, rows, textOf } from '../../../ui/widgets/rows';
import { PBact230321 as store } from './PBact230321';

export const POOLS = rows('worship');

export const pools = (): readonly number[] => store.info?.poolIds ?? [];

/** One kite can be made for this sky. */
export const hasMaterial = (pool: number): boolean =>
  ItemCreateHelp.itemsIn(textOf(POOLS, pool, 'material'))
    .filter(({ num }) => num > 0)
    .every((item) => CommonHelp.checkPropEnough(item));

/** All prizes of a pool, with their chances. An entry is an item and its weight: "111_3000020_2_25". */
export function prizesOf(pool: number): PrizeGroup {
  const entries = textOf(POOLS, pool, 'reward').split(',');
  return {
    name: textOf(POOLS, pool, 'name'),
    quality: numberOf(POOLS, pool, 'quality'),
    rewards: entries.map((entry) => entry.split('_').slice(0, 3).join('_')).join(','),
    chances: chancesOf(entries.map((entry) => Number(entry.split('_')[3] ?? 0))),
  };
}
