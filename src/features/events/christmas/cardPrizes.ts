import type { PrizeGroup } from '../../../ui/kinds/kit/PrizeGroups';
import { idsOf, textOf } from '../../../ui/widgets/rows';

const PRIZES = { table: 'jianglyl' };
/** Orange for the whole set, purple for what draws bring. */
const [SET, DRAWN] = [5, 4];
const TENTHS = 10;

/** What the whole set brings, and the cards with their chances: the fourth number of each, in percent. */
export const cardPrizes = (): PrizeGroup[] =>
  idsOf(PRIZES).map((id, index) => {
    const things = textOf(PRIZES, id, 'jiangl')
      .split(',')
      .map((text) => text.split('_'));
    const group = {
      name: textOf(PRIZES, id, 'mingc'),
      rewards: things.map((thing) => thing.slice(0, 3).join('_')).join(),
    };
    if (index === 0) return { ...group, quality: SET };
    return { ...group, quality: DRAWN, chances: things.map(([, , , chance = 0]) => Number(chance) * TENTHS) };
  });
