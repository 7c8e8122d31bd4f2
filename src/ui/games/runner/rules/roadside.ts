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

/**
 * Lays a pattern on both sides of every block of rows. Its entries: "row, from_to, chance, pictures on the left, on the
 * right, scale, mirrored on the right", joined by ";".
 */
export function buildRoadside(patterns: readonly string[], rows: number, chance: Chance): Map<number, Building[]> {
  const buildings = new Map<number, Building[]>();
  for (const isRight of [false, true])
    for (let block = 0; block <= Math.ceil(rows / BLOCK); block++) {
      const pattern = oneOf(patterns, chance) ?? '';
      for (const entry of pattern.split(';').filter(Boolean)) {
        const [offset = '0', places = '', percent = '0', left = '', right = '', scale = '1', mirrors] =
          entry.split(',');
        if (chance() * HUNDRED > Number(percent)) continue;
        const row = block * BLOCK + (isRight ? RIGHT_BEGINS : 0) + Number(offset);
        const [least = 0, most = least] = places.split('_').map(Number);
        const distance = least + Math.floor(chance() * (most - least + 1));
        const building = {
          x: isRight ? distance : -distance,
          picture: oneOf((isRight ? right : left).split('_'), chance) ?? '',
          scale: Number(scale),
          isMirrored: isRight && mirrors === '1',
        };
        buildings.set(row, [...(buildings.get(row) ?? []), building]);
      }
    }
  return buildings;
}
