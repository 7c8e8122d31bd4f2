/*
 * Checks with tiny tables and a few lines of code how paths of pictures and sounds are worked out.
 * The tables go in whole for neighbours and numbers, and through `columnsOf` for templates;
 * heights of places need none. Each expected path can be traced back to a row or a line here.
 */
import { expect, it } from 'vitest';
import type { Table } from '../../sample/assets/tables';
import { columnsOf } from './columns';
import { neighbours, numberedFiles } from './neighbours';
import { allPlaces } from './places';
import { filledTemplates, unseenTemplates } from './templates';

/**
 * Splits at single spaces, so no value can hold one, and values must stand in the order of the
 * fields.
 */
const table = (name: string, fields: string, ...rows: string[]): Table => ({
  name,
  fields: fields.split(' '),
  rows: rows.map((row) => row.split(' ')),
});
const tables = [
  table('drug', 'id icon', '4000001 pill', '2 herb'),
  table('xiake', 'id moxingid', '1 1000101', '2 1000102'),
  table('yinx', 'id yixid', '1 7', '2 8_9'),
  table('maycont', 'id args', '20 6000403', '21 4000642'),
];
/**
 * `row` names no table, so its `icon` is sought in all tables that stand in quotes here: `drug`
 * serves `res/pot/` too.
 */
const CODE = `
  \`res/drug/\${TableMng.v_s('drug', recipe, 'icon')}.png\`
  \`res/pot/\${row.v_s('icon')}.png\`
  const pot = SIZES[size];
  \`res/drug/pot_\${isHot ? 'hot' : 'cold'}_\${pot}.png\`
  const SIZES = ['small', 'large'];
  \`res/flag/\${power}.png\`
`;

it('fills what the code leaves open with what tables and code say, and tells what nobody has met', () => {
  const filled = filledTemplates(CODE, columnsOf(tables));
  const names = ['drug/pill', 'drug/herb', 'pot/pill', 'pot/herb', 'drug/pot_hot_small', 'drug/pot_hot_large'];
  expect(filled).toEqual(expect.arrayContaining(names.map((name) => `res/${name}.png`)));
  expect(unseenTemplates(CODE, filled)).toEqual(['res/flag/*.png']);
  expect(unseenTemplates(CODE, [...filled, 'res/flag/jade.png'])).toEqual([]);
});

it('finds the effects and sounds that are named by their numbers, but no rows', () => {
  // Underscores drop out of 4_002_001. Drug 4000001 is the first value of its row and brings no
  // effect.
  const paths = numberedFiles('play(6109001); show(4_002_001)', tables);
  const effects = ['4002001', '4000642'].flatMap((id) => [`${id}.cfg`, `${id}.png`]);
  const sounds = ['6109001', '6000403', 'UI/7', 'UI/8', 'UI/9'];
  expect(paths).toEqual([
    ...effects.map((file) => `resself/model/magic/atlas/${file}`),
    ...sounds.map((file) => `resself/sound/${file}.mp3`),
  ]);
});

it('brings the others of a row, and what everybody does in a fight', () => {
  const paths = neighbours(['res/icon/head/round/1000101.png', 'res/drug/pill.png'], tables);
  // A single hit is enough here, as 1000101 has at least five digits; `pill` alone is not.
  expect(paths).toContain('res/icon/head/round/1000102.png');
  expect(paths).toContain('resself/model/role/att1/1000102.cfg');
  expect(paths).toContain('res/icon/head/halfxie/1000102.png');
  // One name may stand there by chance.
  expect(paths).not.toContain('res/drug/herb.png');
});

it('has what fills one screen for the taller ones, too', () => {
  const heights = allPlaces(['res/room/yard_1_900x1433.jpg']).map((path) => Number(/(\d+)\.jpg$/.exec(path)?.[1]));
  expect(new Set(heights)).toEqual(new Set([1433, 1648, 1895, 2180]));
});

it('has places for all screens between those of a window, at all hours', () => {
  // 653 is within 1.5 times 539, so 620 comes between; 1100 is beyond 979.5, so that gap stays
  // empty.
  const paths = allPlaces([539, 653, 1100].map((height) => `res/room/inn_1_900x${height}.jpg`));
  const rooms = [1, 2, 3].flatMap((hour) =>
    [539, 620, 653, 1100].map((height) => `res/room/inn_${hour}_900x${height}.jpg`),
  );
  expect(new Set(paths)).toEqual(new Set(rooms));
});
