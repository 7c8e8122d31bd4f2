import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { redDot } from '../widgets/look';

/** Six of them stand side by side between the role's plaque and the edge of the screen. */
export const ICON = { width: 82, height: 118 };
const disc = { x: 6, width: 70, height: 70 };
const caption = {
  width: ICON.width,
  align: 'center',
  fontSize: 18,
  bold: true,
  stroke: 4,
  strokeColor: '#1f323b',
  overflow: 'shrink',
} as const;

/** A round icon with its name and a time below. */
const ui = layout('uilayer/main/MainTopActivity.scene', ICON.width, ICON.height, {
  btn_click: box(
    { x: 41, y: 56, width: ICON.width, height: 112, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_bg: image('res/main/icon_huodong.png', disc),
      img_icon: image('', disc),
      spr_eff1: sprite({ x: 41, y: 35 }),
      spr_eff2: sprite({ x: 41, y: 35 }),
      lb_name: label('', { ...caption, y: 68, color: '#fbf6ea', font: 'serif' }),
      lb_time: label('', { ...caption, y: 88, color: '#c9ecd8' }),
      img_red: redDot(76, { y: -4 }),
    },
  ),
});
export default ui;
export class MainTopActivityUI extends layoutClass<typeof ui>('uilayer/main/MainTopActivity.scene') {}
