import type { Responses } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { type Chests, readyChests } from '../../ui/widgets/Chests';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { canDraw, type Drawing } from './kit/DrawBar';
import type { TaskWay } from './taskPopup';

export interface Piece {
  readonly id: number;
  readonly has: boolean;
}

/** A painting in pieces, three to a row. It is the picture "painting" of the event. Pieces are drawn, or chosen. */
export interface Pictures {
  pieces(): readonly Piece[];
  /** Rewards by the number of pieces. */
  readonly chests?: Chests;
  /** One of these things lights a piece of the player's choice. */
  readonly token?: {
    item(): string;
    /** How many the player has, where they don't lie in the bag. */
    held?(): number;
    light(id: number): void;
    /** Effects: a piece that can be lit, and its lighting, after which the server is asked. */
    readonly effects?: { readonly waits: number; readonly lights: number };
    /** The tasks that bring more of them. */
    readonly earn: TaskWay;
  };
  readonly draws?: Drawing & {
    readonly answer: keyof Responses;
    /** What the last draw brought, and whether it was the last piece. */
    won(): { readonly items: string; readonly isComplete: boolean };
    /** What the whole painting brings. */
    best(): string;
    preview(): void;
  };
}

export type Token = NonNullable<Pictures['token']>;

export function heldTokens({ item, held }: Token): number {
  const { id, type } = ItemCreateHelp.createItemByString(item());
  return held?.() ?? CommonHelp.getItemOrPropNum(type, id);
}

/** What one piece takes. */
export const tokensNeeded = ({ item }: Token): number => ItemCreateHelp.createItemByString(item()).num;

function isRed({ pieces, chests, token, draws }: Pictures): boolean {
  if (chests && readyChests(chests).length > 0) return true;
  if (draws && canDraw(draws)) return true;
  if (!token) return false;
  const canLight = heldTokens(token) >= tokensNeeded(token) && pieces().some(({ has }) => !has);
  return canLight || token.earn.red();
}

export function pictures(page: PageOptions, options: Pictures): EventPage {
  return {
    tab: '拼图',
    sign: 'puzzle',
    red: () => isRed(options),
    ...page,
    make: async () => new (await import('./PicturesPage')).PicturesPage(options),
  };
}
