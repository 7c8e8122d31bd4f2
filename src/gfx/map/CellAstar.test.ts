/*
 * Tests the search for ways on small drawn maps, where spaces part the rows and "#" is closed
 * ground, and then on random maps against a plain exhaustive search. The finder is one shared
 * object that keeps its last map, so each test calls `init` before it asks for a way.
 */
import { expect, it } from 'vitest';
import { CellAstar } from './CellAstar';
import { mapOf } from './testing';
import { WALK_CELL } from './WalkFile';

const astar = CellAstar.gInst();
const centre = (cell: number) => (cell + 0.5) * WALK_CELL;

/** From cell to cell, counted from 0; the corners of the way as "column,row". */
function way(from: [number, number], to: [number, number]): string[] | null {
  const path = astar.find(centre(from[0]), centre(from[1]), centre(to[0]), centre(to[1]));
  return path?.map(([point]) => `${point!.x / WALK_CELL - 0.5},${point!.y / WALK_CELL - 0.5}`) ?? null;
}

it('goes straight over open ground and turns only where it must', () => {
  astar.init(mapOf('..... ..... ###.. ..... .....'));
  expect(way([0, 0], [4, 1])).toEqual(['4,1']);
  // Row 2 is open only from column 3 on, so the way goes there, down through the gap and back.
  expect(way([0, 1], [0, 3])).toEqual(['3,1', '3,3', '0,3']);
});

it('does not squeeze through between two corners', () => {
  astar.init(mapOf('.# #.'));
  expect(way([0, 0], [1, 1])).toBeNull();
  // With only one of the two side cells closed the diagonal is still refused, and the way goes
  // round by the open one.
  astar.init(mapOf('.# ..'));
  expect(way([0, 0], [1, 1])).toEqual(['0,1', '1,1']);
});

it('takes the nearest open ground for a closed goal', () => {
  astar.init(mapOf('......... .#####... .#####... .#####... .........'));
  // Ring 1 around the goal is closed throughout. Ring 2 reaches column 6, and 6,2 is its nearest
  // cell from the right. The next start, 6,1, lies on that ring itself, hence the empty way.
  expect(way([8, 2], [4, 2])).toEqual(['6,2']);
  expect(way([6, 1], [4, 2])).toEqual([]);
  astar.init(mapOf(`.${'#'.repeat(12)}`));
  // Column 0 is 11 cells from this goal, just within the widest ring; from column 12 it is one too
  // far.
  expect(way([0, 0], [11, 0])).toEqual([]);
  expect(way([0, 0], [12, 0])).toBeNull();
});

it('knows nothing outside the map', () => {
  astar.init(mapOf('...'));
  expect(way([0, 0], [3, 0])).toBeNull();
  expect(way([0, -1], [1, 0])).toBeNull();
});

/** The lengths of the shortest ways from a cell, found by trying everything. */
function allLengths(
  open: (x: number, y: number) => boolean,
  size: number,
  start: [number, number],
): Map<string, number> {
  const lengths = new Map([[`${start}`, 0]]);
  // Repeats until a whole pass shortens nothing, so lengths taken from an outdated copy are put
  // right later.
  for (let changed = true; changed; ) {
    changed = false;
    for (const [key, length] of [...lengths]) {
      const [x = 0, y = 0] = key.split(',').map(Number);
      for (const dx of [-1, 0, 1]) {
        for (const dy of [-1, 0, 1]) {
          // A diagonal step needs both cells beside it open, the same rule as in the test of
          // corners.
          const isFree = open(x + dx, y + dy) && open(x + dx, y) && open(x, y + dy);
          const next = length + Math.hypot(dx, dy);
          // The small margin keeps rounding differences from counting as shorter ways.
          if (!isFree || next >= (lengths.get(`${x + dx},${y + dy}`) ?? size * size) - 1e-6) continue;
          lengths.set(`${x + dx},${y + dy}`, next);
          changed = true;
        }
      }
    }
  }
  return lengths;
}

it('is never longer than the shortest way from cell to cell, and touches open ground only', () => {
  const size = 14;
  // A fixed seed gives the same maps in every run; the products stay small enough to be exact.
  let seed = 7;
  const next = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  for (let round = 0; round < 8; round++) {
    const rows = Array.from({ length: size }, () => Array.from({ length: size }, () => (next() < 0.3 ? '#' : '.')));
    rows[0]![0] = '.';
    const ground = rows.map((row) => row.join('')).join(' ');
    astar.init(mapOf(ground));
    const open = (x: number, y: number) => rows[y]?.[x] === '.';
    const lengths = allLengths(open, size, [0, 0]);
    for (let cell = 1; cell < size * size; cell++) {
      const goal: [number, number] = [cell % size, Math.floor(cell / size)];
      if (!open(...goal)) continue;
      const path = way([0, 0], goal);
      const shortest = lengths.get(`${goal}`);
      expect(path === null, `${goal} of ${ground}`).toBe(shortest === undefined);
      if (!path) continue;
      const corners = ['0,0', ...path].map((corner) => corner.split(',').map(Number) as [number, number]);
      expect(corners.at(-1)).toEqual(goal);
      // Lines may run at any angle, so they can be shorter: from 0,0 to 2,1 it is 2.24 straight,
      // but 2.41 from cell to cell.
      expect(lengthOf(corners, open)).toBeLessThanOrEqual(shortest! + 1e-6);
    }
  }
});

/** Looks at the line in small steps. */
function lengthOf(corners: readonly [number, number][], open: (x: number, y: number) => boolean): number {
  let length = 0;
  corners.slice(1).forEach(([x, y], i) => {
    const [fromX, fromY] = corners[i]!;
    // At most 13 columns and 13 rows apart, the ends of a line give looks less than 0.06 cells
    // from each other. The 0.5 moves from cell numbers to centres.
    for (let part = 0; part <= 1; part += 0.003) {
      const [atX, atY] = [fromX + (x - fromX) * part + 0.5, fromY + (y - fromY) * part + 0.5];
      if (!open(Math.floor(atX), Math.floor(atY))) throw new Error(`closed at ${atX}, ${atY}`);
    }
    length += Math.hypot(x - fromX, y - fromY);
  });
  return length;
}
