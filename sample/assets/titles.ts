import type { Person } from '../art/src';
import { fieldOfScene } from '../server/kits/battle/battlefields';
import { clothed } from './clothes';
import type { Table } from './tables';

/** Which picture shows the things of a table: the folder and the field that names the file. */
const PICTURES: readonly (readonly [table: string, folder: string, file: string, name: string])[] = [
  ['item', 'res/icon/item/', 'icon', 'name'],
  ['xkgongfa', 'res/icon/item/', 'icon', 'gongfamc'],
  ['shenb', 'res/icon/item/', 'icon', 'mz'],
  ['pifu', 'res/icon/item/', 'icon', 'pifmingc'],
  ['shenb', 'res/icon/shengbingcircle/', 'icon', 'mz'],
  ['shenb', 'res/icon/shenbing/', 'icon', 'mz'],
  ['skillsys', 'res/icon/skillname/', 'jinengmz', 'name'],
  ['xiake', 'res/icon/xiakename/', 'moxingid', 'name'],
  ['cwexercise', 'res/pet/petlingzhi/xlIcon/', 'icon', 'name'],
  ['headframe', 'res/role/frame/', 'picture', 'name'],
  ['headframe', 'res/icon/item/', 'picture', 'name'],
  ['secret_parts', 'res/icon/item/', 'icon', 'name'],
  ['secret_parts', 'res/secret/big_icon/', 'icon', 'name'],
  ['secret_parts', 'res/secret/small_icon/', 'id', 'name'],
  ['classification', 'res/jianwenlu/cj_jhjwl_', 'id', 'name'],
  ['classification', 'res/jianwenlu/img_jhjwl_', 'id', 'name'],
  ['title', 'res/role/title/', 'picture', 'name'],
  ['touxian', 'res/role/touxian/', 'picture', 'name'],
  ['shijianlx', 'res/zhanyi/title/', 'shijiantp', 'shijianmc'],
  ['fubenzhangjie', 'res/zhanyi/icon/', 'zjmz', 'name'],
  ['canjuan', 'res/zhanyi/canjuan/', 'tp', 'name'],
  ['chapterreward', 'res/task/taskchapter/starticon/', 'starticon', 'target'],
];

/** Tables whose rows show the name of a system as a picture: folder, field of the picture, field of the system. */
const SYSTEM_NAMES: Readonly<Record<string, readonly [folder: string, picture: string, system: string]>> = {
  gnkqbx: ['res/uplv/', 'mctb', 'id'],
  gnkqts: ['res/uplv/', 'mctb', 'id'],
  arena: ['res/tiaozhan/', 'mingczs', 'jumpSys'],
  challenge: ['res/tiaozhan/', 'mingczs', 'jumpSys'],
  timelimit: ['res/tiaozhan/', 'mingczs', 'jumpSys'],
  xiaoyouxi: ['res/sgame/', 'mingczs', 'jumpSys'],
};

/** The name pictures of systems and of their parts, by the names in the tables of systems. */
function systemNames(tables: readonly Table[]): [path: string, name: string][] {
  const systems = tables.filter(({ name }) => name === 'open' || name === 'openchild');
  const names = new Map(
    systems.flatMap(({ rows, fields }) => rows.map((row) => [row[0], row[fields.indexOf('name')] ?? ''])),
  );
  return tables.flatMap(({ name, rows, fields }) => {
    const [folder, picture, system] = SYSTEM_NAMES[name] ?? [];
    if (!folder || !picture || !system) return [];
    const [pictureAt, systemAt] = [fields.indexOf(picture), fields.indexOf(system)];
    return rows.map((row): [string, string] => [`${folder}${row[pictureAt]}.png`, names.get(row[systemAt]) ?? '']);
  });
}

/** Fights of a story stand in its scenes: the scene's own picture says where and when that is. */
function fieldTitles(tables: readonly Table[]): [path: string, scene: string][] {
  const maps = tables.find(({ name }) => name === 'trunk_map');
  const [mapAt, pictureAt] = ['chapter_id', 'bg'].map((field) => maps?.fields.indexOf(field) ?? -1) as [number, number];
  const scenes = maps?.rows.filter((row) => row[pictureAt]) ?? [];
  return scenes.map((row) => [`resself/map/${fieldOfScene(row[mapAt] ?? '')}.jpg`, row[pictureAt] ?? '']);
}

/** Foes borrow the pictures of heroes' skills, which stand first and keep their names. */
function skillNames(tables: readonly Table[]): [path: string, name: string][] {
  const skills = tables.find(({ name }) => name === 'skillsys');
  const [pictureAt, nameAt] = ['ioc', 'name'].map((field) => skills?.fields.indexOf(field) ?? -1) as [number, number];
  const rows = [...(skills?.rows ?? [])].reverse();
  return rows.map((row) => [`res/icon/skill/${row[pictureAt]}.png`, row[nameAt] ?? '']);
}

/** What the game calls the things behind its picture paths, so that an icon fits its name. */
export function pictureTitles(tables: readonly Table[]): Map<string, string> {
  const titles = new Map<string, string>([...systemNames(tables), ...fieldTitles(tables), ...skillNames(tables)]);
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

const SHOOTER: Partial<Person> = { weapon: 'none', load: 'bow' };

/** Heroes whom the story describes: the two that a player can be, and those who travel with him. */
const TOLD_HEROES: Readonly<Record<string, Partial<Person>>> = {
  1000001: { age: 'young', beard: 'none', headdress: 'headband' },
  1000002: { age: 'young', headdress: 'double loop' },
  1000101: { age: 'young', beard: 'none', headdress: 'straw hat' },
  1000401: { age: 'grown', beard: 'goatee', headdress: 'headband' },
};

/** Names of other people tell their sex and age, and often what they carry. */
function nameLooks(tables: readonly Table[]): [id: string, look: Partial<Person>][] {
  const people = tables.find(({ name }) => name === 'battleout');
  const nameAt = people?.fields.indexOf('name') ?? -1;
  const modelAt = people?.fields.indexOf('tx') ?? -1;
  // Line-ups have names, too, which say nothing of their leader.
  const known = new Set(people?.rows.map(([id]) => id));
  const rows = people?.rows.filter((row) => row[0] === row[modelAt] || !known.has(row[modelAt] ?? '')) ?? [];
  return rows.map((row) => {
    const name = row[nameAt] ?? '';
    const weapon = weaponOf(name);
    const shoots = /弩|弓/.test(name);
    const age = /老|婆|翁/.test(name) ? 'old' : /少年|之子|孩子|小哨子/.test(name) ? 'young' : undefined;
    return [
      row[modelAt] ?? '',
      { woman: /女|婆/.test(name), ...(age && { age }), ...(weapon && { weapon }), ...(shoots && SHOOTER) },
    ];
  });
}

const weaponOf = (words: string) => WEAPONS.find(([weapon]) => weapon.test(words))?.[1];

/** What the tables know of the looks of heroes and others. */
export function heroLooks(tables: readonly Table[]): Map<string, Partial<Person>> {
  const heroes = tables.find(({ name }) => name === 'xiake');
  const sex = heroes?.fields.indexOf('sex') ?? -1;
  const weapon = heroes?.fields.indexOf('bingqi') ?? -1;
  const rows = heroes?.rows ?? [];
  const looks = new Map<string, Partial<Person>>([
    ...nameLooks(tables),
    ...rows.map((row): [string, Partial<Person>] => {
      const id = row[0] as string;
      const drawn = weaponOf(row[weapon] ?? '') ?? 'none';
      return [id, { woman: row[sex] === WOMAN, weapon: drawn, ...TOLD_HEROES[id] }];
    }),
  ]);
  return new Map([...looks, ...clothed(tables, looks)]);
}
