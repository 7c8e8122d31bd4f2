/*
 * Checks that `choose` refuses marks beyond the stock, beyond the wish's limit and below zero.
 */
import { expect, it } from 'vitest';
import { choiceText, choose, type WishItem } from './wishes';

const item = (index: number, left: number): WishItem => ({ index, left, rewards: '', chosen: 0 });

it('chooses no more than is left of a thing and than the wish allows', () => {
  let items: readonly WishItem[] = [item(0, 1), item(1, 0), item(2, 5)];
  // Item 2 stops at 2 of 5, because item 0 already holds one of the three picks.
  for (const index of [0, 0, 1, 2, 2, 2]) items = choose(items, index, 1, 3);
  expect(choiceText(items)).toBe('0_1;2_2;');
  expect(choiceText(choose(items, 1, -1, 3))).toBe('0_1;2_2;');
});
