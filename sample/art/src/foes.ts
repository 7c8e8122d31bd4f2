/**
 * Those whom one meets with a weapon in the hand, by the number of their figure. Gangs are known by their clothes; faces
 * that nothing is told of are left to chance.
 */

import { EYES, FACES, MOODS } from './looks';
import type { Robe } from './palette';
import type { Person } from './person';

/**
 * Builds a table of partial persons, found by figure number, out of a few shared pieces. An entry
 * starts from a base for its kind, may add a build or a mood, and then names its own fields.
 * Everything is joined by object spread, so the later value wins and the order inside an entry
 * matters. Spread is shallow: a nested object such as `body` is replaced whole, not merged. Fields
 * that no piece names stay absent, and whoever turns a look into a full person has to fill them.
 */
type Look = Partial<Person>;

/**
 * All three arguments are plain strings, so the compiler won't notice when two are swapped. The
 * order is cloth, trim, sash: DESERT is '#C4965A' cloth with '#FBF1DA' trim and a '#7A3527' sash.
 */
const robe = (cloth: string, trim: string, sash: string): Robe => ({ cloth, trim, sash });
/**
 * The three fields are set to false rather than left out, so they count as told. An entry can
 * still turn one on after the spread: 20008 spreads this and then sets `cloak: true`. With cloak
 * and woman both false, drawPerson draws neither cloak nor scarf.
 */
const man: Look = { woman: false, cloak: false, armoured: false };
/**
 * Keeps the `armoured: false` of `man`, so a worker's hands are drawn over the sleeves and no
 * shoulder plates appear.
 */
const worker: Look = { ...man, working: true };
/**
 * `armoured` must follow the spread, or the false from `man` would win. In the drawing it puts the
 * hands under the sleeves and adds shoulder plates.
 */
const fighter: Look = { ...man, armoured: true };

/**
 * Being old doesn't bring white hair by itself: 20022 sets both, while 20005 and 20028 are old and
 * name no hair colour.
 */
const WHITE_HAIR = '#E3E1D8';
/**
 * Sets both `body` and `face`. A `body` written after it in an entry would replace the whole
 * object: `{ size: 0.84 }` would lose the girth of 0.8. To have both, write both into the new
 * object.
 */
const THIN: Look = { body: { girth: 0.8 }, face: FACES.gaunt };
/**
 * Uses the same two keys as THIN, so of the two only the later one would count. For a milder girth
 * without this face, entries give their own `body`, such as 1.16 for 20008 or 1.2 for 20065.
 */
const FAT: Look = { body: { girth: 1.44 }, face: FACES.stout };
/**
 * Names no `body` or `face`, so it can be joined with THIN or FAT without loss. It does set `eyes`
 * and `expression`: an entry that wants its own must write them after this spread.
 */
const DRUNK: Look = { blush: 0.9, redNose: true, eyes: EYES.weary, expression: MOODS.cheerful };

/** The Black Scales wear the colour of their name, and gold for what they weigh. */
const SCALES = robe('#2C3138', '#C9A667', '#8B2F2A');
/** Who doesn't want to be seen leaves the gold away. */
const SHADE = robe('#2C3138', '#4A525C', '#8B2F2A');
/**
 * One robe object is shared by all who wear it, so changing a colour here repaints 20014, 20015,
 * 20016 and 20018 together. 20017 stands among them but wears SCALES.
 */
const RIVER = robe('#3F6E7C', '#BFD8D6', '#2B3F48');
/**
 * Also worn outside its own group, by 20037 at the mound of swords; 20020, in the bamboo, has a
 * robe of its own.
 */
const BAMBOO = robe('#6E8A52', '#DCE3BC', '#5A4A34');
/**
 * Besides 20024 and 20025 it dresses 20045, 20064 and 20065, so check those groups too when
 * changing it.
 */
const OFFICE = robe('#6B4A58', '#E9DFC8', '#2F3E44');
/**
 * Reaches from the staff fighter 20028 to the crowned 20055, whose cloak and armour come from the
 * entry and not from the robe.
 */
const HOUSE = robe('#4A3A5E', '#E6C66A', '#5A2A2A');
/** Twelve years in the wind have taken the red out of the old guards' coats. */
const GUARDS = robe('#9A5A4A', '#D9C8A8', '#4A4A44');
/**
 * Two veterans, 20051 and 20052, wear this in place of GUARDS by naming `robe` after the spread.
 */
const SNOW = robe('#5E6E7C', '#E6ECEE', '#8B3F33');
/**
 * Worn in three groups: on the road, at the inn, and among the forts. `patched` is set per entry,
 * so 20011 has patches and 20058 names none.
 */
const FORT = robe('#7A5A3C', '#D9C39A', '#4F6A4A');
/**
 * Used from the inn's 20030 to the master 20080, with and without armour.
 */
const DESERT = robe('#C4965A', '#FBF1DA', '#7A3527');

/**
 * Builds on `fighter`, so veterans are armoured. Age and hair are separate fields: 20040 and 20052
 * go back to 'grown' and must also name '#8E8D86', or they would keep the white hair.
 */
const veteran: Look = { ...fighter, age: 'old', hair: WHITE_HAIR, robe: GUARDS };

/**
 * The number keys become strings, and the numbers have gaps: after 20055 comes 20058, after 20065
 * comes 20076. A lookup in a gap gives undefined although the type promises a Look, so callers
 * must allow for it. Every entry ends up with an age, a robe and a weapon, where 'none' counts as
 * a weapon and makes drawTrail return at once. 20036 spreads no base and therefore states `woman`,
 * `cloak` and `armoured` itself. Readonly guards the entries only while compiling, and not the
 * fields inside them.
 */
export const FOES: Readonly<Record<string, Look>> = {
  // ------------------------------------------------------------ Black Scales
  20001: { ...worker, ...THIN, age: 'young', robe: SCALES, headdress: 'kerchief', weapon: 'sabre', beard: 'none' },
  20002: { ...fighter, age: 'grown', robe: SCALES, headdress: 'headband', weapon: 'sabre', eyes: EYES.narrow },
  20003: {
    ...worker,
    age: 'grown',
    robe: SHADE,
    headdress: 'hood',
    weapon: 'sabre',
    ownBlade: 'crossbow',
    beard: 'none',
  },
  20004: { ...fighter, ...FAT, age: 'grown', robe: SCALES, headdress: 'helmet', neckwear: 'armour', weapon: 'sabre' },
  20005: { ...man, age: 'old', robe: SCALES, headdress: 'scholar cap', load: 'medicine basket', weapon: 'fan' },
  20006: { ...man, ...THIN, age: 'grown', robe: SCALES, headdress: 'scholar cap', weapon: 'fan', ownBlade: 'abacus' },
  20007: { ...fighter, age: 'grown', robe: SCALES, headdress: 'long tail', load: 'two hilts', weapon: 'sabre' },
  20008: {
    ...man,
    age: 'grown',
    robe: SCALES,
    headdress: 'merchant cap',
    cloak: true,
    body: { girth: 1.16 },
    weapon: 'sabre',
    ownBlade: 'steelyard',
    beard: 'goatee',
    expression: MOODS.stern,
  },
  20009: {
    ...fighter,
    ...FAT,
    age: 'grown',
    robe: SCALES,
    headdress: 'bald',
    beard: 'full',
    weapon: 'sabre',
    ownBlade: 'hammer',
  },
  20010: {
    ...fighter,
    ...FAT,
    age: 'grown',
    robe: SCALES,
    headdress: 'wild',
    beard: 'moustache',
    weapon: 'sabre',
    ownBlade: 'hammer',
  },

  // ------------------------------------------------------------ on the road
  20011: {
    ...worker,
    ...THIN,
    age: 'young',
    robe: FORT,
    patched: true,
    headdress: 'loose',
    weapon: 'spear',
    ownBlade: 'staff',
  },
  20012: { ...worker, ...THIN, age: 'grown', robe: FORT, patched: true, headdress: 'headband', weapon: 'sabre' },
  20013: { ...worker, ...FAT, age: 'grown', robe: FORT, patched: true, headdress: 'kerchief', weapon: 'lid' },

  // ------------------------------------------------------------ the ferry
  20014: { ...worker, age: 'young', robe: RIVER, headdress: 'kerchief', load: 'gourd', weapon: 'spear', beard: 'none' },
  20015: { ...worker, ...THIN, age: 'grown', robe: RIVER, headdress: 'loose', weapon: 'sabre', beard: 'none' },
  20016: { ...worker, age: 'grown', robe: RIVER, headdress: 'rain hat', neckwear: 'straw cape', weapon: 'paddle' },
  20017: { ...worker, age: 'grown', robe: SCALES, headdress: 'kerchief', weapon: 'sabre', ownBlade: 'tinder' },
  20018: { ...fighter, age: 'grown', robe: RIVER, headdress: 'bald', mark: 'scar', beard: 'none', weapon: 'sabre' },

  // ------------------------------------------------------------ the sea of bamboo
  20019: {
    ...worker,
    age: 'young',
    robe: BAMBOO,
    headdress: 'straw hat',
    load: 'bundles',
    weapon: 'spear',
    ownBlade: 'staff',
    beard: 'none',
  },
  20020: {
    ...worker,
    age: 'grown',
    robe: robe('#EDE9DC', '#FFFFFF', '#8FA38C'),
    skin: '#E4ECE6',
    hair: '#2B2622',
    headdress: 'loose',
    weapon: 'none',
    beard: 'none',
    expression: MOODS.astonished,
    mouth: 'open',
    load: 'bamboo shoots',
  },
  20021: { ...man, age: 'young', robe: BAMBOO, headdress: 'long tail', weapon: 'fan', ownBlade: 'dart', beard: 'none' },
  20022: {
    ...worker,
    age: 'old',
    hair: WHITE_HAIR,
    robe: BAMBOO,
    headdress: 'straw hat',
    beard: 'long',
    weapon: 'spear',
    ownBlade: 'staff',
    expression: MOODS.sly,
  },
  20023: { ...man, age: 'grown', robe: BAMBOO, patched: true, headdress: 'wild', beard: 'mane', weapon: 'sword' },

  // ------------------------------------------------------------ offices and trading houses
  20024: {
    ...worker,
    age: 'young',
    robe: OFFICE,
    headdress: 'official cap',
    weapon: 'spear',
    ownBlade: 'staff',
    mouth: 'open',
    beard: 'none',
  },
  20025: {
    ...man,
    ...THIN,
    age: 'grown',
    robe: OFFICE,
    headdress: 'official cap',
    beard: 'thin moustache',
    weapon: 'spear',
    ownBlade: 'great brush',
  },
  20026: { ...worker, age: 'grown', robe: HOUSE, headdress: 'kerchief', weapon: 'log', beard: 'stubble' },
  20027: { ...fighter, age: 'grown', robe: HOUSE, headdress: 'headband', weapon: 'sabre', ownBlade: 'short sword' },
  20028: {
    ...worker,
    age: 'old',
    robe: HOUSE,
    headdress: 'headband',
    beard: 'full',
    body: { girth: 1.16 },
    weapon: 'spear',
    ownBlade: 'staff',
    expression: MOODS.stern,
  },
  20029: {
    ...man,
    ...FAT,
    age: 'grown',
    robe: HOUSE,
    headdress: 'merchant cap',
    beard: 'thin moustache',
    weapon: 'fan',
    ownBlade: 'abacus',
    expression: MOODS.cheerful,
    eyes: EYES.smiling,
  },

  // ------------------------------------------------------------ the inn on the slope
  20030: { ...worker, ...DRUNK, age: 'grown', robe: DESERT, headdress: 'wild', load: 'gourd', weapon: 'none' },
  20031: { ...worker, ...DRUNK, age: 'young', robe: FORT, headdress: 'kerchief', weapon: 'fan', ownBlade: 'cup' },
  20032: { ...man, ...THIN, age: 'grown', robe: FORT, patched: true, headdress: 'scholar cap', weapon: 'none' },
  20033: {
    ...man,
    age: 'grown',
    robe: robe('#D9D2BC', '#6E8A7C', '#4C5A4A'),
    headdress: 'scholar cap',
    beard: 'goatee',
    load: 'medicine basket',
    weapon: 'fan',
    expression: MOODS.sly,
  },
  20034: { ...worker, age: 'grown', robe: FORT, headdress: 'straw hat', weapon: 'pole' },
  20035: {
    ...man,
    age: 'grown',
    robe: SCALES,
    headdress: 'masked',
    beard: 'none',
    weapon: 'sword',
    ownBlade: 'thin sword',
  },
  20036: {
    woman: true,
    age: 'young',
    cloak: false,
    armoured: false,
    robe: robe('#A8405A', '#F7E4D4', '#E0B25A'),
    headdress: 'veil',
    eyes: EYES.fox,
    expression: MOODS.sly,
    neckwear: 'scarf',
    weapon: 'fan',
    ownBlade: 'letter',
  },

  // ------------------------------------------------------------ the mound of swords
  20037: {
    ...worker,
    age: 'old',
    hair: WHITE_HAIR,
    robe: BAMBOO,
    headdress: 'pinned bun',
    beard: 'long',
    weapon: 'sword',
    ownBlade: 'mended sword',
  },
  20038: {
    ...worker,
    age: 'young',
    robe: DESERT,
    headdress: 'tufts',
    beard: 'none',
    body: { size: 0.84 },
    load: 'two hilts',
    weapon: 'sword',
    ownBlade: 'bound sword',
    expression: MOODS.cheerful,
  },
  20039: { ...veteran, headdress: 'headband', beard: 'long', load: 'bow', weapon: 'none' },
  20040: { ...veteran, age: 'grown', hair: '#8E8D86', headdress: 'straw hat', beard: 'full', weapon: 'spear' },
  20041: {
    ...fighter,
    age: 'grown',
    robe: SNOW,
    headdress: 'wild',
    beard: 'mane',
    weapon: 'sabre',
    ownBlade: 'broad sabre',
  },
  20042: {
    ...fighter,
    age: 'young',
    robe: robe('#EDE9DC', '#FFFFFF', '#2F3E44'),
    headdress: 'headband',
    beard: 'none',
    load: 'two hilts',
    weapon: 'sabre',
    expression: MOODS.stern,
  },

  // ------------------------------------------------------------ on the way to the gate
  20043: {
    ...worker,
    age: 'grown',
    robe: DESERT,
    headdress: 'rain hat',
    load: 'letter tube',
    weapon: 'sword',
    ownBlade: 'short sword',
  },
  20044: {
    ...man,
    age: 'grown',
    robe: HOUSE,
    headdress: 'scholar cap',
    beard: 'thin moustache',
    weapon: 'fan',
    expression: MOODS.sly,
  },
  20045: { ...fighter, age: 'old', robe: OFFICE, headdress: 'helmet', neckwear: 'scarf', weapon: 'spear' },
  20046: {
    ...worker,
    age: 'grown',
    robe: SHADE,
    headdress: 'hood',
    neckwear: 'scarf',
    beard: 'none',
    weapon: 'sabre',
    ownBlade: 'tinder',
  },
  20047: { ...veteran, headdress: 'fur hat', neckwear: 'fur', beard: 'full', weapon: 'lantern' },
  20048: {
    ...worker,
    age: 'grown',
    robe: SNOW,
    headdress: 'fur hat',
    neckwear: 'fur',
    weapon: 'spear',
    ownBlade: 'hoe',
  },
  20049: {
    ...man,
    ...FAT,
    age: 'grown',
    robe: HOUSE,
    headdress: 'fur hat',
    neckwear: 'fur',
    weapon: 'sabre',
    ownBlade: 'hammer',
  },
  20050: {
    ...man,
    age: 'young',
    robe: SNOW,
    headdress: 'long tail',
    beard: 'none',
    load: 'two hilts',
    weapon: 'sword',
  },
  20051: { ...veteran, robe: SNOW, headdress: 'helmet', neckwear: 'fur', beard: 'long', weapon: 'spear' },
  20052: {
    ...veteran,
    age: 'grown',
    hair: '#8E8D86',
    robe: SNOW,
    headdress: 'helmet',
    load: 'flags',
    beard: 'full',
    weapon: 'spear',
  },
  20053: {
    ...worker,
    age: 'old',
    robe: SCALES,
    headdress: 'bald',
    beard: 'drooping',
    eyes: EYES.weary,
    neckwear: 'towel',
    weapon: 'sabre',
    ownBlade: 'hammer',
    expression: MOODS.sad,
  },
  20054: { ...worker, ...FAT, age: 'grown', robe: SCALES, headdress: 'headband', load: 'boulder', weapon: 'none' },
  20055: {
    ...fighter,
    age: 'grown',
    robe: HOUSE,
    headdress: 'crown',
    beard: 'full',
    cloak: true,
    weapon: 'sabre',
    ownBlade: 'broad sabre',
  },

  // ------------------------------------------------------------ forts, deserts and night markets
  20058: { ...worker, age: 'grown', robe: FORT, headdress: 'headband', load: 'bundles', weapon: 'sabre' },
  20059: { ...fighter, ...FAT, age: 'young', robe: FORT, headdress: 'wild', weapon: 'sabre', ownBlade: 'broad sabre' },
  20060: { ...worker, ...FAT, age: 'grown', robe: FORT, headdress: 'kerchief', load: 'boulder', weapon: 'none' },
  20061: { ...fighter, age: 'young', robe: DESERT, headdress: 'kerchief', neckwear: 'scarf', weapon: 'sabre' },
  20062: { ...man, ...THIN, age: 'grown', robe: DESERT, headdress: 'hood', neckwear: 'scarf', weapon: 'flute' },
  20063: {
    ...fighter,
    age: 'grown',
    robe: DESERT,
    headdress: 'wild',
    neckwear: 'fur',
    cloak: true,
    beard: 'mane',
    weapon: 'sabre',
    ownBlade: 'hammer',
  },
  20064: {
    ...man,
    ...THIN,
    age: 'young',
    robe: OFFICE,
    headdress: 'scholar cap',
    weapon: 'fan',
    expression: MOODS.sly,
  },
  20065: { ...worker, age: 'grown', robe: OFFICE, headdress: 'scholar cap', body: { girth: 1.2 }, weapon: 'none' },

  // ------------------------------------------------------------ masters
  20076: {
    ...worker,
    age: 'grown',
    robe: robe('#A87A4A', '#8A5A34', '#5A3A24'),
    skin: '#C8965E',
    headdress: 'bald',
    beard: 'none',
    hair: '#8A5A34',
    eyes: EYES.shut,
    expression: MOODS.calm,
    weapon: 'sword',
    ownBlade: 'wooden sword',
  },
  20077: {
    ...man,
    age: 'grown',
    robe: robe('#B98A4A', '#F0DDAC', '#7A4A2C'),
    headdress: 'shaven',
    beard: 'none',
    weapon: 'spear',
    ownBlade: 'broom',
  },
  20078: {
    ...man,
    age: 'old',
    robe: robe('#4A5A6E', '#DCE9EC', '#2F3E44'),
    headdress: 'scholar cap',
    weapon: 'none',
    expression: MOODS.stern,
  },
  20079: {
    ...man,
    age: 'grown',
    robe: robe('#DCE3DD', '#7FA3A6', '#49607F'),
    headdress: 'loose',
    load: 'kite',
    weapon: 'none',
  },
  20080: { ...worker, age: 'grown', robe: DESERT, headdress: 'straw hat', neckwear: 'towel', weapon: 'sabre' },
  20081: {
    ...man,
    age: 'old',
    hair: WHITE_HAIR,
    robe: robe('#F3E3BC', '#C7653A', '#C7A05A'),
    beard: 'long',
    weapon: 'lantern',
  },

  // ------------------------------------------------------------ cut from paper
  20082: {
    ...fighter,
    age: 'grown',
    robe: robe('#F4EEDC', '#B33B2B', '#B33B2B'),
    skin: '#F7F2E4',
    hair: '#D9D2BE',
    headdress: 'headband',
    beard: 'none',
    eyes: EYES.shut,
    expression: MOODS.calm,
    weapon: 'spear',
  },
};
