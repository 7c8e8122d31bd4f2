/*
 * Describes the record window and one row of its list, and turns each layout into a class that the
 * window's code builds on. The row is the list's cell, so both are 770 wide.
 */
import { image, inner, label, layout, layoutClass, list } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import { hint, listRow, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * About 0.795, used for both axes so that the picture keeps its proportions.
 */
const CELL_SCALE = 105 / 132;
const TITLE = {
  y: 36,
  width: 820,
  height: 0,
  align: 'center',
  valign: 'middle',
  font: 'serif',
  bold: true,
  fontSize: 36,
  color: '#fbf6ea',
} as const;

/**
 * The price (spr_cj, lb_cnt) spans x 520 to 746 and lb_lp 480 to 740 at the same height, so a row
 * must fill only one of them.
 */
const unit = layout('uilayer/paimai/PaiMaiLogUnit.scene', 770, 180, {
  _ground: listRow({ y: 4, width: 770, height: 172 }),
  item_goods: inner(goodsItem1, { x: 26, y: 37, scaleX: CELL_SCALE, scaleY: CELL_SCALE }),
  lb_name: name('', { x: 154, y: 38, width: 320, height: 44, valign: 'middle', overflow: 'shrink' }),
  lb_time: hint('', { x: 154, y: 96, width: 320, height: 36, valign: 'middle' }),
  spr_cj: image('res/common/resicon/105.png', { x: 520, y: 68, width: 44, height: 44 }),
  lb_cnt: name('', { x: 576, y: 66, width: 170, height: 48, valign: 'middle', fontSize: 32 }),
  lb_lp: hint('', { x: 480, y: 66, width: 260, height: 48, align: 'center', valign: 'middle', fontSize: 28 }),
});
export class PaiMaiLogUnitUI extends layoutClass<typeof unit>('uilayer/paimai/PaiMaiLogUnit.scene') {}

const ui = layout('uilayer/paimai/PaiMaiLog.scene', 820, 1220, {
  root: popupFrame(
    '',
    { width: 820, height: 1220 },
    {
      img_bh: label('帮会记录', TITLE),
      img_qf: label('全服记录', TITLE),
      lb_none: hint('还没有成交的货', { y: 560, width: 820, align: 'center', fontSize: 28, visible: false }),
      lst_log: list({ x: 25, y: 96, width: 770, height: 1080, cell: unit, elastic: true }),
    },
  ),
});
export default ui;
export class PaiMaiLogUI extends layoutClass<typeof ui>('uilayer/paimai/PaiMaiLog.scene') {}
