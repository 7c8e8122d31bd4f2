/*
 * Lays out the pop-up of ToolsUse2. The list starts at a height of 284, two rows of 142, and
 * ToolsUse2 makes it taller for more things. The count row and the buttons share spr_move, so one
 * shift of its y keeps both below the list.
 */
import { box, layout, layoutClass, list, sprite } from '../../../engine';
import { countRow } from '../../../ui/widgets/countRow.ui';
import { paper, popupTitle } from '../../../ui/widgets/look';
import { itemHead } from './itemHead.ui';
import { boxRow } from './ToolsTips2.ui';
import { useButtons } from './useButtons.ui';

const ui = layout('uilayer/bag/ToolsUse2.scene', 720, 917, {
  root: box(
    { width: 720, height: 917 },
    {
      movey: sprite(
        {},
        {
          img_bg: paper({ y: 36, width: 720, height: 881, mouseEnabled: true }),
          ...popupTitle('开启'),
          ...itemHead(),
          lst_items: list({ x: 70, y: 290, width: 579, height: 284, cell: boxRow, elastic: true }),
          spr_move: sprite({ y: 600 }, { spr_more: countRow(0), _buttons: useButtons(136) }),
        },
      ),
    },
  ),
});
export default ui;
export class ToolsUse2UI extends layoutClass<typeof ui>('uilayer/bag/ToolsUse2.scene') {}
