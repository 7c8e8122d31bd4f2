/*
 * Checks the way from the text "type_id_count" to an item and back, then lists of such texts, and
 * last the adding of counts. Items are compared as plain triples of type, id and count.
 */
import { describe, expect, it } from 'vitest';
import type { Item } from '../proto';
import { ItemCreateHelp } from './ItemCreateHelp';

const values = ({ type, id, num }: Item) => [type, id, num];

describe('item texts', () => {
  // Missing parts become 0 and a fourth part is ignored, so the text that comes back always has
  // three parts and may differ from the one read.
  it.each([
    ['105_0_10', [105, 0, 10], '105_0_10'],
    ['111_5', [111, 5, 0], '111_5_0'],
    ['111_5_3_1', [111, 5, 3], '111_5_3'],
    ['', [0, 0, 0], '0_0_0'],
  ])('reads "%s"', (text, expected, back) => {
    const item = ItemCreateHelp.createItemByString(text);
    expect(values(item)).toEqual(expected);
    expect(ItemCreateHelp.transItemToString(item)).toBe(back);
  });

  it('gives no items for an absent or empty list', () => {
    expect(ItemCreateHelp.createItemsByStrings(undefined)).toEqual([]);
    expect(ItemCreateHelp.itemsIn('')).toEqual([]);
    expect(ItemCreateHelp.itemsIn('111_5_3,105_0_10').map(values)).toEqual([
      [111, 5, 3],
      [105, 0, 10],
    ]);
  });

  it('adds the counts of equal items in place', () => {
    const target = ItemCreateHelp.createItemsByStrings(['111_5_2']);
    const added = ItemCreateHelp.createItemsByStrings(['111_5_3', '105_0_10']);
    // The same array comes back, with 2 + 3 = 5 of item 5 and a new entry for 105.
    expect(ItemCreateHelp.overlayItemNums(target, added)).toBe(target);
    expect(target.map(values)).toEqual([
      [111, 5, 5],
      [105, 0, 10],
    ]);
    // What a message has brought stays as it came, however often it is added.
    ItemCreateHelp.overlayItemNums(target, added);
    // Had the entry for 105 been pushed without a copy, this second round would have turned its 10
    // into 20 in the message as well.
    expect(added.map(values)).toEqual([
      [111, 5, 3],
      [105, 0, 10],
    ]);
  });
});
