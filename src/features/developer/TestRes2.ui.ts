/*
 * Three buttons of 270 stand side by side, 25 apart, with 20 left at either edge of the 900;
 * effects start from the middle.
 */
import { layout, layoutClass, sprite } from '../../engine';
import { quietButton } from '../../ui/widgets/look';

const ui = layout('uilayer/gm/TestRes2.scene', 900, 1600, {
  sp_effects: sprite({ x: 450, y: 800 }),
  btn_click: quietButton('清理', { x: 20, y: 1480, width: 270 }),
  btn_click1: quietButton('换特效', { x: 315, y: 1480, width: 270 }),
  btn_click2: quietButton('无', { x: 610, y: 1480, width: 270 }),
});
export class TestRes2UI extends layoutClass<typeof ui>('uilayer/gm/TestRes2.scene') {}
