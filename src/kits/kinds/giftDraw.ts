import type { Responses } from '../../proto';
import { idsOf, numberOf, rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

/** Gifts of which each draw brings another one, and a great one when all have come. */
export interface GiftDraw {
  /** `no` is how the server calls a gift. */
  gifts(): readonly { readonly no: number; readonly item: string; readonly isWon: boolean }[];
  /** How many draws are left. */
  draws(): number;
  draw(): void;
  readonly answer: keyof Responses;
  /** The gift of the last draw. */
  won(): number;
  best(): { readonly item: string; readonly isTaken: boolean };
  takeBest(): void;
}

/** The gifts of a table; `paixu` is the number that the server names. */
export function giftsIn(table: string, won: readonly number[] = []): ReturnType<GiftDraw['gifts']> {
  return idsOf(rows(table)).map((id) => {
    const no = numberOf(rows(table), id, 'paixu');
    return { no, item: textOf(rows(table), id, 'reward'), isWon: won.includes(no) };
  });
}

export const hasAllGifts = (options: GiftDraw): boolean => options.gifts().every(({ isWon }) => isWon);

export function giftDraw(page: PageOptions, options: GiftDraw): EventPage {
  return {
    tab: '抽礼',
    sign: 'gift',
    red: () => !options.best().isTaken && (options.draws() > 0 || hasAllGifts(options)),
    ...page,
    make: async () => new (await import('./GiftDrawPage')).GiftDrawPage(options),
  };
}
