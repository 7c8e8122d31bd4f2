/** Every sound of the game, played by code from its path. The same path always gives the same sound. */

import { EFFECTS, type EffectName, playEffect } from './effects';
import { playPiece } from './music';
import { FIGHTS } from './piecesFights';
import { PLACES } from './piecesPlaces';
import { STORIES } from './piecesStories';
import type { Piece } from './score';
import { hash, pick, RATE } from './signal';

export interface Rendered {
  /** One list for each channel: two for music, one for effects. */
  samples: readonly Float32Array[];
  sampleRate: number;
  /** Whether the end flows into the beginning. */
  loop: boolean;
}

/** Music by id. An id that is not here takes a piece of its own hundred. */
export const MUSIC: Record<string, Piece> = {
  6000001: PLACES.cityArrival,
  6000002: PLACES.city,
  6000003: PLACES.cityNight,
  6000101: PLACES.world,
  6000201: STORIES.sad,
  6000202: STORIES.bright,
  6000203: STORIES.tense,
  6000301: FIGHTS.battle,
  6000302: FIGHTS.boss,
  6000303: FIGHTS.guildWar,
  6000401: PLACES.inn,
  6000402: PLACES.login,
  6000403: PLACES.festival,
  6000501: PLACES.lake,
  6000502: PLACES.furnace,
  6000503: PLACES.race,
  6000601: FIGHTS.victory,
  6000602: FIGHTS.defeat,
};

/** Sounds of the interface in the order of their numbers, from 1. */
export const INTERFACE: readonly EffectName[] = [
  'reward',
  'powerUp',
  'levelUp',
  'bagOpen',
  'popupOpen',
  'popupClose',
  'tab',
  'click',
  'newSystem',
  'itemFlies',
  'battleStart',
  'lost',
  'won',
  'strongEnemy',
  'heroLevelUp',
  'meridianOpens',
  'meridianBreaks',
  'weaponHardened',
  'weaponBreaks',
  'cardsDealt',
  'cardTurned',
  'bookDrawn',
  'bookShown',
  'flames',
  'potLid',
  'herbs',
  'potBoils',
  'cartLeaves',
  'dice',
  'noteOne',
  'noteTwo',
  'noteThree',
  'noteFour',
  'rodCast',
  'rodLifted',
  'stream',
  'shore',
  'melon',
  'jump',
  'stone',
  'wheat',
  'mallet',
  'moleDizzy',
  'gameOver',
];

const GENTLE: readonly EffectName[] = ['tab', 'page', 'popupOpen', 'itemFlies', 'seal', 'chess'];

/**
 * Effects by the first four digits of their id; the other three count through the list from 1.
 * Past its end the list begins again, and each sound comes out a little different.
 */
export const EFFECT_GROUPS: Record<string, readonly EffectName[]> = {
  6101: ['swordCut', 'swordThrust', 'swordRain', 'swordDrawn', 'steelMeets'],
  6102: ['sabreCut', 'staff', 'whip'],
  6103: ['palm', 'palmWave', 'fist', 'innerForce'],
  6104: ['bowShot', 'arrowHits', 'darts'],
  6105: ['fire', 'ice', 'thunder', 'gale', 'wave', 'poison', 'earth'],
  6106: ['heal', 'strengthens', 'weakens', 'warded', 'sounding'],
  6107: ['struckBody', 'struckArmour', 'falls'],
  6108: [
    'steps',
    'horse',
    'doorOpens',
    'doorCloses',
    'coin',
    'coins',
    'page',
    'scroll',
    'brush',
    'seal',
    'teaPoured',
    'bell',
    'fireworks',
    'gong',
    'drum',
    'chess',
  ],
  6201: ['cry'],
};

const BLOWS: readonly EffectName[] = [
  'swordCut',
  'sabreCut',
  'palm',
  'fist',
  'struckBody',
  'swordThrust',
  'staff',
  'gale',
];

function effectFor(path: string, id: string): EffectName {
  if (path.includes('/yueyu/')) return 'cry';
  if (path.includes('/UI/')) return INTERFACE[Number(id) - 1] ?? pick(GENTLE, hash(id) / 2 ** 32);
  if (id in EFFECTS) return id as EffectName;
  const group = EFFECT_GROUPS[id.slice(0, 4)];
  if (group) return group[(Number(id.slice(4)) + group.length - 1) % group.length] as EffectName;
  return pick(BLOWS, hash(id) / 2 ** 32);
}

function musicFor(id: string): Piece | undefined {
  if (MUSIC[id] || !/^6000\d{3}$/.test(id)) return MUSIC[id];
  const near = Object.keys(MUSIC).filter((other) => other.slice(0, 5) === id.slice(0, 5));
  return MUSIC[pick(near.length ? near : Object.keys(MUSIC), hash(id) / 2 ** 32)];
}

/** The sound behind "resself/sound/<id>.mp3", "resself/sound/UI/<number>.mp3" or a voice in "resself/sound/yueyu/". */
export function renderSound(path: string): Rendered {
  const id = /([^/.]+)(\.\w+)?$/.exec(path)?.[1] ?? '';
  const piece = path.includes('/UI/') ? undefined : musicFor(id);
  if (!piece) return { samples: [playEffect(effectFor(path, id), hash(id))], sampleRate: RATE, loop: false };
  const { channels, loop } = playPiece(piece);
  return { samples: channels, sampleRate: RATE, loop };
}
