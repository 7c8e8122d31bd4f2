/*
 * Lays out the guild warehouse: two kinds of cell, the window with a grid for the store above one
 * for the player's bag, and the smaller window for donating. Each layout names its nodes, and the
 * class made from it gives code access to them under these names. The grids are measured in cells,
 * so `CELL` governs both.
 */
import { htmlLabel, image, inner, layout, layoutClass, list, sprite } from '../../engine';
import { countRow } from '../../ui/widgets/countRow.ui';
import { goodsItem1 } from '../../ui/widgets/GoodsItem.ui';
import { helpButton, innerPanel, mainButton, name, popupFrame } from '../../ui/widgets/look';
import { INK } from './parts.ui';

const CELL = 147;
/**
 * Ground and item share this offset, which keeps the item on its ground.
 */
const PLACE = { x: 7, y: 7 } as const;
const GROUND = image('res/common/element/vq_itembg.png', PLACE);

const stored = layout('uilayer/faction/FactionBagUnit1.scene', CELL, CELL, {
  _place: GROUND,
  root_item: inner(goodsItem1, PLACE),
  lb_num: htmlLabel('', {
    x: 10,
    y: 102,
    width: 122,
    align: 'right',
    fontSize: 26,
    bold: true,
    color: '#ffffff',
    stroke: 4,
    strokeColor: '#1b2326',
  }),
});
export class FactionBagUnit1UI extends layoutClass<typeof stored>('uilayer/faction/FactionBagUnit1.scene') {}

/**
 * The selection frame starts at -1 and is 148 wide, so it ends at 147, just on the edge of the
 * cell.
 */
const held = layout('uilayer/faction/FactionBagUnit2.scene', CELL, CELL, {
  _place: GROUND,
  root_item: inner(goodsItem1, PLACE),
  img_sel: image('res/newbie/GG_2002.png', { x: -1, y: -1, width: 148, height: 148, sliceGrid: '60,60,60,60' }),
});
export class FactionBagUnit2UI extends layoutClass<typeof held>('uilayer/faction/FactionBagUnit2.scene') {}

const WIDTH = 821;
/**
 * Five cells make 735 points. Starting at 43 they end at 778, which leaves 43 of the 821 on the
 * right as well. Three rows make 441, so the upper grid ends at 611, above the heading at 628, and
 * the lower at 1117, above the button at 1130.
 */
const GRID = { x: 43, width: 5 * CELL, height: 3 * CELL, repeatX: 5 } as const;

const warehouse = layout('uilayer/faction/FactionBag.scene', WIDTH, 1230, {
  root: popupFrame(
    '帮会仓库',
    { width: WIDTH, height: 1230 },
    {
      _store: name('库里的东西', { x: 46, y: 118 }),
      btn_sm: helpButton({ x: 714, y: 106 }),
      lst_faction: list({ ...GRID, y: 170 }),
      _bag: name('行囊里能捐的', { x: 46, y: 628 }),
      lst_my: list({ ...GRID, y: 676 }),
      btn_don: mainButton('捐献', { x: (WIDTH - 280) / 2, y: 1130 }),
    },
  ),
});
export class FactionBagUI extends layoutClass<typeof warehouse>('uilayer/faction/FactionBag.scene') {}

/**
 * 60 points remain on either side in the window of 720, so centred text stands in its middle.
 */
const HTML = { x: 60, width: 600, align: 'center', fontSize: 26, color: INK } as const;

const giving = layout('uilayer/faction/FactionBagDon.scene', 720, 770, {
  root: popupFrame(
    '捐入仓库',
    { height: 770 },
    {
      _panel: innerPanel({ x: 50, y: 128, width: 620, height: 236 }),
      itemsp: sprite({ x: 294, y: 150 }),
      lb_name: name('', { x: 60, y: 300, width: 600, align: 'center' }),
      lb_max: htmlLabel('库里已有 {0}', { ...HTML, y: 384 }),
      _count: countRow(430),
      lb_get: htmlLabel('', { ...HTML, y: 520 }),
      lb_bryjx: htmlLabel('今日已得帮贡 {0}', { ...HTML, y: 562 }),
      btn_use: mainButton('捐献', { x: 220, y: 634 }),
    },
  ),
});
export class FactionBagDonUI extends layoutClass<typeof giving>('uilayer/faction/FactionBagDon.scene') {}
