import type { Numbers } from './data';
import type { Place } from './geometry';

type Chance = () => number;

const EDGES = 8;
const SLOTS = 50;
/** Monsters with these numbers come from above or from the left, and step down or right into the field. */
const INWARD = new Set([0, 1, 2, 7]);

/** A place on an edge of the field: eight of them clockwise from the upper left, by number or by `side`. */
export function spawnPlace(index: number, side: number, field: Place, numbers: Numbers, chance: Chance): Place {
  const { corners, edges } = numbers;
  const edge = side > 0 ? side - 1 : index % EDGES;
  const along = (start: number, length: number) => {
    const slot = length / SLOTS;
    return start + slot * (Math.floor(chance() * SLOTS) - 1) + Math.ceil(chance() * slot);
  };
  const depth = (most: number) => Math.ceil(chance() * most) * (INWARD.has(index % EDGES) ? 1 : -1);
  const middle = (whole: number) => along((whole - edges[0]) / 2, edges[0]);
  const left = () => along(0, corners[0]);
  const right = () => along(field.x - corners[0], corners[0]);
  switch (edge) {
    case 0:
      return { x: left(), y: depth(corners[1]) };
    case 1:
      return { x: middle(field.x), y: depth(edges[1]) };
    case 2:
      return { x: right(), y: depth(corners[1]) };
    case 3:
      return { x: field.x + depth(edges[1]), y: middle(field.y) };
    case 4:
      return { x: right(), y: field.y + depth(corners[1]) };
    case 5:
      return { x: middle(field.x), y: field.y + depth(edges[1]) };
    case 6:
      return { x: left(), y: field.y + depth(corners[1]) };
    case 7:
      return { x: depth(edges[1]), y: middle(field.y) };
    default:
      return { x: 0, y: 0 };
  }
}
