/*
 * Lays out one floor, 900 wide and 391 high, with the door in the middle and a tap area around it.
 * The states of a floor lie on top of each other here, and WanansiCengItem picks one by showing
 * and hiding the parts.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { name, plaque } from '../../../../ui/widgets/look';

/**
 * Shared by both door pictures, so switching between them doesn't move the door. The frame
 * img_select lies 20 outside it on each side: 345 to 555 across against 365 to 535.
 */
const DOOR = { x: 365, y: 151, width: 170, height: 200 };

const ui = layout('uilayer/wanansi/WanansiCengItem.scene', 900, 391, {
  img_bg: image('res/wanansi/was_ta_02.png'),
  img_doorClosed: image('res/wanansi/was_men_01.png', DOOR),
  img_doorOpen: image('res/wanansi/was_men_02.png', DOOR),
  spr_eff: sprite({ x: 450, y: 245 }),
  img_select: image('res/newbie/GG_2002.png', {
    x: 345,
    y: 131,
    width: 210,
    height: 240,
    sliceGrid: '60,60,60,60',
  }),
  img_lock: image('res/common/element/vq_lock.png', { x: 410, y: 210, width: 80, height: 80 }),
  _layer: plaque(
    { x: 360, y: 90, width: 180, height: 48 },
    { lb_layer: name('', { on: 'night', width: 180, height: 48, align: 'center', valign: 'middle', fontSize: 26 }) },
  ),
  img_power: plaque(
    { x: 290, y: 356, width: 320, height: 52 },
    {
      lb_power: name('', {
        on: 'night',
        width: 320,
        height: 52,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: '#f0ddac',
      }),
    },
  ),
  img_cleared: image('res/common/artword/vq_yz_ytg.png', { x: 560, y: 176, width: 150, height: 106 }),
  box_battle: box({ x: 250, y: 80, width: 400, height: 300, mouseEnabled: true }),
});
export default ui;
export class WanansiCengItemUI extends layoutClass<typeof ui>('uilayer/wanansi/WanansiCengItem.scene') {}
