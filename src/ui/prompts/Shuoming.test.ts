/*
 * Checks the rules window from table row to screen: the order and spacing of its rows, the growth
 * of the panel, closing and indents. The rows are filled into table `shuoming` once, and open()
 * brings up a fresh window for each id.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { UIOpen } from '../../core/data/registry/openers';
import { fillTables } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { clock, type Node, startEngine } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import { ShuomItem } from './ShuomItem';
import type { Shuoming } from './Shuoming';
import './index';

/**
 * One title with sixty paragraphs, enough to push the panel to its limit.
 */
const LONG = `标题_${Array(60).fill('一句').join('|')}`;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({ shuoming: ['id type name', '1 1 甲_一|二;乙_三', `2 1 ${LONG}`, `3 2 ${LONG}`] });
  await startEngine();
  StageLayers.Init();
});

/**
 * Earlier layers go first, so the current layer is the window just opened.
 */
function open(id: number): Shuoming {
  UILayerMng.gInst().removeAll();
  UIOpen.WanFaShouMShow?.(id);
  return UILayerMng.gInst().gCLayer() as Shuoming;
}

/**
 * Titles carry their words in `text`, paragraphs in `html`.
 */
function textOf(row: Node): string {
  const label = row.getChildByName('laDes') as Node & { text?: string; html?: string };
  return label.text ?? label.html ?? '';
}

it('shows titles and paragraphs one below the other, and a gap between blocks', () => {
  const rows = open(1).ui.paInfo.children;
  expect(rows.map(textOf)).toEqual(['甲', '一', '二', '乙', '三']);
  // Free room between neighbours: none between two paragraphs of a block, 16 after a title and
  // before the next one.
  const gaps = rows.slice(1).map((row, index) => row.y - rows[index]!.y - rows[index]!.height);
  expect(gaps).toEqual([16, 0, 16, 16]);
});

// Growth stops at a field of 900: from 420 that is 480 more, 586 + 480 = 1066; an activity starts
// at 450, so 586 + 450 = 1036. Id 99 has no row and keeps the smallest size.
it.each([
  [1, 586, 420],
  [2, 1066, 900],
  [3, 1036, 900],
  [99, 586, 420],
])('row %i: the panel is %i high, its text field %i', (id, panel, field) => {
  const { img_bg, paInfo, spr_bg } = open(id).ui;
  expect([img_bg.height, paInfo.height]).toEqual([panel, field]);
  // The middle stays at 293: a panel of 1066 has moved up by 240, and 533 - 240 = 293.
  expect(spr_bg.y + img_bg.height / 2).toBe(586 / 2);
});

it('closes by its button, and not by a touch on the panel', () => {
  const view = open(2);
  clock.step(1000);
  view.ui.img_bg.event('click');
  expect(view.isdelete).toBe(false);
  view.ui.btn_close.event('click');
  expect([view.isdelete, UILayerMng.gInst().getLayerCount()]).toEqual([true, 0]);
});

// The single space at the start becomes three, and only the first line break gets an indent, so
// the third line stays flush.
it('indents the start of a paragraph and its second line', () => {
  const indent = '&nbsp;&nbsp;&nbsp;';
  expect(new ShuomItem('&nbsp;一<br />二<br />三').laDes.html).toBe(`${indent}一<br />${indent}二<br />三`);
});
