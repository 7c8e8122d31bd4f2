import type { AstarItem } from '../../../src/gfx/map/AstarItem';
import type { GridCell } from '../../../src/gfx/map/GridFile';

/**
 * The grounds of the hexagonal campaigns: "." is land, "~" water, "#" can't be crossed, and letters stand for the
 * campaign's events in the order of their table. Rows without a way but one are walls: whoever stands in the gap must
 * be passed. Even rows lie half a cell to the left.
 */
const GROUNDS: Readonly<Record<string, readonly string[]>> = {
  // Robbers at each fork; the barn is behind the last of them.
  1: [
    '.....##....',
    '......#....',
    '##......b..',
    '#######a###',
    '...##......',
    '....#..c...',
    '..........#',
    '##d########',
    '....##.....',
    '...e.#...##',
    '...........',
    '######f####',
    '##.......##',
    '##..g...###',
  ],
  // Thorns fill the gaps; the bear sits before the last slope.
  3: [
    '......##...',
    '.......#...',
    '..#........',
    '####a######',
    '.....##....',
    '.c....#....',
    '...........',
    '#######d###',
    '..##.......',
    '...#..e....',
    'f..........',
    '###b#######',
    '#........##',
    '##...g..###',
  ],
  // Only a boat crosses the river, and only at its two landings.
  8: [
    '.....#.....',
    '......##...',
    '....i......',
    '####a######',
    '~~~~h~~~~~~',
    '~~~~~#~~f~~',
    '~~~~~~~~~~~',
    '######b####',
    '~~~~~~~~~~~',
    '~c~~#~~~~~~',
    '~~~~~~~j~~~',
    '#######e###',
    '.......k...',
    '###d#######',
    '##.......##',
    '###..g..###',
  ],
  // A block bars the way to the door; behind the door begins another one.
  10: [
    '...##......',
    '....#......',
    '...........',
    '#####a#####',
    '......i....',
    '.b.....c...',
    '...........',
    '###########',
    '..h........',
    '...g....#..',
    '........##.',
    '######e####',
    '...........',
    '.f....##...',
    '...........',
    '###d#######',
    '#.......###',
    '##..j..####',
  ],
  // Stones roll down two lanes, over walls and all.
  12: [
    '...........',
    '...........',
    '...a....e..',
    '....##.....',
    '...........',
    '######b####',
    '..#........',
    '...........',
    '##c########',
    '.......d...',
    '...........',
    '...........',
    '.......##..',
    '#####f#####',
    '#........##',
    '##..g...###',
  ],
};

export interface HexGround {
  readonly columns: number;
  readonly rows: number;
  readonly cells: readonly GridCell[];
  readonly water: ReadonlySet<string>;
}

export interface HexEvent {
  readonly id: number;
  readonly type: number;
}

/** The ground of a campaign with its events, or nothing for one that has no ground of its own. */
export function hexPlan(
  campaign: string,
  events: readonly HexEvent[],
): { items: AstarItem[]; ground: HexGround } | undefined {
  const lines = GROUNDS[campaign];
  return lines && readGround(lines, events);
}

/** Puts events on the letters of a ground. */
export function readGround(
  lines: readonly string[],
  events: readonly HexEvent[],
  closed = '#',
): { items: AstarItem[]; ground: HexGround } {
  const places = lines.flatMap((line, row) =>
    [...line].map((sign, column) => ({ sign, column: column + 1, row: row + 1 })),
  );
  const items = events.flatMap(({ id, type }, index) => {
    const place = places.find(({ sign }) => sign === String.fromCharCode('a'.charCodeAt(0) + index));
    return place ? [{ effId: 0, id, type, x: place.column, y: place.row }] : [];
  });
  const cells = places.map(({ sign, column, row }) => ({ column, row, value: closed.includes(sign) ? 0 : 1 }));
  // What floats has water on both sides, or above and below.
  const isRiver = (column: number, row: number) => lines[row - 1]?.[column - 1] === '~';
  const floats = (column: number, row: number) =>
    !closed.includes('~') &&
    ((isRiver(column - 1, row) && isRiver(column + 1, row)) || (isRiver(column, row - 1) && isRiver(column, row + 1)));
  const water = places
    .filter(({ sign, column, row }) => sign === '~' || (sign >= 'a' && floats(column, row)))
    .map(({ column, row }) => `${column}_${row}`);
  return { items, ground: { columns: lines[0]?.length ?? 0, rows: lines.length, cells, water: new Set(water) } };
}
