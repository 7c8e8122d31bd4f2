/*
 * Lays out a dialog with a scrolling text, a count-down line, a tick box and buttons, and derives
 * from it the class that code creates. The keys of the nested objects are the names by which that
 * code reaches the parts, so renaming one changes the interface. The count-down line and the tick
 * box start hidden and stay so until code turns them on.
 */
import { box, htmlLabel, image, layout, layoutClass, panel } from '../../engine';
import { body, hint, mainButton, popupFrame, quietButton, tickBox } from '../widgets/look';

const centred = {
  anchorX: 0.5,
  anchorY: 0.5,
  scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } },
} as const;

/**
 * btn_center stands at x 220, halfway between btn_no at 48 and btn_yes at 392, as the
 * single-button alternative to that pair. spr_choice takes no mouse input, so a touch on the tick
 * falls to btn_check, whose 240 by 72 area lies behind it.
 */
const ui = layout('uilayer/common/Confirm.scene', 3000, 2000, {
  bg: image('res/common/element/vq_mask_02.png', { width: 4000, height: 4000, sliceGrid: '2,2,2,2', ...centred }),
  root: box(
    { width: 720, height: 560, ...centred },
    {
      _frame: popupFrame(
        '提示',
        { height: 560 },
        {
          pn_content: panel(
            { x: 48, y: 100, width: 624, height: 290, vertical: true, elastic: true },
            { lb_content: htmlLabel('', { width: 624, align: 'center', fontSize: 30, leading: 4 }) },
          ),
          lb_cdown: body('', { y: 356, width: 720, align: 'center', fontSize: 26, color: '#a62e24', visible: false }),
          spr_bzts: box(
            { x: 240, y: 340, visible: false },
            {
              btn_check: box({ width: 240, height: 72 }),
              spr_choice: tickBox({ x: 12, y: 16, mouseEnabled: false }),
              _check: hint('本次不再询问', { x: 64, y: 19 }),
            },
          ),
          btn_no: quietButton('取消', { x: 48, y: 432 }),
          btn_yes: mainButton('确定', { x: 392, y: 432 }),
          btn_center: mainButton('确定', { x: 220, y: 432 }),
        },
      ),
    },
  ),
});
export default ui;
export class ConfirmUI extends layoutClass<typeof ui>('uilayer/common/Confirm.scene') {}
