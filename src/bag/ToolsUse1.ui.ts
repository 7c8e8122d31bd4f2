/*
 * Lays out the item pop-up from top to bottom: the head, a sell button with its price, the row for
 * the count and the buttons. The class takes its types from the layout, and both name the same
 * scene path.
 */
import { image, layout, layoutClass, sprite } from '../engine';
import { name, popupFrame, quietButton } from '../ui/widgets/look';
import { countRow } from './countRow.ui';
import { itemHead } from './itemHead.ui';
import { useButtons } from './useButtons.ui';

const ui = layout('uilayer/bag/ToolsUse1.scene', 720, 570, {
  root: popupFrame(
    '物品',
    { height: 570 },
    {
      ...itemHead(540),
      spr_sell: sprite(
        { x: 588, y: 96 },
        {
          btn_sell: quietButton('出售', { small: true, anchorX: 0.5 }),
          img_price: image('', { y: 74, width: 36, height: 36 }, { lb_price: name('', { fontSize: 26 }) }),
        },
      ),
      spr_more: countRow(336),
      _buttons: useButtons(440),
    },
  ),
});
export default ui;
export class ToolsUse1UI extends layoutClass<typeof ui>('uilayer/bag/ToolsUse1.scene') {}
