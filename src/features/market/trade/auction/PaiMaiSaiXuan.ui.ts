/*
 * Describes the filter window and one row of it; the window's code stacks the rows in `pn_sel`
 * itself.
 */
import { layout, layoutClass, panel } from '../../../../engine';
import { body, innerPanel, mainButton, popupFrame, tickBox } from '../../../../ui/widgets/look';

/**
 * The tick box ignores the mouse: the click belongs to the whole row, whose handler sets the tick.
 */
const unit = layout('uilayer/paimai/PaiMaiSXUnit.scene', 560, 68, {
  _ground: innerPanel({ width: 560, height: 68 }),
  check: tickBox({ x: 18, y: 14, mouseEnabled: false }),
  lb_name: body('', { x: 76, width: 460, height: 68, valign: 'middle', fontSize: 28 }),
});
export class PaiMaiSXUnitUI extends layoutClass<typeof unit>('uilayer/paimai/PaiMaiSXUnit.scene') {}

const ui = layout('uilayer/paimai/PaiMaiSaiXuan.scene', 720, 800, {
  root: popupFrame(
    '筛选',
    { height: 800 },
    {
      pn_sel: panel({ x: 80, y: 100, width: 560, height: 540, vertical: true, elastic: true }),
      btn_sx: mainButton('确定', { x: 220, y: 668 }),
    },
  ),
});
export default ui;
export class PaiMaiSaiXuanUI extends layoutClass<typeof ui>('uilayer/paimai/PaiMaiSaiXuan.scene') {}
