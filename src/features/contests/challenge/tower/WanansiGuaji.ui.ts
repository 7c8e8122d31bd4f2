/*
 * Lays out the popup for the idle award, from the time at the top down to the button.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, divider, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * A cell is 210 wide, so the three in a line of list_rate take 630 of its 640.
 */
const rate = layout('uilayer/wanansi/WanansiRate.scene', 210, 56, {
  img_icon: image('', { y: 4, width: 48, height: 48 }),
  lb_rate: body('', { x: 56, width: 150, height: 56, valign: 'middle', overflow: 'shrink' }),
});
export class WanansiRateUI extends layoutClass<typeof rate>('uilayer/wanansi/WanansiRate.scene') {}

/**
 * spr_items stands in the middle of the panel, at 36 + 324 and 180 + 162, because its cells are
 * centred on that point.
 */
const ui = layout('uilayer/wanansi/WanansiGuaji.scene', 720, 720, {
  root: popupFrame(
    '登塔所得',
    { height: 720 },
    {
      lb_time: name('', { y: 122, width: 720, align: 'center' }),
      _panel: innerPanel({ x: 36, y: 180, width: 648, height: 324 }),
      spr_items: sprite({ x: 360, y: 342 }),
      _line: divider({ x: 80, y: 512 }),
      list_rate: list({ x: 50, y: 536, width: 640, height: 56, repeatX: 3, cell: rate }),
      btn_get: mainButton('领取', { x: 220, y: 606 }),
    },
  ),
});
export default ui;
export class WanansiGuajiUI extends layoutClass<typeof ui>('uilayer/wanansi/WanansiGuaji.scene') {}
