import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import type { Chests } from '../../../ui/widgets/Chests';
import { rows, setting } from '../../../ui/widgets/rows';
import { PBgoldfp as store } from './PBgoldfp';

const [REFRESHES, FLIP] = [2, 5];
const POOL = 1;
const QUALITY = { field: 4, usual: 3 };
const TENTHS = 1000;

/** The item behind a card's text, which may tell more. */
export const itemIn = (card: string): string => card.split('_').slice(0, 3).join('_');

export function qualityOf(card: string): number {
  const fields = card.split('_');
  return fields.length === QUALITY.field + 1 ? Number(fields[QUALITY.field]) : QUALITY.usual;
}

export const flipPrice = (): string => setting('flopcl', FLIP);

/** Each refresh costs more, up to the last price. */
export function refreshPrice(): string {
  const prices = setting('flopcl', REFRESHES).split(',');
  return prices[store.info?.buyRefreshCnt ?? 0] ?? prices.at(-1) ?? '';
}

/** Presents by the number of turned cards. */
export const presents: Chests = {
  ...rows('flopnumreward', { point: 'num', reward: 'Reward' }),
  value: () => store.info?.totalFlopCnt ?? 0,
  taken: () => store.info?.receivedRewardId ?? [],
  claim: store.reqLeiJiReward,
};

/** What the cards may hide, and how often: first a pool is drawn, then something out of it. */
export function chances(): PrizeGroup[] {
  const shares = TableMng.v_s('flop', POOL, 'probability').split(',').map(Number);
  const all = shares.reduce((sum, share) => sum + share, 0) || 1;
  return (['rare', 'ordinary'] as const).map((pool, index) => {
    const entries = TableMng.v_s('flop', POOL, pool).split(';').filter(Boolean);
    const weights = entries.map((entry) => Number(entry.split('_')[3] ?? 0));
    const sum = weights.reduce((total, weight) => total + weight, 0) || 1;
    return {
      name: Lang.v('goldfp', pool),
      rewards: entries.map(itemIn).join(','),
      isExact: true,
      chances: weights.map((weight) => ((weight / sum) * (shares[index] ?? 0) * TENTHS) / all),
    };
  });
}
