import { type Chance, oneOf } from './road';

/** Something beside the road. */
export interface Building {
  /** From the middle of the road, to the left below 0. */
  readonly x: number;
  readonly picture: string;
  readonly scale: number;
  readonly isMirrored: boolean;
}

const BLOCK = 7;
/** The right side begins later, so that the two never stand in line. */
const RIGHT_BEGINS = 3;
const HUNDRED = 100;

/** What may stand on one row of a block. */
interface Place {
  readonly row: number;
  readonly least: number;
  readonly most: number;
  readonly percent: number;
  readonly pictures: { readonly left: readonly string[]; readonly right: readonly string[] };
  readonly scale: number;
  readonly isMirrored: boolean;
}

/**
 * Lays a pattern on both sides of every block of rows. Its entries: "row, from_to, chance, pictures on the left, on the
 * right, scale, mirrored on the right", joined by ";".
 */
export function buildRoadside(patterns: readonly string[], rows: number, chance: Chance): Map<number, Building[]> {
  const buildings = new Map<number, Building[]>();
  // There are many more blocks than patterns.
  const blocks = patterns.map((pattern) => pattern.split(';').filter(Boolean).map(placeOf));
  for (const isRight of [false, true]) {
    for (let block = 0; block <= Math.ceil(rows / BLOCK); block++) {
      const first = block * BLOCK + (isRight ? RIGHT_BEGINS : 0);
      for (const place of oneOf(blocks, chance) ?? []) {
        if (chance() * HUNDRED > place.percent) continue;
        const at = first + place.row;
        buildings.set(at, [...(buildings.get(at) ?? []), buildingAt(place, isRight, chance)]);
      }
    }
  }
  return buildings;
}

function buildingAt({ least, most, pictures, scale, isMirrored }: Place, isRight: boolean, chance: Chance): Building {
  const distance = least + Math.floor(chance() * (most - least + 1));
  return {
    x: isRight ? distance : -distance,
    picture: oneOf(isRight ? pictures.right : pictures.left, chance) ?? '',
    scale,
    isMirrored: isRight && isMirrored,
  };
}

function placeOf(entry: string): Place {
  const [row = '0', places = '', percent = '0', left = '', right = '', scale = '1', mirrors] = entry.split(',');
  const [least = 0, most = least] = places.split('_').map(Number);
  return {
    row: Number(row),
    least,
    most,
    percent: Number(percent),
    pictures: { left: left.split('_'), right: right.split('_') },
    scale: Number(scale),
    isMirrored: mirrors === '1',
  };
}
