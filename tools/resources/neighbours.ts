import type { Table } from '../../sample/assets/tables';
import { columnsOf } from './columns';

/** Folder, name and extension, with a word behind a number: `30_rest.png` is a picture of 30. */
const PICTURE = /^(res\w*\/.+\/)(\d+(?=_[a-z]+\.)|\w+)((?:_[a-z]+)?\.(?:png|jpg|cfg))$/;
const WORD = /[a-z]/i;
/** One such number can't stand in a folder by chance, other names have to be two. */
const LONG = /^\d{5,}$/;
/** Names of a column that lie in a folder by chance are fewer than this part of either. */
const COMMON = 0.25;
const HEROES = ['xiake.moxingid', 'pifu.pifzsid'];
const FIGHTERS = [...HEROES, 'battleinside.npctx', 'battleout.tx'];
/** Numbers stand in tables for anything, so these say which name pictures of one sort. */
const NUMBERED = [
  FIGHTERS,
  ['item.icon', 'xkgongfa.icon', 'shenb.icon', 'pifu.icon', 'secret_parts.icon'],
  ['skillsys.ioc'],
  ['skillsys.jinengmz'],
  ['sword_master.id'],
  ['flyrunner.body'],
];
/** What everybody does in fights, heroes on their way, and things on the road. Only some people do other things. */
const MOVES = [
  { bodies: [...FIGHTERS, 'cwbase.adultModel'], moves: ['stand', 'run', 'att1', 'att2', 'att3', 'hit1', 'xuanyun'] },
  { bodies: HEROES, moves: ['walk', 'walk2', 'relax', 'jieyidj1', 'jieyijj1', 'jieyidj2', 'jieyijj2'] },
  {
    bodies: ['qlf_npc.model', 'psyd_mtype.model', 'yd_mtype.model', 'travel_event2.model', 'travel_rescue_level.enemy'],
    moves: ['stand', 'run', 'att1', 'hit1', 'dead'],
  },
  { bodies: ['flyrunner.body'], moves: ['stand', 'fly3', 'fly4', 'fly5'] },
  { bodies: ['biaoche.texiaos', 'banghuiyb.biaochemx'], moves: ['stand', 'run'] },
  {
    bodies: ['may', 'duanwu', 'fq', 'jq', 'ql'].map((event) => `${event}pkgrid.model`),
    moves: ['stand', 'dead'],
  },
];
const MOVE = 'resself/model/role/';
/** Who speaks in stories breathes. */
const SPEAKERS = 'resself/model/skeleton/xyzs/';
/** In fights they look out beside the names of their skills. */
const CALLERS = 'res/icon/head/halfxie/';
/** The city has other pictures at night. */
const CITY = /(?<=^resself\/model\/skeleton\/mainscene\/)\d+(?=\/)/;
const EFFECTS = 'resself/model/magic/atlas/';
const EFFECT = /\b4_?\d{3}_?\d{3}\b/g;
/** The code names the pet that sits in the city by its path. */
const PET = /(?<=')chongwu\/\w+(?=')/g;
const SOUNDS = 'resself/sound/';
const SOUND = /\b6(?:000|1\d\d)\d{3}\b/g;

/**
 * What lies beside pictures that were asked for, by the names in tables: a column that has names of a folder names all
 * its pictures. So come the heads and moves of all heroes, and the icons of all things.
 */
export function neighbours(asked: Iterable<string>, tables: readonly Table[]): string[] {
  const folders = new Map<string, Set<string>>();
  for (const path of asked) {
    const [, folder, name = '', extension] = PICTURE.exec(path) ?? [];
    if (!folder) continue;
    const key = `${folder}*${extension}`;
    folders.set(key, (folders.get(key) ?? new Set()).add(name));
  }
  const columns = columnsOf(tables);
  const words = [...columns.values()].map((column) => new Set([...column].filter((name) => WORD.test(name))));
  const valuesOf = (names: readonly string[] = []) => new Set(names.flatMap((name) => [...(columns.get(name) ?? [])]));
  const numbers = NUMBERED.map(valuesOf);
  const moving = MOVES.flatMap(({ bodies, moves }) =>
    [...valuesOf(bodies)].flatMap((body) => moves.map((move) => `${MOVE}${move}/${body}`)),
  );
  const others = [...folders].flatMap(([folder, names]) => {
    if (folder.startsWith(SPEAKERS)) return [];
    const sorts = folder.startsWith(MOVE) ? words : [...words, ...numbers];
    const meant = sorts.filter((sort) => {
      const found = [...names].filter((name) => sort.has(name));
      const isOften = found.length >= COMMON * Math.min(names.size, sort.size);
      return isOften && (found.length > 1 || found.some((name) => LONG.test(name)));
    });
    return meant
      .flatMap((sort) => [...sort].map((name) => folder.replace('*', name)))
      .filter((path) => PICTURE.test(path));
  });
  const fighters = [...valuesOf(FIGHTERS)].flatMap((body) => [
    ...['sk', 'png'].map((kind) => `${SPEAKERS}${body}/${body}.${kind}`),
    `${CALLERS}${body}.png`,
  ]);
  const cities = [...asked]
    .filter((path) => CITY.test(path))
    .flatMap((path) => [...valuesOf(['mainscene_control.id'])].map((id) => path.replace(CITY, id)));
  return [...moving.flatMap(described), ...fighters, ...cities, ...others];
}

const described = (path: string): string[] => [`${path}.cfg`, `${path}.png`];

/** What code and tables name by numbers alone: effects, sounds, and the pet in the city. */
export function numberedFiles(code: string, tables: readonly Table[]): string[] {
  // The first value of a row is its own number.
  const text = code + JSON.stringify(tables.map(({ rows }) => rows.map(([, ...values]) => values)));
  const effects = new Set(text.match(EFFECT)?.map((id) => id.replaceAll('_', '')));
  const touches = [...(columnsOf(tables).get('yinx.yixid') ?? [])].flatMap((files) => files.split('_'));
  const sounds = new Set([...(text.match(SOUND) ?? []), ...touches.filter(Boolean).map((file) => `UI/${file}`)]);
  const pets = code.match(PET)?.map((pet) => `resself/model/skeleton/${pet}`) ?? [];
  return [
    ...[...effects].flatMap((id) => described(EFFECTS + id)),
    ...pets.flatMap((pet) => [`${pet}.sk`, `${pet}.png`]),
    ...[...sounds].map((id) => `${SOUNDS}${id}.mp3`),
  ];
}
