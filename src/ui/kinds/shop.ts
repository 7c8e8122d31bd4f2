import type { Responses } from '../../proto';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { idsOf, numberOf, type Rows, textOf } from '../widgets/rows';
import type { Goods } from './GoodsCard';

/** A shop of an event. Columns: `reward` goods, `price`, `limit`. */
export interface Shop extends Rows {
  record(id: number): { readonly bought?: number | undefined; readonly isOwned?: boolean | undefined } | undefined;
  buy(id: number, count: number): void;
  /** The commands that answer a purchase. */
  readonly answers: readonly (keyof Responses)[];
  readonly isDaily?: (id: number) => boolean;
  /** In place of "limit": "weekly limit". */
  limitWord?(id: number): string;
  /** What can be bought once is bought with one touch. */
  readonly buysAtOnce?: boolean;
  /** What is sold out stands last whenever the page is shown. */
  readonly soldOutLast?: boolean;
  /** Why something can't be bought yet; "" when it can. */
  lock?(id: number): string;
  /** Other names of the columns for a row that is sold in another way at present. */
  columnsOf?(id: number): Readonly<Record<string, string>> | undefined;
}

/** Whether a day lies in a range like "3_7". */
export function isInDays(range: string, day: number): boolean {
  const [first = 0, last = first] = range.split('_').map(Number);
  return day >= first && day <= last;
}

function goodsOf(shop: Shop, id: number): Omit<Goods, 'ground'> {
  const { bought = 0, isOwned = false } = shop.record(id) ?? {};
  const columns = shop.columnsOf?.(id);
  const rows: Rows = columns ? { table: shop.table, columns } : shop;
  return {
    item: textOf(rows, id, 'reward'),
    price: textOf(rows, id, 'price'),
    limit: numberOf(rows, id, 'limit'),
    bought,
    isOwned,
    isDaily: shop.isDaily?.(id) ?? false,
    limitWord: shop.limitWord?.(id),
    buysAtOnce: shop.buysAtOnce,
    lock: shop.lock?.(id) ?? '',
    answers: shop.answers,
    buy: (count) => shop.buy(id, count),
  };
}

/** The shop of an event. */
export function shop(page: PageOptions, options: Shop): EventPage {
  return {
    tab: '换礼',
    sign: 'shop',
    red: () => false,
    ...page,
    make: async () =>
      new (await import('./ShopPage')).ShopPage(
        () => idsOf(options),
        (id) => goodsOf(options, id),
        options.soldOutLast,
      ),
  };
}
