import type { Uncheck } from '../../defs/GameEnum';
import { idsOf, numberOf, rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

export interface CartGoods {
  readonly id: number;
  readonly item: string;
  /** Of one, in the cart's currency. */
  readonly price: number;
  /** How many a player may buy; -1 for any number. */
  readonly limit: number;
  readonly bought: number;
  /** How many lie in the cart. */
  readonly count: number;
  /** The player has it already. */
  readonly isOwned: boolean;
}

/** Goods that are put into a cart and paid together; every full sum is a little cheaper. */
export interface Cart {
  goods(): readonly CartGoods[];
  /** The thing that pays, as "111_3008709". */
  currency(): string;
  /** For every full `each`, `off` is taken off. */
  discount(): { readonly each: number; readonly off: number };
  put(id: number, count: number): void;
  clear(): void;
  pay(): void;
  readonly question: Uncheck;
}

/** The goods of a table, with what the server says of each. */
export function cartGoods(
  table: string,
  record: (id: number) => Pick<CartGoods, 'bought' | 'count' | 'isOwned'>,
): CartGoods[] {
  const goods = rows(table);
  return idsOf(goods).map((id) => ({
    id,
    item: textOf(goods, id, 'reward'),
    price: Number(textOf(goods, id, 'payID').split('_')[2] ?? 0),
    limit: numberOf(goods, id, 'num'),
    ...record(id),
  }));
}

/** What pays for the goods of a table: all of them ask for the same thing. */
export function currencyOf(table: string): string {
  const goods = rows(table);
  return textOf(goods, idsOf(goods)[0] ?? 0, 'payID')
    .split('_')
    .slice(0, 2)
    .join('_');
}

/** A discount as tables write it: "100_10". */
export function discountIn(text: string): ReturnType<Cart['discount']> {
  const [each = 0, off = 0] = text.split('_').map(Number);
  return { each, off };
}

/** What a cart costs, and what is missing for the next discount. Without a setting there is none. */
export function cartSum(goods: readonly CartGoods[], { each, off }: ReturnType<Cart['discount']>) {
  const full = goods.reduce((sum, { price, count }) => sum + price * count, 0);
  const saved = each > 0 ? Math.floor(full / each) * off : 0;
  return { full, saved, toPay: Math.max(0, full - saved), missing: each > 0 ? each - (full % each) : 0 };
}

/** How many may lie in the cart. */
export const mostOf = ({ limit, bought }: CartGoods): number =>
  limit < 0 ? Number.POSITIVE_INFINITY : Math.max(0, limit - bought);

export function cart(page: PageOptions, options: Cart): EventPage {
  return {
    tab: '购物',
    sign: 'cart',
    red: () => false,
    ...page,
    make: async () => new (await import('./CartPage')).CartPage(options),
  };
}
