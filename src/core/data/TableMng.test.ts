/*
 * Reads three small tables through `TableMng`. They are filled once and shared, so a case also
 * sees what earlier ones have parsed and cached. A mocked `console.warn` tells normal gaps from
 * reported ones. A table reports a missing field just once, so the case that expects that warning
 * has to be the first to ask for the field.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { TableMng } from './TableMng';
import { fillTables } from './testing';

let warn: ReturnType<typeof vi.spyOn>;

// Id 5 comes twice, and the double space in its later row leaves `quality` empty.
beforeAll(() => {
  fillTables({
    // The character beyond the basic plane counts as two in the offsets.
    item: ['id name quality desc', '5 铁剑𠮷 3', '05 木剑 x 旧', '5 钢剑  新'],
    const: ['id args', '7 12.5'],
    modelheight: ['id hei'],
  });
});

// Spying again returns the same spy, so without the reset the calls of earlier cases would count.
beforeEach(() => {
  warn = vi
    .spyOn(console, 'warn')
    .mockReset()
    .mockImplementation(() => {});
});

describe('reading', () => {
  it.each([
    ['the later row of an id', 'item', 5, 'name', '钢剑'],
    ['ids as texts', 'item', '05', 'name', '木剑'],
    ['the id itself', 'item', 5, 'id', '5'],
    ['an empty value', 'item', 5, 'quality', ''],
    ['the tables behind others', 'const', 7, 'args', '12.5'],
    ['other spellings of a table', 'CONST_', 7, 'args', '12.5'],
  ])('gives %s', (_name, table, id, field, text) => {
    expect(TableMng.v_s(table, id, field)).toBe(text);
    expect(warn).not.toHaveBeenCalled();
  });

  it.each([
    ['a number', 'const', 7, 12.5],
    ['0 for an empty value', 'item', 5, 0],
    ['no number for other texts', 'item', '05', Number.NaN],
  ])('gives %s', (_name, table, id, value) => {
    expect(TableMng.v_n(table, id, table === 'item' ? 'quality' : 'args')).toBe(value);
  });

  it('keeps ids in table order and one object for all spellings', () => {
    // The list keeps the double id, though the lookup by id holds only its last row.
    expect(TableMng.getTB('item').aIds).toEqual(['5', '05', '5']);
    expect(TableMng.getTB('Item_')).toBe(TableMng.getTB('item'));
    expect(TableMng.getTB('item').hasField('desc')).toBe(true);
  });
});

describe('what is missing', () => {
  it.each([
    ['row', 'item', 9, 'name', '表格:item===>索引id(9)不存在！'],
    ['field', 'item', 5, 'price', '表格:item===>字段名有错(price)'],
    ['table', 'shop', 5, 'name', '表格:shop不存在！'],
  ])('warns of a %s and reads as "" and 0', (_name, table, id, field, text) => {
    expect(TableMng.v_s(table, id, field)).toBe('');
    expect(TableMng.v_n(table, id, field)).toBe(0);
    expect(warn).toHaveBeenCalledWith(text);
  });

  it('is normal for the heights of models', () => {
    expect(TableMng.v_n('modelheight', 9, 'hei')).toBe(0);
    expect(warn).not.toHaveBeenCalled();
  });
});

it('knows an index that names more than has come', () => {
  // The body after the second line break has 8 characters, so an end of 8 fits and 88 doesn't.
  const text = 'item,0,8\n\n5\nid\n\n铁剑';
  expect([TableMng.isSound(text), TableMng.isSound(text.replace('8', '88'))]).toEqual([true, false]);
  // Without line breaks or commas the end becomes NaN, and `NaN <= body` is false.
  expect(TableMng.isSound('<html>请登录</html>')).toBe(false);
});
