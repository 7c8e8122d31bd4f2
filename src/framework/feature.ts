import { type MessageStore, ProtoReg } from '../core/net/ProtoReg';
import { clock } from '../engine';
import type { GC_1001, Responses } from '../proto';
import { ClientRedMng } from './ClientRedMng';
import type { SceneBase } from './SceneBase';
import { registerScene } from './SceneMng';

/** The main view's marks, by the names of their nodes. Each shows while any feature says so. */
export type MainDot =
  | 'img_red_xiake'
  | 'img_red_cultivate'
  | 'img_red_cont'
  | 'img_red_fight'
  | 'img_red_bag'
  | 'img_bag_x'
  | 'img_red_timeplay'
  | 'img_red_more'
  | 'img_red_task'
  | 'img_red_biaoju';

/** A red dot that the client counts itself, anew after these commands. */
interface Dot {
  readonly after: readonly (keyof Responses)[];
  count(): number;
}

/** What a feature adds to the client, besides its openers. */
export interface Feature {
  /** They take the messages that they have an `NDGC_` method for, and are emptied at a log-out. */
  readonly stores?: readonly MessageStore[];
  /** Takes the feature's part of the login. Other stores may not have theirs yet; `isFresh` is false after a break. */
  snapshot?(message: GC_1001, isFresh: boolean): void;
  /** All stores have their part of the login: time for counts and pop-ups. */
  entered?(isFresh: boolean): void;
  newDay?(): void;
  /** The player still looks at the login view: time to fetch what he sees next. */
  ahead?(): void;
  readonly dots?: { readonly [sysId: number]: Dot };
  readonly under?: { readonly [dot in MainDot]?: () => boolean };
  readonly scenes?: { readonly [name: string]: () => SceneBase };
}

const features: Feature[] = [];

export function feature(parts: Feature): void {
  const { stores = [], dots = {}, scenes = {} } = parts;
  ProtoReg.reg(...stores);
  for (const [sysId, { after, count }] of Object.entries(dots)) ClientRedMng.register(Number(sysId), after, count);
  for (const [name, create] of Object.entries(scenes)) registerScene(name, create);
  features.push(parts);
}

/** Gives every feature its part of the login, then tells all of them that the others have theirs. */
export function enterFeatures(message: GC_1001, isFresh: boolean): void {
  forEachFeature((one) => one.snapshot?.(message, isFresh));
  forEachFeature((one) => one.entered?.(isFresh));
}

export function lookAhead(): void {
  forEachFeature((one) => one.ahead?.());
}

export function startNewDay(): void {
  forEachFeature((one) => one.newDay?.());
}

export function isMarked(dot: MainDot): boolean {
  return features.some(({ under }) => under?.[dot]?.());
}

/** What one feature cannot take must not cost the player the others. */
function forEachFeature(call: (one: Feature) => void): void {
  for (const one of features) {
    try {
      call(one);
    } catch (error) {
      clock.onError(error);
    }
  }
}
