/*
 * Lays out a second layer of the main view's size, with side buttons, task plaques and empty
 * sprites for icons and effects. The four buttons of box_right get no position here, so code has
 * to arrange them or they lie on one another. The plaques btn_chapter and btn_maintask take the
 * same rectangle at (12, 1318), so showing both would cover one with the other. Unlike in the
 * bottom bar of MainView.ui.ts, the red dots here are children of their buttons and move and hide
 * with them.
 */
import { box, button, fontClip, image, label, layout, layoutClass, sprite } from '../../engine';
import { namedSign, plaque, redDot } from '../widgets/look';

/**
 * The signs and their red dots both get this number, so that a dot fits the sign it sits on; a
 * sign with another size needs the same change in its redDot call.
 */
const SIDE = 84;

/** What lies over the main view and is shown by rules of its own. */
const ui = layout('uilayer/main/MainViewDyn.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      dynIcon: sprite({ x: 450, y: 1190 }),
      spr_topact: sprite({ x: 892, y: 214 }),
      eff_biaoju: sprite({ x: 40, y: 1120 }),
      sp_daojian_icon: sprite({ x: 40, y: 1000 }),
      sp_order_icon: sprite({ x: 40, y: 880 }),
      bottom_right: sprite(
        { x: 800, y: 1310 },
        {
          btn_chat: namedSign('res/main/btn_chat.png', '传书', SIDE, {}, { red_chat: redDot(SIDE) }),
        },
      ),
      box_right: box(
        { x: 800, y: 1172, mouseThrough: true },
        {
          btn_more: namedSign('res/main/btn_gengduo.png', '更多', SIDE, {}, { img_red_more: redDot(SIDE) }),
          btn_task: namedSign('res/main/btn_renwu.png', '日课', SIDE, {}, { img_red_task: redDot(SIDE) }),
          btn_timeplay: namedSign('res/main/btn_tiaozhan.png', '挑战', SIDE, {}, { img_red_timeplay: redDot(SIDE) }),
          btn_biaoju: namedSign('res/main/btn_biaoju.png', '镖局', SIDE, {}, { img_red_biaoju: redDot(SIDE) }),
        },
      ),
      btn_chapter: plaque(
        { x: 12, y: 1318, width: 433, height: 76, mouseEnabled: true },
        {
          box_chapter: box(
            { x: 16, y: 0, height: 76 },
            {
              font_chapter: fontClip('res/num/chapter.png', { y: 18, sheet: '0123456789' }),
              lb_chapter_desc: label('', { x: 62, y: 8, fontSize: 24, color: '#FBF6EA' }),
              lb_chapter_progress: label('', { x: 62, y: 40, fontSize: 21, color: '#B3BFBB' }),
            },
          ),
          sp_effect_task: sprite({ x: 216, y: 38 }),
        },
      ),
      btn_maintask: plaque(
        { x: 12, y: 1318, width: 433, height: 76, mouseEnabled: true },
        {
          _seal: image('res/main/btn_renwu.png', { x: 10, y: 10, width: 56, height: 56 }),
          lb_main_progress: label('', {
            x: 78,
            width: 340,
            height: 76,
            valign: 'middle',
            fontSize: 24,
            color: '#FBF6EA',
            overflow: 'shrink',
          }),
        },
      ),
      btn_cityGuide: plaque(
        { x: 12, y: 1230, width: 300, height: 64, visible: false, mouseEnabled: true },
        {
          lbl_guideNum: label('', { x: 20, height: 64, valign: 'middle', fontSize: 22, color: '#FBF6EA' }),
        },
      ),
      btn_gm: button('res/common/button/vq_smallbtn_02.png', {
        x: 12,
        y: 160,
        width: 110,
        height: 56,
        sliceGrid: '24,24,24,24',
        label: '测试',
        labelSize: 24,
        labelColors: '#F6EEDB',
      }),
    },
  ),
});
export default ui;
/**
 * Keys at any depth of the layout are fields of this class: MainAnimaHelp reads dyn.btn_more,
 * which lies inside root and box_right. Renaming a key therefore breaks its readers, while moving
 * it to another box does not.
 */
export class MainViewDynUI extends layoutClass<typeof ui>('uilayer/main/MainViewDyn.scene') {}
