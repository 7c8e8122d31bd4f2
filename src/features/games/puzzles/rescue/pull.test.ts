/*
 * Plays the rescue on levels drawn as text, one sign for each cell. `pullIn` makes elements and a
 * grid of the drawing, pulls the pin and turns the ids of the moves back into signs, so that a
 * case can expect letters.
 */
import { expect, test } from 'vitest';
import { movesOf, pull } from './pull';
import { type Elements, Kind } from './rules';

const SIGNS: Readonly<Record<string, Kind>> = {
  '#': Kind.block,
  '/': Kind.block,
  a: Kind.pin,
  b: Kind.pin,
  H: Kind.hero,
  R: Kind.friend,
  E: Kind.enemy,
  S: Kind.star,
  O: Kind.ball,
  T: Kind.trap,
};
/** A slope falls to the right. */
const SLOPE = 30;

/** Pulls the pin "a" of a drawn level; ids count from 1 in reading order. */
function pullIn(...rows: readonly string[]) {
  // Empty cells use up an id too, so id - 1 stays the index into the joined rows.
  const elements: Elements = new Map(
    [...rows.join('')].flatMap((sign, index) =>
      sign === '.' ? [] : [[index + 1, { id: index + 1, type: SIGNS[sign]!, rotation: sign === '/' ? SLOPE : 0 }]],
    ),
  );
  // All rows must be as wide as the first, or the ids of the grid and of the elements drift apart.
  const width = rows[0]!.length;
  const grid = rows.map((row, y) => [...row].map((sign, x) => (sign === '.' ? -1 : y * width + x + 1)));
  const pulled = pull(grid, elements, rows.join('').indexOf('a') + 1);
  const nameOf = (id: string) => rows.join('')[Number(id) - 1] ?? '';
  const met = movesOf(pulled).map((move) => move.split('_').map(nameOf).join(''));
  return { met: met.join(' '), isOver: pulled.isOver, chains: pulled.chains };
}

// In the third case H is 2, S is 4 and R is 5: the moves "2_4" and "2_5" become "HS HR".
test.each([
  ['the hero falls, and nobody hears of it', ['#H#', '#a#', '#.#', '###'], '', false],
  ['an enemy on the same floor comes before the hero', ['#HaE#', '#####'], 'EH', true],
  ['the hero takes a star on his way to his friend', ['#HaSR#', '######'], 'HS HR', true],
  ['a trap on the way ends it', ['#HaTR#', '######'], 'HT', true],
  ['a hero never walks into an enemy', ['#H#E#', '#a###', '#..##', '#####'], '', false],
  ['a ball rolls down its slope, and is gone', ['#Oa..#', '#/#..#', '####.#', '######'], '', false],
])('%s', (_, rows, met, isOver) => {
  expect(pullIn(...rows)).toMatchObject({ met, isOver });
});

test('a way that leads nowhere lets the next one move', () => {
  // The enemy can go to and fro, which doesn't count; the hero falls all the same.
  const { chains } = pullIn('#E.#H#', '####a#', '####.#', '######');
  // Enemies are looked at before heroes, so a counted walk would add a chain.
  expect(chains).toHaveLength(1);
});
