/*
 * Holds two layouts: the pop-up with its item head and list, and the row that the list repeats.
 * The row is declared first because the list takes it as its `cell`, and ToolsGetLocalUnit extends
 * the class made from it.
 */
import { image, layout, layoutClass, list } from '../../../engine';
import { body, hint, listRow, name, popupFrame, secondButton } from '../../../ui/widgets/look';
import { itemHead } from './itemHead.ui';

const ELEMENT = 'res/common/element/';

const row = layout('uilayer/bag/ToolsGetLocalUnit.scene', 744, 183, {
  img_bg: listRow({ y: 6, width: 744, height: 171 }),
  img_icon: image('', { x: 28, y: 46, width: 92, height: 92 }),
  lb_name: name('', { x: 146, y: 46, width: 360, overflow: 'shrink' }),
  lb_des: body('', { x: 146, y: 96, width: 360, color: '#5e6462', overflow: 'shrink' }),
  btn_go: secondButton('前往', { small: true, x: 548, y: 59 }),
  img_lock: image(
    `${ELEMENT}vq_lock.png`,
    { x: 548, y: 72, width: 40, height: 40 },
    { lb_lock: hint('', { x: 46, height: 40, valign: 'middle' }) },
  ),
});
export class ToolsGetLocalUnitUI extends layoutClass<typeof row>('uilayer/bag/ToolsGetLocalUnit.scene') {}

/**
 * The button and the lock both start at x 548, as a row shows one or the other. The list is as
 * wide as a row, 744, and leaves 38 on either side of the 820 paper.
 */
const ui = layout('uilayer/bag/ToolsGetLocal.scene', 820, 1050, {
  root: popupFrame(
    '获取途径',
    { width: 820, height: 1050 },
    {
      ...itemHead(820),
      lst_items: list({ x: 38, y: 280, width: 744, height: 732, cell: row, elastic: true }),
    },
  ),
});
export default ui;
export class ToolsGetLocalUI extends layoutClass<typeof ui>('uilayer/bag/ToolsGetLocal.scene') {}
