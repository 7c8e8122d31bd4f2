/*
 * Lays out the touch box, the hanging name and a hidden speech bubble of one building. Places
 * count from the building's own point, so the touch box reaches from x -170 to 170 and from y -190
 * to 70. The name label is 26 wide at font size 26, which makes a Chinese name run downwards.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { plaque, redDot } from '../widgets/look';

/** The name hangs beside the building; the building itself takes the touch. */
const ui = layout('uilayer/main/MainMapBtn0.scene', 300, 260, {
  btn_click: box({ x: -170, y: -190, width: 340, height: 260 }),
  btn_bg: image(
    '',
    { x: -30, y: -120 },
    {
      lb_name: label('', {
        x: 17,
        y: 26,
        width: 26,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 26,
        leading: -7,
        color: '#F0DDAC',
        wordWrap: true,
      }),
      img_red: redDot(60, { y: 0 }),
    },
  ),
  spr_mp: sprite(
    { x: 30, y: -190, visible: false },
    {
      _bubble: plaque({ width: 300, height: 62 }),
      lb_mp: label('', {
        width: 300,
        height: 62,
        align: 'center',
        valign: 'middle',
        fontSize: 22,
        color: '#FBF6EA',
        overflow: 'shrink',
      }),
    },
  ),
});
export default ui;
export class MainMapBtnUI extends layoutClass<typeof ui>('uilayer/main/MainMapBtn0.scene') {}
