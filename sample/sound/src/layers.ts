/** What effects are made of, and the small gestures several of them share. */

import { drop } from './nature';
import { type Chance, count, mix, type Sound, silence } from './signal';
import { STRUCK, type StruckName, strike } from './struck';

/** When it starts, how loud it is, and what it is. */
export type Layer = readonly [at: number, level: number, sound: Sound];

export interface Effect {
  seconds: number;
  /** Loudness in LUFS. */
  loud: number;
  /** How much the room answers. */
  echo?: number;
  layers(next: Chance): readonly Layer[];
}

/** A touch is quiet, a sign is heard, a blow is felt. */
export const TOUCH = -24;
export const SIGN = -20;
export const BLOW = -16.5;

const LONGEST = 1.5;

export function hit(name: StruckName, strength = 0.8, pitch?: number): Sound {
  const thing = STRUCK[name];
  return strike({ ...thing, seconds: Math.min(LONGEST, thing.seconds) }, strength, pitch);
}

/** The same gesture never comes out twice alike. */
export const about = (value: number, next: Chance, spread = 0.12) => value * (1 + (next() - 0.5) * 2 * spread);

export function drops(number: number, seconds: number, from: number, to: number, next: Chance): Sound {
  const sound = silence(seconds);
  for (let i = 0; i < number; i++)
    mix(sound, drop(from * (to / from) ** next(), next), count(next() * (seconds - 0.08)), 0.4 + 0.6 * next());
  return sound;
}

export const hooves = (steps: readonly number[], next: Chance) =>
  steps.map((at): Layer => [at, 0.7 + next() * 0.3, hit('fish', 0.5, 210 + next() * 60)]);
