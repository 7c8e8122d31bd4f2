import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { Assets } from './Assets';

const root = mkdtempSync(join(tmpdir(), 'own-'));
const own = join(root, 'own');
const PICTURE = 'res/common/button/vq_mainbtn_02.png';
const EFFECT = 'model/magic/atlas/10000.png';

function write(path: string, text: string): void {
  mkdirSync(dirname(join(own, path)), { recursive: true });
  writeFileSync(join(own, path), text);
}

afterAll(() => rmSync(root, { recursive: true }));

test('own pictures, rows and texts go before those of the sample', async () => {
  const create = () => new Assets({ own, cache: join(root, 'cache'), layouts: async () => '{}' });
  const plain = create();
  write(PICTURE, 'drawn by hand');
  write(`resself/${EFFECT}`, 'own sparks');
  write('tables/item.tsv', 'id\tname\n3000020\t手绘的灯\n9900001\t新的灯');
  write('lang/serverinfo.txt', 'ljfwqsb=店里没人');
  write('fzlb.ttf', 'a font');
  const assets = create();

  expect(Buffer.from((await assets.read(PICTURE)) ?? []).toString()).toBe('drawn by hand');
  expect(Buffer.from((await assets.read(`resselflow/${EFFECT}`)) ?? []).toString()).toBe('own sparks');
  expect((await assets.versions())[PICTURE]).not.toBe((await plain.versions())[PICTURE]);
  expect(await assets.paths()).toContain('fzlb.ttf');
  expect(await assets.paths()).not.toContain('tables/item.tsv');
  // In an atlas nobody would see it.
  expect(String(await plain.read('fileconfig.json'))).toContain('vq_mainbtn_02.png');
  expect(String(await assets.read('fileconfig.json'))).not.toContain('vq_mainbtn_02.png');

  const itemsOf = ({ tables }: Assets) => tables.find(({ name }) => name === 'item')!;
  const { fields, rows } = itemsOf(assets);
  const before = itemsOf(plain).rows.find(([id]) => id === '3000020')!;
  const name = fields.indexOf('name');
  expect(rows.find(([id]) => id === '3000020')).toEqual(before.map((value, at) => (at === name ? '手绘的灯' : value)));
  expect(rows.find(([id]) => id === '9900001')?.[name]).toBe('新的灯');
  expect(assets.language.serverinfo).toContain('ljfwqsb=店里没人');
  expect(assets.language.serverinfo).toHaveLength(plain.language.serverinfo!.length);
});
