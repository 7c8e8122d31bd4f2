/*
 * Holds the data tables against each other and against the source text of client and server, so
 * that what windows promise about goods, prices, rewards and ways to things stays true. Tables and
 * sources are read once, when the module loads, and the tests share them without changing them. A
 * typical test gathers ids or texts by column, keeps those that break its rule and expects that
 * list to be empty or to equal the known exceptions, so a failure names the culprits. Code is only
 * searched as text: a word or number counts as used wherever it is written.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { itemKind } from './art/src/items';
import { readTables, type Table } from './assets/tables';
import { EARNED } from './server/features/role/honours';
import { SEASON_FRAMES } from './server/features/seasons/ranks';

const tables = new Map(readTables(`${import.meta.dirname}/tables`).map((table) => [table.name, table]));

/**
 * Gives one text for each row, in the order of the rows, so several columns of a table can be
 * matched by index. A field that the table lacks gives blanks instead of an error, which lets
 * callers ask every table for the same column.
 */
function columnOf({ fields, rows }: Table, name: string): string[] {
  const at = fields.indexOf(name);
  return rows.map((row) => row[at] ?? '');
}

function codeIn(folder: string): string {
  const files = readdirSync(`${import.meta.dirname}/${folder}`, { recursive: true, encoding: 'utf8' });
  // Tests are left out because an id that only a test mentions would otherwise pass as used by the
  // program; folders named gen are skipped at any depth.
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
      // The price pattern is asked first, so a price column inside a shop's table counts as a use
      // and not as a sale. The first field is skipped above, being the row's own id.
      const goesTo = PRICE.test(name) ? used : SHOP.test(table.name) ? sold : undefined;
      const things = goesTo && columnOf(table, name).flatMap((text) => [...text.matchAll(/(?<!\d)111_(\d+)/g)]);
      for (const [, id = ''] of things ?? []) goesTo?.add(id);
    }
  }
  const items = tables.get('item')!;
  // Numbers in code may be written with separators: 3_001_709 becomes 3001709 here and so equals
  // the id in the tables.
  const numbers = new Set([...serverWords].map((word) => word.replaceAll('_', '')));
  const [names, effects, made] = ['name', 'useEffect', 'hc'].map((name) => columnOf(items, name));
  const useless = columnOf(items, 'id').flatMap((id, row) => {
    // Any one of these is enough: a column takes it, it has an effect, something is made of it,
    // the server's code names its number, or it is a keepsake.
    const isUsed = used.has(id) || effects![row] || made![row] || numbers.has(id) || KEEPSAKES.includes(id);
    return sold.has(id) && !isUsed ? `${id} ${names![row]}` : [];
  });
  expect(useless).toEqual([]);
});

test('nobody is sold or given clothes that only the other hero can wear', () => {
  // The digits after 10000 tell the hero, 01 or 02, and two more tell the clothes:
  // "179_100000101_1" is found, "179_100010101_1" is not.
  const ROLES = /(?<!\d)179_10000(01|02)\d\d_/;
  const found = [...tables.values()].filter(({ rows }) => rows.some((row) => row.some((cell) => ROLES.test(cell))));
  expect(found.map(({ name }) => name)).toEqual([]);
});

test('what is called reduced costs less than elsewhere', () => {
  const offers = [...tables.values()].flatMap((table) => {
    // Tables name the same column differently, so the first of the names that a table has is
    // taken. A table with none of them gives blanks, which match no pattern below and make no
    // offer.
    const cells = (...names: string[]) => columnOf(table, names.find((name) => table.fields.includes(name)) ?? '');
    const [things, prices] = [cells('item', 'reward', 'goods'), cells('price', 'payID')];
    const tenths = cells('disc', 'discount');
    return things.flatMap((thing, row) => {
      const [, what, num] = /^(\d+_\d+)_(\d+)$/.exec(thing) ?? [];
      const [, money, price] = /^(105|106)_0_(\d+)$/.exec(prices[row] ?? '') ?? [];
      // Ten pieces of a thing for "105_0_50" cost 5 each. Offers are compared by piece, since the
      // same thing is sold in different amounts.
      const each = Number(price) / Number(num);
      // The money is part of the key, so prices in 105 and in 106 are kept apart. A blank discount
      // becomes 0, which marks the full price.
      return what && money
        ? { what: `${what} for ${money}`, each, tenths: Number(tenths[row] || 0), in: table.name }
        : [];
    });
  });
  // With a full price of 6 and 8 tenths, a piece may cost 4.8 at most; one for 5 is reported. A
  // reduced offer without a full one to compare passes.
  const dearer = offers.filter(({ what, each, tenths }) =>
    offers.some((full) => full.what === what && full.tenths === 0 && tenths > 0 && each > (full.each * tenths) / 10),
  );
  expect(dearer).toEqual([]);
});

/** Which tables hold what each way brings (rows of `hqtjtpye`), by the beginning of their names. */
const WAYS: Readonly<Record<number, string>> = {
  1: 'const inn',
  2: 'trunk_event trunk_chapter',
  3: 'shopgoods1.',
  5: 'fish.',
  7: 'taskdaily',
  8: 'juanxian weiwang jtwanfa',
  9: 'jhshijian',
  10: 'zhaomuqz',
  11: 'shopgoods2',
  12: 'qiridl qdchangqi qdjiangli lvreward',
  13: 'fubenzhangjie shijianlx',
  14: 'auction_select',
  18: 'lingdi',
  19: 'saijshangd saijiqxd saijlc',
  20: 'chaptertask chapterreward',
  21: 'drugbranch',
  22: 'wanans',
  23: 'travel_',
  24: 'fubengk',
  25: 'shopgoods4',
  26: 'shopgoods5',
  27: 'shopgoods7',
  28: 'shopgoods3',
  29: 'shopgoods9',
  30: 'bhxs myxs',
  31: 'jianglyl shend',
  32: 'yuand',
  33: 'newyear xnlibao',
  34: 'lantern',
  35: 'xh_',
  36: 'xd_',
  37: 'qc',
  38: 'zm_',
  39: 'worship',
  40: 'may',
  41: 'june',
  42: 'junelibao',
  43: 'duanwu',
  44: 'jhcf',
  45: 'jnh_',
  46: 'ql',
  47: 'qx_',
  48: 'xh',
  49: 'jq',
  50: 'gq_',
  51: 'fq',
  52: 'jhxy_',
  53: 'jhtg_',
  54: 'zn_',
  55: 'artifactactivity',
  56: 'skillactivity',
  57: 'kaifujz',
  58: 'denglu huoyue',
  59: 'jhzl_',
  60: 'shopgoods11',
  61: 'shopgoods6',
  62: 'shopgoods8',
  63: 'xiakezhilujl',
  64: 'qy',
  66: 'shopgoods10',
  67: 'onlinejl',
  68: 'shouchong',
  69: 'lingdi',
  70: 'timelimit',
};
/** What herbs grow and what lies below lanterns stands in the server's code. */
const IN_CODE = ['4', '34'];
/** The role's next clothes have no table: whoever awakes wears them. */
const AWAKENING = '65';
/** In these tables the rows are the things, or a column without their kind names them. */
const BARE = ['fish', 'auction_select', 'zhaomuqz', 'drugbranch'];
const THINGS = /(?:111|124|169|171|179)_(\d+)/g;
/**
 * Only the number is kept and the kind is dropped: "111_3001709_5" gives 3001709. Things of all
 * these kinds therefore share one set of ids. The shared pattern keeps no position between calls,
 * because matchAll works on a copy of it.
 */
const idsIn = (text: string): string[] => [...text.matchAll(THINGS)].map(([, id = '']) => id);

/** The seasons' shop has other goods each season: only what both sell can always be had there. */
function soldEachSeason(shop: Table): string[] {
  const seasons = columnOf(shop, 'saijiqs');
  const soldIn = (season: string) =>
    columnOf(shop, 'item').flatMap((text, row) => (seasons[row] === season ? idsIn(text) : []));
  // Seasons 1 and 2 stand for all: an id must be in the goods of both to count.
  const second = new Set(soldIn('2'));
  return soldIn('1').filter((id) => second.has(id));
}

/** What the columns of a table bring that aren't prices; pictures of words are collected, and handed in whole. */
function broughtBy(table: Table): string[] {
  // Here ids stand without their kind, so idsIn would miss them; all cells are taken as they are.
  if (BARE.includes(table.name)) return table.rows.flat();
  if (table.name === 'saijshangd') return soldEachSeason(table);
  // The price pattern also catches some columns that bring things, so args is let through
  // everywhere, and the table kaifujz with all its columns.
  const columns = table.fields.filter((name) => !PRICE.test(name) || name === 'args' || table.name === 'kaifujz');
  return columns.flatMap((name) => columnOf(table, name).flatMap(idsIn));
}

/** Whoever opens so many boxes has found what lies in them. */
const PATIENCE = 15;

/** What a thing is made into, and what comes out of a box often enough. */
function foundIn({ useEffect = '', hc = '' }: Readonly<Record<string, string>>): string[] {
  // Groups are parted by colons and entries by commas; the fourth part of an entry is its weight.
  // With weights 5 and 95 the sum is 100, and 5 × 15 = 75 falls short, so the first is left out; a
  // weight of 7 in 100 would do. Entries without a weight are sure and stay.
  const likely = useEffect.split(':').flatMap((group) => {
    const entries = group.split(',').map((entry) => ({ entry, weight: Number(entry.split('_')[3] ?? 0) }));
    const all = entries.reduce((sum, { weight }) => sum + weight, 0);
    return entries.filter(({ weight }) => weight === 0 || weight * PATIENCE >= all);
  });
  return idsIn([hc, ...likely.map(({ entry }) => entry)].join());
}

/** What a way brings, with all that lies in its boxes. */
function reachedBy(way: string): Set<string> {
  const { fields, rows } = tables.get('item')!;
  const contents = new Map(
    rows.map((row) => [row[0]!, Object.fromEntries(fields.map((name, at) => [name, row[at] ?? '']))]),
  );
  const starts = WAYS[Number(way)]?.split(' ') ?? [];
  // The dot added to the name marks its end: "shopgoods1." fits shopgoods1 but not shopgoods10,
  // while "xh_" fits every table that begins so. A way that WAYS doesn't list finds no tables.
  const found = [...tables.values()].filter(({ name }) => starts.some((start) => `${name}.`.startsWith(start)));
  const reached = new Set(found.flatMap(broughtBy));
  const coded = IN_CODE.includes(way) ? server.matchAll(/(?<!\d)3_?00\d_?\d{3}(?!\d)/g) : [];
  for (const [id] of coded) reached.add(id.replaceAll('_', ''));
  // A set that grows while it is walked also hands out the new ids, so boxes within boxes are
  // opened, too. Each id is visited once, which ends the walk even if two things lead to each
  // other.
  for (const id of reached) for (const more of foundIn(contents.get(id) ?? {})) reached.add(more);
  return reached;
}

test('each way to a thing that its window names leads to it', () => {
  const named = (
    [
      ['item', 'hqtjtype'],
      ['shenb', 'hqtjtype'],
      ['xkgongfa', 'hqtjtype'],
      ['pifu', 'funcID'],
    ] as const
  ).flatMap(([table, column]) => {
    const ids = columnOf(tables.get(table)!, 'id');
    // A cell may name several ways, as "3_25" names 3 and 25. Zeros and blanks name none.
    return columnOf(tables.get(table)!, column).flatMap((ways, row) =>
      ways.split('_').flatMap((way) => (Number(way) > 0 ? [{ table, id: ids[row]!, way }] : [])),
    );
  });
  // Manuals of higher levels are made of first ones.
  const firsts = columnOf(tables.get('xkgongfa')!, 'chusgongf');
  const made = new Set(columnOf(tables.get('xkgongfa')!, 'id').filter((id, row) => firsts[row] !== id));
  // Each way is worked out once, since many things share it and the search goes through all
  // tables.
  const reached = new Map([...new Set(named.map(({ way }) => way))].map((way) => [way, reachedBy(way)]));
  const isMade = ({ table, id, way }: (typeof named)[number]) =>
    way === AWAKENING || (table === 'xkgongfa' && made.has(id));
  const lost = named.filter((one) => !isMade(one) && !reached.get(one.way)!.has(one.id));
  expect(lost.map(({ table, id, way }) => `${table} ${id}: ${way}`)).toEqual([]);
});

/** Money of other installations, and the picture of a guard who was hired. */
const NOBODYS = ['3006102', '3008547'];

test('the window of each thing names a way to it', () => {
  const items = tables.get('item')!;
  const ways = columnOf(items, 'hqtjtype');
  // The comparison is exact: a new thing without a way fails, and so does an exception that has
  // been given one.
  expect(columnOf(items, 'id').filter((_, row) => !ways[row])).toEqual(NOBODYS);
});

test('each thing looks like what its name says, not like the bag of a thing that nobody knows', () => {
  const [ids, names] = ['id', 'name'].map((name) => columnOf(tables.get('item')!, name));
  // The kind 'pouch' is right only for things whose names have a word for a bag; for others it
  // means that no better picture was found.
  const bags = names!.filter((name, row) => name && itemKind(ids![row]!, name) === 'pouch');
  expect(bags.filter((name) => !/[囊袋]/.test(name))).toEqual([]);
});

test('what lies in a box names a way, too, where the box has one', () => {
  const items = tables.get('item')!;
  const [ids, ways, effects] = ['id', 'hqtjtype', 'useEffect'].map((name) => columnOf(items, name));
  // Only boxes that name a way themselves count, and only their likely contents, as foundIn weighs
  // them. What is made from a thing by hc is left out here.
  const inBoxes = new Set(effects!.flatMap((useEffect, row) => (ways![row] ? foundIn({ useEffect }) : [])));
  expect(ids!.filter((id, row) => !ways![row] && inBoxes.has(id))).toEqual([]);
});

/** Columns that name titles by their number only, and what everybody has from the start. */
const SEATS = [...columnOf(tables.get('supreme_seat')!, 'title'), ...columnOf(tables.get('saijich')!, 'chengh')];
const FROM_START = { title: [] as string[], headframe: ['101', '102', '103'], touxian: ['1'] };

test('titles, head frames and badges that a page shows can be earned', () => {
  const all = [...tables.values()].flatMap(({ rows }) => rows.flat()).join();
  // Only single pieces count: "138_12_1" gives title 12, but "138_12_10" doesn't, nor does a 138
  // that is the middle of a longer entry such as "1_138_12_1".
  const rewards = (kind: number) =>
    [...all.matchAll(new RegExp(`(?<![\\d_])${kind}_(\\d+)_1(?!\\d)`, 'g'))].map(([, id]) => id);
  const awarded = {
    title: [...Object.keys(EARNED.titles), ...rewards(138), ...SEATS],
    headframe: [...Object.keys(EARNED.frames), ...rewards(141), ...SEASON_FRAMES.map(({ frame }) => String(frame))],
    touxian: Object.keys(EARNED.touxian),
  };
  const names = ['title', 'headframe', 'touxian'] as const;
  const lost = names.flatMap((name) => {
    const known = [...awarded[name], ...FROM_START[name]];
    return columnOf(tables.get(name)!, 'id').flatMap((id) => (known.includes(id) ? [] : `${name} ${id}`));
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
    // When the server never names the table, its single columns needn't be looked at, and the
    // table is reported by name alone. Otherwise a column is reported if its name occurs in the
    // client's code but not in the server's.
    if (rewards.length > 0 && clientWords.has(table.name) && !serverWords.has(table.name)) return table.name;
    return rewards
      .filter((name) => clientWords.has(name) && !serverWords.has(name))
      .map((name) => `${table.name}.${name}`);
  });
}

test('rewards that a window shows are paid by the server', () => {
  const known = [...Object.keys(PREVIEWS), ...Object.keys(OTHERWISE)];
  // Both lists must be the same, so an entry has to leave PREVIEWS or OTHERWISE once the server
  // reads that column.
  expect(unread().sort()).toEqual(known.sort());
});

test('a window that shows what others bring shows nothing else', () => {
  const textOf = (name: string) => tables.get(name)?.rows.flat().join() ?? '';
  const broken = Object.entries(PREVIEWS).flatMap(([shown, source]) => {
    const [name = '', column] = shown.split('.');
    const table = tables.get(name)!;
    const text = column ? columnOf(table, column).join() : textOf(name);
    // For 'server' the rewards must stand in the server's code in the very form of the tables,
    // kind_id_amount; otherwise in some cell of the source table.
    const paid = source === 'server' ? server : textOf(source);
    return (text.match(THING) ?? []).filter((thing) => !paid.includes(thing)).map((thing) => `${shown}: ${thing}`);
  });
  expect(broken).toEqual([]);
});

/** A column by the ids of its rows. */
function textsOf(table: string, name: string): Map<string, string> {
  const { rows } = tables.get(table)!;
  const texts = columnOf(tables.get(table)!, name);
  return new Map(rows.map(([id = ''], index) => [id, texts[index] ?? '']));
}

test('food, coins and experience say what and how much they give', () => {
  const [told, attributes] = [textsOf('item', 'desc'), textsOf('attrdefine', 'name')];
  const gifts = [...textsOf('item', 'useEffect')].flatMap(([id, effect]) => {
    // "common:105_0_500" asks for the name of attribute 105 and for "500" in the description.
    // Other effects, and amounts of 0 or 1, are passed over.
    const [, kind = '', amount = ''] = /^common:(\d+)_0_(\d{1,9})$/.exec(effect) ?? [];
    return Number(amount) > 1 ? { id, words: [attributes.get(kind)!, amount] } : [];
  });
  const silent = gifts.filter(({ id, words }) => !words.every((word) => told.get(id)?.includes(word)));
  // The count guards the test itself: if the pattern no longer fitted the tables, an empty list of
  // faults would prove nothing.
  expect([gifts.length > 0, silent]).toEqual([true, []]);
});

test('a pill that strengthens for good says what it raises', () => {
  const [told, attributes] = [textsOf('item', 'desc'), textsOf('attrdefine', 'name')];
  const pills = [...textsOf('drugbranch', 'Basics')].filter(([, raises]) => raises);
  // The part before the first underscore is the attribute; its name has to be in the description
  // of the item with the pill's id.
  const silent = pills.filter(([pill, raises]) => !told.get(pill)?.includes(attributes.get(raises.split('_')[0]!)!));
  expect([pills.length > 0, silent]).toEqual([true, []]);
});

/** The practice rooms, where heroes swallow their pills. */
const ROOMS = '1_10050';

test('a pill that heroes swallow is used here, or leads to the rooms where they do', () => {
  const items = tables.get('item')!;
  const ways = columnOf(items, 'useWay');
  const wayOf = new Map(columnOf(items, 'id').map((id, row) => [id, ways[row]]));
  // A pill that isn't among the items has no way at all and is reported, too.
  const lost = columnOf(tables.get('drugbranch')!, 'id').filter((id) => !['0_0', ROOMS].includes(wayOf.get(id) ?? ''));
  expect(lost).toEqual([]);
});

test('the page of awakenings tells what the next form has', () => {
  const [heroes, steps] = [tables.get('xiake')!, tables.get('xikejuex')!];
  const first = columnOf(heroes, 'jichusx');
  const numbers = new Map(columnOf(heroes, 'id').map((id, row) => [id, first[row]]));
  // An entry of kind 261 at the end is cut off before comparing, as the numbers of the next form
  // don't have it; the rest must be equal to the letter, row by row.
  const told = columnOf(steps, 'juexsx').map((text) => text.replace(/,261_\d+$/, ''));
  expect(told).toEqual(columnOf(steps, 'juexhid').map((form) => numbers.get(form)));
});

/** The way of table `hqtjtpye` that leads to the heroes' shop. */
const HEROES_SHOP = '25';

test("stones whose window names the heroes' shop lie there by themselves", () => {
  const items = tables.get('item')!;
  const [ids, made] = [columnOf(items, 'id'), columnOf(items, 'hc')];
  // Only the shop's own goods are gathered. Unlike reachedBy, this opens no boxes, so a stone that
  // merely lies in a box sold there is reported.
  const sold = new Set(columnOf(tables.get('shopgoods4')!, 'item').flatMap(idsIn));
  const ways = columnOf(items, 'hqtjtype').map((text) => text.split('_'));
  const lost = ids.filter(
    (id, row) => made[row]!.startsWith('114_') && ways[row]!.includes(HEROES_SHOP) && !sold.has(id),
  );
  expect(lost).toEqual([]);
});

/** The number of the ranking in the tables of hubs. */
const RANKING = '700';

test('a hub keeps its ranking open until the places are paid, at the end of the event', () => {
  for (const name of ['gq_home', 'zn_home']) {
    const hub = tables.get(name)!;
    const early = columnOf(hub, 'time');
    // A hub without a ranking row gives undefined and fails as well; the second argument puts the
    // hub's name into the message.
    expect(early[columnOf(hub, 'tapy').indexOf(RANKING)], name).toBe('0');
  }
});
