/** Who somebody is: everything that tells people apart follows from the id. */

import { chance, hash, pick } from './canvas';
import { ROBES, type Robe } from './palette';

export type Weapon = 'sword' | 'sabre' | 'spear' | 'fan' | 'flute' | 'none';
export type Headdress =
  | 'crown'
  | 'straw hat'
  | 'headband'
  | 'official cap'
  | 'long tail'
  | 'shaven'
  | 'buns'
  | 'flower pin'
  | 'veil'
  | 'double loop';
export type Beard = 'none' | 'stubble' | 'moustache' | 'goatee' | 'full' | 'long';
export type Age = 'young' | 'grown' | 'old';

/** Half widths of a face 52 high, seen from the front. */
export interface FaceShape {
  temple: number;
  cheek: number;
  jaw: number;
  /** How far above the chin the jaw turns. */
  jawHeight: number;
  chin: number;
}

export interface EyeShape {
  width: number;
  height: number;
  /** Outer corner above the inner one. */
  slant: number;
  /** Share of the eye hidden by the upper lid. */
  lid: number;
}

/** Brows and mouth; positive slant is stern, positive curve a smile. */
export interface Expression {
  browSlant: number;
  browLift: number;
  mouthCurve: number;
  mouthWidth: number;
}

export interface Person {
  woman: boolean;
  age: Age;
  robe: Robe;
  weapon: Weapon;
  headdress: Headdress;
  /** One of the hairlines of this sex. */
  hairline: number;
  hair: string;
  skin: string;
  face: FaceShape;
  eyes: EyeShape;
  expression: Expression;
  browWeight: number;
  beard: Beard;
  mark: 'none' | 'scar' | 'mole' | 'flower';
  cloak: boolean;
  /** Fighters with sabre or spear wear a knee-length coat, boots and shoulder plates. */
  armoured: boolean;
  /** Seed for patterns on the cloth. */
  seed: number;
}

const FACES: Record<'woman' | 'man', readonly FaceShape[]> = {
  woman: [
    { temple: 19, cheek: 19.5, jaw: 14.6, jawHeight: 8, chin: 4.5 },
    { temple: 19, cheek: 20.5, jaw: 17, jawHeight: 8, chin: 6.5 },
    { temple: 20, cheek: 19.5, jaw: 13.4, jawHeight: 9, chin: 3.2 },
    { temple: 18, cheek: 18.5, jaw: 15, jawHeight: 9, chin: 5.5 },
    { temple: 18.5, cheek: 20.5, jaw: 15, jawHeight: 9, chin: 4 },
    { temple: 19.5, cheek: 20, jaw: 16.6, jawHeight: 10, chin: 6 },
  ],
  man: [
    { temple: 19.5, cheek: 20, jaw: 16.5, jawHeight: 9, chin: 8 },
    { temple: 20, cheek: 21, jaw: 19, jawHeight: 10, chin: 10.5 },
    { temple: 18.5, cheek: 19, jaw: 15, jawHeight: 12, chin: 7 },
    { temple: 20.5, cheek: 22, jaw: 20, jawHeight: 8, chin: 11 },
    { temple: 19, cheek: 20.5, jaw: 14.5, jawHeight: 11, chin: 5.5 },
    { temple: 18.5, cheek: 19.5, jaw: 18, jawHeight: 13, chin: 9 },
  ],
};

const EYES: Record<'woman' | 'man', readonly EyeShape[]> = {
  woman: [
    { width: 5, height: 3.3, slant: 1, lid: 0 },
    { width: 5.6, height: 2.7, slant: 2, lid: 0.1 },
    { width: 4.6, height: 3.9, slant: 0.3, lid: 0 },
    { width: 5.8, height: 2.3, slant: 1.2, lid: 0.25 },
    { width: 5, height: 3.1, slant: -0.6, lid: 0.1 },
    { width: 5.4, height: 3, slant: 2.6, lid: 0 },
  ],
  man: [
    { width: 4.6, height: 2.3, slant: 0.8, lid: 0.15 },
    { width: 5, height: 1.8, slant: 1.4, lid: 0.25 },
    { width: 4.2, height: 2.7, slant: 0.2, lid: 0 },
    { width: 4.8, height: 1.6, slant: 0, lid: 0.3 },
    { width: 4.4, height: 2.2, slant: -0.8, lid: 0.2 },
    { width: 5.2, height: 2.2, slant: 2, lid: 0.1 },
  ],
};

const EXPRESSIONS: readonly Expression[] = [
  { browSlant: 0.2, browLift: 0, mouthCurve: 0.3, mouthWidth: 3.8 },
  { browSlant: -0.8, browLift: 0.8, mouthCurve: 1.8, mouthWidth: 4.6 },
  { browSlant: 2, browLift: -0.9, mouthCurve: -0.9, mouthWidth: 4 },
  { browSlant: 1.2, browLift: 0.2, mouthCurve: 0.9, mouthWidth: 3.4 },
  { browSlant: -1.3, browLift: 0.3, mouthCurve: -0.3, mouthWidth: 3.2 },
  { browSlant: 1.5, browLift: 0.5, mouthCurve: 1.3, mouthWidth: 5 },
];

const HEADDRESSES: Record<'woman' | 'man', readonly Headdress[]> = {
  woman: ['double loop', 'buns', 'flower pin', 'veil', 'long tail', 'flower pin', 'double loop'],
  man: ['crown', 'straw hat', 'headband', 'official cap', 'long tail', 'shaven', 'headband', 'crown'],
};

const WEAPONS: readonly Weapon[] = ['sword', 'sabre', 'spear', 'fan', 'flute', 'sword', 'none'];
const DARK_HAIR = ['#23282B', '#2B2622', '#332A26', '#1E2329'];
const GREY_HAIR = ['#B4B1A6', '#8E8D86', '#D3D0C6'];
const SKINS: Record<'woman' | 'man', readonly string[]> = {
  woman: ['#F8E6D2', '#F4DCC4', '#EFD2B6'],
  man: ['#F0D6BB', '#E6C4A2', '#D9B08C', '#EBCDAE'],
};
const BEARDS: Record<Age, readonly Beard[]> = {
  young: ['none', 'none', 'none', 'stubble'],
  grown: ['none', 'stubble', 'moustache', 'goatee', 'full', 'stubble'],
  old: ['long', 'full', 'long', 'goatee'],
};

let knownOf: (id: string) => Partial<Person> | undefined = () => undefined;

/** The game may tell once what it knows of its people: their sex, their weapons. */
export function usePeople(lookup: (id: string) => Partial<Person> | undefined): void {
  knownOf = lookup;
}

/**
 * The person behind an id. `known` fixes what the game knows better than chance, such as the sex of a hero.
 * Every trait has its own chance, so a new trait never changes the old ones.
 */
export function personOf(id: string, more: Partial<Person> = {}): Person {
  const known = { ...knownOf(id), ...more };
  const roll = (trait: string) => chance(hash(`${id}/${trait}`))();
  const woman = known.woman ?? roll('sex') < 0.42;
  const sex = woman ? 'woman' : 'man';
  const years = roll('age');
  const age = known.age ?? (years < 0.4 ? 'young' : years < (woman ? 0.92 : 0.8) ? 'grown' : 'old');
  const weapon = known.weapon ?? pick(WEAPONS, roll('weapon'));
  const headdress = known.headdress ?? pick(HEADDRESSES[sex], roll('headdress'));
  return {
    woman,
    age,
    weapon,
    headdress,
    robe: pick(ROBES, roll('robe')),
    hairline: Math.floor(roll('hairline') * 5),
    hair: pick(age === 'old' ? GREY_HAIR : DARK_HAIR, roll('hair')),
    skin: pick(SKINS[sex], roll('skin')),
    face: pick(FACES[sex], roll('face')),
    eyes: pick(EYES[sex], roll('eyes')),
    expression: pick(EXPRESSIONS, roll('expression')),
    browWeight: roll('brows'),
    beard: woman ? 'none' : pick(BEARDS[age], roll('beard')),
    mark: markOf(woman, roll('mark')),
    cloak: roll('cloak') < 0.3,
    armoured: !woman && (weapon === 'sabre' || weapon === 'spear'),
    seed: hash(id),
    ...known,
  };
}

function markOf(woman: boolean, chanceOfMark: number): Person['mark'] {
  if (woman) return chanceOfMark < 0.3 ? 'flower' : chanceOfMark < 0.5 ? 'mole' : 'none';
  return chanceOfMark < 0.16 ? 'scar' : 'none';
}
