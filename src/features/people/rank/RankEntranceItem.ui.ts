/*
 * Lays out an entrance row: head, name and value on the left, a picture with the board's title on
 * the right. Picture, plate and title share the centre 641, 80, so they move together. The x of
 * lb_value is a starting value that RankEntranceItem replaces.
 */
import { image, layout, layoutClass, sprite } from '../../../engine';
import { body, hint, listRow, name, plaque, redDot } from '../../../ui/widgets/look';

const ui = layout('uilayer/rank/RankEntranceItem.scene', 820, 164, {
  img_bg: listRow({ y: 4, width: 820, height: 156, mouseEnabled: true }),
  img_ground: image('', { x: 480, y: 14, width: 322, height: 132 }),
  _plate: plaque({ x: 531, y: 48, width: 220, height: 64, alpha: 0.85 }),
  img_title: image('', { x: 641, y: 80, width: 250, height: 50, anchorX: 0.5, anchorY: 0.5 }),
  spr_head: sprite({ x: 20, y: 18 }),
  lb_name: name('', { x: 172, y: 28 }),
  lb_caption: hint('', { x: 172, y: 82 }),
  lb_value: body('', { x: 260, y: 82, bold: true }),
  img_red: redDot(814, { y: 4 }),
});
export default ui;
export class RankEntranceItemUI extends layoutClass<typeof ui>('uilayer/rank/RankEntranceItem.scene') {}
