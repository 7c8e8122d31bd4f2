/*
 * Lays out the inn's main screen on 900 by 1600: the framed scene, the host with a greeting above,
 * a sign for wishes and four boards in two columns. KeZhanMain finds its nodes by the names
 * without a leading underscore, so those must stay the same on both sides. Texts and dots that
 * change at run time get their values there.
 */
import { button, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, hint, name, namedSign, plaque, redDot } from '../../../../ui/widgets/look';
import { low } from '../../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';

/** A board on the wall of the inn. */
/* @__NO_SIDE_EFFECTS__ */
function board(icon: string, text: string, note: string, x: number, y: number) {
  // Two boards of 410 fill a row: the left one runs from 32 to 442, the right one from 458 to 868,
  // with 16 between them. The red dots are siblings of the boards, not children, placed at those
  // right edges and 4 above the top, so they must be moved along with a board.
  return button(
    'res/common/element/vq_plaque.png',
    { x, y, width: 410, height: 180, sliceGrid: '16,16,16,16' },
    {
      _icon: image(`res/common/funcicon/${icon}.png`, { x: 24, y: 40, width: 100, height: 100 }),
      _name: name(text, { on: 'night', x: 146, y: 46, fontSize: 38, color: '#f0ddac', letterSpacing: 6 }),
      _note: hint(note, { on: 'night', x: 148, y: 106 }),
    },
  );
}

const ui = layout('uilayer/kezhan/KeZhanMain.scene', 900, 1600, {
  root: sceneFrame('客栈', 'res/map/kezhan.jpg', {
    _light: image('res/tips/prizelight.png', {
      x: 450,
      y: 640,
      width: 1000,
      height: 1000,
      anchorX: 0.5,
      anchorY: 0.5,
      alpha: 0.22,
    }),
    _host: low({
      sp_host: sprite({ x: 450, y: 1010 }),
    }),
    _greeting: plaque(
      // Over the inn's signs, of which the title bar covers a part.
      { x: 16, y: 108, width: 868, height: 92 },
      {
        lb_greet: body('', {
          on: 'night',
          x: 20,
          width: 828,
          height: 92,
          align: 'center',
          valign: 'middle',
          fontSize: 27,
          overflow: 'shrink',
        }),
      },
    ),
    btn_wish: namedSign('res/common/funcicon/xinyuan.png', '心愿', 100, { x: 768, y: 300 }),
    _low: low({
      btn_zhao: board('kezhan', '招贤榜', '出帖请人，一路同行', 32, 1080),
      img_red_zhao: redDot(442, { y: 1076 }),
      btn_dui: board('fanpai', '翻牌', '翻一张牌，得侠客帖', 458, 1080),
      img_red_dui: redDot(868, { y: 1076 }),
      btn_tujian: board('tujian', '图鉴', '路上见过的人', 32, 1280),
      img_red_tujian: redDot(442, { y: 1276 }),
      btn_guanxi: board('guanxi', '江湖关系', '谁欠谁一碗面', 458, 1280),
      img_red_guanxi: redDot(868, { y: 1276 }),
    }),
  }),
});
export default ui;
export class KeZhanMainUI extends layoutClass<typeof ui>('uilayer/kezhan/KeZhanMain.scene') {}
