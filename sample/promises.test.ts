import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { readTables, type Table } from './assets/tables';

const tables = new Map(readTables(`${import.meta.dirname}/tables`).map((table) => [table.name, table]));

function columnOf({ fields, rows }: Table, name: string): string[] {
  const at = fields.indexOf(name);
  return rows.map((row) => row[at] ?? '');
}

function codeIn(folder: string): string {
  const files = readdirSync(`${import.meta.dirname}/${folder}`, { recursive: true, encoding: 'utf8' });
  const own = files.filter((file) => /(?<!\.test)\.ts$/.test(file) && !/(^|\/)gen\//.test(file));
  return own.map((file) => readFileSync(`${import.meta.dirname}/${folder}/${file}`, 'utf8')).join('\n');
}
const [client, server] = [codeIn('../src'), codeIn('server')];
const wordsOf = (code: string) => new Set(code.match(/\w+/g));
const [clientWords, serverWords] = [wordsOf(client), wordsOf(server)];

// ---- what is sold ----

/** Columns that take things, and tables that sell them. */
const PRICE =
  /xiaoh|xh$|cost|price|consume|payID|score|material|unlock|evolution|hec|ronghe|^drug$|zhitidj|shoujia|^open$|^up$|args|^pay$|jiesuo|xioahaos|spid|seasonitem/i;
const SHOP = /^shopgoods|^saijshangd$|^shangdian$|libao|lb$|gift$|spanrecharge|meiritehui|tupodali/;
/** Tables whose rows are things that can be handed in or swallowed. */
const TAKERS = ['legion_warehouse', 'drugbranch'];
/** Some things are bought for their looks. */
const KEEPSAKES = ['3001709', '3001710', '3001805', '3001812', '3002035', '3002037'];

test('whatever is sold can be used for something', () => {
  const [sold, used] = [new Set<string>(), new Set(TAKERS.flatMap((name) => columnOf(tables.get(name)!, 'id')))];
  for (const table of tables.values()) {
    for (const name of table.fields.slice(1)) {
      const goesTo = PRICE.test(name) ? used : SHOP.test(table.name) ? sold : undefined;
      const things = goesTo && columnOf(table, name).flatMap((text) => [...text.matchAll(/(?<!\d)111_(\d+)/g)]);
      for (const [, id = ''] of things ?? []) goesTo?.add(id);
    }
  }
  const items = tables.get('item')!;
  const numbers = new Set([...serverWords].map((word) => word.replaceAll('_', '')));
  const [names, effects, made] = ['name', 'useEffect', 'hc'].map((name) => columnOf(items, name));
  const useless = columnOf(items, 'id').flatMap((id, row) => {
    const isUsed = used.has(id) || effects![row] || made![row] || numbers.has(id) || KEEPSAKES.includes(id);
    return sold.has(id) && !isUsed ? `${id} ${names![row]}` : [];
  });
  expect(useless).toEqual([]);
});

/** Rows of these tables are things that come by themselves. */
const BRINGS = ['fish', 'auction_select'];

test('whatever names its source comes from somewhere', () => {
  const got = new Set(BRINGS.flatMap((name) => tables.get(name)!.rows.flat()));
  for (const [, id = ''] of server.matchAll(/(?<!\d)(3_?0\d\d_?\d{3})(?!\d)/g)) got.add(id.replaceAll('_', ''));
  for (const table of tables.values()) {
    // What raises a weapon takes others of its kind.
    if (table.name === 'shenbtp') continue;
    for (const name of table.fields.slice(1).filter((field) => !PRICE.test(field) || field === 'args')) {
      for (const text of columnOf(table, name)) for (const [, id] of text.matchAll(/(?:111|171)_(\d+)/g)) got.add(id!);
    }
  }
  const lost = ['item', 'shenb'].flatMap((name) => {
    const [ids, ways] = ['id', 'hqtjtype'].map((field) => columnOf(tables.get(name)!, field));
    // Who is along already leaves his soul stones.
    const souls = new Set(columnOf(tables.get('xiake')!, 'zhuanh'));
    return ids!.filter((id, row) => ways![row] && !got.has(id) && !souls.has(id));
  });
  expect(lost).toEqual([]);
});

// ---- what is shown as a reward ----

/** Tables that only show what others bring, and where that stands. */
const PREVIEWS: Readonly<Record<string, string>> = {
  jhcfcont1: 'server',
  jqcont: 'server',
  juneconst: 'server',
  spanrechargeicon: 'spanrecharge',
  'jhshijian.zhanljl': 'jhshijian',
  'trunk_chapter.shoutjlxs': 'trunk_chapter',
  yuandcl: 'yuandzjd',
};
/** Rewards that the server reads in another way, or that nobody sees. */
const OTHERWISE: Readonly<Record<string, string>> = {
  'arena.exhibition': 'signs of what a system brings',
  'challenge.exhibition': 'signs of what a system brings',
  timelimit: 'signs of what a system brings',
  xiaoyouxi: 'signs of what a game brings',
  'shopbiaoq.dyhb': 'the money of a shop',
  'banghuiyb.biaochesy': 'as many as column jianguz says',
  'jiansheshengji.S2jianshexh': 'its name is put together',
  'jiansheshengji.S2jianshejl': 'its name is put together',
  'jiansheshengji.S2ybjianshejl1': 'its name is put together',
  xh_xbjl: 'its name is put together',
  baihui: 'no screen offers this talk',
};
const REWARD = /^(105|106|111|131|184)_\d+_\d+/;
const THING = /\d{3}_\d+_\d+/g;

/** Columns of rewards that the client reads and the server doesn't; the whole table where it reads none. */
function unread(): string[] {
  return [...tables.values()].flatMap((table) => {
    const rewards = table.fields.filter((name) => columnOf(table, name).some((text) => REWARD.test(text)));
    if (rewards.length > 0 && clientWords.has(table.name) && !serverWords.has(table.name)) return table.name;
    return rewards
      .filter((name) => clientWords.has(name) && !serverWords.has(name))
      .map((name) => `${table.name}.${name}`);
  });
}

test('rewards that a window shows are paid by the server', () => {
  const known = [...Object.keys(PREVIEWS), ...Object.keys(OTHERWISE)];
  expect(unread().sort()).toEqual(known.sort());
});

test('a window that shows what others bring shows nothing else', () => {
  const textOf = (name: string) => tables.get(name)?.rows.flat().join() ?? '';
  const broken = Object.entries(PREVIEWS).flatMap(([shown, source]) => {
    const [name = '', column] = shown.split('.');
    const table = tables.get(name)!;
    const text = column ? columnOf(table, column).join() : textOf(name);
    const paid = source === 'server' ? server : textOf(source);
    return (text.match(THING) ?? []).filter((thing) => !paid.includes(thing)).map((thing) => `${shown}: ${thing}`);
  });
  expect(broken).toEqual([]);
});
