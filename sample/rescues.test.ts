/*
 * Plays each rescue puzzle in the tables through the possible orders of its pins and checks that
 * some order wins three stars and some order loses. The tables supply both the grids and the
 * elements whose ids fill them. The search recurses on the grid that a pull leaves, with one pin
 * fewer, and stops a branch once the game is over.
 */
import { expect, test } from 'vitest';
import { movesOf, pull } from '../src/features/games/puzzles/rescue/pull';
import { type Elements, type Grid, Kind } from '../src/features/games/puzzles/rescue/rules';
import { readTables } from './assets/tables';

const RESCUE = '4';
const tables = new Map(readTables(`${import.meta.dirname}/tables`).map((table) => [table.name, table]));
const rowsOf = (name: string) => {
  const { fields = [], rows = [] } = tables.get(name) ?? {};
  return rows.map((row) => Object.fromEntries(fields.map((field, i) => [field, row[i] ?? ''])));
};
const elements: Elements = new Map(
  rowsOf('travel_rescue_element').map(({ id, type, rotation }) => [
    Number(id),
    { id: Number(id), type: Number(type), rotation: Number(rotation) },
  ]),
);

/** How every order of pins ends: "won" with the stars, "lost", or "" when nobody can move any more. */
function endings(grid: Grid, left: readonly number[], stars = 0): string[] {
  return left.flatMap((pin) => {
    // Sibling branches start from the same grid, so this relies on pull leaving its argument
    // unchanged.
    const pulled = pull(grid, elements, pin);
    const found = pulled.chains.flatMap(({ moves }) => moves).filter(({ outcome }) => outcome.star !== undefined);
    const rest = left.filter((other) => other !== pin);
    if (!pulled.isOver) return rest.length > 0 ? endings(pulled.grid, rest, stars + found.length) : [''];
    const meeting = movesOf(pulled)
      .at(-1)!
      .split('_')
      .map((id) => elements.get(Number(id))?.type);
    const isSaved = meeting.includes(Kind.hero) && meeting.includes(Kind.friend);
    return isSaved ? [`won ${stars + found.length}`] : ['lost'];
  });
}

test.each(rowsOf('travel_game').filter(({ type }) => type === RESCUE))(
  '$name can be won with all stars, and lost',
  ({ xy = '' }) => {
    const grid = xy.split(',').map((row) => row.split('_').map(Number));
    // A pin whose id fills several cells counts once, or the same orders would be tried again.
    const pins = [...new Set(grid.flat())].filter((id) => elements.get(id)?.type === Kind.pin);
    const ends = new Set(endings(grid, pins));
    // Other endings may occur too, such as "won 1" or "".
    expect([...ends]).toEqual(expect.arrayContaining(['won 3', 'lost']));
  },
);
