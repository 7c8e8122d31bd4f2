import { type PrizeGroup, prizeQuality } from '../../../kits/kinds/kit/PrizeGroups';
import { idsOf, rows, textOf } from '../../../ui/widgets/rows';

const PRIZES = rows('jianglyl');
const TENTHS = 10;

/** What the whole set brings, and the cards with their chances: the fourth number of each, in percent. */
export const cardPrizes = (): PrizeGroup[] =>
  idsOf(PRIZES).map((id, index) => {
    const things = textOf(PRIZES, id, 'reward')
      .split(',')
      .map((text) => text.split('_'));
    const group = {
      name: textOf(PRIZES, id, 'mingc'),
      rewards: things.map((thing) => thing.slice(0, 3).join('_')).join(),
      quality: prizeQuality(index),
    };
    if (index === 0) return group;
    return { ...group, chances: things.map(([, , , chance = 0]) => Number(chance) * TENTHS) };
  });
