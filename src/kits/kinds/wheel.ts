import type { Responses } from '../../proto';
import { type Chests, readyChests } from '../../ui/widgets/Chests';
import { type Rows, setting } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { canDraw, type Drawing } from './kit/DrawBar';
import { DRAW_TYPES, multiplied } from './kit/Draws';

export interface WheelCell {
  readonly id: number;
  readonly reward: string;
  readonly isRare: boolean;
  /** In place of how many there are: "10%". */
  readonly label?: string;
}

/** What a draw brought: ids of the cells, and all rewards. */
export interface Drawn {
  readonly ids: readonly number[];
  readonly items: string;
}

/** A wheel of an event. */
export interface Wheel extends Drawing {
  /** The twelve prizes, from the top clockwise. Columns: `reward`, `rare`. */
  readonly prizes: Rows<'reward' | 'rare'> | (() => readonly WheelCell[]);
  readonly answer: keyof Responses;
  /** What the last answer brought. */
  won(): Drawn;
  gauge?(): { readonly value: number; readonly full: number; readonly gives?: string };
  /** A stamp tells that the gauge has been filled, where it stays full. */
  readonly marksFull?: boolean;
  /** A number in the middle that isn't on its way anywhere, such as what the players have filled. */
  readonly middle?: () => { readonly value: number; readonly note: string };
  /** Rewards by the number of draws. */
  readonly chests?: Chests;
  /** The player may leave while the light runs. */
  readonly mayLeave?: boolean;
  /** One or two rewards fly by; more of them stand in a window. */
  readonly fewFly?: boolean;
  /** Shows the great prize in the middle. */
  best?(): void;
}

interface WheelStore {
  skipsShow: boolean;
  drawsFifty: boolean;
  readonly info: { readonly blessValue: number; readonly freeCnt?: number } | null;
  readonly drawn: Drawn;
  reqXunBao(type: number): void;
}

/** The wheel of a store with the usual fields. Its settings stand in a table: price, where the gauge is full, what it gives. */
export function usualWheel(
  store: WheelStore,
  table: string,
  rows: { readonly cost: number; readonly full: number; readonly gives?: number },
): Pick<Wheel, 'store' | 'cost' | 'draw' | 'free' | 'won' | 'gauge'> {
  return {
    store,
    cost: (count) => multiplied(setting(table, rows.cost), count),
    draw: (count) => store.reqXunBao(DRAW_TYPES.indexOf(count)),
    free: () => (store.info?.freeCnt ?? 0) > 0,
    won: () => store.drawn,
    gauge: () => ({
      value: store.info?.blessValue ?? 0,
      full: Number(setting(table, rows.full)),
      ...(rows.gives ? { gives: setting(table, rows.gives) } : {}),
    }),
  };
}

export function wheel(page: PageOptions, options: Wheel): EventPage {
  return {
    tab: '转盘',
    sign: 'wheel',
    red: () => canDraw(options) || (options.chests !== undefined && readyChests(options.chests).length > 0),
    ...page,
    make: async () => new (await import('./WheelPage')).WheelPage(options),
  };
}
