import { box, button, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { backButton, ornamentedTitle, paper, redDot } from '../../../ui/widgets/look';
import type { TaskBtn } from './TaskBtn';

const ELEMENT = 'res/common/element/';
const BOTTOM_BAR = 176;

const page = layout('uilayer/task/TaskBtn.scene', 220, 150, {
  btn_page: button('', { x: 64, y: 8, width: 92, height: 92 }),
  lb_name: label('', { y: 102, width: 220, align: 'center', font: 'serif', bold: true, fontSize: 28 }),
  img_red: redDot(92, { x: 134, y: 2 }),
});
export class TaskBtnUI extends layoutClass<typeof page>('uilayer/task/TaskBtn.scene') {}

/** Everything in `spr_middle` is placed from the middle of the screen; taller screens give the lists more room. */
const ui = layout('uilayer/task/Task.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _night: image(`${ELEMENT}vq_nightbg.png`, { width: 1140, height: 2027 }),
      spr_middle: sprite(
        { x: 450, y: 800 },
        {
          img_bg1: paper({ x: -434, y: -676, width: 868, height: 1400 }),
          box_func: box({ x: -450, y: -800, width: 900, height: 1600, mouseThrough: true }),
          img_bottom: image(`${ELEMENT}vq_bottombar.png`, { x: -570, y: 624, width: 1140, height: BOTTOM_BAR }),
          list_pages: list<TaskBtn>({ y: 637, width: 440, height: 150, anchorX: 0.5, cell: page }),
        },
      ),
      _bar: image(`${ELEMENT}vq_titlebar.png`, { width: 1140, height: 112 }),
      ...ornamentedTitle('差事', 900, 56),
      sp_close: sprite({ x: 16, y: 18 }, { btn_close: backButton() }),
    },
  ),
});
export default ui;
export class TaskUI extends layoutClass<typeof ui>('uilayer/task/Task.scene') {}
