/*
 * Tests packing by a round trip through the client's `TableFile`, then checks the sample tables on
 * disk against each other. Those checks collect the offending entries and compare them with an
 * empty list, so a failure shows what is wrong.
 */
import { gunzipSync } from 'node:zlib';
import { describe, expect, test } from 'vitest';
import { TableFile } from '../../src/core/data/TableFile';
import { SysId } from '../../src/defs/SysId';
import { packTables, parseTable, readTables } from './tables';

/** Cuts a table out of the packed file by its index, as the client does. */
function unpackTable(file: Uint8Array, name: string): TableFile {
  const text = gunzipSync(file).toString('utf8');
  const [index = '', registry = ''] = text.split('\n', 2);
  // The body starts after the first two lines and their line breaks, hence the 2. Start and end
  // count UTF-16 units from there, as `slice` does.
  const body = text.slice(index.length + registry.length + 2);
  // The comma ends the name, so `item` can't match a longer name that begins with it.
  const entry = index.split('\t').find((part) => part.startsWith(`${name},`)) ?? '';
  const [, start, end] = entry.split(',');
  return new TableFile(name, body.slice(Number(start), Number(end)));
}

test('the client reads packed tables, also behind characters outside the basic plane', () => {
  // 𠮷 takes two UTF-16 units and stands in the first table, so counting it as one would shift the
  // start of `item`. Row 2 also leaves out its last value.
  const file = packTables([
    parseTable('Signs', 'id\tname\tnote\n1\t𠮷面馆\t\n2\t灯'),
    parseTable('item', 'id\tname\tnum\n5\t素面\t3'),
  ]);
  expect(unpackTable(file, 'signs').v_s(2, 'name')).toBe('灯');
  expect(unpackTable(file, 'signs').v_s(1, 'note')).toBe('');
  expect(unpackTable(file, 'item').v_s(5, 'name')).toBe('素面');
  expect(unpackTable(file, 'item').v_n('5', 'num')).toBe(3);
});

test('a row with more values than fields is refused with its id', () => {
  expect(() => parseTable('item', 'id\tname\n7\ta\tb')).toThrow('row 7');
});

describe('the sample tables', () => {
  const tables = new Map(readTables(`${import.meta.dirname}/../tables`).map((table) => [table.name, table]));
  const ids = (name: string) => new Set(tables.get(name)?.rows.map((row) => row[0]));

  test('no id occurs twice', () => {
    // `ids` is a set, so a repeated id makes it smaller than the number of rows.
    expect(
      [...tables.values()].filter(({ name, rows }) => ids(name).size !== rows.length).map(({ name }) => name),
    ).toEqual([]);
  });

  test('every system has its row', () => {
    const rows = new Set([...ids('open'), ...ids('openchild')]);
    // A numeric enum's values also contain its member names; the type check drops them.
    expect(Object.values(SysId).filter((id) => typeof id === 'number' && !rows.has(String(id)))).toEqual([]);
  });

  test('every place where something can be had exists', () => {
    const places = ids('hqtjtpye');
    const wrong = [...tables.values()].flatMap(({ name, fields, rows }) => {
      const column = fields.indexOf('hqtjtype');
      const lists = column < 0 ? [] : rows.map((row) => row[column] ?? '');
      // An empty list or '0' names no place; otherwise each id between underscores must exist.
      const isWrong = (list: string) => !['', '0'].includes(list) && list.split('_').some((id) => !places.has(id));
      return lists.filter(isWrong).map((list) => `${name}: ${list}`);
    });
    expect(wrong).toEqual([]);
  });

  test('things that stand in a table exist', () => {
    const kinds: Record<string, string> = { 111: 'item', 112: 'item', 114: 'xiake', 169: 'xkgongfa', 171: 'shenb' };
    const known = new Map(Object.entries(kinds).map(([type, name]) => [type, ids(name)]));
    const wrong = [...tables.values()].flatMap(({ name, rows }) =>
      rows.flatMap((row) =>
        [...row.join('\t').matchAll(/(?<!\d)(11[124]|169|171)_(\d{6,})_/g)]
          .filter(([, type = '', id = '']) => !known.get(type)?.has(id))
          .map(([thing]) => `${name} ${row[0]}: ${thing}`),
      ),
    );
    expect(wrong).toEqual([]);
  });
});
