/*
 * Lays out the server list popup and the row it repeats, and derives from each layout a class with
 * typed children. The row layout is passed to the list as its cell, so it has to be defined before
 * the popup.
 */
import { box, label, layout, layoutClass, list } from '../engine';
import { body, hint, listRow, name, popupFrame } from '../ui/widgets/look';

/**
 * The columns fit side by side in 640: the name ends at 402, the role starts at 404 and ends at
 * 504, and the status runs from 512 to 612.
 */
const row = layout('uilayer/login/ServerRow.scene', 640, 104, {
  _ground: listRow({ width: 640, height: 104 }),
  lb_dot: label('●', { x: 28, width: 28, height: 104, valign: 'middle', fontSize: 26 }),
  lb_name: name('', { x: 72, width: 330, height: 104, valign: 'middle', overflow: 'shrink' }),
  lb_role: body('', { x: 404, width: 100, height: 104, align: 'right', valign: 'middle' }),
  lb_status: body('', { x: 512, width: 100, height: 104, align: 'right', valign: 'middle' }),
});
export class ServerRowUI extends layoutClass<typeof row>('uilayer/login/ServerRow.scene') {}

const ui = layout('uilayer/login/ServerSelect.scene', 720, 900, {
  root: popupFrame(
    '选择驿站',
    { height: 900 },
    {
      list_server: list({ x: 40, y: 132, width: 640, height: 700, spaceY: 12, repeatX: 1, cell: row }),
      lb_empty: hint('正在打听沿路的驿站…', { y: 440, width: 720, align: 'center' }),
      _space: box(),
    },
  ),
});
export default ui;
export class ServerSelectUI extends layoutClass<typeof ui>('uilayer/login/ServerSelect.scene') {}
