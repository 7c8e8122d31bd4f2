/*
 * Registers one opener in the shared `UIOpen` and checks that both ways of asking return it.
 */
import { expect, it, vi } from 'vitest';
import { addOpeners, findOpener, UIOpen } from './openers';

it('finds registered openers only', () => {
  const FlyWordShow = vi.fn();
  addOpeners({ FlyWordShow });
  expect(findOpener('FlyWordShow')).toBe(FlyWordShow);
  expect(UIOpen.FlyWordShow).toBe(FlyWordShow);
  // An ordinary object would inherit the first four.
  const names = ['constructor', '__proto__', 'toString', 'hasOwnProperty', ''];
  expect(names.map(findOpener)).toEqual(names.map(() => undefined));
});
