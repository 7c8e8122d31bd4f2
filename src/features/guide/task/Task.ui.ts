/*
 * Lays out the window of the task view in a space of 900 by 1600, and the cell for its page
 * buttons. Both layout classes take their fields from the layout's type, so the keys here are the
 * names that other code reads. TaskBtn is imported as a type alone, because that class extends
 * TaskBtnUI from here and a real import would close a circle.
 */
import { box, button, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { backButton, paper, redDot, titleBar } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import type { TaskBtn } from './TaskBtn';

const ELEMENT = 'res/common/element/';

/**
 * The list that shows this cell is 440 wide, so two cells of 220 fill it.
 */
const page = layout('uilayer/task/TaskBtn.scene', 220, 150, {
  btn_page: button('', { x: 64, y: 8, width: 92, height: 92 }),
  lb_name: label('', { x: 6, y: 102, width: 208, align: 'center', font: 'serif', bold: true, fontSize: 28 }),
  img_red: redDot(92, { x: 134, y: 2 }),
});
export class TaskBtnUI extends layoutClass<typeof page>('uilayer/task/TaskBtn.scene') {}

const ui = layout('uilayer/task/Task.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _night: image(`${ELEMENT}vq_nightbg.png`, { fitAs: 'night', width: 1140, height: 2027 }),
      _place: room('post'),
      img_bg1: paper({ x: 16, y: 124, width: 868, height: 1288, fitAs: 'paper' }),
      box_func: box({ width: 900, height: 1600, mouseThrough: true }),
      _low: low({
        img_bottom: image(`${ELEMENT}vq_bottombar.png`, { x: -120, y: 1424, width: 1140, height: 176 }),
        list_pages: list<TaskBtn>({ x: 450, y: 1437, width: 440, height: 150, anchorX: 0.5, cell: page }),
      }),
      ...titleBar('差事'),
      sp_close: sprite({ x: 16, y: 18 }, { btn_close: backButton() }),
    },
  ),
});
export default ui;
export class TaskUI extends layoutClass<typeof ui>('uilayer/task/Task.scene') {}
