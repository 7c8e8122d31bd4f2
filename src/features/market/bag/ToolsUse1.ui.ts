/*
 * Lays out the pop-up of ToolsUse1: paper, title, item head, sale button with its price, count row
 * and use buttons, all inside movey so that they shift together. The count row at 336 and the
 * buttons at 440 lie 104 apart, the same ROW that ToolsUse1 takes away for a hidden row.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';
import { countRow } from '../../../ui/widgets/countRow.ui';
import { name, paper, popupTitle, quietButton } from '../../../ui/widgets/look';
import { itemHead } from './itemHead.ui';
import { useButtons } from './useButtons.ui';

const ui = layout('uilayer/bag/ToolsUse1.scene', 720, 570, {
  root: box(
    { width: 720, height: 570 },
    {
      movey: sprite(
        {},
        {
          img_bg: paper({ y: 36, width: 720, height: 534 }),
          ...popupTitle('物品'),
          ...itemHead(540),
          spr_sell: sprite(
            { x: 588, y: 96 },
            {
              btn_sell: quietButton('出售', { small: true, anchorX: 0.5 }),
              img_price: image('', { y: 74, width: 36, height: 36 }, { lb_price: name('', { fontSize: 26 }) }),
            },
          ),
          spr_more: countRow(336),
          spr_buttons: useButtons(440),
        },
      ),
    },
  ),
});
export default ui;
export class ToolsUse1UI extends layoutClass<typeof ui>('uilayer/bag/ToolsUse1.scene') {}
