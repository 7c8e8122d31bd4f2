import type { Node, Point } from '../../engine';
import { type MarkerFamily, type MarkerGround, MarkerSet, type Markers } from '../map/MarkerSet';

/** Somebody on a battlefield, as the server tells of him. */
export interface WalkingPerson {
  readonly rid: string;
  readonly name: string;
  readonly armyId: string;
  readonly modelId: number;
  readonly posX: number;
  readonly posY: number;
  readonly moveRoute?: WalkRoute;
}

export interface WalkRoute {
  /** "x_y,x_y"; empty for somebody who stands, and once it has been taken over. */
  route: string;
  /** Times the usual speed; 0 counts as 1. */
  readonly speed: number;
}

/** How a figure looks at the moment. */
export interface WalkerLooks {
  readonly name: string;
  readonly colour: string;
  readonly isFriend: boolean;
  /** The end of the pictures below him and behind his name: "own_post" for the player, "side_north" for others. */
  readonly side: string;
  /** Hit points left and all of them; 0 of 0 leaves the bar as it is. */
  readonly hp: readonly [left: number, all: number];
  readonly icons: readonly WalkerIcon[];
  /** Won fights in a row. */
  readonly streak?: number;
  /** Nobody can hurt him yet. */
  readonly isSafe?: boolean;
}

export interface WalkerIcon {
  readonly skin: string;
  readonly width: number;
}

export interface WalkNumbers {
  /** Points per second. */
  readonly speed: number;
  readonly scale: number;
  /** The area over the feet in which a tap means this figure. */
  readonly tap: { readonly width: number; readonly height: number };
  /** The middle of the name over the feet. */
  readonly above: number;
}

/** What the player walks to, and what he does when he is there. The next tap drops it. */
export interface Aim {
  /** Where it is now. */
  readonly point: Readonly<Point>;
  /** False ends the order: it has gone, or can't be met any more. */
  isThere(): boolean;
  reached(): void;
  /** So far away the end of the way is near enough, for what can't be stepped on. */
  readonly fromAfar?: number;
  /** The player wants something else, or it is no longer there. */
  dropped?(): void;
}

/** Lets a family of markers stand on a battlefield. */
export type Fixture = (layer: Node, ground: MarkerGround) => Markers;
export const fixture =
  <One>(family: MarkerFamily<One>): Fixture =>
  (layer, ground) =>
    new MarkerSet(family, layer, ground);

/** A battlefield on which everybody walks: whom its store knows there, and what taps mean. */
export interface WalkField<One extends WalkingPerson> {
  readonly map: number;
  numbers(): WalkNumbers;
  people(): readonly One[];
  looks(one: One): WalkerLooks;
  /** Somebody lies beside the way and gathers his strength. */
  isDown(one: One): boolean;
  /** The whole state, people that have changed, the way of one of them, and where one is. */
  readonly commands: {
    readonly state: 5051 | 1260;
    readonly people: 5052 | 1261;
    readonly route: 5054 | 1262;
    readonly place: 5055 | 1263;
    /** After these the looks of all are compared. */
    readonly looks: readonly number[];
  };
  readonly send: {
    /** Asks for the whole state again. */
    enter(): void;
    route(text: string): void;
    place(x: number, y: number, stops: boolean): void;
    leave(): void;
  };
  /** Why the player can't walk now; "" says nothing, null lets him walk. */
  refusal(): string | null;
  /** The first that answers gets the tap. "done" needs no walk. */
  readonly aims: readonly ((x: number, y: number) => Aim | 'done' | null)[];
  /** What stands there and doesn't walk. */
  readonly fixtures: readonly Fixture[];
  /** Who of them has a name over his head that always shows. */
  guards?(): readonly Readonly<Point>[];
  readonly marksRoute: boolean;
}
