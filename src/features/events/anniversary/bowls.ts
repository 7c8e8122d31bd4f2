import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact231123 as store } from './PBact231123';

// Three bowls upside down: one is turned each day, then all three show what was below them.

const BOWLS = rows('zn_flop');
const TITLES = 15;
const LABELS = 16;

/** The server names the three rows once a bowl has been turned. */
const shownRows = (): readonly number[] => {
  const text = store.info?.loginRew ?? '';
  return text.includes('_') ? text.split('_').map(Number) : [];
};

export const canTurn = (): boolean => store.info !== null && shownRows().length === 0;

export const turned = (): number => (canTurn() ? -1 : (store.info?.site ?? -1));

/** What lies below a bowl; "" as long as nobody knows. */
export function below(place: number): string {
  const row = shownRows()[place];
  return row ? textOf(BOWLS, row, 'reward') : '';
}

/** The name of the first thing among rewards. */
export function thingName(rewards: string): string {
  const { id, type } = ItemCreateHelp.createItemByString(rewards.split(',')[0]!);
  return GoodsInfoHelp.getNIQInfo(id, type).name;
}

/** What lies below a bowl, with what the cook calls it. */
export const prizeBelow = (place: number): PrizeGroup => ({
  ...titleOf(numberOf(BOWLS, shownRows()[place] ?? 0, 'type')),
  rewards: below(place),
});

/** The groups' words stand in two parallel lists. */
function titleOf(type: number): Pick<PrizeGroup, 'name' | 'quality'> {
  const titles = setting('zn_const', TITLES).split(';');
  const index = titles.findIndex((entry) => Number(entry.split('_')[0]) === type);
  if (index < 0) return { name: '' };
  const label = setting('zn_const', LABELS).split(';')[index]?.split('_')[1] ?? '';
  const [, title = '', quality = 0] = titles[index]!.split('_');
  return { name: `${label}  ${title}`, quality: Number(quality) };
}

/** All that can lie below, the best first. */
export function bowlPrizes(): PrizeGroup[] {
  const types = [...new Set(idsOf(BOWLS).map((id) => numberOf(BOWLS, id, 'type')))];
  const rewardsOf = (type: number) =>
    idsOf(BOWLS)
      .filter((id) => numberOf(BOWLS, id, 'type') === type)
      .map((id) => textOf(BOWLS, id, 'reward'));
  return types.reverse().map((type) => ({ ...titleOf(type), rewards: rewardsOf(type).join(',') }));
}
