/*
 * Fills single cells from item strings and reads back what they show, then lays out rows of cells
 * through GoodsItemMng. Small tables and stubbed state take the place of the game's data, and they
 * are set up anew before each test. Cells are mostly filled more than once, because a list uses
 * its cells again and nothing of the former item may stay behind. The last tests cover the places
 * of cells in a row and the labels and clicks of a cost row.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { provide } from '../../core/data/registry/helpers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { AttrId, GoodsPrefab } from '../../defs/GameEnum';
import { Box, clock, type HtmlLabel, Image, Label, type Node, parseHtml, pointer, Sprite, stage } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { PBbag } from '../../state/bag/PBbag';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { XiakeHelp } from '../heroes/XiakeHelp';
import { GoodsItem } from './GoodsItem';
import { GoodsItem2UI } from './GoodsItem.ui';
import { GoodsItemMng } from './GoodsItemMng';

/**
 * Spied on without a replacement, so that the real effect is made and a test can look at the one
 * returned.
 */
const addEffect = vi.spyOn(EffectMng, 'addEffect');
const ShowTips = vi.fn();
const GetLocal = vi.fn();
const item = (text: string, more: object = {}) => Object.assign(ItemCreateHelp.createItemByString(text), more);

// Keeps errors and warnings quiet for all tests. console.log isn't among them, so the test that
// expects a log replaces it itself.
for (const kind of ['error', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

beforeEach(() => {
  // Forgets the recorded calls only; the silenced console methods stay silenced.
  vi.clearAllMocks();
  provide('ToolsHelp', { ShowTips, GetLocal } as never);
  // The player holds 3 of everything, so a cost of 5 is lacking and a cost of 3 is just met.
  stub(PBbag, { getResouceNum: () => 3, getNumById: () => 3 });
  provide('PBshenbing', {
    getShenBingPz: () => 4,
    // The unit id doubles as the level: '0' is a weapon without a level badge, '12' one of level
    // 12.
    getShenBingLv: (unitId: string) => Number(unitId),
    getShenBingStar: (unitId: string) => ({ star: 5, rongZhuLv: unitId === '12' ? 2 : 0 }),
  } as never);
  stub(XiakeHelp, {
    skillFontDict: { 1: 'skill.png' },
    shiliIconImgSmallDict: { 2: 'job.png' },
    zhiyeBgSkinDict: { 4: 'ground4.png', 6: 'ground6.png' },
    getShowPinzColor: () => '#000000',
  });
  fillTables({
    item: [
      'id name quality icon hc sp xuanzeLx wuxueLx zhiyeLx',
      '1 铁剑 3 3001  0 0 0 0',
      '2 残页 6 3002  1 0 1 2',
      '3 金丹 5 3003  0 0 0 0',
      '4 自选匣 4 3004  0 1 0 0',
    ],
    xiake: ['id name pinzhi shiligs moxingid', '8 江七 4 2 1008'],
    shenb: ['id mz icon', '9 檐雨剑 6209'],
    attrdefine: ['id name pz', '105 元宝 5'],
  });
  fillLang({ common: ['numberW=万'] });
});

/** The names of the badges that a cell shows, with their pictures and texts. */
function badges(cell: GoodsItem): string[] {
  const shown: string[] = [];
  const visit = (node: Node) => {
    // A hidden node hides its children too, so pictures left over in a badge that is switched off
    // don't count.
    if (!node.visible) return;
    if (node instanceof Image && node.skin) shown.push(node.skin.split('/').at(-1)!.replace('.png', ''));
    if (node instanceof Label && node.text) shown.push(node.text);
    // Parents come before their children and siblings in layout order, which fixes the order of
    // the expected lists.
    node.children.forEach(visit);
  };
  visit((cell.body as GoodsItem2UI).sp_badges);
  return shown;
}

const newCell = () => GoodsItem.of(new GoodsItem2UI(), { opensTips: false });

describe('an item cell', () => {
  it.each([
    ['111_1_5', {}, []],
    ['111_2_5', {}, ['vq_csuipian', 'ground6', 'job', 'vq_plaque', 'skill']],
    ['111_1_5', { expire: 100 }, ['vq_suiji']],
    ['111_4_1', {}, ['vq_zixuan']],
    ['114_8_1', {}, ['ground4', 'job']],
    ['171_9_1', { unitId: '0' }, ['vq_pinzhistar_01', '5']],
    ['171_9_1', { unitId: '12' }, ['12', 'icon_huo', '2']],
    ['111_1_1', { isShouT: true }, ['txt_st']],
  ])('shows the badges of %s %o', (text, more, expected) => {
    const cell = newCell();
    // This item shows five badges. Filling the cell with it first makes each row also check that
    // the badges of the former item go away.
    cell.UpdateByItem(item('111_2_1'));
    cell.UpdateByItem(item(text, more));
    expect(badges(cell)).toEqual(expected);
  });

  it.each([
    [132, 120_000, '120000'],
    [72, 120_000, '12万'],
    [72, 18_000, '1.8万'],
    [72, 18_250, '18250'],
    [72, 900, '900'],
  ])('%#: %d wide, tells %d so that it can be read', (size, num, text) => {
    const cell = newCell();
    // The size must come before the count, which is measured by the scale. At 72 the font is 26 /
    // (72 / 132), rounded to 48, so six digits need 288 of the 208 that fit and 120000 is
    // shortened. 18250 is too wide as well, but it isn't round and stays whole.
    cell.SetSize(size);
    cell.SetNum(num);
    expect((cell.body as GoodsItem2UI).lb_num.text).toBe(text);
  });

  it('shows name, frame and count, and an empty cell for nothing', () => {
    const cell = newCell();
    const { lb_name, lb_num, img_bg, img_icon } = cell.body as GoodsItem2UI;
    cell.UpdateByStr('111_3_1234567');
    // The short form cuts digits off instead of rounding: 123.4567 becomes 123.4.
    expect([lb_name.text, lb_num.text, img_icon.skin]).toEqual(['金丹', '123.4万', 'res/icon/item/3003.png']);
    expect(img_bg.skin).toContain('itembg_orange');
    // The limit is read when a count is set, so it has to be there before the next update.
    cell.SetHideMix(1);
    cell.UpdateByStr('111_3_1');
    expect(lb_num.text).toBe('');
    cell.UpdateByItem(null);
    expect([lb_name.text, lb_num.text, img_icon.skin, cell.goodsType]).toEqual(['', '', '', 0]);
  });

  it('keeps its glow while the next item has the same', () => {
    const cell = newCell();
    // The item and the resource both have quality 5 and share one glow, so three updates add a
    // single effect.
    for (const text of ['111_3_1', '105_0_7', '111_3_2']) cell.UpdateByStr(text);
    expect(addEffect.mock.calls.map(([id]) => id)).toEqual([4000684]);
    const glow = addEffect.mock.results[0]!.value;
    // Item 2 has quality 6 but gets no glow: the old one is destroyed and none is added.
    cell.UpdateByStr('111_2_1');
    expect(glow.destroyed).toBe(true);
    expect(addEffect).toHaveBeenCalledTimes(1);
  });

  it('sets nothing when the same item comes again', () => {
    const cell = newCell();
    const changes = vi.spyOn(cell.body as never as { childChanged: () => void }, 'childChanged');
    const first = item('111_1_5');
    cell.UpdateByItem(first);
    const nodes = cell.body.numChildren;
    // Drops the changes of the first fill, so that only the second one is counted. The second item
    // is a new object with equal values.
    changes.mockClear();
    cell.UpdateByItem(item('111_1_5'));
    expect([cell.body.numChildren, changes.mock.calls.length]).toEqual([nodes, 0]);
    expect((cell.body as GoodsItem2UI).sp_badges.numChildren).toBe(0);
  });

  it('shows one sign over it at a time', () => {
    const cell = newCell();
    const before = cell.body.numChildren;
    cell.showEff_Ylq(true);
    // Both signs are of the same kind, so the second takes the place of the first, and either
    // method can remove what is there.
    cell.showEff_Ylq1(true);
    expect(cell.body.numChildren).toBe(before + 1);
    cell.showEff_Ylq(false);
    expect(cell.body.numChildren).toBe(before);
  });

  it('stays where it is when it turns around its centre', () => {
    const cell = newCell();
    cell.SetSize(66);
    cell.SetPos(10, 20);
    cell.ResetPosToCenter();
    // The second call must move nothing. The first one shifts the body by 66 * 0.5 = 33 to (43,
    // 53) and sets the pivot to 66, which leaves the upper left corner at (10, 20).
    cell.ResetPosToCenter();
    expect(cell.body.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 10, y: 20 });
    // A width of zero is ignored, and the cell keeps its size.
    cell.SetSize(0);
    expect(cell.GetH()).toBe(66);
  });

  it('takes a node that has only some of the parts', () => {
    const body = new Box();
    const label = body.addChild(new Label());
    label.name = 'lb_num';
    const cell = GoodsItem.of(body);
    cell.UpdateByStr('171_9_4');
    // There is no node for this badge and no place to build one, so the call must pass without an
    // error.
    cell.showShouT(true);
    expect(label.text).toBe('4');
    expect(GoodsItem.of(body)).toBe(cell);
  });
});

describe('rows of cells', () => {
  it.each([
    [3, { w: 100, spaceX: 10, center: true }, undefined, ['-160,-50', '-50,-50', '60,-50']],
    [3, { w: 100, spaceX: 10, spaceY: 20, offsetX: 5 }, 2, ['5,0', '115,0', '5,120']],
    [2, { w: 100, center: true, ignoreCenterY: true }, 1, ['-50,0', '-50,140']],
    [0, {}, undefined, ['0,0']],
  ])('%i cells %o', (count, options, perLine, places) => {
    // With a width of 100 and a space of 10 the step is 110, so three centred cells begin at -50 -
    // 110 = -160. A count of 0 still gives one cell.
    const cells = GoodsItemMng.CreateGoodsNum(new Sprite(), GoodsPrefab.noname, count, options, perLine);
    expect(cells.map(({ body }) => `${body.x},${body.y}`)).toEqual(places);
  });

  it('changes nothing when the numbers of cells and items differ', () => {
    const logged = vi.spyOn(console, 'log').mockImplementation(() => {});
    GoodsItemMng.UpdateGoodsItems([newCell()], []);
    expect(logged).toHaveBeenCalledWith('UpdateGoodsItems 长度不对===》', '1,0');
    logged.mockRestore();
  });

  it('tells below each cost what is held, and where to get what is missing', () => {
    // The parent stays at the origin of the stage, so the x of a cell can be used for the pointer.
    const parent = stage.addChild(new Sprite());
    const cells = GoodsItemMng.createXiaohaoItems(parent, '111_1_5,111_3_3');
    const label = parent.getChildByName('label0') as HtmlLabel;
    const [held, needed] = parseHtml(label.html);
    expect([held!.text, held!.color, needed!.text]).toEqual(['3', '#ce5344', '/5']);
    // The content width is that of the unscaled label, so it is multiplied by the scale to find
    // the middle of a cell 132 wide.
    const middle = label.x + (label.contentWidth * label.scaleX) / 2;
    expect(middle).toBeCloseTo(66);
    for (const { body } of cells) {
      clock.step(400);
      pointer.down(body.x + 60, 60);
      pointer.up(body.x + 60, 60);
    }
    // One call each also shows that the cells of a cost row don't open tips by a second handler of
    // their own.
    expect(GetLocal).toHaveBeenCalledExactlyOnceWith(AttrId.Tool, 1);
    expect(ShowTips).toHaveBeenCalledExactlyOnceWith(AttrId.Tool, 3);
    // Without costs the old row is still cleared away.
    expect(GoodsItemMng.createXiaohaoItems(parent, '')).toEqual([]);
    expect(parent.numChildren).toBe(0);
  });
});
