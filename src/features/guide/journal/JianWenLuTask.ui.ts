/*
 * Lays out the task view together with the cells of its two lists, a chapter button and a task
 * row. The cells come before the window because its lists refer to them. The code behind these
 * layouts turns children on and off, so several of them overlap on purpose and rely on that code
 * to show the right one. The bar widths are exported, as the same numbers are needed to work out
 * how far a bar is filled.
 */
import { box, button, htmlLabel, image, inner, layout, layoutClass, list } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { innerPanel, listRow, name, progressBar, quietButton, redDot, windowFrame } from '../../../ui/widgets/look';
import type { JianWenLuTaskBtn } from './JianWenLuTaskBtn';
import type { JianWenLuTaskItem } from './JianWenLuTaskItem';

/**
 * The width of a full bar, passed to getExpWidth. The bar's box is 4 wider than this, here 404, so
 * a change of the number moves frame and filling together.
 */
export const POINT_BAR = 400;
export const CHAPTER_BAR = 122;
const STAMP = 'res/common/artword/vq_yz_ylq.png';

/**
 * The progress bar and the claimed stamp overlap, as does the lock; JianWenLuTaskBtn.setData shows
 * the bar or the stamp for an open chapter and the lock for a closed one. Four cells of 202 take
 * 808 of the list's 820 width, which is what VISIBLE_CHAPTERS in the view counts on.
 */
const chapter = layout('uilayer/jianwenlu/JianWenLuTaskBtn.scene', 202, 128, {
  btn_ok: button('res/common/button/vq_smallbtn_05.png', { width: 196, height: 118, sliceGrid: '24,24,24,24' }),
  lb_name: name('', { y: 20, width: 196, align: 'center', fontSize: 28 }),
  box_exp: progressBar({ x: 35, y: 68, width: CHAPTER_BAR + 4, height: 26 }),
  img_status: image(STAMP, { x: 110, y: 44, width: 86, height: 60 }),
  img_lock: image('res/common/element/vq_lock.png', { x: 80, y: 62, width: 36, height: 36 }),
  img_red: redDot(190, { y: 2 }),
});
export class JianWenLuTaskBtnUI extends layoutClass<typeof chapter>('uilayer/jianwenlu/JianWenLuTaskBtn.scene') {}

/**
 * The cell is 8 higher than its ground, which leaves the gap between rows. Button and stamp stand
 * in the same corner: a claimed task shows the stamp, any other the button.
 */
const task = layout('uilayer/jianwenlu/JianWenLuTaskItem.scene', 820, 148, {
  _ground: listRow({ width: 820, height: 140 }),
  img_icon: image('', { x: 24, y: 20, width: 100, height: 100 }),
  lb_name: htmlLabel('', { x: 146, y: 22, width: 460, fontSize: 26, color: '#2b3538', overflow: 'shrink' }),
  img_point: image('', { x: 146, y: 76, width: 44, height: 44 }),
  lb_point: name('', { x: 196, y: 82, fontSize: 26 }),
  img_good: image('', { x: 290, y: 76, width: 44, height: 44 }),
  lb_good: name('', { x: 340, y: 82, fontSize: 26 }),
  btn_ok: quietButton('', { small: true, x: 628, y: 38 }),
  img_finish: image(STAMP, { x: 646, y: 26, width: 126, height: 88 }),
  img_red: redDot(796, { y: 30 }),
});
export class JianWenLuTaskItemUI extends layoutClass<typeof task>('uilayer/jianwenlu/JianWenLuTaskItem.scene') {}

/**
 * In the award panel `item`, `box_title` and `img_got` share the right side. `btn_exp` has no
 * picture of its own: it is a touch area over the panel's right 280, declared after the award so
 * that it lies above it.
 */
const ui = layout('uilayer/jianwenlu/JianWenLuTask.scene', 900, 1600, {
  root: windowFrame(
    '江湖见闻录',
    {
      img_type: image('', { x: 26, y: 128, width: 848, height: 230 }),
      list_btn: list<JianWenLuTaskBtn>({ x: 40, y: 390, width: 820, height: 128, cell: chapter, horizontal: true }),
      box_award: innerPanel(
        { x: 40, y: 530, width: 820, height: 176 },
        {
          _caption: name('篇章见闻', { x: 26, y: 28, fontSize: 29 }),
          img_exp: image('', { x: 26, y: 84, width: 48, height: 48 }),
          box_exp: progressBar({ x: 84, y: 94, width: POINT_BAR + 4, height: 30 }, 'yellow'),
          item: inner(goodsItem1, { x: 650, y: 18 }),
          box_title: box(
            { x: 560, y: 50, width: 250, height: 90 },
            {
              img_titlebg: image('', { width: 250, height: 90 }),
              img_title: image('', { x: 25, y: 20, width: 200, height: 50 }),
            },
          ),
          img_got: image(STAMP, { x: 656, y: 44, width: 126, height: 88 }),
          btn_exp: box({ x: 540, width: 280, height: 176, mouseEnabled: true }),
          img_expRed: redDot(806, { y: 8 }),
        },
      ),
      list_data: list<JianWenLuTaskItem>({ x: 40, y: 722, width: 820, height: 800, cell: task }),
    },
    { paperY: 366, paperHeight: 1180, place: 'library' },
  ),
});
export default ui;
export class JianWenLuTaskUI extends layoutClass<typeof ui>('uilayer/jianwenlu/JianWenLuTask.scene') {}
