/*
 * Lays out the chapter announcement in two parts: a veil far larger than the design, from -1000 to
 * 2000 across and from -1000 to 3000 down, and a group held at the screen's centre. The pictures
 * in the group are anchored in their middle, so x and y 0 mean the centre; the seal stands off it,
 * to the lower right.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';

const middle = { anchorX: 0.5, anchorY: 0.5 };

/** Stands on the whole screen; everything but the veil keeps to its middle. */
const ui = layout('uilayer/task/taskchapter/TaskChapterOpen.scene', 900, 1600, {
  sp_bg: box(
    { width: 3000, height: 4000, x: -1000, y: -1000 },
    { img_veil: image('res/common/element/vq_nightbg.png', { width: 3000, height: 4000 }) },
  ),
  _centre: sprite(
    { scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } } },
    {
      img_bg1: image('', { ...middle, width: 1140, height: 2027 }),
      img_bg2: image('', middle),
      sp_effect: sprite(),
      img_desc: image('', { ...middle, width: 760, height: 200 }),
      img_seal: image('res/task/taskchapter/seal.png', { ...middle, x: 366, y: 92, width: 96, height: 96 }),
    },
  ),
});
export default ui;
export class TaskChapterOpenUI extends layoutClass<typeof ui>('uilayer/task/taskchapter/TaskChapterOpen.scene') {}
