/*
 * Lays out the strip of choices and a single cell of it. The strip starts without cells; the
 * picker adds one for each choice and fits the width to their number.
 */
import { image, label, layout, layoutClass, sprite } from '../../engine';
import { body, name, plaque } from '../../ui/widgets/look';

/**
 * Cells stand 134 apart, so 32 stay free between pictures. The note is 130 wide and uses nearly
 * all of that, leaving 4 to its neighbour.
 */
const CELL = 102;

const cell = layout('uilayer/battle/listWar/WarPickerCell.scene', CELL, 164, {
  img_ground: image('res/common/element/vq_itembg.png', { width: CELL, height: CELL }),
  img_icon: image('', { x: 8, y: 8, width: CELL - 16, height: CELL - 16 }),
  lb_wait: label('', {
    y: 32,
    width: CELL,
    align: 'center',
    fontSize: 32,
    bold: true,
    color: '#fbf6ea',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  lb_price: label('', {
    y: 72,
    width: CELL - 8,
    align: 'right',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
    stroke: 5,
    strokeColor: '#1b2326',
  }),
  lb_name: name('', {
    x: -8,
    y: 106,
    width: CELL + 16,
    align: 'center',
    on: 'night',
    fontSize: 26,
    overflow: 'shrink',
  }),
  lb_note: body('', { x: -14, y: 136, width: CELL + 28, align: 'center', fontSize: 26, color: '#f0ddac' }),
});
export class WarPickerCellUI extends layoutClass<typeof cell>('uilayer/battle/listWar/WarPickerCell.scene') {}

/**
 * The width is a starting value: three choices make it 3 * 134 + 24 = 426.
 */
const ui = layout('uilayer/battle/listWar/WarPicker.scene', 868, 204, {
  img_back: plaque({ width: 868, height: 204 }),
  sp_cells: sprite({ x: 24, y: 20 }),
});
export default ui;
export class WarPickerUI extends layoutClass<typeof ui>('uilayer/battle/listWar/WarPicker.scene') {}
