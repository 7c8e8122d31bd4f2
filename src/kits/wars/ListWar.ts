import type { AttrId } from '../../defs/GameEnum';
import type { Image, Label, Node } from '../../engine';
import type { BattleQueueUnit, GC_4643 } from '../../proto';
import type { WarQueue } from './WarQueue';

export type WarStep = 'peace' | 'waiting' | 'fight' | 'result';

export const ALL_STEPS: readonly WarStep[] = ['peace', 'waiting', 'fight', 'result'];

export type WarButton = 'join' | 'leave' | 'aid' | 'solo' | 'queues' | 'close' | 'call' | 'machines' | 'rank';

/** What a button costs: so many of a token. */
export interface WarCost {
  readonly token: AttrId;
  readonly count: number;
  /** Wars with tokens of their own tell how many the player has. */
  readonly held?: number;
}

export interface WarBar {
  readonly buttons: readonly WarButton[];
  /** Whether a button is there that not every place has. */
  shows?(button: WarButton): boolean;
  cost?(button: WarButton): WarCost | null;
  /** Server time until which the player has to wait before he joins again. */
  joinsFrom?(): number;
  /** How that wait is written, where plain seconds don't do. */
  waitText?(seconds: number): string;
  /** Who joins defends the place. */
  defends?(): boolean;
  /** Words that fly instead of what the button does. */
  refuses?(button: WarButton): string;
  /** Where a button isn't simply the request that all wars share. Strips over the button stand in the holder. */
  readonly press: Partial<Record<WarButton, (button: Node, holder: Node) => void>>;
}

/** A war over a place, fought by queues of line-ups one pair at a time. The driver asks this and knows no war itself. */
export interface ListWar<Result = never> {
  /** Of several wars that are on, the lowest is shown. */
  readonly order: number;
  readonly queue: WarQueue<Result>;
  /** The driver does the first that applies. */
  readonly steps: readonly WarStep[];
  /** How one fight gives way to the next: its people run off, or it is cut and all come as its kind says. */
  readonly change: 'runOut' | 'cut';
  readonly bar: WarBar;
  /** `openId` of every request. */
  system(): number;
  /** 0 for a war without places; nothing while nobody watches. */
  place(): number | null;
  /** Asks how things stand there: after a break the server no longer knows who looks on. */
  ask?(): void;
  /** Where it is fought; 0 for the usual map. */
  map?(): number;
  /** Writes the name of the place in its colour. */
  name?(label: Label): void;
  /** A war in waves shows them and up to three heads of each side in place of the queues. */
  waves?(): GC_4643 | null;
  /** Server time at which the war ends; 0 for none. */
  ends?(): number;
  /** The banner of somebody in the queues. */
  flag?(image: Image, letter: Label, unit: BattleQueueUnit): void;
  settle?(result: Result): void;
  /** Somebody of the defenders speaks before the first blow: who, by his id in the tables, and what. */
  speech?(defender: number): { speaker: number; text: string } | null;
  /** The player is asked to join for the first time. */
  invites?(): boolean;
  /** The war's store lets go of the place. */
  clear(): void;
}

const wars: ListWar<unknown>[] = [];

export function registerListWar<Result>(war: ListWar<Result>): void {
  wars.push(war);
  wars.sort((a, b) => a.order - b.order);
}

/** The war that the player watches. */
export function activeListWar(): ListWar<unknown> | null {
  return wars.find((war) => war.place() !== null) ?? null;
}
