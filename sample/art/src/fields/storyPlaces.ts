/** Where the later chapters of the main story fight: the places of their scenes, without what lies or stands in them. */

import type { Pen } from '../canvas';
import { STAGE } from '../stages/light';
import { readScene, storyScene } from '../stages/scene';
import { type Field, HEIGHT } from './ground';

const told =
  (scene: string): Field =>
  (pen: Pen) => {
    pen.translate(-STAGE.left, HEIGHT - STAGE.height);
    storyScene(pen, readScene(scene));
  };

export const STORY_PLACES = {
  moonlitSlope: told('slope_night_clear_moon540y400'),
  swordMound: told('swords_dusk_clear'),
  snowyFork: told('fork_dusk_snow'),
  nightGate: told('gate_night_snow_locks580y800'),
} satisfies Record<string, Field>;
