/*
 * Lays out the alchemy window and two small cells: one for a material, one for an icon with a text
 * beside it. Each tree is handed to `layout` under a scene path, and a class made by `layoutClass`
 * gives other code typed access to the nodes by name. The trees hold positions, fixed labels and
 * pictures; the empty texts, empty skins and bare sprites are places to be filled while the
 * program runs.
 */
import { box, button, fontClip, hbox, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import {
  body,
  helpButton,
  hint,
  mainButton,
  name,
  plaque,
  progressBar,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';

/**
 * The numbers fit a goods cell of 100 by 100: from x 15 it stands in the middle of the 130 width,
 * and its right edge, 15 + 100, is where the red dot sits. The button covers the cell's lower
 * right corner and ends at y 106, where the count begins.
 */
const unit = layout('uilayer/xiulian/liandan/LianDanUnit.scene', 130, 166, {
  spr_item: sprite({ x: 15 }),
  lb_use: htmlLabel('', { y: 106, width: 130, align: 'center', fontSize: 26, overflow: 'shrink' }),
  btn_add: button('res/common/element/vq_add_01.png', { x: 86, y: 66, width: 40, height: 40 }),
  img_red: redDot(115),
});
/**
 * `typeof unit` is gone at run time, so the path string is all that ties this class to the layout
 * above. Keep the two paths alike.
 */
export class LianDanUnitUI extends layoutClass<typeof unit>('uilayer/xiulian/liandan/LianDanUnit.scene') {}

const outcome = layout('uilayer/xiulian/liandan/LianDanPzUnit.scene', 130, 48, {
  img_icon: image('', { width: 48, height: 48 }),
  lb_use: body('', { x: 54, width: 76, height: 48, valign: 'middle', fontSize: 26 }),
});
export class LianDanPzUnitUI extends layoutClass<typeof outcome>('uilayer/xiulian/liandan/LianDanPzUnit.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const step = (text: string, x: number) => quietButton(text, { small: true, x, width: 80, height: 60, labelSize: 26 });

/**
 * Several groups lie on the same ground and have to be shown by turns: the hint spr_nosel, the
 * choice in spr_sel with spr_count, and the running batch in spr_lynow. The start button at 896 +
 * 100 and btn_stop, for example, both sit at x 294, y 996. The middle is x 434, half of 868;
 * list_unit stands there because material cells are placed to both sides of its zero point.
 */
const ui = layout('uilayer/xiulian/liandan/LianDan.scene', 868, 1160, {
  _grade: plaque(
    { x: 121, y: 18, width: 320, height: 62 },
    {
      _stage: hbox(
        { x: 34, y: 8, width: 78, height: 44, space: 6, align: 'middle' },
        {
          font_num: fontClip('res/common/number/vq_textnum_04.png', { sheet: '0123456789()*/,.+-abcd' }),
          _unit: body('阶', { fontSize: 28, color: '#f0ddac' }),
        },
      ),
      img_stage: image('', { x: 116, y: 4, width: 190, height: 52 }),
    },
  ),
  btn_sm: helpButton({ x: 780, y: 20 }),
  _bar: progressBar({ x: 121, y: 92, width: 625, height: 32 }),
  _furnace: image('res/xiulian/liandan/lu.png', { x: 34, y: 134, width: 800, height: 400 }),
  spr_yao: sprite({ x: 434, y: 340 }),
  spr_btn: plaque(
    { x: 214, y: 548, width: 440, height: 72 },
    {
      lb_name: name('', { on: 'night', width: 440, height: 68, align: 'center', valign: 'middle', fontSize: 32 }),
      img_red: redDot(440),
    },
  ),
  btn_cut: quietButton('换丹方', { small: true, x: 672, y: 553, width: 140, height: 62, labelSize: 26 }),
  spr_nosel: hint('先挑一张丹方，炉子才知道今天熬什么', { y: 700, width: 868, align: 'center', fontSize: 27 }),
  spr_sel: sprite(
    {},
    {
      list_unit: sprite({ x: 434, y: 644 }),
      btn_more: quietButton('换料', { small: true, x: 712, y: 672, width: 110, height: 60, labelSize: 26 }),
      box_img: box({ x: 24, y: 812, width: 820, height: 60 }, { list_box: sprite({ x: 410, y: 6 }) }),
    },
  ),
  spr_count: sprite(
    { y: 896 },
    {
      btn_min: step('减十', 164),
      btn_reduce: step('减一', 254),
      lb_num: name('1', { x: 344, width: 180, height: 60, align: 'center', valign: 'middle', fontSize: 36 }),
      btn_add: step('加一', 534),
      btn_max: step('加十', 624),
      btn_danyao: mainButton('开炉', { x: 294, y: 100 }),
    },
  ),
  spr_lynow: sprite(
    {},
    {
      lb_pro: htmlLabel('', { y: 690, width: 868, align: 'center', fontSize: 30, color: '#2b3538' }),
      _progress: box(
        { x: 157, y: 752, width: 554, height: 28 },
        {
          _track: image('res/common/element/vq_progressbg.png', { width: 554, height: 28, sliceGrid: '8,12,8,12' }),
          pn_pro: image('res/common/element/vq_progress_yellow.png', {
            x: 2,
            y: 2,
            width: 550,
            height: 24,
            sliceGrid: '6,10,6,10',
          }),
        },
      ),
      lb_time: name('', { y: 800, width: 868, align: 'center', fontSize: 40 }),
      btn_stop: secondButton('停火', { x: 294, y: 996 }),
    },
  ),
});
export default ui;
export class LianDanUI extends layoutClass<typeof ui>('uilayer/xiulian/liandan/LianDan.scene') {}
