/*
 * Lays out the grid of child activities and the single cell that fills it. The paper has the size
 * for one cell, and `ActivityUnitList` enlarges it to fit the rest.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { paper, redDot } from '../../ui/widgets/look';

/** One child activity: its picture and its name. */
const tab = layout('uilayer/activityunitlist/ActivityUnitListTab.scene', 160, 144, {
  btn_click: box(
    { x: 80, y: 72, width: 160, height: 144, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_icon: image('', { x: 32, y: 4, width: 96, height: 96 }),
      lb_name: label('', {
        y: 102,
        width: 160,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#1b2326',
      }),
      img_red: redDot(130),
    },
  ),
});
export class ActivityUnitListTabUI extends layoutClass<typeof tab>(
  'uilayer/activityunitlist/ActivityUnitListTab.scene',
) {}

/**
 * `btn_close` reaches 200 past the sides and 300 past the top and bottom of the 900 by 1600
 * layout. The paper lies above it and takes the mouse too, so a tap between the cells doesn't land
 * on `btn_close`.
 */
const ui = layout('uilayer/activityunitlist/ActivityUnitList.scene', 900, 1600, {
  btn_close: box({ x: -200, y: -300, width: 1300, height: 2200, mouseEnabled: true }),
  sp_content: sprite(
    {},
    {
      img_bg: paper({ width: 182, height: 166, mouseEnabled: true }),
      sp_item: sprite({ y: 11 }),
    },
  ),
});
export default ui;
export class ActivityUnitListUI extends layoutClass<typeof ui>('uilayer/activityunitlist/ActivityUnitList.scene') {}
