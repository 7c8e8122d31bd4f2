import { Lang } from '../../core/text/Lang';
import type { Responses } from '../../proto';
import { idsOf, numberOf, type Rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { rangeOf } from '../people/Bands';
import type { Goods } from './GoodsCard';

/** Goods that stand in numbered layers, each closed until something of the one before it was bought. */
export interface Layers {
  of(id: number): number;
  isLocked(layer: number): boolean;
  /** Said to who reaches for goods of a closed layer. */
  refusal(layer: number): string;
  /** Stands beside the layer's name. */
  hint(layer: number): string;
}

/** A shop of an event. Columns: `reward` goods, `price`, `limit`. */
export interface Shop extends Rows<'reward' | 'price' | 'limit'> {
  record(id: number): { readonly bought?: number | undefined; readonly isOwned?: boolean | undefined } | undefined;
  buy(id: number, count: number): void;
  /** The commands that answer a purchase. */
  readonly answers: readonly (keyof Responses)[];
  /** What pays, as "180_0", where a table says only how many. */
  readonly points?: string;
  readonly isDaily?: (id: number) => boolean;
  /** Bought up, it says that the player has it, not that it is sold out. */
  readonly isKept?: (id: number) => boolean;
  /** In place of "limit": "weekly limit". */
  limitWord?(id: number): string;
  /** What can be bought once is bought with one touch. */
  readonly buysAtOnce?: boolean;
  /** Without the price in hand nothing can be touched. */
  readonly needsPrice?: boolean;
  /** Who has too little for one is led to where the price comes from. */
  readonly leadsToSource?: boolean;
  /** A limit of 0 is none; otherwise only -1 is. */
  readonly zeroIsAny?: boolean;
  readonly layers?: Layers;
  /** What is sold out stands last whenever the page is shown. */
  readonly soldOutLast?: boolean;
  /** Why something can't be bought yet; "" when it can. */
  lock?(id: number): string;
  /** Other names of the columns for a row that is sold in another way at present. */
  columnsOf?(id: number): Readonly<Record<string, string>> | undefined;
}

const NUMERALS = 10;

/** "三", for layers up to the tenth. */
export const numeral = (layer: number): string =>
  layer >= 0 && layer <= NUMERALS ? Lang.v('common', `num${layer}`) : '';

/** Whether a day lies in a range like "3_7". */
export function isInDays(range: string, day: number): boolean {
  const [first, last] = rangeOf(range);
  return day >= first && day <= last;
}

/** The rows whose range holds a day, or a level. */
export const idsIn = <Column extends string>(rows: Rows<Column>, column: Column, value: number): number[] =>
  idsOf(rows).filter((id) => isInDays(textOf(rows, id, column), value));

function refusalOf({ layers }: Shop, id: number): string {
  const layer = layers?.of(id) ?? 0;
  return layers?.isLocked(layer) ? layers.refusal(layer) : '';
}

const priceIn = ({ points }: Shop, price: string): string =>
  points && !price.includes('_') ? `${points}_${price}` : price;

function goodsOf(shop: Shop, id: number): Omit<Goods, 'ground'> {
  const { bought = 0, isOwned = false } = shop.record(id) ?? {};
  const columns = shop.columnsOf?.(id);
  const row = columns ? { ...shop, columns } : shop;
  const limit = numberOf(row, id, 'limit');
  return {
    item: textOf(row, id, 'reward'),
    price: priceIn(shop, textOf(row, id, 'price')),
    limit: limit === 0 && shop.zeroIsAny ? -1 : limit,
    bought,
    isOwned,
    isDaily: shop.isDaily?.(id) ?? false,
    isKept: shop.isKept?.(id) ?? isOwned,
    limitWord: shop.limitWord?.(id),
    buysAtOnce: shop.buysAtOnce,
    needsPrice: shop.needsPrice,
    leadsToSource: shop.leadsToSource,
    lock: shop.lock?.(id) ?? '',
    refusal: refusalOf(shop, id),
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
    make: async () => {
      const ids = () => idsOf(options);
      const goods = (id: number) => goodsOf(options, id);
      if (options.layers) return new (await import('./LayerPage')).LayerPage(ids, goods, options.layers);
      return new (await import('./ShopPage')).ShopPage(ids, goods, options.soldOutLast);
    },
  };
}
