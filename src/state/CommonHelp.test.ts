/*
 * Checks the counts, ownership, prices, frames, buttons and copies of `CommonHelp` against a small
 * fixed world. Before each test the role, the bag, the heroes and the pet helper get known
 * answers, and the tables are filled with a few rows. The build flags are global and decide the
 * currency, so they are put back after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../core/data/PBrole';
import { provide } from '../core/data/registry/helpers';
import { fillTables, stub } from '../core/data/testing';
import { VexGlobal } from '../core/host/VexGlobal';
import { Button } from '../engine';
import { create } from '../proto';
import { PBbag } from './bag/PBbag';
import { CommonHelp } from './CommonHelp';
import { PBxiake } from './heroes/PBxiake';

let region = 1;

beforeEach(() => {
  stub(PBrole, { getParaById: () => '7.9', getAreaFT: () => region });
  stub(PBbag, { getNumById: (id: number) => (id === 5 ? 3 : 0) });
  PBxiake.yetHasGenDict.add(8);
  PBxiake.allGenDict.set('1', create('XiaKeInfo', { id: '1', allSkinIds: [81] }));
  provide('PetHelp', { getCurInfo: () => ({ skinList: [2] }) } as never);
  // Recharge 1 leads to price row 4. Pet skins 1 and 2 are both unlocked by item 70, and the
  // player has only skin 2.
  fillTables({
    chongzhi: ['id eduid', '1 4'],
    chongzhiedu: ['id chongzhied xianggang meijin', '4 30 38 4.99'],
    cwskin: ['id Unlock', '1 111_70_1', '2 111_70_1', '3 111_71_1'],
    rolelv: ['id maxExp', '1 10', '2 25'],
  });
});

afterEach(() => {
  Object.assign(VexGlobal, { PLAT_FANTI: false, PLAT_YUENAN: false });
});

describe('prices', () => {
  it.each([
    [{}, 2, '￥30'],
    [{ PLAT_YUENAN: true }, 1, 'VNĐ30'],
    [{ PLAT_FANTI: true }, 1, 'NT$30'],
    [{ PLAT_FANTI: true }, 2, 'HK$38'],
    [{ PLAT_FANTI: true }, 3, 'US$4.99'],
  ])('%o in region %i', (build, area, price) => {
    // Without PLAT_FANTI the region has no say: region 2 still pays ￥30, not HK$38.
    Object.assign(VexGlobal, build);
    region = area;
    expect(CommonHelp.PayMoneyWithSym(1)).toBe(price);
    expect(CommonHelp.PayMoneyDJJ(1)).toBe(30);
  });
});

describe('what the player owns', () => {
  // One owned thing in a list is enough. The bag holds 3 of item 5, so a demand for 3 is met and
  // one for 4 isn't.
  it.each([
    ['0', false],
    ['114_9_1', false],
    ['114_9_1,111_5_3', true],
    ['111_5_4', false],
    ['114_8_1', true],
    ['179_81_1', true],
    // The last skin that an item unlocks counts.
    ['111_70_1', true],
    ['111_71_1', false],
  ])('%s: %s', (items, isOwned) => {
    expect(CommonHelp.checkHasItem(items)).toBe(isOwned);
  });

  it('counts resources in whole numbers', () => {
    // The role's value is the text '7.9', which is cut to 7, not rounded to 8.
    expect(CommonHelp.getItemOrPropNum(105, 0)).toBe(7);
  });
});

// Quality 9 lies beyond the list and gets its first frame.
it.each([
  [CommonHelp.getQuaBgSkin2, 1, 'grey'],
  [CommonHelp.getQuaBgSkin2, 6, 'red2'],
  [CommonHelp.getQuaBgSkinGen, 1, 'green'],
  [CommonHelp.getQuaBgSkinGen, 6, 'red'],
  [CommonHelp.getQuaBgSkinGen, 9, 'green'],
])('frames qualities %#', (frame, quality, name) => {
  expect(frame(quality)).toBe(`res/common/element/vq_itembg_${name}.png`);
});

it('dresses buttons by style and size', () => {
  const button = new Button();
  const skins = [
    [4, 1],
    [2, 0],
    [9, 0],
  ].map(([style = 0, size]) => {
    CommonHelp.setBtnSkinColor(button, style, size);
    return button.skin.split('/').at(-1);
  });
  expect(skins).toEqual(['vq_smallbtn_04.png', 'vq_mainbtn_02.png', 'vq_mainbtn_01.png']);
});

it('splits texts of tables and finds their last row', () => {
  expect(CommonHelp.splitInfo2('1_2,3;4')).toEqual([[['1', '2'], ['3']], [['4']]]);
  expect(CommonHelp.getMaxLv('rolelv', 'maxExp')).toBe(25);
});

// `null` is data and keeps its place in the list, while the function disappears along with its
// key.
it('copies plain data and leaves out the rest', () => {
  const source = { list: [{ a: 1 }, null], text: 'x', run: vi.fn() };
  const copy = CommonHelp.deepClone(source);
  expect(copy).toEqual({ list: [{ a: 1 }, null], text: 'x' });
  expect(copy.list[0]).not.toBe(source.list[0]);
});
