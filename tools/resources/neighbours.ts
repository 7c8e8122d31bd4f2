import type { Table } from '../../sample/assets/tables';

/** Folder, name and extension. */
const PICTURE = /^(res\w*\/.+\/)(\w+)(\.(?:png|jpg|cfg))$/;
const WORD = /[a-z]/i;
/** Numbers stand in tables for anything, so these say which name pictures of one sort. */
const NUMBERED = [
  ['xiake.moxingid', 'pifu.pifzsid', 'battleinside.npctx', 'battleout.tx'],
  ['item.icon', 'xkgongfa.icon', 'shenb.icon', 'pifu.icon', 'secret_parts.icon'],
  ['skillsys.ioc'],
  ['skillsys.jinengmz'],
];
/** What everybody does in a fight. Only some people do other things. */
const MOVES = ['stand', 'run', 'att1', 'att2', 'att3', 'hit1'];
const MOVE = 'resself/model/role/';
const EFFECTS = 'resself/model/magic/atlas/';
const EFFECT = /\b4_?\d{3}_?\d{3}\b/g;

/**
 * What lies beside pictures that were asked for, by the names in tables: a column that has two names of a folder names
 * all its pictures. So come the heads and moves of all heroes, and the icons of all things.
 */
export function neighbours(asked: Iterable<string>, tables: readonly Table[]): string[] {
  const folders = new Map<string, Set<string>>();
  for (const path of asked) {
    const [, folder, name = '', extension] = PICTURE.exec(path) ?? [];
    if (!folder) continue;
    const key = `${folder}*${extension}`;
    folders.set(key, (folders.get(key) ?? new Set()).add(name));
  }
  const columns = new Map<string, ReadonlySet<string>>(
    tables.flatMap(({ name, fields, rows }) =>
      fields.map((field, at) => [`${name}.${field}`, new Set(rows.map((row) => row[at] ?? ''))] as const),
    ),
  );
  const words = [...columns.values()].map((column) => new Set([...column].filter((name) => WORD.test(name))));
  const numbers = NUMBERED.map((sort) => new Set(sort.flatMap((column) => [...(columns.get(column) ?? [])])));
  const moves = [...(numbers[0] ?? [])].flatMap((body) =>
    MOVES.flatMap((move) => [`${MOVE}${move}/${body}.cfg`, `${MOVE}${move}/${body}.png`]),
  );
  const others = [...folders].flatMap(([folder, names]) => {
    const sorts = folder.startsWith(MOVE) ? words : [...words, ...numbers];
    const meant = sorts.filter((sort) => [...names].filter((name) => sort.has(name)).length > 1);
    return meant
      .flatMap((sort) => [...sort].map((name) => folder.replace('*', name)))
      .filter((path) => PICTURE.test(path));
  });
  return [...moves, ...others];
}

/** Code and tables name effects by numbers of their own. */
export function effectsIn(text: string): string[] {
  const ids = new Set(text.match(EFFECT)?.map((id) => id.replaceAll('_', '')));
  return [...ids].flatMap((id) => [`${EFFECTS}${id}.cfg`, `${EFFECTS}${id}.png`]);
}
