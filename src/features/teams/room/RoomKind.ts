import type { Node } from '../../../engine';
import type { Person } from '../../../kits/people/Person';
import type { Tries } from '../../../kits/people/Tries';

/** Somebody who rides along. */
export interface Seat extends Person {
  /** Who fights for him. */
  readonly heroes: readonly (readonly [id: number, level: number])[];
  readonly isCaptain: boolean;
  /** Missing where nobody is asked. */
  readonly isReady?: boolean;
  /** Attempts; a companion for hire has none. */
  readonly left?: number;
}

/** Somebody who could be invited. */
export interface Guest extends Person {
  readonly isOnline?: boolean;
  readonly isAsked: boolean;
  /** What a companion for hire costs, as an item text. */
  readonly price?: string;
  ask(): void;
}

export interface Invitation extends Person {
  readonly room: string;
  /** Where it leads. */
  readonly place: string;
  /** The least power, 0 for any. */
  readonly limit: number;
}

export interface RoomCard {
  readonly id: string;
  readonly name: string;
  readonly quality: number;
  readonly power: string;
  readonly limit: number;
  /** In place of the plain number. */
  readonly limitText?: string;
  readonly heads: readonly Pick<Person, 'head' | 'frame' | 'level'>[];
  readonly isLocked?: boolean;
}

export interface ChatLine {
  readonly name: string;
  readonly quality: number;
  readonly text: string;
}

/** What stands over the seats: it differs outside and in a room. */
export interface RoomAbout extends Node {
  update(isInside: boolean): void;
}

export type Audience = 'all' | 'world' | 'guild';

/** A dungeon for three, as its rooms need to know it. Asking sends; the answers change what the other members tell. */
export interface RoomKind {
  /** The views' layouts begin with it. */
  readonly scenes: 'uilayer/qunxiahuicui/Qunxia' | 'gumu/Gumu';
  /** So many can set out. */
  readonly least: 2 | 3;
  /** A row of table `shuoming`. */
  readonly rules?: number;
  readonly about: new () => RoomAbout;
  /** One leaves a room only with its own buttons. */
  readonly holds?: boolean;
  readonly tries: Tries;
  /** Sells another attempt, where there is one to buy. */
  buy?(): void;
  /** Who stands there while the player is in no room. */
  figure(): number;
  /** Null until the server has told of them. */
  rooms(): readonly RoomCard[] | null;
  /** By their places; null in no room. */
  seats(): readonly (Seat | null)[] | null;
  lines(): readonly ChatLine[];
  /** Null until the server has told who could come. */
  guests(): readonly Guest[] | null;
  invitations(): readonly Invitation[];
  /** The least power that a room can ask for; 0 first. */
  limits(): readonly number[];
  /** Of the player's own room. */
  limit(): number;
  /** Nobody may come, go or change places now. */
  isBusy?(): boolean;
  /** Shows what has happened, while the room is on top. */
  news?(): void;
  /** The player was sent away from here. */
  isOver?(): boolean;
  readonly ask: {
    /** Where the player is, after a new login. */
    status(): void;
    rooms(): void;
    /** A key locks the room; without one anybody may enter. */
    create(limit: number, key: string): void;
    changeLimit?(limit: number): void;
    join(room: RoomCard): void;
    quick(): void;
    leave(): void;
    dissolve(): void;
    kick(rid: string): void;
    /** The first goes to the end. */
    turn?(): void;
    /** Two places, from 0 on. */
    swap?(from: number, to: number): void;
    ready?(): void;
    start(): void;
    say(text: string): void;
    share(to: Audience): void;
    guests(tab: number): void;
    accept(room: string): void;
    /** Without a room: all of them. */
    refuse(room?: string): void;
    /** The window has closed. */
    exit?(): void;
  };
}
