import type { Responses } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { Rows } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';

/** A ring of prizes and a needle that turns to what the server has drawn. Column: `reward`. */
export interface Needle extends Rows<'reward'> {
  /** What a turn costs, as an item text. */
  ticket(): string;
  turn(): void;
  readonly answer: keyof Responses;
  /** The rows that the last turn brought; the needle stops on the first. */
  won(): readonly number[];
  /** It was won before, and stays grey. */
  isGone(id: number): boolean;
  readonly store: { skipsShow: boolean };
}

export const canTurn = ({ ticket }: Needle): boolean =>
  CommonHelp.checkPropEnough(ItemCreateHelp.createItemByString(ticket()));

export function needle(page: PageOptions, options: Needle): EventPage {
  return {
    tab: '星盘',
    sign: 'compass',
    red: () => canTurn(options),
    ...page,
    make: async () => new (await import('./NeedlePage')).NeedlePage(options),
  };
}
