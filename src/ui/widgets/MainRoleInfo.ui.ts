/*
 * Lays out the role's block: the head on the left, and beside it name and VIP, power, and the
 * experience bar in three rows. MainRoleInfo fills the named nodes and swaps img_head for a real
 * head; it doesn't touch those whose names begin with an underscore.
 */
import { box, button, hbox, image, label, layout, layoutClass, panel, sprite } from '../../engine';
import { levelPill, plaque, redDot } from './look';

/**
 * Some numbers depend on each other. The head ends at 8 + 116 = 124, where its red dot is set, and
 * btn_head covers the same square as img_head. The name ends at 142 + 136 = 278, just before the
 * VIP button at 284. The bar lies 2 inside its track on each side, and its width of 240 is what
 * MainRoleInfo takes as full; the fill inside keeps its own width when pn_exp gets narrower.
 */
const ui = layout('uilayer/main/MainRoleInfo.scene', 398, 128, {
  _ground: plaque({ width: 398, height: 128 }),
  img_head: image('', { x: 8, y: 6, width: 116, height: 116 }),
  btn_head: box({ x: 8, y: 6, width: 116, height: 116 }),
  img_red_head: redDot(124),
  img_lv: levelPill({ x: 74, y: 90 }),
  lb_name: label('', {
    x: 142,
    y: 8,
    width: 136,
    font: 'serif',
    bold: true,
    fontSize: 28,
    color: '#FBF6EA',
    overflow: 'shrink',
  }),
  img_zlbg: hbox(
    { x: 142, y: 48, width: 240, height: 38, space: 8 },
    {
      _power: label('战力', { height: 38, valign: 'middle', fontSize: 26, color: '#B3BFBB' }),
      lb_zl: label('', {
        height: 38,
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 28,
        color: '#F0DDAC',
      }),
    },
  ),
  spr_vip: sprite(
    { x: 284, y: 10 },
    {
      btn_vip: button('res/common/element/vq_titlebg_vip.png', { width: 104, height: 36, sliceGrid: '10,14,10,14' }),
      fc_vip: label('', {
        width: 104,
        height: 36,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#5A3A12',
      }),
      img_red_vip: redDot(104),
    },
  ),
  _track: image('res/common/element/vq_progressbg.png', {
    x: 142,
    y: 92,
    width: 244,
    height: 24,
    sliceGrid: '8,12,8,12',
  }),
  pn_exp: panel(
    { x: 144, y: 94, width: 240, height: 20 },
    {
      _fill: image('res/common/element/vq_progress_jade.png', { width: 240, height: 20, sliceGrid: '6,10,6,10' }),
    },
  ),
  lb_exp: label('', {
    x: 142,
    y: 92,
    width: 244,
    height: 24,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#FBF6EA',
    stroke: 4,
    strokeColor: '#1B2326',
  }),
  img_expadd: image('res/main/vq_arrow_up.png', { x: 366, y: 92, width: 24, height: 24, visible: false }),
});
export default ui;
export class MainRoleInfoUI extends layoutClass<typeof ui>('uilayer/main/MainRoleInfo.scene') {}
