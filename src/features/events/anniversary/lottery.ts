import type { WinData } from '../../../proto';
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { idsOf, numberOf, rows, textOf } from '../../../ui/widgets/rows';
import { PBact231123 as store } from './PBact231123';

// The draw by numbers: who was active by day holds a ticket, and its last digits win in the evening.

export enum DrawState {
  waiting,
  drawing,
  pausing,
  over,
}

const PRIZES = rows('zn_lottery');
export const DIGITS = 6;
/** The grand prize; it is drawn last. */
const GRAND = 1;

export const activeGifts: Chests = {
  ...rows('zn_active', { point: 'active' }),
  value: () => store.info?.activePoint ?? 0,
  taken: () => store.info?.activePointRew ?? [],
  claim: () => store.reqHyRew(),
};

export const drawState = (): DrawState => store.info?.crossDraw ?? DrawState.waiting;

export const hasActiveGift = (): boolean => drawState() === DrawState.waiting && readyChests(activeGifts).length > 0;

export const hasTicket = (): boolean => (store.info?.isJoin ?? 0) > 0;

export const prizeIds = (): readonly number[] => idsOf(PRIZES);
export const prizeText = (id: number, column: 'name' | 'reward' | 'miaoshu'): string => textOf(PRIZES, id, column);
export const digitsOf = (id: number): number => numberOf(PRIZES, id, 'length');
/** Everybody who comes gets the last prize: it has no list of winners. */
export const hasWinners = (id: number): boolean => textOf(PRIZES, id, 'huojiangrs').length >= 3;

const wins = (): readonly WinData[] => store.info?.winData ?? [];

export const winOf = (id: number): WinData | undefined => wins().find((win) => win.id === id);

/** They are drawn from the last to the first. */
export const lastWin = (): WinData | undefined => [...wins()].sort((a, b) => a.id - b.id)[0];

/** The prize that comes next; before the first one the last but one of the table. */
export function nextPrize(): number {
  const last = lastWin();
  return last ? Math.max(GRAND, last.id - 1) : (prizeIds().at(-2) ?? GRAND);
}

/** A winning number as it stands on the reels, with its leading zeros. */
export const written = ({ id, number }: WinData): string => String(number).padStart(digitsOf(id), '0');

/** What a ticket has won: its last digits are those of the prize. */
export function prizeOf(ticket: number): number {
  const digits = String(ticket).padStart(DIGITS, '0');
  return wins().find((win) => digits.endsWith(written(win)))?.id ?? 0;
}

/** What each reel shows, from the left; null for a question mark. */
export function reels(): readonly (number | null)[] {
  const last = drawState() === DrawState.waiting ? undefined : lastWin();
  const digits = last ? written(last) : '';
  return Array.from({ length: DIGITS }, (_, index) => {
    const digit = digits[index - DIGITS + digits.length];
    return digit === undefined ? null : Number(digit);
  });
}
