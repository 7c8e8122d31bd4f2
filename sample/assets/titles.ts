import type { Person } from '../art/src';
import type { Table } from './tables';

/** Which picture shows the things of a table: the folder and the field that names the file. */
const PICTURES: readonly (readonly [table: string, folder: string, file: string, name: string])[] = [
  ['item', 'res/icon/item/', 'icon', 'name'],
  ['xkgongfa', 'res/icon/item/', 'icon', 'gongfamc'],
  ['shenb', 'res/icon/item/', 'icon', 'mz'],
  ['shenb', 'res/icon/shengbingcircle/', 'icon', 'mz'],
  ['skillsys', 'res/icon/skillname/', 'jinengmz', 'name'],
  ['xiake', 'res/icon/xiakename/', 'moxingid', 'name'],
  ['title', 'res/role/title/', 'picture', 'name'],
  ['chapterreward', 'res/task/taskchapter/starticon/', 'starticon', 'target'],
];

/** The name pictures of newly opened systems, by the names in the table of systems. */
function systemNames(tables: readonly Table[]): [path: string, name: string][] {
  const systems = tables.find(({ name }) => name === 'open');
  const names = new Map(systems?.rows.map((row) => [row[0], row[systems.fields.indexOf('name')] ?? '']));
  return tables
    .filter(({ name }) => name === 'gnkqbx' || name === 'gnkqts')
    .flatMap(({ rows, fields }) =>
      rows.map((row): [string, string] => [`res/uplv/${row[fields.indexOf('mctb')]}.png`, names.get(row[0]) ?? '']),
    );
}

/** What the game calls the things behind its picture paths, so that an icon fits its name. */
export function pictureTitles(tables: readonly Table[]): Map<string, string> {
  const titles = new Map<string, string>(systemNames(tables));
  for (const [tableName, folder, fileField, nameField] of PICTURES) {
    const table = tables.find(({ name }) => name === tableName);
    const file = table?.fields.indexOf(fileField) ?? -1;
    const name = table?.fields.indexOf(nameField) ?? -1;
    if (!table || file < 0 || name < 0) continue;
    for (const row of table.rows) {
      // Names over a divine weapon come in two forms, for the left and the right side.
      for (const side of ['', '_1', '_2']) titles.set(`${folder}${row[file]}${side}.png`, row[name] as string);
    }
  }
  return titles;
}

const WOMAN = '2';
/** How the weapons of the tables are drawn. */
const WEAPONS: readonly (readonly [RegExp, Person['weapon']])[] = [
  [/剑/, 'sword'],
  [/刀|斧|钩|镰/, 'sabre'],
  [/枪|橹|棍|篙|杖|锄|竿|戟/, 'spear'],
  [/扇|伞|笔|算盘|绸/, 'fan'],
  [/笛|箫|琴/, 'flute'],
];

/** The two heroes that a player can be. */
const ROLE_HEROES: Readonly<Record<string, Partial<Person>>> = {
  1000001: { age: 'young', beard: 'none', headdress: 'headband' },
  1000002: { age: 'young', headdress: 'double loop' },
};

/** Names of other people tell their sex and age, and often what they carry. */
function nameLooks(tables: readonly Table[]): [id: string, look: Partial<Person>][] {
  const people = tables.find(({ name }) => name === 'battleout');
  const nameAt = people?.fields.indexOf('name') ?? -1;
  const modelAt = people?.fields.indexOf('tx') ?? -1;
  const rows = people?.rows ?? [];
  return rows.map((row) => {
    const name = row[nameAt] ?? '';
    const weapon = weaponOf(name);
    const age = /老|婆|翁/.test(name) ? 'old' : /少年|之子/.test(name) ? 'young' : undefined;
    return [row[modelAt] ?? '', { woman: /女|婆/.test(name), ...(age && { age }), ...(weapon && { weapon }) }];
  });
}

const weaponOf = (words: string) => WEAPONS.find(([weapon]) => weapon.test(words))?.[1];

/** What the tables know of the looks of heroes and others. */
export function heroLooks(tables: readonly Table[]): Map<string, Partial<Person>> {
  const heroes = tables.find(({ name }) => name === 'xiake');
  const sex = heroes?.fields.indexOf('sex') ?? -1;
  const weapon = heroes?.fields.indexOf('bingqi') ?? -1;
  const rows = heroes?.rows ?? [];
  return new Map([
    ...nameLooks(tables),
    ...rows.map((row): [string, Partial<Person>] => {
      const id = row[0] as string;
      const drawn = weaponOf(row[weapon] ?? '') ?? 'none';
      return [id, { woman: row[sex] === WOMAN, weapon: drawn, ...ROLE_HEROES[id] }];
    }),
  ]);
}
