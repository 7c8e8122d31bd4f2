import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { plaque, redDot, title } from '../../ui/widgets/look';

/** Four of them stand side by side between the role's plaque and the edge of the screen. */
export const ICON = { width: 120, height: 136 };
const disc = { x: 23, width: 74, height: 74 };
const caption = {
  // Those of neighbours don't touch.
  x: 5,
  width: ICON.width - 10,
  align: 'center',
  fontSize: 26,
  bold: true,
  stroke: 4,
  strokeColor: '#1f323b',
  overflow: 'shrink',
} as const;

/** How high a name of two lines may be, alone and with a time below it. */
export const NAME_HEIGHT = { alone: 56, withTime: 44 };
export const LOW_TIME = { x: 0, y: 112, width: ICON.width, height: 24 };

/** A round icon with its name and a time below. */
const ui = layout('uilayer/main/MainTopActivity.scene', ICON.width, ICON.height, {
  btn_click: box(
    { x: 60, y: 64, width: ICON.width, height: 128, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_bg: image('res/main/icon_huodong.png', disc),
      img_icon: image('', disc),
      spr_eff1: sprite({ x: 60, y: 37 }),
      spr_eff2: sprite({ x: 60, y: 37 }),
      // Names of other languages take two lines.
      lb_name: label('', { ...caption, y: 70, height: NAME_HEIGHT.alone, color: '#fbf6ea', font: 'serif' }),
      lb_time: label('', { ...caption, y: 98, color: '#c9ecd8' }),
      img_red: redDot(99, { y: -4 }),
    },
  ),
});
export default ui;
export class MainTopActivityUI extends layoutClass<typeof ui>('uilayer/main/MainTopActivity.scene') {}

const SHEET = 7 * ICON.width + 16;

/** Lies under the icons behind the fold while they show, so that the city doesn't run into their names. */
const ground = layout('uilayer/main/MainTopActivityGround.scene', SHEET, ICON.height, {
  img_ground: plaque({ width: SHEET, height: ICON.height, mouseEnabled: true }),
});
export class MainTopActivityGroundUI extends layoutClass<typeof ground>('uilayer/main/MainTopActivityGround.scene') {}

/** What a group of them has in common. */
const heading = layout('uilayer/main/MainTopActivityHeading.scene', SHEET, 62, {
  lb_title: title('', { on: 'night', x: 28, y: 12, fontSize: 30, color: '#f0ddac' }),
  img_red: redDot(196, { y: 10 }),
});
export class MainTopActivityHeadingUI extends layoutClass<typeof heading>(
  'uilayer/main/MainTopActivityHeading.scene',
) {}
