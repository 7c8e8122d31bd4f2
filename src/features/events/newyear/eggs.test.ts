/*
 * Checks that firstEgg gives an index from 0 although the eggs carry positions from 1.
 */
import { expect, it } from 'vitest';
import { EggKind, firstEgg } from './eggs';

const { reward, ladder } = EggKind;

// Four broken eggs without a ladder leave none whole, hence 0.
it.each([
  { eggs: [], first: 0 },
  { eggs: [reward, ladder], first: 1 },
  { eggs: [reward, reward], first: 2 },
  { eggs: [reward, reward, reward, reward], first: 0 },
])('chooses egg $first of $eggs', ({ eggs, first }) => {
  expect(firstEgg(eggs.map((type, index) => ({ pos: index + 1, type, rew: '' })))).toBe(first);
});
