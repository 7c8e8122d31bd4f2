/*
 * Lays out the overlay of the main view: activity icons, side buttons, task plaques, the chat line
 * and a few empty sprites that mark places for code to fill. Each group is tied to an edge or a
 * corner of the screen, and its children are placed from there. Much of what stands here is just a
 * starting state: MainView stacks the side buttons and places the chat's words, and
 * MainTaskButtons sets the width of the chapter's plaque.
 */
import { box, button, type Children, fontClip, image, label, layout, layoutClass, sprite } from '../../../engine';
import { namedSign, plaque, redDot } from '../../../ui/widgets/look';

/**
 * Size of a side button, which its sign and its red dot both take, so they scale together.
 */
const SIDE = 84;

/**
 * Children count from the anchored point, which is why groups at the right use negative x and
 * those at the bottom negative y.
 */
const anchor = (anchorSide: string) => ({ 'script/plugins/PlugAnchor': { anchorSide, openAdaptTop: 'true' } });
/** Buttons grow round their middle. */
const CENTRE = { anchorX: 0.5, anchorY: 0.5 };
/** Its width follows the text. */
const task = { x: 12, y: -250, anchorX: 0, anchorY: 0.5, width: 433, height: 64, mouseEnabled: true } as const;
/**
 * Shared by the speaker's name and the words. Both start at x = 58; the words are moved behind the
 * name once a line of chat arrives.
 */
const line = { height: 42, valign: 'middle', fontSize: 26 } as const;

/* @__NO_SIDE_EFFECTS__ */
function sideButton<C extends Children>(skin: string, text: string, children: C) {
  // Turned round its middle, the button needs x = 84 / 2 = 42 for its left edge to lie at 0. No y
  // is given: until LocationRightBtns stacks them, the side buttons lie on top of each other.
  return namedSign(skin, text, SIDE, { ...CENTRE, x: SIDE / 2 }, children);
}

/** What lies over the main view and is shown by rules of its own. Each group keeps to its side of the screen. */
const ui = layout('uilayer/main/MainViewDyn.scene', 900, 1600, {
  _topLeft: sprite(
    { scripts: anchor('TopLeft') },
    {
      btn_gm: button('res/common/button/vq_smallbtn_02.png', {
        x: 12,
        y: 160,
        width: 110,
        height: 56,
        sliceGrid: '24,24,24,24',
        label: '测试',
        labelSize: 26,
        labelColors: '#F6EEDB',
      }),
      // In the sky: further down it would hide who walks on the road.
      sp_daojian_icon: sprite({ x: 312, y: 340 }),
    },
  ),
  _topRight: sprite({ scripts: anchor('TopRight') }, { spr_topact: sprite({ x: -8, y: 66 }) }),
  _bottomRight: sprite(
    { scripts: anchor('BottomRight') },
    {
      dynIcon: sprite({ x: -6, y: -292 }),
      bottom_right: sprite(
        {},
        {
          box_right: box(
            // Above the heads of the people on the road.
            { x: -100, y: -770, mouseThrough: true },
            {
              btn_more: sideButton('res/main/icon_more.png', '更多', { img_red_more: redDot(SIDE) }),
              btn_task: sideButton('res/main/icon_renwu.png', '差事', { img_red_task: redDot(SIDE) }),
              btn_timeplay: sideButton('res/main/icon_tiaozhan.png', '挑战', { img_red_timeplay: redDot(SIDE) }),
              btn_biaoju: sideButton('res/main/icon_biaoju.png', '镖局', {
                eff_biaoju: sprite({ x: SIDE / 2, y: SIDE / 2 }),
                img_red_biaoju: redDot(SIDE),
              }),
            },
          ),
        },
      ),
    },
  ),
  _bottomLeft: sprite(
    { scripts: anchor('BottomLeft') },
    {
      sp_order_icon: sprite({ x: 306, y: -520 }),
      btn_chapter: plaque(task, {
        box_chapter: box(
          { x: 14, height: 64 },
          {
            font_chapter: fontClip('res/common/number/vq_textnum_04.png', { y: 11, sheet: '0123456789()*/,.+-abcd' }),
            lb_chapter_desc: label('', { x: 56, y: 1, fontSize: 26, color: '#FBF6EA' }),
            lb_chapter_progress: label('', { x: 56, y: 31, fontSize: 26, color: '#B3BFBB' }),
          },
        ),
        sp_effect_task: sprite({ x: 28, y: 32 }),
      }),
      btn_maintask: plaque(task, {
        _seal: label('主', {
          x: 12,
          width: 40,
          height: 64,
          align: 'center',
          valign: 'middle',
          font: 'serif',
          bold: true,
          fontSize: 30,
          color: '#F0DDAC',
        }),
        lb_main_progress: label('', { x: 60, y: 15, fontSize: 26, color: '#FBF6EA' }),
      }),
      btn_cityGuide: plaque(
        { x: 12, y: -360, width: 300, height: 64, visible: false, mouseEnabled: true },
        { lbl_guideNum: label('', { x: 20, y: 16, fontSize: 26, color: '#FBF6EA' }) },
      ),
    },
  ),
  _bottom: sprite(
    { scripts: anchor('Bottom') },
    {
      btn_chat: plaque(
        { ...CENTRE, y: -189, width: 876, height: 42, mouseEnabled: true },
        {
          _sign: image('res/main/icon_chat.png', { x: 10, y: 3, width: 36, height: 36 }),
          lb_chatter: label('', { ...line, x: 58, color: '#8FC6F0' }),
          lb_chat: label('与江湖同道说几句话', { ...line, x: 58, width: 780, color: '#E9E7DD', overflow: 'hidden' }),
          red_chat: redDot(876),
        },
      ),
    },
  ),
});
export default ui;
/**
 * MainView and its parts reach the nodes by the names given above. btn_chapter and btn_maintask
 * share one place, so at most one of them may be visible at a time; MainTaskButtons sees to that.
 */
export class MainViewDynUI extends layoutClass<typeof ui>('uilayer/main/MainViewDyn.scene') {}
