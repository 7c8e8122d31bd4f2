/*
 * Checks that the sample tables agree with each other, with the client's openers and with what the
 * server's modules accept. The tables are read once into a map by name, and the tests look into it
 * through two small helpers, one for the values of a column and one for the existence of a row.
 * Most tests collect the offending rows and expect none, so that a failure shows the rows
 * themselves. The imports without names run for their side effects before any opener is looked up.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { beforeAll, expect, it } from 'vitest';
import '../src/gfx';
import '../src/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { findOpener } from '../src/core/data/registry/openers';
import { AttrId } from '../src/defs/GameEnum';
import { SysId } from '../src/defs/SysId';
import { readTables, type Table } from './assets/tables';
import { YEAR } from './server/features/events';
import { EFFECT_SKILLS, EFFECT_TEXTS } from './server/kits/battle/fightTexts';
import { isDeed } from './server/kits/events/deeds';
import { isEffect } from './server/state/attributes';

/**
 * Still empty while the module loads, so whatever reads it has to run inside a test; that is why
 * `openers` is a function and not a finished map.
 */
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
  ['qiandzy', 'gongnid', 'gnkqts'],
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
/**
 * Three digits of type, then an id and a third number, which no test here checks: in 123_45_6 the
 * type is 123 and the id 45.
 */
const THING = /^\d{3}_\d+_\d+$/;
/** Columns with places and steps, and a row with sums, which look the same. */
const NO_THINGS = new Set(['menpaizb', 'RoundPoint', 'gaodu', 'jnh_const 5']);

/** Every value of a column with the row that holds it. */
function* valuesOf(name: string, column: string): Generator<[id: string, value: string]> {
  // An unknown table or column yields nothing, because indexOf gives -1 and row[-1] is undefined.
  // Empty cells are skipped as well, so a map built from this lacks their rows.
  const { fields = [], rows = [] } = tables.get(name) ?? {};
  const at = fields.indexOf(column);
  for (const row of rows) if (row[at]) yield [row[0]!, row[at]!];
}
/**
 * Ids are compared as text with the first cell of each row, and a table that doesn't exist has no
 * rows.
 */
const has = (table: string, id: string) => tables.get(table)?.rows.some(([one]) => one === id) ?? false;

it('every link leads to a row', () => {
  const lost = LINKS.flatMap(([from, column, to]) =>
    [...valuesOf(from, column)].flatMap(([id, value]) => {
      // Zeros and parts that aren't numbers point nowhere and are passed over: 12_0,7 looks up 12
      // and 7.
      return value
        .split(/[_,]/)
        .filter((one) => Number(one) > 0 && !has(to, one))
        .map((one) => `${from} ${id}.${column}: ${to} ${one}`);
    }),
  );
  expect(lost).toEqual([]);
});

it('what the library draws exists', () => {
  // The row's own id is the thing, and the column tells its type. A type that THINGS lacks counts
  // as lost too, since no table is found for it.
  const lost = [...valuesOf('zhaomuqz', 'type')].filter(([id, type]) => !has(THINGS.get(Number(type))!, id));
  expect(lost).toEqual([]);
});

it("a city's name in the chat leads to it on the season's own map", () => {
  const maps: Readonly<Record<string, string>> = { 1: 'lingdi', 2: 's2lingdi' };
  const named = (map: string, id: string) => new Map(valuesOf(map, 'name')).get(id);
  // Both maps have the chat row as their key, so season and city of one row can be joined below. A
  // season other than 1 or 2 finds no map and is reported.
  const [seasons, cities] = ['saijiqufe', 'chengcid'].map((column) => new Map(valuesOf('liaotiantz', column)));
  const lost = [...valuesOf('liaotiantz', 'xinxinr')].filter(
    ([row, name]) => named(maps[seasons!.get(row)!]!, cities!.get(row)!) !== name,
  );
  expect(lost).toEqual([]);
});

it('every thing exists', () => {
  const lost: string[] = [];
  for (const { name, fields, rows } of tables.values()) {
    for (const row of rows) {
      for (const [at, value] of row.entries()) {
        // The set mixes two sorts of keys: a bare column name excludes that column in every table,
        // a table name with an id excludes a single row.
        if (NO_THINGS.has(fields[at]!) || NO_THINGS.has(`${name} ${row[0]}`)) continue;
        for (const part of value.split(/[,;|]/).filter((one) => THING.test(one))) {
          const [type = '', id = ''] = part.split('_');
          const table = THINGS.get(Number(type));
          // A type with a table of its own needs the row with that id; for other types it is
          // enough that attrdefine knows the type.
          const isKnown = table ? has(table, id) : has('attrdefine', type);
          if (!isKnown) lost.push(`${name} ${row[0]}.${fields[at]}: ${part}`);
        }
      }
    }
  }
  expect(lost).toEqual([]);
});

/** What opens each system by its id. */
const openers = () => new Map([...valuesOf('open', 'func'), ...valuesOf('openchild', 'func')]);
/** A part without an opener of its own opens with what it belongs to. */
const opens = (system = '') => {
  // The system's own opener comes first, then that of its direct parent; the search goes no
  // higher.
  const whole = new Map(valuesOf('openchild', 'parent')).get(system) ?? '';
  return findOpener(openers().get(system) || (openers().get(whole) ?? '')) !== undefined;
};

it('after a defeat the advice leads to what is open at that level', () => {
  // Where both tables name the same id, the later entry from openchild wins.
  const openFrom = new Map([...valuesOf('open', 'lv'), ...valuesOf('openchild', 'lv')]);
  const systems = new Map(valuesOf('kqxgn', 'GNKFID'));
  // Goes from tip to system to opening level. In a row for level 10, a tip whose system opens at
  // 12 is reported; one whose system has no opening level passes, since a comparison with NaN is
  // false.
  const early = [...valuesOf('failtips', 'tips')].flatMap(([level, tips]) =>
    tips
      .split('_')
      .filter((tip) => Number(openFrom.get(systems.get(tip) ?? '')) > Number(level))
      .map((tip) => `level ${level}: ${tip}`),
  );
  expect(early).toEqual([]);
});

it("a newcomer's first seven days ask for nothing that opens after the story, and the first for what is open", () => {
  const openFrom = new Map([...valuesOf('open', 'lv'), ...valuesOf('openchild', 'lv')]);
  // The highest level of any story event stands for the end of the story.
  const atItsEnd = Math.max(...[...valuesOf('trunk_event', 'level')].map(([, level]) => Number(level)));
  const atItsBegin = Number(openFrom.get(String(SysId.SHILIAN)));
  const days = new Map(valuesOf('jianghusl', 'ts'));
  const late = [...valuesOf('jianghusl', 'jump')].filter(([id, system]) => {
    // Rows of day 1 are held to the level at which SHILIAN opens, those of the other days to the
    // end of the story.
    return Number(openFrom.get(system)) > (days.get(id) === '1' ? atItsBegin : atItsEnd);
  });
  expect(late).toEqual([]);
});

it('what somebody is asked for is open to him: the wishes of a night of stars, which fill its chests, and the journal', () => {
  const openFrom = new Map([...valuesOf('open', 'lv'), ...valuesOf('openchild', 'lv')]);
  // A system without an opening level counts as open from the start.
  const isClosed = (system: string, level: unknown) => Number(openFrom.get(system) ?? 0) > Number(level);
  const nights = { huoyuerenwu: SysId.ACTIVITY_MINGXING, jhzl_huoyuerenwu: SysId.ACTIVITY_MINGXING2 };
  // Wishes are measured against the opening level of the night they belong to, the earliest at
  // which somebody can meet them.
  const wishes = Object.entries(nights).flatMap(([table, night]) =>
    [...valuesOf(table, 'gongnengtz')].filter(([, system]) => isClosed(system, openFrom.get(String(night)))),
  );
  const levels = new Map(valuesOf('task', 'lv'));
  const begins = Number(openFrom.get(String(SysId.KNOWLEDGE)));
  // Nobody sees a task before the journal opens, so the higher level counts: with the journal from
  // 10 and a task from 5, a system that opens at 8 passes and one that opens at 12 doesn't.
  const tasks = [...valuesOf('task', 'system')].filter(([id, system]) =>
    isClosed(system, Math.max(begins, Number(levels.get(id)))),
  );
  expect([...wishes, ...tasks]).toEqual([]);
});

it('who leads a line-up of the campaign or the tower has one level, beside his head and in the report', () => {
  const [leaders, levels, people] = (['tx', 'dj', 'zdz'] as const).map(
    (column) => new Map(valuesOf('battleout', column)),
  );
  const looks = new Map(valuesOf('battleinside', 'npctx'));
  const own = new Map(valuesOf('battleinside', 'lvl'));
  const lineUps = [...valuesOf('trunk_event', 'npc'), ...valuesOf('wanans', 'xingji')].map(([, lineUp]) => lineUp);
  // The leader is the first member whose looks match the head of the line-up. A line-up without
  // such a member passes, as there is no second level to compare.
  const torn = lineUps.filter((lineUp) => {
    const leader = people!
      .get(lineUp)
      ?.split(',')
      .find((one) => looks.get(one) === leaders!.get(lineUp));
    return leader !== undefined && own.get(leader) !== levels!.get(lineUp);
  });
  expect(torn).toEqual([]);
});

it('no shop sells what only a closed system takes', () => {
  const openFrom = new Map([...valuesOf('open', 'lv'), ...valuesOf('openchild', 'lv')]);
  const ways = new Map(valuesOf('item', 'useWay'));
  // A row of shopbiaoq names both the system of the page and, in dybq, the table that holds its
  // goods.
  const early = [...valuesOf('shopbiaoq', 'gnkf')].flatMap(([shop, page]) => {
    const goods = new Map(valuesOf('shopbiaoq', 'dybq')).get(shop) ?? '';
    const locks = new Map(valuesOf(goods, 'shuzhi'));
    return [...valuesOf(goods, 'item')].filter(([id, thing]) => {
      // A way of use such as 1_205 means kind 1, which leads to system 205; other kinds need no
      // open system.
      const [kind, system = ''] = ways.get(thing.split('_')[1] ?? '')?.split('_') ?? [];
      // Goods can be bought once both page and lock allow it: with 20 and 35 that is 35, so an
      // item for a system that opens at 40 is reported.
      const soldFrom = Math.max(Number(openFrom.get(page)), Number(locks.get(id) ?? 0));
      return kind === '1' && Number(openFrom.get(system)) > soldFrom;
    });
  });
  expect(early).toEqual([]);
});

/** Columns that lead from a task to where it is done. */
const WAYS = ['system', 'jump', 'lianjie', 'gongnengtz', 'tiaozgnid'];
/** What is done in the event's own window, where the task stands. */
const AT_HOME = new Set(['draw', 'play', 'card']);

it('every task asks for a deed that exists, and leads to where it is done', () => {
  const lost: string[] = [];
  for (const { name, fields } of tables.values()) {
    // The first of these columns that a table has is taken; a table with none of them, or without
    // deeds, isn't checked.
    const way = WAYS.find((one) => fields.includes(one));
    if (!fields.includes('does') || !way) continue;
    const ways = new Map(valuesOf(name, way));
    for (const [id, deed] of valuesOf(name, 'does')) {
      const system = ways.get(id) ?? '0';
      if (!isDeed(deed)) lost.push(`${name} ${id}: ${deed}`);
      // System 0 leads nowhere and is fine. A deed done in the event's own window must not lead
      // anywhere, and any other target must have an opener.
      if (Number(system) > 0 && (AT_HOME.has(deed) || !opens(system))) lost.push(`${name} ${id}: to system ${system}`);
    }
  }
  expect(lost).toEqual([]);
});

it('every system that a source or a thing leads to opens', () => {
  // The first part of a link is the system; what follows it doesn't matter here.
  const sources = [...valuesOf('hqtjtpye', 'lianjie')].map(([id, link]) => [`hqtjtpye ${id}`, link.split('_')[0]]);
  const things = [...valuesOf('item', 'useWay')]
    .map(([id, way]) => [`item ${id}`, ...way.split('_')])
    .filter(([, kind]) => kind === '1')
    .map(([id, , system]) => [id, system]);
  expect([...sources, ...things].filter(([, system]) => !opens(system))).toEqual([]);
});

/** What the dated events are paid with, and their pieces of pictures. */
const isOfEvent = (id: string) => Number(id) >= 3_008_600 && Number(id) < 3_009_000;

it('what belongs to an event comes from an event, and nothing is composed of what composes nothing', () => {
  const events = new Set(YEAR.map(({ system }) => String(system)));
  const links = new Map(valuesOf('hqtjtpye', 'lianjie'));
  const isFromEvent = (source: string) => events.has(links.get(source)?.split('_')[0] ?? '');
  // A single source outside the events is enough to make an item a stray. Items without any source
  // aren't looked at.
  const strays = [...valuesOf('item', 'hqtjtype')].filter(
    ([id, sources]) => isOfEvent(id) && !sources.split('_').every(isFromEvent),
  );
  expect(strays).toEqual([]);
  expect([...valuesOf('item', 'hc')].filter(([, made]) => !THING.test(made))).toEqual([]);
});

/** Columns with what a hero, a pet, a weapon or a skill takes to grow. */
const COSTS = [
  ['cwjj', 'evolution'],
  ['cwnode', 'consume'],
  ['cwculture', 'evolution'],
  ['cwskin', 'Unlock'],
  ['drug', 'drug'],
  ['jhgxjineng', 'cost'],
  ['jxwd', 'suoxudaoju'],
  ['shenbincul', 'qhxh'],
  ['shenbtp', 'tupxh'],
  ['shenbrz', 'cost'],
  ['xikejuex', 'juexxiaoh'],
  ['yuanjunpy', 'xiaohao'],
  ['const', 'args'],
] as const;

it('what something takes to grow can be had somewhere', () => {
  const sources = new Set([...valuesOf('item', 'hqtjtype')].map(([id]) => id));
  // The word boundary keeps the pattern from starting inside a longer number: 111_45_10 gives item
  // 45, 2111_45_10 gives nothing.
  const spent = COSTS.flatMap(([table, column]) =>
    [...valuesOf(table, column)].flatMap(([, cost]) => [...cost.matchAll(/\b111_(\d+)_/g)].map(([, id = '']) => id)),
  );
  expect([...new Set(spent)].filter((id) => !sources.has(id))).toEqual([]);
});

it('what a pass sells can be reached: its steps end with the story or the tower', () => {
  const ACTS = '3';
  const types = new Map(valuesOf('finishtoken', 'type'));
  // Passes of type 3 count their steps in chapters of the story, all others in rows of wanans; the
  // column called name holds the id of that row.
  const beyond = [...valuesOf('finishtoken', 'name')].filter(
    ([id, step]) => !has(types.get(id) === ACTS ? 'trunk_chapter' : 'wanans', step),
  );
  expect(beyond).toEqual([]);
});

/** A view or a window names its sheet of rules by number. */
const RULES = /\b(?:\w*RULES|rules)\s*[:=]\s*(\d+)/g;

it('every "?" opens a sheet with something on it', () => {
  const src = `${import.meta.dirname}/../src`;
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) => /(?<!\.test)\.ts$/.test(file));
  // matchAll works on a copy of the pattern, so the global RULES carries no position from one file
  // to the next. Sheet 0 stands for no rules and is left out.
  const empty = files.flatMap((file) =>
    [...readFileSync(`${src}/${file}`, 'utf8').matchAll(RULES)]
      .map(([, sheet = '']) => sheet)
      .filter((sheet) => sheet !== '0' && !has('shuoming', sheet))
      .map((sheet) => `${file}: ${sheet}`),
  );
  expect(empty).toEqual([]);
});

it('whatever is worn or learnt promises only what fights do', () => {
  const does = new Map(valuesOf('skillsys', 'des'));
  const skills = EFFECT_SKILLS.flatMap(([table, column]) => [...valuesOf(table, column)].map(([, value]) => value));
  // Ids of six or more digits are replaced by the skill's description. One without a description
  // stays a number and is judged as if it were the text.
  const named = skills.flatMap((value) => value.match(/\d{6,}/g) ?? []).map((skill) => does.get(skill) ?? skill);
  const texts = EFFECT_TEXTS.flatMap(([table, column]) => [...valuesOf(table, column)].map(([, text]) => text));
  expect([...new Set([...texts, ...named])].filter((text) => !isEffect(text))).toEqual([]);
});
