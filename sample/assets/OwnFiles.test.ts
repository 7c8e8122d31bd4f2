/*
 * Checks how an installation's own files, table rows and texts are laid over those of the sample,
 * partly through OwnFiles alone and partly through Assets. Each test writes a folder under one
 * temporary root, builds the object on it and compares the result with the known values or with an
 * instance that has no own files. The Assets instances share one cache folder, while the own files
 * lie in a separate folder for each test.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { Assets } from './Assets';
import { OwnFiles } from './OwnFiles';

const root = mkdtempSync(join(tmpdir(), 'own-'));
const own = join(root, 'own');
const PICTURE = 'res/common/button/vq_mainbtn_02.png';
const EFFECT = 'model/magic/atlas/10000.png';

function write(path: string, text: string): void {
  mkdirSync(dirname(join(own, path)), { recursive: true });
  writeFileSync(join(own, path), text);
}

afterAll(() => rmSync(root, { recursive: true }));

test('rules and drawings know translated things by their original words', () => {
  const own = join(root, 'vietnam');
  mkdirSync(join(own, 'tables'), { recursive: true });
  writeFileSync(join(own, 'pack.json'), '{}');
  writeFileSync(join(own, 'tables/item.tsv'), 'id\tname\tsellPrice\n3000020\tNgọn đèn\t7\n9900001\tĐèn mới\t8');
  const { tables, originals } = new Assets({ own, cache: join(root, 'cache'), layouts: async () => '{}' });
  // Cells are looked up by field name, because a merged table keeps the known columns first and
  // appends new ones, whatever order the own file has.
  const read = (list: typeof tables) => {
    const { fields, rows } = list.find(({ name }) => name === 'item')!;
    return ['3000020', '9900001'].map((id) => {
      const row = rows.find((row) => row[0] === id);
      return ['name', 'sellPrice'].map((field) => row?.[fields.indexOf(field)]);
    });
  };
  expect(read(tables)[0]).toEqual(['Ngọn đèn', '7']);
  // Only a cell whose original holds a Chinese character gets its old words back, so the own price
  // 7 stays. Row 9900001 has no original and keeps its own cells.
  expect(read(originals)).toEqual([
    [expect.stringMatching(/\p{Script=Han}/u), '7'],
    ['Đèn mới', '8'],
  ]);
});

// The byte order mark and the carriage returns have to be gone after reading. Otherwise the first
// field would not equal "id" and the last cell would end in an invisible character.
test.each([
  ['an editor', (text: string) => Buffer.from(`\ufeff${text}`)],
  ['a spreadsheet', (text: string) => Buffer.from(`\ufeff${text}`, 'utf16le')],
])('tables and texts may be saved by %s', (_, saved) => {
  const own = mkdtempSync(join(root, 'saved-'));
  for (const folder of ['tables', 'lang']) mkdirSync(join(own, folder));
  writeFileSync(join(own, 'tables/item.tsv'), saved('id\tname\r\n9900001\t新的灯\r\n'));
  writeFileSync(join(own, 'lang/serverinfo.txt'), saved('ljfwqsb=店里没人\r\n'));
  const files = new OwnFiles(own);
  // The known row "1" stays in front and the own row, whose id is new, comes after it.
  const [items] = files.tables([{ name: 'item', fields: ['id', 'name'], rows: [['1', '灯']] }]);
  expect(items).toEqual({
    name: 'item',
    fields: ['id', 'name'],
    rows: [
      ['1', '灯'],
      ['9900001', '新的灯'],
    ],
  });
  expect(files.language({})).toEqual({ serverinfo: ['ljfwqsb=店里没人'] });
});

test('who has chosen simplified texts sees painted titles in them, too', async () => {
  const own = join(root, 'regions');
  const title = 'res/common/title/title_beibao.png';
  mkdirSync(join(own, 'resself'), { recursive: true });
  writeFileSync(join(own, 'pack.json'), JSON.stringify({ 行囊: '行李' }));
  writeFileSync(join(own, 'resself/alllanguage_jt.json'), '{}');
  const create = (folder: string) =>
    new Assets({ own: folder, cache: join(root, 'cache'), layouts: async () => `{"skin":"${title}"}` });
  // The folder "none" is never created, and OwnFiles treats a missing folder as an empty one, so
  // this is the picture without any own files.
  const plain = await create(join(root, 'none')).read(title);
  const assets = create(own);
  expect(Object.keys(await assets.versions())).toContain(`resjianti/${title}`);
  // The path under resjianti/ has to give the untouched picture, while the usual path gives
  // another one for the same installation.
  expect(await assets.read(`resjianti/${title}`)).toEqual(plain);
  expect(await assets.read(title)).not.toEqual(plain);
});

test('own pictures, rows and texts go before those of the sample', async () => {
  const create = () => new Assets({ own, cache: join(root, 'cache'), layouts: async () => '{}' });
  // This instance has to be built before the files are written: OwnFiles lists its folder in the
  // constructor, so `plain` goes on without the own picture although both instances use the same
  // folder.
  const plain = create();
  write(PICTURE, 'drawn by hand');
  write(`resself/${EFFECT}`, 'own sparks');
  write('tables/item.tsv', 'id\tname\n3000020\t手绘的灯\n9900001\t新的灯');
  write('lang/serverinfo.txt', 'ljfwqsb=店里没人');
  write('fzlb.ttf', 'a font');
  const assets = create();

  expect(Buffer.from((await assets.read(PICTURE)) ?? []).toString()).toBe('drawn by hand');
  // The file was written under resself/ but is asked for under resselflow/, and both have to lead
  // to the same bytes.
  expect(Buffer.from((await assets.read(`resselflow/${EFFECT}`)) ?? []).toString()).toBe('own sparks');
  expect((await assets.versions())[PICTURE]).not.toBe((await plain.versions())[PICTURE]);
  expect(await assets.paths()).toContain('fzlb.ttf');
  // Tables and texts are merged into the sample's, not served as files, so their paths are left
  // out.
  expect(await assets.paths()).not.toContain('tables/item.tsv');
  // In an atlas nobody would see it.
  expect(String(await plain.read('fileconfig.json'))).toContain('vq_mainbtn_02.png');
  expect(String(await assets.read('fileconfig.json'))).not.toContain('vq_mainbtn_02.png');

  const itemsOf = ({ tables }: Assets) => tables.find(({ name }) => name === 'item')!;
  const { fields, rows } = itemsOf(assets);
  const before = itemsOf(plain).rows.find(([id]) => id === '3000020')!;
  const name = fields.indexOf('name');
  // The own table has only the columns "id" and "name", so every other cell of the row has to keep
  // the sample's value.
  expect(rows.find(([id]) => id === '3000020')).toEqual(before.map((value, at) => (at === name ? '手绘的灯' : value)));
  expect(rows.find(([id]) => id === '9900001')?.[name]).toBe('新的灯');
  expect(assets.language.serverinfo).toContain('ljfwqsb=店里没人');
  // An equal length shows that the own line took the place of the entry with the key "ljfwqsb" and
  // was not added beside it.
  expect(assets.language.serverinfo).toHaveLength(plain.language.serverinfo!.length);
});
