import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { plaque, redDot } from '../widgets/look';

/** Four of them stand side by side between the role's plaque and the edge of the screen. */
export const ICON = { width: 120, height: 136 };
const disc = { x: 23, width: 74, height: 74 };
const caption = {
  width: ICON.width,
  align: 'center',
  fontSize: 26,
  bold: true,
  stroke: 4,
  strokeColor: '#1f323b',
  overflow: 'shrink',
} as const;

/** A round icon with its name and a time below. */
const ui = layout('uilayer/main/MainTopActivity.scene', ICON.width, ICON.height, {
  btn_click: box(
    { x: 60, y: 64, width: ICON.width, height: 128, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_bg: image('res/main/icon_huodong.png', disc),
      img_icon: image('', disc),
      spr_eff1: sprite({ x: 60, y: 37 }),
      spr_eff2: sprite({ x: 60, y: 37 }),
      lb_name: label('', { ...caption, y: 70, color: '#fbf6ea', font: 'serif' }),
      lb_time: label('', { ...caption, y: 98, color: '#c9ecd8' }),
      img_red: redDot(99, { y: -4 }),
    },
  ),
});
export default ui;
export class MainTopActivityUI extends layoutClass<typeof ui>('uilayer/main/MainTopActivity.scene') {}

/** Lies under the icons while all of them show, so that the city doesn't run into their names. */
const ground = layout('uilayer/main/MainTopActivityGround.scene', 4 * ICON.width + 16, ICON.height, {
  img_ground: plaque({ width: 4 * ICON.width + 16, height: ICON.height, mouseEnabled: true }),
});
export class MainTopActivityGroundUI extends layoutClass<typeof ground>('uilayer/main/MainTopActivityGround.scene') {}
