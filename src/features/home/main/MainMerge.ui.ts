/*
 * Lays out the smithy's menu and one of its entries. `MainMerge` moves `sp_content` to the place
 * of the touch menu, and paper and items follow together as its children.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { paper, redDot } from '../../../ui/widgets/look';

/** A system of the menu: its sign and its name. */
const entry = layout('uilayer/main/MainMergeItem.scene', 140, 128, {
  btn_func: image('', { x: 70, y: 49, width: 84, height: 84, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true }),
  lb_name: label('', {
    y: 89,
    width: 140,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: '#1b2326',
    overflow: 'shrink',
    mouseEnabled: true,
  }),
  img_red: redDot(118, { y: 2 }),
});
export class MainMergeItemUI extends layoutClass<typeof entry>('uilayer/main/MainMergeItem.scene') {}

/**
 * The offsets of `box_content` match the margins in `MainMerge`: 26 from the left, and -52 - (-60)
 * = 8 from the top. The remaining 27 and 9 are left free at the right and below.
 */
const ui = layout('uilayer/main/MainMerge.scene', 900, 1600, {
  root: box(
    {},
    {
      btn_close: box({ x: -200, y: -300, width: 1500, height: 2700, mouseEnabled: true }),
      sp_content: sprite(
        {},
        {
          // Begins a little above the entrance, so that the task plaque stays free.
          img_bg: paper({ y: -60, width: 333, height: 273, mouseEnabled: true }),
          box_content: box({ x: 26, y: -52 }),
        },
      ),
    },
  ),
});
export default ui;
export class MainMergeUI extends layoutClass<typeof ui>('uilayer/main/MainMerge.scene') {}
