/*
 * Lays out the single box and the page that holds nine of them. The page leaves `sp_boxes` empty,
 * and BoxPage fills it with boxes made from the first layout. Body and foot are separate, so that
 * spare height moves them by different shares.
 */
import { box, button, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { body, name, plaque, quietButton, redDot, secondButton, tickBox } from '../../../ui/widgets/look';

/**
 * The image is anchored in its middle, so the tilts of `tremble` turn it around its own centre.
 * The button covers the whole box, 230 by 210, which must stay within the 240 by 216 between two
 * boxes.
 */
const chest = layout('uilayer/shengong/XsAwardUnit.scene', 230, 210, {
  img_box: image('', { x: 115, y: 105, width: 170, height: 170, anchorX: 0.5, anchorY: 0.5 }),
  sp_goods: sprite({ x: 115, y: 96 }),
  btn_open: button('', { width: 230, height: 210 }),
});
export class BookBoxUI extends layoutClass<typeof chest>('uilayer/shengong/XsAwardUnit.scene') {}

/** Nine boxes of books. */
const ui = layout('uilayer/shengong/ShenGongXS.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 446, width: 900, height: 860, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _rare: plaque({ x: 330, y: -12, width: 240, height: 62 }),
      lb_rare: name('', { width: 900, align: 'center', on: 'night', fontSize: 30 }),
      sp_rare: sprite({ x: 450, y: 110 }),
      sp_boxes: sprite({ x: 95, y: 190 }),
    },
  ),
  sp_foot: box(
    { y: 1300, width: 900, height: 160, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      lb_cost: htmlLabel('', { y: 0, width: 900, align: 'center', fontSize: 32, color: '#2b3538' }),
      ck_skip: tickBox({ x: 74, y: 82 }, 64),
      _skip: body('跳过', { x: 122, y: 88, fontSize: 26 }),
      btn_preview: quietButton('书单', { x: 230, y: 66, width: 240 }),
      btn_reset: secondButton('换一批书', { x: 510, y: 66, width: 300 }),
      img_red: redDot(810, { y: 60 }),
    },
  ),
});
export default ui;
/**
 * Three boxes take 2 * 240 + 230 = 710, and `sp_boxes` at 95 centres them on 900.
 */
export class BoxPageUI extends layoutClass<typeof ui>('uilayer/shengong/ShenGongXS.scene') {}
