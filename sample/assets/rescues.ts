/*
 * Expands the rescue levels, drawn as text pictures, into the data of the other tables. Each level
 * row becomes a grid of element ids and a list of elements; the grids go into the `travel_game`
 * rows with the same id, and the elements into an added table. The given tables are not changed,
 * and without a level table they are returned as they are.
 */
import type { Table } from './tables';

/** What the signs of a picture stand for; letters from a on are pins. */
const KINDS: Readonly<Record<string, number>> = { '#': 0, H: 2, R: 3, E: 4, S: 5, T: 7 };
const PIN = 1;
const FREE = '.';
const CELL = 120;
/** A star shines; in the hand it flies with two more lights. */
const STAR_LIGHTS = '4000120,4000121,4000120';
const FIELDS = [
  'id',
  'type',
  'xy',
  'anchor_xy',
  'rotation',
  'scale',
  'wh',
  'content_id',
  'res',
  'role_dir',
  'stand_x',
] as const;

type Element = Readonly<Record<(typeof FIELDS)[number], string>>;

/** Ids, places and sizes of a rescue's elements follow from its picture. */
function readPicture(level: Readonly<Record<string, string>>): { grid: string; elements: Element[] } {
  const elements: Element[] = [];
  // Returns the cell's id for the grid and, as a side effect, adds the element, so cells must be
  // visited in reading order.
  const place = (sign: string, row: number, column: number): string => {
    if (sign === FREE) return '-1';
    // `??` keeps the 0 of '#'; any sign not listed becomes a pin.
    const type = KINDS[sign] ?? PIN;
    const isRole = type >= 2 && type <= 4;
    // Free cells use up no number: the second element of level 3 gets 3002. Past 999 elements the
    // ids would run into the next level's.
    const id = String(Number(level.id) * 1000 + elements.length + 1);
    const people: Readonly<Record<number, string | undefined>> = {
      2: '1',
      3: level.friend,
      4: level.enemy,
      5: STAR_LIGHTS,
    };
    const pictures: Readonly<Record<number, string>> = {
      0: `${level.place}_block`,
      1: `${level.place}_pin`,
      5: 'pick_star',
      7: 'trap',
    };
    // Roles stand on the cell's lower edge, others sit in its middle: in column 2, row 1 a role is
    // at 300_240, a pin at 300_180.
    elements.push({
      id,
      type: String(type),
      xy: `${(column + 0.5) * CELL}_${(row + (isRole ? 1 : 0.5)) * CELL}`,
      anchor_xy: isRole ? '0.5_1' : '0.5_0.5',
      rotation: '0',
      scale: '1_1',
      wh: `${CELL}_${CELL}`,
      content_id: people[type] ?? '',
      res: pictures[type] ?? '',
      role_dir: type === KINDS.E ? '-1' : '1',
      stand_x: '',
    });
    return id;
  };
  const rows = (level.picture ?? '').split(',');
  // With level id 3, the row `#.a` becomes `3001_-1_3002`.
  const grid = rows.map((signs, row) => [...signs].map((sign, column) => place(sign, row, column)).join('_')).join(',');
  return { grid, elements };
}

/** Fills the grids of the rescues, and adds the table of their elements. */
export function withRescues(tables: readonly Table[]): Table[] {
  const levels = tables.find(({ name }) => name === 'travel_rescue_level');
  if (!levels) return [...tables];
  const read = new Map(
    levels.rows.map((row) => {
      const level = Object.fromEntries(levels.fields.map((field, i) => [field, row[i] ?? '']));
      return [level.id, readPicture(level)] as const;
    }),
  );
  const rows = [...read.values()].flatMap(({ elements }) => elements.map((one) => FIELDS.map((field) => one[field])));
  const filled = tables.map((table) => {
    if (table.name !== 'travel_game') return table;
    // A row whose id has no level keeps its value.
    const column = table.fields.indexOf('xy');
    return {
      ...table,
      rows: table.rows.map((row) =>
        row.map((value, at) => (at === column ? (read.get(row[0])?.grid ?? value) : value)),
      ),
    };
  });
  return [...filled, { name: 'travel_rescue_element', fields: [...FIELDS], rows }];
}
