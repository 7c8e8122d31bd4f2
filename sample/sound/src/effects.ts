/** Plays short sounds by name: puts their layers together, into a small room, and makes them as loud as they should be. */

import { FIGHT } from './effectsFights';
import { INTERFACE } from './effectsInterface';
import { WORLD } from './effectsWorld';
import type { Effect } from './layers';
import { chance, count, highpass, level, lowpass, mix, type Sound, shape, silence } from './signal';
import { addRoom, CHAMBER, loudness } from './space';

export const EFFECTS = { ...INTERFACE, ...FIGHT, ...WORLD } as const;

export type EffectName = keyof typeof EFFECTS;

const CEILING = 0.84;

/** The same name and seed always give the same sound. */
export function playEffect(name: EffectName, seed: number): Sound {
  const effect: Effect = EFFECTS[name];
  const sound = silence(effect.seconds);
  for (const [at, loud, layer] of effect.layers(chance(seed))) mix(sound, layer, count(at), loud);
  const { echo } = effect;
  if (echo) {
    const sent = sound.map((value) => value * echo);
    addRoom(CHAMBER, sent, sound, sound, false);
  }
  const clean = highpass(45);
  const soft = lowpass(9500);
  const end = count(effect.seconds * 0.3);
  shape(sound, (value, i) => {
    const rest = Math.min(1, (sound.length - 1 - i) / end);
    return soft(clean(value)) * rest * rest * Math.min(1, i / 12);
  });
  const gain = 10 ** ((effect.loud - loudness([sound])) / 20);
  shape(sound, (value) => value * gain);
  return sound.some((value) => Math.abs(value) > CEILING) ? level(sound, CEILING) : sound;
}
