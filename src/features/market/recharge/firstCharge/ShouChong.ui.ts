/*
 * Lays out the window that ShouChong fills: a stage on top, then the goods, price, hint and button
 * below it. Images with an empty path get their skin from the code when a tier is shown. The
 * hint's text is a pattern whose places {0} and {1} are filled in by hintOf, so both have to stay
 * in it.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, mainButton, name, plaque, popupFrame, redDot } from '../../../../ui/widgets/look';

/**
 * Puts the anchor of a piece in its centre, so its position means its middle and not its corner.
 */
const MIDDLE = { anchorX: 0.5, anchorY: 0.5 };
/**
 * The middle box is derived from this: 30 + 660 / 2 = 360 and 64 + 580 / 2 = 354. Pieces in it
 * count from there, so img_name at -306, -250 lands at 54, 104.
 */
const STAGE = { x: 30, y: 64, width: 660, height: 580 };

/** What a tier brings stands on a stage; its pieces are placed around the middle of the stage. */
const ui = layout('uilayer/shouchong/ShouChong.scene', 720, 1130, {
  root: popupFrame(
    '首充有礼',
    { height: 1130 },
    {
      _stage: plaque(STAGE),
      _middle: box(
        { x: STAGE.x + STAGE.width / 2, y: STAGE.y + STAGE.height / 2 },
        {
          img_light: image('res/tips/prizelight.png', { width: 560, height: 560, alpha: 0.5, ...MIDDLE }),
          img_lotus: image('res/room/light.png', { x: 30, y: 226, width: 380, height: 84, ...MIDDLE }),
          spr_model: sprite({ x: 30, y: 236 }),
          img_frame: image('res/common/element/vq_itembg_orange.png', { width: 220, height: 220, ...MIDDLE }),
          spr_effect: sprite(),
          img_name: image('', { x: -306, y: -250 }),
          box_hero: box(
            { x: 180, y: -240 },
            {
              img_zhiyebg: image('', { width: 76, height: 76 }),
              img_zhiye: image('', { x: 8, y: 8, width: 60, height: 60 }),
            },
          ),
          box_zizhi: box(
            { x: 218, y: -120 },
            { img_zizhi: image('', { ...MIDDLE, width: 120, height: 52 }), spr_zizhi: sprite() },
          ),
          box_item: box(
            { x: -140, y: 228 },
            {
              img_itembg: image('', { width: 340, height: 56 }),
              lb_item: name('', { width: 340, height: 56, align: 'center', valign: 'middle' }),
            },
          ),
        },
      ),
      sp_goods: sprite({ x: 360, y: 738 }),
      lb_price: body('', { y: 826, width: 720, align: 'center', fontSize: 26 }),
      lb_hint: htmlLabel('{0}，便可得{1}', { y: 872, width: 720, align: 'center', fontSize: 26, color: '#2b3538' }),
      btn_ok: mainButton('', { x: 200, y: 930, width: 320, height: 96 }),
      img_red: redDot(520, { y: 924 }),
      img_ylq: image('res/common/artword/vq_yz_ylq.png', { x: 285, y: 920, width: 150, height: 106 }),
    },
  ),
});
export default ui;
/**
 * Repeats the scene path of the layout above, so the two have to change together.
 */
export class ShouChongUI extends layoutClass<typeof ui>('uilayer/shouchong/ShouChong.scene') {}
