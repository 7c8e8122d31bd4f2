import { beforeAll, expect, it } from 'vitest';
import '../src/gfx';
import '../src/ui/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { findOpener } from '../src/core/data/registry/openers';
import { AttrId } from '../src/defs/GameEnum';
import { readTables, type Table } from './assets/tables';
import { isDeed } from './server/events/deeds';

const tables = new Map<string, Table>();
beforeAll(() => {
  for (const table of readTables(`${import.meta.dirname}/tables`)) tables.set(table.name, table);
});

/** Columns that name rows of another table, alone or in a list. */
const LINKS = [
  ['item', 'hqtjtype', 'hqtjtpye'],
  ['failtips', 'tips', 'kqxgn'],
  ['trunk_event', 'shibaizy', 'kqxgn'],
  ['trunk_event', 'next', 'trunk_event'],
] as const;

/** Where things live that aren't mere numbers. */
const THINGS = new Map<number, string>([
  [AttrId.Tool, 'item'],
  [AttrId.General, 'xiake'],
  [AttrId.GongFa, 'xkgongfa'],
  [AttrId.ShenBing, 'shenb'],
  [AttrId.GenSkin, 'pifu'],
  [AttrId.HeadFrame, 'headframe'],
  [AttrId.ChatFace, 'emoticon'],
  [AttrId.Secret, 'secret_parts'],
  [AttrId.Title, 'title'],
  [AttrId.TouXian, 'touxian'],
  [AttrId.LingPai, 'saijzhizl'],
  [AttrId.Npc, 'battleinside'],
  [AttrId.NpcOut, 'battleout'],
]);
const THING = /^\d{3}_\d+_\d+$/;
/** Columns with places and steps, which look the same. */
const NO_THINGS = new Set(['menpaizb', 'RoundPoint']);

/** Every value of a column with the row that holds it. */
function* valuesOf(name: string, column: string): Generator<[id: string, value: string]> {
  const { fields = [], rows = [] } = tables.get(name) ?? {};
  const at = fields.indexOf(column);
  for (const row of rows) if (row[at]) yield [row[0]!, row[at]!];
}
const has = (table: string, id: string) => tables.get(table)?.rows.some(([one]) => one === id) ?? false;

it('every link leads to a row', () => {
  const lost = LINKS.flatMap(([from, column, to]) =>
    [...valuesOf(from, column)].flatMap(([id, value]) => {
      return value
        .split(/[_,]/)
        .filter((one) => Number(one) > 0 && !has(to, one))
        .map((one) => `${from} ${id}.${column}: ${to} ${one}`);
    }),
  );
  expect(lost).toEqual([]);
});

it('every thing exists', () => {
  const lost: string[] = [];
  for (const { name, fields, rows } of tables.values()) {
    for (const row of rows) {
      for (const [at, value] of row.entries()) {
        if (NO_THINGS.has(fields[at]!)) continue;
        for (const part of value.split(/[,;|]/).filter((one) => THING.test(one))) {
          const [type = '', id = ''] = part.split('_');
          const table = THINGS.get(Number(type));
          const isKnown = table ? has(table, id) : has('attrdefine', type);
          if (!isKnown) lost.push(`${name} ${row[0]}.${fields[at]}: ${part}`);
        }
      }
    }
  }
  expect(lost).toEqual([]);
});

it('every task asks for a deed that exists, and every system that something leads to opens', () => {
  const lost: string[] = [];
  for (const { name, fields } of tables.values()) {
    if (!fields.includes('does')) continue;
    for (const [id, deed] of valuesOf(name, 'does')) if (!isDeed(deed)) lost.push(`${name} ${id}: ${deed}`);
  }
  const opener = new Map([...valuesOf('open', 'func'), ...valuesOf('openchild', 'func')]);
  for (const [id, link] of valuesOf('hqtjtpye', 'lianjie')) {
    const name = opener.get(link.split('_')[0]!);
    if (!name || !findOpener(name)) lost.push(`hqtjtpye ${id}: system ${link} doesn't open`);
  }
  for (const [id, way] of valuesOf('item', 'useWay')) {
    const [kind, system = ''] = way.split('_');
    if (kind === '1' && !findOpener(opener.get(system) ?? '')) lost.push(`item ${id}: system ${system} doesn't open`);
  }
  expect(lost).toEqual([]);
});
