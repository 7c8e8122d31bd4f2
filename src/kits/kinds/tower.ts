import type { Responses } from '../../proto';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { canDraw, type Drawing } from './kit/DrawBar';

export interface TowerCell {
  readonly item: string;
  /** Leads up to the next layer. */
  readonly jumps: boolean;
  /** How many of it there still are. */
  readonly left?: number;
}

/** Layers of prizes, the best on top. Prizes are drawn on the layer on which the player stands. */
export interface Tower extends Drawing {
  /** From the lowest up. */
  layers(): readonly (readonly TowerCell[])[];
  /** Where the player stands, from 1. */
  layer(): number;
  readonly answer: keyof Responses;
  /** Layer from 1 and place from 0 of each prize of the last draw, and all rewards. */
  won(): { readonly cells: readonly (readonly [layer: number, index: number])[]; readonly items: string };
}

export function tower(page: PageOptions, options: Tower): EventPage {
  return {
    tab: '抽奖',
    sign: 'wheel',
    red: () => canDraw(options),
    ...page,
    make: async () => new (await import('./TowerPage')).TowerPage(options),
  };
}
