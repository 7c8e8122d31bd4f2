import { numberOf, rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

/** Goods that are cheap for a while. */
export interface SaleGoods {
  readonly id: number;
  readonly item: string;
  /** An item text; "" for nothing. */
  readonly price: string;
  /** What it is worth otherwise. */
  readonly worth: number;
  /** In tenths of the worth: 9 is nine tenths. */
  readonly discount: number;
  readonly bought: number;
  /** How many a player may buy. */
  readonly limit: number;
  /** How many are left for everybody; null for any number. */
  readonly left: number | null;
  readonly isOwned: boolean;
}

/** Rounds of a sale. `early` is before the first one. */
export interface SalePhase {
  readonly state: 'early' | 'on' | 'waits' | 'over';
  /** When the round ends, or the next one begins. */
  readonly until: number;
}

export interface FlashSale {
  goods(): readonly SaleGoods[];
  /** Nothing until the server has told it. */
  phase(): SalePhase | null;
  buy(id: number): void;
  /** What stands before the time, where the sale isn't the one of the boats. */
  words?(state: SalePhase['state']): string;
  /** The page is seen, or no longer: for servers that tell only those who look. */
  entered?(): void;
  left?(): void;
}

/** Goods of a table, with what the server says of them: without a stock there are any number. */
export function saleGoods(
  table: string,
  id: number,
  { bought = 0, left, isOwned = false }: { bought?: number; left?: number | undefined; isOwned?: boolean },
): SaleGoods {
  const goods = rows(table);
  const stock = numberOf(goods, id, 'limit');
  return {
    id,
    item: textOf(goods, id, 'item'),
    price: textOf(goods, id, 'price'),
    worth: numberOf(goods, id, 'yuanjia'),
    discount: numberOf(goods, id, 'discount'),
    bought,
    limit: numberOf(goods, id, 'xiangou'),
    left: stock > 0 ? (left ?? stock) : null,
    isOwned,
  };
}

/** The phase by the three numbers that servers send. */
export function phaseOf(endTime: number, nextStartTime: number, nextRound: number): SalePhase {
  if (nextStartTime > 0) return { state: nextRound === 1 && endTime === 0 ? 'early' : 'waits', until: nextStartTime };
  return endTime > 0 ? { state: 'on', until: endTime } : { state: 'over', until: 0 };
}

export const isGone = ({ isOwned, bought, limit, left }: SaleGoods): boolean =>
  isOwned || bought >= limit || left === 0;

export function flashSale(page: PageOptions, options: FlashSale): EventPage {
  return {
    tab: '秒杀',
    sign: 'clock',
    red: () => false,
    ...page,
    make: async () => new (await import('./FlashSalePage')).FlashSalePage(options),
  };
}
